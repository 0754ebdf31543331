import { provisionalOffer } from '../auctions/decisions';
import { auctionsIn, listingOf } from '../auctions/records';
import type { World } from '../kit/world';
import { type ListingStatus, listingsIn, recordedListing } from '../listings/records';
import { currentOffers, isOpen } from '../offers/records';
import { otherSideOf, saleCancellationsIn } from '../sales/cancellations';
import { auctionBehind, currentSales } from '../sales/deals';
import { isRetail, type Sale } from '../sales/records';

/** What somebody has bought and sold at auction, until the buyer has the vehicle or the team has seen its handover. */
export const unfinishedSales = (world: World, accountId: string): Sale[] =>
  currentSales(world).filter(
    (sale) =>
      [sale.sellerId, sale.buyerId].includes(accountId) &&
      !isRetail(sale) &&
      !sale.cancelledAt &&
      !sale.collectedAt &&
      !auctionBehind(world, sale)?.sellerBonusReleased,
  );

const onOffer: (ListingStatus | undefined)[] = ['PENDING_REVIEW', 'ACTIVE', 'OFFER_ACCEPTED'];

/** Whether somebody has listings, offers or sales of their own that still need them. */
export const hasOpenBusiness = (world: World, accountId: string): boolean =>
  [...listingsIn(world).values()].some(
    ({ sellerId, status }) => sellerId === accountId && onOffer.includes(status),
  ) ||
  [...auctionsIn(world).values()].some(
    (auction) => listingOf(world, auction).sellerId === accountId && provisionalOffer(world, auction),
  ) ||
  currentOffers(world).some(
    (offer) =>
      offer.buyerId === accountId &&
      (isOpen(offer) || offer.status === 'ACCEPTED') &&
      onOffer.includes(recordedListing(world, offer.listingId)?.status),
  ) ||
  unfinishedSales(world, accountId).length > 0 ||
  saleCancellationsIn(world).some(
    (request) => request.status === 'PENDING_COUNTERPARTY' && otherSideOf(request) === accountId,
  );
