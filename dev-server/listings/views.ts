/*
 * Builds the objects that describe listings and their sellers to clients, and changes nothing in
 * the state. `listingView` is the base: it combines the listing's fields with views of the seller,
 * the auction and the linked listing. `ownListingView` calls it with the seller's details
 * unshortened, then adds back private fields.
 */
import { type Account, accountsIn } from '../accounts/records';
import { auctionOf, isReserveMet } from '../auctions/records';
import { ownedDealership } from '../dealerships/records';
import type { ServerState } from '../kit/serverState';
import { soldCount } from '../sales/records';
import { publicSurname } from '../sellers/publicAccount';
import { ratingOf, reviewsOf, sellerProfileId } from '../sellers/reviews';
import { type Listing, listingsIn, publicGrade, publicLocation } from './records';

export function sellerProfileView(state: ServerState, sellerId: string) {
  // Listings of every status count here, including drafts, while `sellerView` counts only active
  // ones.
  const own = [...listingsIn(state).values()].filter((listing) => listing.sellerId === sellerId);
  // With 12 listings the response rate is 87, and from 29 listings it stays at 70. An average
  // rating of 0 becomes null, so that it reads as "no rating" and not as a bad one.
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
 * Leaves out a dealership's website and address at auction. `auctionView` adds them for the seller and, once the
 * buyer fee is paid, for the winner.
 */
function sellerView(state: ServerState, { sellerId, type }: Listing, isNameVisible: boolean) {
  // The cast relies on `sellerId` belonging to an existing account. `listingView` sends listings
  // without a seller id to `externalSellerView` instead.
  const account = accountsIn(state).get(sellerId) as Account;
  // Undefined for a private seller, which leaves `dealerProfile` undefined too.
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
  // Picks fields by name, so the individual bids stay private: only the highest amount and whether
  // the reserve is met go out.
  const { id, status, startTime, endTime, startingBid, buyItNowPrice, bids } = auction;
  // `reserveMet` is null before the first bid, which differs from false, where bids exist but are
  // too low.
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

/** Without `knowsSeller`, a private seller's surname and a postcode in `location` are shortened. */
export function listingView(state: ServerState, listing: Listing, knowsSeller = false) {
  // These fields are kept out of `shown`. Every other field of `Listing` is public, so a new
  // private field must be added here. `garageName` still appears as the company name of a seller
  // without an account.
  const { damage, priceMin, postcode, departedRelationship, garageName, ...shown } = listing;
  // Undefined if the linked listing is no longer in the state, and the view then has no linked
  // listing.
  const linkedListing = listing.linkedListingId ? listingsIn(state).get(listing.linkedListingId) : undefined;
  // `shown` must come first, because the entries after it replace the full location and the raw
  // price. A price of 0 is shown as null.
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
