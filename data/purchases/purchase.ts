import { numberFrom, textFrom } from '@/core/formats';
import { matchesSearch } from '@/core/searchText';
import type { Offer } from '@/data/offers/offer';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

export type PurchaseStatus =
  | 'AWAITING_CONFIRMATION'
  | 'SALE_CONFIRMED'
  | 'SOLD'
  | 'REVIEWING_DOCS'
  | 'CHECKS_COMPLETE'
  | 'DELIVERY_REQUESTED';

/** A vehicle that a dealership has bought, with the details for lists. */
export interface Purchase {
  id: string;
  listingId: string;
  status: PurchaseStatus;
  vehicleTitle: string;
  /** Contains the registration, if there is one, so that searches find it. */
  vehicleSubtitle?: string | null;
  imageUrl?: string | null;
  purchaseDate: string;
  /** In pounds. */
  purchasePrice: number | null;
  sellerName?: string | null;
  buyerCollectedAt?: string | null;
  /** "RETAIL", or another value for an auction. If it is missing, `retailSold` tells which it was. */
  purchaseChannel?: string | null;
  retailSold?: boolean;
  offerAccepted?: boolean;
  /** Whether this is an older purchase that wasn't recorded at the time, but matched to an auction later. */
  reconciledPurchase?: boolean;
  /** Only set with `reconciledPurchase`: whether the server sent `null` as the price. `purchasePrice` is then 0. */
  purchasePriceUnrecorded?: boolean;
}

/** The details of a purchase with `reconciledPurchase`. */
export interface ReconciledPurchase {
  id: string;
  vehicleTitle: string;
  vehicleSubtitle: string;
  imageUrl?: string | null;
  registration?: string | null;
  sellerName: string;
  originalListedAt?: string | null;
  collectedAt?: string | null;
  buyerCollectedAt?: string | null;
  purchasePrice: number | null;
}

export const PURCHASE_STATUS_STYLES: Record<PurchaseStatus, { label: string; icon: IconName; tone: Tone }> = {
  AWAITING_CONFIRMATION: { label: 'Awaiting Confirmation', icon: 'time-outline', tone: 'waiting' },
  SALE_CONFIRMED: { label: 'Sale Confirmed', icon: 'checkmark-circle-outline', tone: 'good' },
  SOLD: { label: 'Purchased', icon: 'checkmark-circle-outline', tone: 'good' },
  REVIEWING_DOCS: { label: 'Reviewing Documents', icon: 'document-text-outline', tone: 'planned' },
  CHECKS_COMPLETE: { label: 'Collected / Checks Complete', icon: 'checkmark-circle-outline', tone: 'good' },
  DELIVERY_REQUESTED: { label: 'Delivery Requested', icon: 'car-sport-outline', tone: 'planned' },
};

/** In display order. Purchases with any other status are in progress. */
export const COMPLETED_PURCHASE_STATUSES: readonly PurchaseStatus[] = [
  'SOLD',
  'CHECKS_COMPLETE',
  'DELIVERY_REQUESTED',
];

/** The server may send `AWAITING_CONFIRMATION` for a vehicle that is already sold or has an accepted offer. */
export function normalisePurchaseStatus({ status, retailSold, offerAccepted }: Purchase): PurchaseStatus {
  if (status !== 'AWAITING_CONFIRMATION') return status;
  if (retailSold) return 'SOLD';
  return offerAccepted ? 'SALE_CONFIRMED' : status;
}

export const isRetailPurchase = ({ purchaseChannel, retailSold }: Purchase): boolean =>
  purchaseChannel ? purchaseChannel === 'RETAIL' : retailSold === true;

export function mapReconciledPurchases(data: unknown): Purchase[] {
  if (!Array.isArray(data)) throw new Error('Recovered purchase records unavailable.');
  return data.map((record) => ({
    ...record,
    imageUrl: record.imageUrl ?? undefined,
    purchasePrice: numberFrom(record.purchasePrice) ?? 0,
    purchasePriceUnrecorded: record.purchasePrice === null,
    reconciledPurchase: true,
    status: 'CHECKS_COMPLETE',
  }));
}

/** A vehicle that the user or their dealership has bought on Retail. */
export interface PurchaseSale {
  id: string;
  title: string;
  imageUrl: string | null;
  /** In pounds. */
  price: number | null;
  purchasedAt: string | null;
  purchaseStatus: PurchaseStatus | null;
  buyerCollectedAt: string | null;
  canConfirmCollection: boolean;
}

export function parsePurchaseSale(
  response: { [Field in keyof PurchaseSale]?: unknown } | null,
): PurchaseSale {
  const id = textFrom(response?.id);
  if (!response || !id) throw new Error('INVALID_API_RESPONSE');
  return {
    id,
    title: textFrom(response.title) ?? 'Vehicle',
    imageUrl: textFrom(response.imageUrl),
    price: numberFrom(response.price),
    purchasedAt: textFrom(response.purchasedAt),
    purchaseStatus: textFrom(response.purchaseStatus) as PurchaseStatus | null,
    buyerCollectedAt: textFrom(response.buyerCollectedAt),
    canConfirmCollection: response.canConfirmCollection === true,
  };
}

/**
 * Returns the accepted offers whose vehicle is still reserved for the buyer, one for each vehicle. `purchased` contains
 * the ids of listings to leave out.
 */
export function pendingRetailFrom(offers: readonly Offer[], purchased: ReadonlySet<string>): Offer[] {
  const pendingOffers = new Map<string, Offer>();
  const newestFirst = [...offers].sort((a, b) => (b.updatedAt ?? '').localeCompare(a.updatedAt ?? ''));
  for (const offer of newestFirst) {
    const { listingId, listing, status } = offer;
    const isReserved = status === 'ACCEPTED' && listing?.status === 'OFFER_ACCEPTED';
    if (isReserved && listingId && !purchased.has(listingId) && !pendingOffers.has(listingId))
      pendingOffers.set(listingId, offer);
  }
  return [...pendingOffers.values()];
}

/** Ignores the `VLR-REC-` prefix of references, and spaces: "AB12 CDE" finds "AB12CDE". */
export function purchaseMatchesSearch(
  search: string,
  fields: readonly (string | null | undefined)[],
): boolean {
  return matchesSearch(fields, search.replace(new RegExp(RECONCILED_REFERENCE, 'i'), ''));
}

const RECONCILED_REFERENCE = 'VLR-REC-';

export const purchaseReference = (id: string, reconciled = false): string =>
  (reconciled ? RECONCILED_REFERENCE : '') + id.slice(0, 8).toUpperCase();

export const purchaseReceiptPath = (saleId: string, reconciled = false): string =>
  `/dealers/purchases/${reconciled ? 'reconciled/' : ''}${encodeURIComponent(saleId)}/receipt.pdf`;
