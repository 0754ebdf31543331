/*
 * Decides whether an account still has business that needs it, going through listings, auctions,
 * offers, sales and cancellation requests in turn and stopping at the first match.
 */
import { provisionalOffer } from '../auctions/decisions';
import { auctionsIn, listingOf } from '../auctions/records';
import type { ServerState } from '../kit/serverState';
import { findListingOrRemoved, type ListingStatus, listingsIn } from '../listings/records';
import { getUpToDateOffers, isOfferOpen } from '../offers/records';
import { otherSideOf, saleCancellationsIn } from '../sales/cancellations';
import { getSaleAuction, getUpToDateSales } from '../sales/deals';
import { isRetail, type Sale } from '../sales/records';

/**
 * The account counts on either side of the sale. A sale with no auction passes the last test,
 * because negating `undefined` gives true.
 */
export const unfinishedAuctionSales = (state: ServerState, accountId: string): Sale[] =>
  getUpToDateSales(state).filter(
    (sale) =>
      [sale.sellerId, sale.buyerId].includes(accountId) &&
      !isRetail(sale) &&
      !sale.cancelledAt &&
      !sale.collectedAt &&
      !getSaleAuction(state, sale)?.sellerBonusReleased,
  );

/**
 * `undefined` is in the type so that the status of a listing that isn't found can be looked up
 * here; it matches nothing.
 */
const openStatuses: (ListingStatus | undefined)[] = ['PENDING_REVIEW', 'ACTIVE', 'OFFER_ACCEPTED'];

/**
 * An accepted offer stops counting once its listing leaves the open statuses. From then on, the
 * sale checks decide.
 */
export const hasOngoingDeals = (state: ServerState, accountId: string): boolean =>
  [...listingsIn(state).values()].some(
    ({ sellerId, status }) => sellerId === accountId && openStatuses.includes(status),
  ) ||
  [...auctionsIn(state).values()].some(
    (auction) => listingOf(state, auction).sellerId === accountId && provisionalOffer(state, auction),
  ) ||
  getUpToDateOffers(state).some(
    (offer) =>
      offer.buyerId === accountId &&
      (isOfferOpen(offer) || offer.status === 'ACCEPTED') &&
      openStatuses.includes(findListingOrRemoved(state, offer.listingId)?.status),
  ) ||
  unfinishedAuctionSales(state, accountId).length > 0 ||
  saleCancellationsIn(state).some(
    (request) => request.status === 'PENDING_COUNTERPARTY' && otherSideOf(request) === accountId,
  );
