import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionOf, isReserveMet, listingOf } from '../auctions/records';
import { ownedDealership } from '../dealerships/records';
import { createSignedUrl } from '../files/records';
import type { ServerState } from '../kit/serverState';
import { soldCount } from '../sales/records';
import { publicSurname } from '../sellers/publicAccount';
import { ratingOf, reviewsOf, sellerProfileId } from '../sellers/reviews';
import { actingUserId, type Listing, listingsIn, publicGrade, publicLocation } from './records';

const winnerView = (state: ServerState, id: string | null) => {
  const account = id ? accountsIn(state).get(id) : undefined;
  return account && { id: account.id, firstName: account.firstName, lastName: account.lastName };
};

/** Only contains the bidder's initials. */
const bidderView = (state: ServerState, id: string) => {
  const { firstName = '', lastName = '' } = accountsIn(state).get(id) ?? {};
  return { firstName: firstName.charAt(0), lastName: lastName.charAt(0) };
};

export function sellerProfileView(state: ServerState, sellerId: string) {
  const own = [...listingsIn(state).values()].filter((listing) => listing.sellerId === sellerId);
  return {
    id: sellerProfileId(sellerId),
    reliabilityScore: ratingOf(state, sellerId).average || null,
    // An invented figure that depends on the number of listings.
    responseRate: own.length > 0 ? Math.max(70, 99 - own.length) : null,
    totalSales: soldCount(state, sellerId),
    reviews: reviewsOf(state, sellerId).slice(0, 10),
  };
}

/**
 * Leaves out a dealership's website and address at auction. `auctionView` adds them for the winner once the
 * buyer fee is paid.
 */
function sellerView(state: ServerState, { sellerId, type }: Listing, isNameVisible: boolean) {
  const account = accountsIn(state).get(sellerId) as Account;
  const dealership = ownedDealership(state, sellerId)?.profile;
  const active = [...listingsIn(state).values()].filter(
    (listing) => listing.sellerId === sellerId && listing.status === 'ACTIVE',
  );
  return {
    id: account.id,
    firstName: account.firstName,
    lastName: publicSurname(state, account, isNameVisible),
    profileImage: dealership?.logo || account.profileImage || null,
    createdAt: account.createdAt,
    dealerProfile: dealership && {
      companyName: dealership.companyName,
      isVerified: dealership.isVerified,
      financeOffered: dealership.financeOffered,
      warrantyOffered: dealership.warrantyOffered,
      description: dealership.description,
      website: type === 'AUCTION' ? null : dealership.website,
      businessAddress: type === 'AUCTION' ? null : dealership.businessAddress,
    },
    sellerProfile: sellerProfileView(state, sellerId),
    _count: { listings: active.length },
  };
}

/** A seller without an account has no id, and only has a name if it is a garage. */
const externalSellerView = ({ garageName }: Listing) => ({
  dealerProfile: garageName ? { companyName: garageName, isVerified: false } : undefined,
});

function auctionSummary(state: ServerState, listing: Listing) {
  const auction = auctionOf(state, listing.id);
  if (!auction) return null;
  const { id, status, startTime, endTime, startingBid, buyItNowPrice, bids } = auction;
  return {
    id,
    status,
    startTime,
    endTime,
    startingBid,
    buyItNowPrice,
    hasBids: bids.length > 0,
    currentBid: bids[0]?.amount ?? null,
    reserveMet: bids.length > 0 ? isReserveMet(auction) : null,
  };
}

/** With `knowsSeller`, the seller's full surname and postcode are included. */
export function listingView(state: ServerState, listing: Listing, knowsSeller = false) {
  const { damage, priceMin, postcode, departedRelationship, garageName, ...shown } = listing;
  const linkedListing = listing.linkedListingId ? listingsIn(state).get(listing.linkedListingId) : undefined;
  return {
    ...shown,
    location: knowsSeller ? listing.location : publicLocation(listing),
    exteriorGrade: publicGrade(listing),
    price: listing.price || null,
    seller: listing.sellerId ? sellerView(state, listing, knowsSeller) : externalSellerView(listing),
    auction: auctionSummary(state, listing),
    linkedListing: linkedListing && {
      id: linkedListing.id,
      slug: linkedListing.slug,
      type: linkedListing.type,
      status: linkedListing.status,
      price: linkedListing.price || null,
      auction: auctionSummary(state, linkedListing),
    },
  };
}

/** Adds fields that only the seller may see. */
export const ownListingView = (state: ServerState, listing: Listing) => ({
  ...listingView(state, listing, true),
  priceMin: listing.priceMin,
  departedRelationship: listing.departedRelationship,
});

function contactView(state: ServerState, sellerId: string, isUnlocked: boolean) {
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

/** Only the seller gets the handover photo, the reason for its rejection, and the details of the payout. */
export function auctionSummaryView(state: ServerState, user: Account, auction: Auction) {
  const { bids, handoverProofPath, ...outcome } = auction;
  if (listingOf(state, auction).sellerId === actingUserId(state, user)) {
    const handoverProofUrl = handoverProofPath && createSignedUrl(state, 'handovers', handoverProofPath);
    return { ...outcome, handoverProofUrl };
  }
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
