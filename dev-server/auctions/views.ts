/*
 * Builds what a user may see of an auction. `auctionSummaryView` gives the auction's own fields,
 * and `auctionView` adds the winner, the vehicle and the bids. The second relies on `isUnlocked`,
 * which is true for the seller and for a winner who has paid the buyer fee, to decide whether
 * contact details and the winner's name are filled in.
 */
import { type Account, accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { createSignedUrl } from '../files/records';
import type { ServerState } from '../kit/serverState';
import { actingUserId } from '../listings/records';
import { listingView } from '../listings/views';
import { type Auction, listingOf } from './records';

const winnerView = (state: ServerState, id: string | null) => {
  const account = id ? accountsIn(state).get(id) : undefined;
  return account && { id: account.id, firstName: account.firstName, lastName: account.lastName };
};

/** Only contains the bidder's initials. */
const bidderView = (state: ServerState, id: string) => {
  const { firstName = '', lastName = '' } = accountsIn(state).get(id) ?? {};
  return { firstName: firstName.charAt(0), lastName: lastName.charAt(0) };
};

/**
 * Each contact field becomes two keys, so that a locked view can still say that there is something
 * to unlock. A dealer with a website then gives `website: null` and `websiteAvailable: true`.
 */
function contactView(state: ServerState, sellerId: string, isUnlocked: boolean) {
  // The seller's account must exist here, because the cast checks nothing at run time.
  const { email, phone } = accountsIn(state).get(sellerId) as Account;
  const profile = ownedDealership(state, sellerId)?.profile;
  const contactField = <Name extends string>(name: Name, value: string | undefined) => ({
    [name]: isUnlocked ? value || null : null,
    [`${name}Available`]: !!value,
  });
  return {
    seller: { ...contactField('email', email), ...contactField('phone', phone) },
    dealerProfile: profile && {
      ...contactField('phone', profile.phone),
      ...contactField('businessAddress', profile.businessAddress),
      ...contactField('website', profile.website),
    },
  };
}

/**
 * For users other than the seller, leaves out the handover photo, the reason for its rejection, and the details of
 * the payout.
 */
export function auctionSummaryView(state: ServerState, user: Account, auction: Auction) {
  // `bids` and the stored path are taken out for everyone. The seller gets a signed URL in place
  // of the path.
  const { bids, handoverProofPath, ...outcome } = auction;
  if (listingOf(state, auction).sellerId === actingUserId(state, user)) {
    const handoverProofUrl = handoverProofPath && createSignedUrl(state, 'handovers', handoverProofPath);
    return { ...outcome, handoverProofUrl };
  }
  // Fields are left out by name, so a new auction field reaches all users unless it is added here.
  const { handoverRejectionReason, ...settled } = outcome;
  const { stripePayoutTransferId, stripePayoutError, manualPayoutConfirmedAt, ...shown } = settled;
  return shown;
}

export function auctionView(state: ServerState, user: Account, auction: Auction) {
  const { bids } = auction;
  const listing = listingOf(state, auction);
  const me = actingUserId(state, user);
  const isUnlocked = listing.sellerId === me || (auction.winnerId === me && auction.buyerFeePaid);
  const contact = contactView(state, listing.sellerId, isUnlocked);
  // The seller is split off so that the contact fields can be merged over it. They come last and
  // win where both have the same key.
  const { seller, ...vehicle } = listingView(state, listing, isUnlocked);
  return {
    ...auctionSummaryView(state, user, auction),
    winner: isUnlocked ? winnerView(state, auction.winnerId) : null,
    listing: {
      ...vehicle,
      seller: {
        ...seller,
        ...contact.seller,
        dealerProfile: seller.dealerProfile && { ...seller.dealerProfile, ...contact.dealerProfile },
      },
      bids: bids.map((bid) => ({ ...bid, bidder: bidderView(state, bid.bidderId) })),
      _count: { bids: bids.length },
    },
  };
}
