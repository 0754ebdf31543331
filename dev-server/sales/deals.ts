/*
 * Joins a listing with its sale, auction and accepted offer into one deal, and undoes that deal
 * when it is cancelled. Listing the sales first copies progress from auctions and delivery jobs
 * onto the stored sale records, so even a read changes the state. The purchases of an account
 * build on that step, which in turn relies on the lookup of the buyer's delivery job.
 */
import { type Account, accountsIn } from '../accounts/records';
import { cancelAuctionSale } from '../auctions/ending';
import { type Auction, auctionOf } from '../auctions/records';
import { cancelDeliveries, closeDeliveryRequests } from '../deliveries/statusChanges';
import type { ServerState } from '../kit/serverState';
import { actingUserId, findListingOrRemoved, type Listing, listingsIn } from '../listings/records';
import { type Offer, offersIn, updateOffer } from '../offers/records';
import { getUpToDateJobs } from '../services/jobs';
import type { ServiceJob } from '../services/records';
import { cancelSale, findCurrentSale, isRetail, type Sale, salesIn } from './records';

export type Deal = {
  listing: Listing;
  /** Null unless the server knows the buyer's account. */
  buyerId: string | null;
  sale?: Sale;
  auction?: Auction;
  offer?: Offer;
};

export const findAcceptedOffer = (state: ServerState, listingId: string): Offer | undefined =>
  offersIn(state).find((one) => one.listingId === listingId && one.status === 'ACCEPTED');

/**
 * Retail sales skip the auction lookup, so callers can treat undefined as "not sold at auction".
 */
export const getSaleAuction = (state: ServerState, sale: Sale): Auction | undefined =>
  isRetail(sale) ? undefined : auctionOf(state, sale.listingId);

/** Finds the vehicle's current sale or, if there is none, the accepted offer. */
export function dealOf(state: ServerState, listingId: string): Deal | undefined {
  const sale = findCurrentSale(state, listingId);
  // The sale's own listing id takes precedence over the argument, so that the listing, offer and
  // auction in the deal all belong to the listing that was sold.
  const listing = findListingOrRemoved(state, sale?.listingId ?? listingId);
  if (!listing) return undefined;
  const offer = findAcceptedOffer(state, listing.id);
  if (sale) return { listing, buyerId: sale.buyerId, sale, auction: getSaleAuction(state, sale), offer };
  // Undefined if there is no accepted offer either, which tells the caller that the vehicle has no
  // deal.
  return offer && { listing, buyerId: offer.buyerId, offer };
}

/**
 * A disputed job still counts as paid. Jobs in a status that isn't listed here are ignored.
 */
const paidJobStatuses: ServiceJob['status'][] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'DISPUTED', 'RELEASED'];

/** Returns the paid services for this listing that one of the accounts has ordered. */
export const findPaidServiceJobs = (
  state: ServerState,
  listingId: string,
  accountIds: (string | null)[],
): ServiceJob[] =>
  [...getUpToDateJobs(state).values()].filter(
    ({ status, accountId, vehicles }) =>
      paidJobStatuses.includes(status) &&
      accountIds.includes(accountId) &&
      vehicles.some((vehicle) => vehicle.listingId === listingId),
  );

export function cancelDeal(state: ServerState, { listing, buyerId, auction, offer }: Deal): void {
  // Auction sales are handed over to cancelAuctionSale as a whole. The steps below apply to deals
  // without an auction.
  if (auction) {
    cancelAuctionSale(state, auction);
    return;
  }
  cancelSale(state, listing.id);
  cancelDeliveries(state, listing, buyerId);
  if (offer) updateOffer(offer, { status: 'CANCELLED' });
  // A listing that was removed, or whose seller's account is deleted, must not go back on sale
  // when the deal ends.
  const isUnavailable =
    !listingsIn(state).has(listing.id) || accountsIn(state).get(listing.sellerId)?.deletedAt;
  listing.status = isUnavailable ? 'WITHDRAWN' : 'ACTIVE';
  // A linked listing that was marked as sold comes back as a draft, so it isn't on sale at once
  // next to this one. In any other status it stays as it is.
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  if (linkedListing?.status === 'SOLD') linkedListing.status = 'DRAFT';
}

/** Newest first. Updates the sales from their auctions and deliveries. */
export function getUpToDateSales(state: ServerState): Sale[] {
  const sales = [...salesIn(state).values()];
  for (const sale of sales) {
    // A sale that already has a release time skips the auction, so that time is never overwritten
    // here.
    const auction = sale.bonusReleasedAt ? undefined : getSaleAuction(state, sale);
    if (auction?.sellerBonusReleased) sale.bonusReleasedAt = auction.handoverSubmittedAt;
    // A confirmed delivery counts as collection. Once collectedAt is set, later calls skip the
    // lookup, so they neither change the time nor close the delivery requests again.
    const receivedAt = sale.collectedAt ? null : getDeliveryJob(state, sale)?.confirmedAt;
    if (!receivedAt) continue;
    sale.collectedAt = receivedAt;
    closeDeliveryRequests(state, sale);
  }
  return sales.sort((a, b) => b.agreedAt.localeCompare(a.agreedAt));
}

/**
 * Compares with the acting account, so that members of a dealership see its purchases rather than
 * their own.
 */
export const purchasesOf = (state: ServerState, user: Account): Sale[] =>
  getUpToDateSales(state).filter(
    ({ buyerId, cancelledAt }) => buyerId === actingUserId(state, user) && !cancelledAt,
  );

/** Returns the buyer's latest delivery job for the vehicle. Ignores cancelled and expired ones. */
export function getDeliveryJob(state: ServerState, { buyerId, listingId }: Sale): ServiceJob | undefined {
  // Sorts by creation time in descending order, so the first entry is the latest job, or undefined
  // if none matches.
  return [...getUpToDateJobs(state).values()]
    .filter(
      ({ serviceType, status, accountId, vehicles }) =>
        serviceType === 'DELIVERY' &&
        status !== 'CANCELLED' &&
        status !== 'EXPIRED' &&
        accountId === buyerId &&
        vehicles.some((vehicle) => vehicle.listingId === listingId),
    )
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))[0];
}
