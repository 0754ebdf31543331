import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { findBuyerLead } from '../leads/records';
import type { Listing } from '../listings/records';
import { markNoSaleNotificationsRead } from '../notifications/records';
import { isCancellationOpen, saleCancellationsIn } from './cancellations';

export type SaleChannel = 'RETAIL_OFFER' | 'DIRECT' | 'AUCTION' | 'BUY_IT_NOW';

export const noteKinds = ['NEW_DAMAGE', 'DIFFERS_FROM_ADVERT', 'GENERAL'] as const;

export type InspectionNote = {
  id: string;
  authorId: string;
  kind: (typeof noteKinds)[number];
  part?: string;
  description: string;
  createdAt: string;
};

/** Kept when its listing is deleted. */
export type Sale = {
  id: string;
  listingId: string;
  sellerId: string;
  /**
   * The seller or staff member who marked the vehicle as sold. Null if the sale was recorded in another way, for
   * example by an auction or by the buyer.
   */
  recordedBy: string | null;
  /** Null if the buyer has no account, or if the server doesn't know which one it is. */
  buyerId: string | null;
  buyerName: string | null;
  buyerPostcode: string | null;
  channel: SaleChannel;
  price: number;
  listedPrice: number | null;
  agreedAt: string;
  /** At auction, null until the buyer fee is paid. */
  soldAt: string | null;
  collectedAt: string | null;
  cancelledAt: string | null;
  /** When the bonus for a handover after an auction was released. */
  bonusReleasedAt: string | null;
  /** The listing at the time of the sale. */
  listingSnapshot: Listing;
  notes: InspectionNote[];
};

export const salesIn = defineStore(() => new Map<string, Sale>());

/** Also finds the sale by the id of the linked listing. */
export const findCurrentSale = (state: ServerState, listingId: string): Sale | undefined =>
  [...salesIn(state).values()].find(
    (sale) =>
      !sale.cancelledAt &&
      (sale.listingId === listingId || sale.listingSnapshot.linkedListingId === listingId),
  );

type SaleValues = Pick<Sale, 'buyerId' | 'channel' | 'price'> & Partial<Sale>;

export function recordSale(state: ServerState, listing: Listing, values: SaleValues): Sale {
  if (findCurrentSale(state, listing.id)) {
    throwHttpError(409, 'This sale is already recorded. Refresh to see the latest status.');
  }
  const agreedAt = values.agreedAt ?? now();
  const sale: Sale = {
    id: randomUUID(),
    listingId: listing.id,
    sellerId: listing.sellerId,
    recordedBy: null,
    buyerName: null,
    buyerPostcode: accountsIn(state).get(values.buyerId ?? '')?.postcode || null,
    listedPrice: listing.price || null,
    agreedAt,
    soldAt: agreedAt,
    collectedAt: null,
    cancelledAt: null,
    bonusReleasedAt: null,
    listingSnapshot: structuredClone(listing),
    notes: [],
    ...values,
  };
  salesIn(state).set(sale.id, sale);
  const lead = findBuyerLead(state, listing.id, sale.buyerId);
  if (lead) lead.status = 'WON';
  markNoSaleNotificationsRead(state, listing);
  return sale;
}

export const isRetail = ({ channel }: Sale) => channel === 'RETAIL_OFFER' || channel === 'DIRECT';

/** Also approves the listing's open cancellation requests. */
export function cancelSale(state: ServerState, listingId: string): void {
  for (const request of saleCancellationsIn(state)) {
    if (request.listingId !== listingId || !isCancellationOpen(request)) continue;
    Object.assign(request, { status: 'APPROVED', resolvedAt: now() });
  }
  const sale = findCurrentSale(state, listingId);
  if (!sale) return;
  sale.cancelledAt = now();
  const lead = findBuyerLead(state, sale.listingId, sale.buyerId);
  if (lead?.status === 'WON') lead.status = 'LOST';
}

export const soldCount = (state: ServerState, sellerId: string): number =>
  [...salesIn(state).values()].filter(
    (sale) => sale.sellerId === sellerId && sale.soldAt && !sale.cancelledAt,
  ).length;
