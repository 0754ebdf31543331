import { type Account, accountsIn } from '../accounts/records';
import { undoSale } from '../auctions/ending';
import { type Auction, auctionOf } from '../auctions/records';
import { callOffDeliveries, completeDelivery } from '../deliveries/answers';
import type { World } from '../kit/world';
import { actingId, type Listing, listingsIn, recordedListing } from '../listings/records';
import { change, type Offer, offersIn } from '../offers/records';
import { serviceJobsIn } from '../services/jobs';
import type { ServiceJob } from '../services/records';
import { callOff, isRetail, type Sale, salesIn, standingSale } from './records';

/** A vehicle that has found its buyer: sold, or promised to whom made the accepted offer. */
export type Deal = {
  listing: Listing;
  /** Null when the vehicle went to somebody whom nobody here knows. */
  buyerId: string | null;
  sale?: Sale;
  auction?: Auction;
  offer?: Offer;
};

export const acceptedOffer = (world: World, listingId: string): Offer | undefined =>
  offersIn(world).find((one) => one.listingId === listingId && one.status === 'ACCEPTED');

export const auctionBehind = (world: World, sale: Sale): Auction | undefined =>
  isRetail(sale) ? undefined : auctionOf(world, sale.listingId);

export function dealOf(world: World, listingId: string): Deal | undefined {
  const sale = standingSale(world, listingId);
  const listing = recordedListing(world, sale?.listingId ?? listingId);
  if (!listing) return undefined;
  const offer = acceptedOffer(world, listing.id);
  if (sale) return { listing, buyerId: sale.buyerId, sale, auction: auctionBehind(world, sale), offer };
  return offer && { listing, buyerId: offer.buyerId, offer };
}

const begun: ServiceJob['status'][] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'DISPUTED', 'RELEASED'];

/** What its two sides have ordered and paid for the sold vehicle: transport, an inspection. */
export const serviceJobsFor = (world: World, listingId: string, sides: (string | null)[]): ServiceJob[] =>
  [...serviceJobsIn(world).values()].filter(
    ({ status, accountId, vehicles }) =>
      begun.includes(status) &&
      sides.includes(accountId) &&
      vehicles.some((vehicle) => vehicle.listingId === listingId),
  );

/** The vehicle is its seller's again. */
export function cancelDeal(world: World, { listing, buyerId, auction, offer }: Deal): void {
  if (auction) {
    undoSale(world, auction);
    return;
  }
  callOff(world, listing.id);
  callOffDeliveries(world, listing, buyerId);
  if (offer) change(offer, { status: 'CANCELLED' });
  const isGone = !listingsIn(world).has(listing.id) || accountsIn(world).get(listing.sellerId)?.deletedAt;
  listing.status = isGone ? 'WITHDRAWN' : 'ACTIVE';
  const twin = listingsIn(world).get(listing.linkedListingId ?? '');
  if (twin?.status === 'SOLD') twin.status = 'DRAFT';
}

/** Sales as they stand now, with what auctions and transports have settled since. The newest first. */
export function currentSales(world: World): Sale[] {
  const sales = [...salesIn(world).values()];
  for (const sale of sales) {
    const auction = sale.bonusReleasedAt ? undefined : auctionBehind(world, sale);
    if (auction?.sellerBonusReleased) sale.bonusReleasedAt = auction.handoverSubmittedAt;
    const receivedAt = sale.collectedAt ? null : deliveryOf(world, sale)?.confirmedAt;
    if (!receivedAt) continue;
    sale.collectedAt = receivedAt;
    completeDelivery(world, sale);
  }
  return sales.sort((a, b) => b.agreedAt.localeCompare(a.agreedAt));
}

/** What somebody, or their dealership, has bought. What was cancelled is found among the cancellations. */
export const purchasesOf = (world: World, user: Account): Sale[] =>
  currentSales(world).filter(({ buyerId, cancelledAt }) => buyerId === actingId(world, user) && !cancelledAt);

/** The transport that the buyer's people have asked for, the latest one. */
export function deliveryOf(world: World, { buyerId, listingId }: Sale): ServiceJob | undefined {
  return [...serviceJobsIn(world).values()]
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
