import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { findBuyerLead } from '../leads/records';
import type { Listing } from '../listings/records';
import { isOpen, saleCancellationsIn } from './cancellations';

export type SaleChannel = 'RETAIL_OFFER' | 'DIRECT' | 'AUCTION' | 'BUY_IT_NOW';

export const noteKinds = ['NEW_DAMAGE', 'DIFFERS_FROM_ADVERT', 'GENERAL'] as const;

/** What the buyer's people found when they inspected the vehicle. */
export type InspectionNote = {
  id: string;
  authorId: string;
  kind: (typeof noteKinds)[number];
  part?: string;
  description: string;
  createdAt: string;
};

/** A vehicle that changed hands. The record outlives its listing. */
export type Sale = {
  id: string;
  listingId: string;
  sellerId: string;
  /** Who of the seller's people recorded it; null when the buyer did, or the hammer. */
  recordedBy: string | null;
  /** Null for a buyer without an account, whom the seller may have named. */
  buyerId: string | null;
  buyerName: string | null;
  buyerPostcode: string | null;
  channel: SaleChannel;
  price: number;
  listedPrice: number | null;
  agreedAt: string;
  /** At auction, the sale counts once the buyer fee is paid. */
  soldAt: string | null;
  collectedAt: string | null;
  cancelledAt: string | null;
  /** When the seller was paid the reward for a handover after an auction. */
  bonusReleasedAt: string | null;
  /** The listing as the buyer read it. */
  listingSnapshot: Listing;
  notes: InspectionNote[];
};

/** Every sale by its id. */
export const salesIn = defineStore(() => new Map<string, Sale>());

/** The sale of a vehicle that stands, also when it was offered both ways and sold the other one. */
export const findCurrentSale = (state: ServerState, listingId: string): Sale | undefined =>
  [...salesIn(state).values()].find(
    (sale) =>
      !sale.cancelledAt &&
      (sale.listingId === listingId || sale.listingSnapshot.linkedListingId === listingId),
  );

type SaleValues = Pick<Sale, 'buyerId' | 'channel' | 'price'> & Partial<Sale>;

/** Writes a sale down, once: whoever comes second learns that it is there. */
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
  return sale;
}

export const isRetail = ({ channel }: Sale) => channel === 'RETAIL_OFFER' || channel === 'DIRECT';

/** Calls the sale of a vehicle off, if there is one, and settles whatever asks for that. */
export function cancelSale(state: ServerState, listingId: string): void {
  for (const request of saleCancellationsIn(state)) {
    if (request.listingId !== listingId || !isOpen(request)) continue;
    Object.assign(request, { status: 'APPROVED', resolvedAt: now() });
  }
  const sale = findCurrentSale(state, listingId);
  if (!sale) return;
  sale.cancelledAt = now();
  const lead = findBuyerLead(state, sale.listingId, sale.buyerId);
  if (lead?.status === 'WON') lead.status = 'LOST';
}

/** How many vehicles somebody has sold. */
export const soldCount = (state: ServerState, sellerId: string): number =>
  [...salesIn(state).values()].filter(
    (sale) => sale.sellerId === sellerId && sale.soldAt && !sale.cancelledAt,
  ).length;
