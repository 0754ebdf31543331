import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionOf, listingOf, reserveMet } from '../auctions/records';
import { ownDealership } from '../dealerships/records';
import { passingAddress } from '../files/records';
import type { World } from '../kit/world';
import { soldCount } from '../sales/records';
import { ratingOf, reviewsOf, sellerProfileId } from '../sellers/reviews';
import { shownSurname } from '../sellers/shownAccount';
import { actingId, type Listing, listingsIn, shownGrade, shownPlace } from './records';

const nameOf = (world: World, id: string | null) => {
  const account = id ? accountsIn(world).get(id) : undefined;
  return account && { id: account.id, firstName: account.firstName, lastName: account.lastName };
};

/** All that anybody learns of who bids. */
const bidderView = (world: World, id: string) => {
  const { firstName = '', lastName = '' } = accountsIn(world).get(id) ?? {};
  return { firstName: firstName.charAt(0), lastName: lastName.charAt(0) };
};

/** How a seller has done so far. */
export function sellerRecord(world: World, sellerId: string) {
  const own = [...listingsIn(world).values()].filter((listing) => listing.sellerId === sellerId);
  return {
    id: sellerProfileId(sellerId),
    reliabilityScore: ratingOf(world, sellerId).average || null,
    // Busy sellers answer a little less often.
    responseRate: own.length > 0 ? Math.max(70, 99 - own.length) : null,
    totalSales: soldCount(world, sellerId),
    reviews: reviewsOf(world, sellerId).slice(0, 10),
  };
}

/** The seller of a lot is reached by the winner who has paid for that, and until then by nobody. */
function sellerView(world: World, { sellerId, type }: Listing, isKnown: boolean) {
  const account = accountsIn(world).get(sellerId) as Account;
  const dealership = ownDealership(world, sellerId)?.profile;
  const active = [...listingsIn(world).values()].filter(
    (listing) => listing.sellerId === sellerId && listing.status === 'ACTIVE',
  );
  return {
    id: account.id,
    firstName: account.firstName,
    lastName: shownSurname(world, account, isKnown),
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
    sellerProfile: sellerRecord(world, sellerId),
    _count: { listings: active.length },
  };
}

/** A garage without an account has a name at most, and no id under which it could be reached. */
const strangerView = ({ garageName }: Listing) => ({
  dealerProfile: garageName ? { companyName: garageName, isVerified: false } : undefined,
});

function auctionSummary(world: World, listing: Listing) {
  const auction = auctionOf(world, listing.id);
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
    reserveMet: bids.length > 0 ? reserveMet(auction) : null,
  };
}

/**
 * A listing as everybody reads it, with its seller, its auction and its twin. Whoever knows the seller reads their whole
 * name and postcode.
 */
export function listingView(world: World, listing: Listing, knowsSeller = false) {
  const { damage, priceMin, postcode, departedRelationship, garageName, ...shown } = listing;
  const twin = listing.linkedListingId ? listingsIn(world).get(listing.linkedListingId) : undefined;
  return {
    ...shown,
    location: knowsSeller ? listing.location : shownPlace(listing),
    exteriorGrade: shownGrade(listing),
    price: listing.price || null,
    seller: listing.sellerId ? sellerView(world, listing, knowsSeller) : strangerView(listing),
    auction: auctionSummary(world, listing),
    linkedListing: twin && {
      id: twin.id,
      slug: twin.slug,
      type: twin.type,
      status: twin.status,
      price: twin.price || null,
      auction: auctionSummary(world, twin),
    },
  };
}

/** A listing as its seller reads it, with what is nobody else's business. */
export const ownListingView = (world: World, listing: Listing) => ({
  ...listingView(world, listing, true),
  priceMin: listing.priceMin,
  departedRelationship: listing.departedRelationship,
});

/** The seller of an auction can be reached by the winner who has paid the fee. */
function contactOf(world: World, sellerId: string, isOpen: boolean) {
  const { email, phone } = accountsIn(world).get(sellerId) as Account;
  const profile = ownDealership(world, sellerId)?.profile;
  const lock = <Name extends string>(name: Name, value: string | undefined) => ({
    [name]: isOpen ? value || null : null,
    [`${name}Available`]: !!value,
  });
  return {
    seller: { ...lock('email', email), ...lock('phone', phone) },
    dealerProfile: profile && {
      ...lock('phone', profile.phone),
      ...lock('businessAddress', profile.businessAddress),
      ...lock('website', profile.website),
    },
  };
}

/** How an auction stands, for others than its seller without what the seller settles with the marketplace. */
export function outcomeView(world: World, user: Account, auction: Auction) {
  const { bids, handoverProofPath, ...outcome } = auction;
  if (listingOf(world, auction).sellerId === actingId(world, user)) {
    const handoverProofUrl = handoverProofPath && passingAddress(world, 'handovers', handoverProofPath);
    return { ...outcome, handoverProofUrl };
  }
  const { handoverRejectionReason, ...settled } = outcome;
  const { stripePayoutTransferId, stripePayoutError, manualPayoutConfirmedAt, ...shown } = settled;
  return shown;
}

/** An auction as a signed-in person reads it, with its vehicle and its bids. */
export function auctionView(world: World, user: Account, auction: Auction) {
  const { bids } = auction;
  const listing = listingOf(world, auction);
  const me = actingId(world, user);
  const isOpen = listing.sellerId === me || (auction.winnerId === me && auction.buyerFeePaid);
  const contact = contactOf(world, listing.sellerId, isOpen);
  const { seller, ...vehicle } = listingView(world, listing, isOpen);
  return {
    ...outcomeView(world, user, auction),
    winner: isOpen ? nameOf(world, auction.winnerId) : null,
    listing: {
      ...vehicle,
      seller: {
        ...seller,
        ...contact.seller,
        dealerProfile: seller.dealerProfile && { ...seller.dealerProfile, ...contact.dealerProfile },
      },
      bids: bids.map((bid) => ({ ...bid, bidder: bidderView(world, bid.bidderId) })),
      _count: { bids: bids.length },
    },
  };
}
