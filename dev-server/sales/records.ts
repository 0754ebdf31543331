import { type Auction, auctionOf, undoSale } from '../auctions/records';
import type { World } from '../kit/world';
import { type Listing, listingsIn } from '../listings/records';
import { change, type Offer, offersIn } from '../offers/records';
import { type ServiceJob, serviceJobsIn } from '../services/jobs';

/** A vehicle that has found its buyer: at auction, by an offer, or elsewhere, in which case nobody knows the buyer. */
export type Sale = { listing: Listing; buyerId: string | null; auction?: Auction; offer?: Offer };

export function saleOf(world: World, listingId: string): Sale | undefined {
  const listing = listingsIn(world).get(listingId);
  if (!listing) return undefined;
  const auction = auctionOf(world, listingId);
  if (auction?.winnerId && !auction.buyerRefusedAt) return { listing, buyerId: auction.winnerId, auction };
  const offer = offersIn(world).find((one) => one.listingId === listingId && one.status === 'ACCEPTED');
  if (offer) return { listing, buyerId: offer.buyerId, offer };
  return listing.status === 'SOLD' ? { listing, buyerId: null } : undefined;
}

const begun: ServiceJob['status'][] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'DISPUTED', 'RELEASED'];

/** What its two sides have ordered and paid for the sold vehicle: transport, an inspection. */
export const serviceJobsFor = (world: World, listingId: string, sides: (string | null)[]): ServiceJob[] =>
  [...serviceJobsIn(world).values()].filter(
    ({ status, customerId, vehicles }) =>
      begun.includes(status) &&
      sides.includes(customerId) &&
      vehicles.some((vehicle) => vehicle.listingId === listingId),
  );

/** The vehicle is its seller's again. */
export function cancelSale(world: World, { listing, auction, offer }: Sale): void {
  if (auction) {
    undoSale(world, auction);
    return;
  }
  if (offer) change(offer, { status: 'CANCELLED' });
  listing.status = 'ACTIVE';
}
