import { numberFrom } from '@/core/formats';
import { pathSegment, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { request, requestList, requestPage, send } from '@/core/requests/request';
import type { DamageRecord } from '@/data/listings/damageApi';
import type { ServiceJobStatus } from '@/data/services/serviceRecords';
import {
  mapReconciledPurchases,
  type Purchase,
  type PurchaseSale,
  type PurchaseStatus,
  parsePurchaseSale,
  type ReconciledPurchase,
} from './purchase';

// The dealership's purchases

const PURCHASES_PAGE_SIZE = 100;
const PURCHASES_MAX_PAGES = 20;

/** The server may send the price as text. */
const parsePrice = <Priced extends { purchasePrice: number | null }>(sent: Priced): Priced => ({
  ...sent,
  purchasePrice: numberFrom(sent.purchasePrice),
});

async function loadPage(page: number, invalidResponseMessage: string) {
  const { items, totalPages } = await requestPage<Purchase>(
    '/dealers/purchases',
    page,
    PURCHASES_PAGE_SIZE,
  ).catch(rethrowInvalidResponseAs(invalidResponseMessage));
  return { items: items.map(parsePrice), totalPages };
}

/** Throws if one of the pages can't be loaded, because the list would be incomplete. */
export async function loadAllPurchasePages(): Promise<Purchase[]> {
  const first = await loadPage(1, 'Purchase records unavailable');
  const pages = Number(first.totalPages) || 1;
  if (pages > PURCHASES_MAX_PAGES) {
    throw new Error('Purchase history exceeds the page limit. Please contact support.');
  }
  const others = await Promise.all(
    Array.from({ length: Math.max(0, pages - 1) }, (_, index) =>
      loadPage(index + 2, 'Some purchase pages could not be loaded'),
    ),
  );
  // If a purchase is recorded during loading, another one moves to the next page and may be loaded twice.
  const found = new Map([first, ...others].flatMap(({ items }) => items.map((item) => [item.id, item])));
  return [...found.values()];
}

export const getReconciledPurchases = async (): Promise<Purchase[]> =>
  mapReconciledPurchases(await send<unknown>('GET', '/dealers/purchases/reconciled'));

export async function getReconciledPurchase(id: string): Promise<ReconciledPurchase> {
  const path = `/dealers/purchases/reconciled/${pathSegment(id)}`;
  const record = await request<Partial<ReconciledPurchase>>('GET', path);
  if (!record.id) throw new Error('INVALID_API_RESPONSE');
  return parsePrice(record as ReconciledPurchase);
}

/** Limits the length of the URL, which contains the ids. */
const MAX_IDS_PER_REQUEST = 50;

/** Leaves out listings that the dealership hasn't bought. */
export async function findPurchaseIds(listingIds: readonly string[]) {
  const batches = Array.from({ length: Math.ceil(listingIds.length / MAX_IDS_PER_REQUEST) }, (_, batch) =>
    listingIds.slice(batch * MAX_IDS_PER_REQUEST, (batch + 1) * MAX_IDS_PER_REQUEST),
  );
  const found = await Promise.all(
    batches.map((ids) =>
      requestList<{ listingId: string; id: string }>(
        `/dealers/purchases/listing-lookup?listingIds=${encodeURIComponent(ids.join(','))}`,
      ),
    ),
  );
  return found.flat();
}

type Time = string | null;
type Text = string | null;

/** The details of the purchased vehicle's listing. */
export interface PurchaseListingRecord {
  /** "PURCHASE_SNAPSHOT" for a saved copy. Any other value means the current listing. */
  source: string;
  capturedAt?: Time;
  capturedAfterSale?: boolean;
  lastUpdatedAt?: Time;
  removedFromSaleAt?: Time;
  images: string[];
  description?: Text;
  variant?: Text;
  firstRegistered?: Text;
  fuelType?: Text;
  transmission?: Text;
  color?: Text;
  vin?: Text;
  serviceHistory?: Text;
  motStatus?: Text;
  /** In cc. */
  engineSize?: number | null;
  owners?: number | string | null;
  numberOfKeys?: number | null;
  motExpiryDate?: Time;
  exteriorGrade?: number | null;
  bodyType?: Text;
  sellerDeclarations: {
    mechanicalIssues?: Text;
    electricalIssues?: Text;
    hasOutstandingFinance?: boolean | null;
    stolenRecovered?: boolean | null;
    isLegalRegisteredKeeper?: boolean | null;
  };
  damage: DamageRecord[];
}

export interface PurchaseDetail {
  id: string;
  listingId: string;
  purchaseStatus: PurchaseStatus;
  channel: 'RETAIL' | 'AUCTION';
  retailSold: boolean;
  /** In pounds. */
  purchasePrice: number | null;
  purchasedAt?: Time;
  buyerCollectedAt?: Time;
  inspectionNotesEnabled: boolean;
  vehicle: {
    title: string;
    imageUrl?: Text;
    registration?: Text;
    make: string;
    model: string;
    mileage?: number | null;
    listedLocation?: Text;
  };
  buyerFee: { required: boolean; settled: boolean };
  payment: { sellerFundsConfirmedAt?: Time };
  documents: { handoverSubmittedAt?: Time; handoverRejectedAt?: Time; sellerBonusReleased: boolean };
  delivery: { jobId: string; status: ServiceJobStatus; createdAt: string; requestedFor?: Time } | null;
  listingRecord: PurchaseListingRecord | null;
}

/** Phone, email and address are missing unless `contactUnlocked` is true. */
export interface PurchaseSellerDetails {
  sellerName: string;
  sellerCompany?: Text;
  contactUnlocked: boolean;
  sellerPhone?: Text;
  sellerEmail?: Text;
  sellerAddress?: Text;
}

const getPurchasePath = (saleId: string) => `/dealers/purchases/${pathSegment(saleId)}`;

/** Returns `null` if the server can't find the purchase, for example because it was cancelled. */
export async function findPurchase(saleId: string): Promise<PurchaseDetail | null> {
  const purchase = await request<PurchaseDetail>('GET', getPurchasePath(saleId)).catch(rethrowUnlessNotFound);
  return purchase && parsePrice(purchase);
}

export const getPurchaseSeller = (saleId: string) =>
  request<PurchaseSellerDetails>('GET', `${getPurchasePath(saleId)}/seller`);

export type InspectionNoteKind = 'NEW_DAMAGE' | 'DIFFERS_FROM_ADVERT' | 'GENERAL';

export interface PurchaseInspectionNote {
  id: string;
  kind: InspectionNoteKind;
  part?: string;
  description: string;
  createdAt: string;
  byYou: boolean;
}

export interface PurchaseInspectionNotes {
  enabled: boolean;
  canAdd: boolean;
  notes: PurchaseInspectionNote[];
}

export const getInspectionNotes = (saleId: string) =>
  request<PurchaseInspectionNotes>('GET', `${getPurchasePath(saleId)}/inspection-notes`);

export const addInspectionNote = (
  saleId: string,
  note: Pick<PurchaseInspectionNote, 'kind' | 'part' | 'description'>,
) => request<PurchaseInspectionNote>('POST', `${getPurchasePath(saleId)}/inspection-notes`, note);

// Also for private buyers

export const getMyPurchaseSales = async (): Promise<PurchaseSale[]> =>
  (await requestList<PurchaseSale>('/listings/my-purchase-sales')).map(parsePurchaseSale);

/** For the buyer of an accepted offer. The server records the sale at the agreed price. */
export const completePurchase = (listingId: string) =>
  send('POST', `/listings/${pathSegment(listingId)}/complete-purchase`);

export const confirmCollection = (saleId: string) =>
  send('POST', `/listings/purchase-sales/${pathSegment(saleId)}/confirm-collection`);
