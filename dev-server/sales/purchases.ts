/*
 * Turns stored sales into the rows and details that a buyer sees, and derives the rules that the
 * routes act on. A sale's stage isn't stored but worked out on each call from its collection date,
 * delivery job and auction. `isBuyerFeePaid` is the shared gate: it affects how the seller is
 * named, which location is shown and whether collection can be confirmed. Vehicle details come
 * from the snapshot in the sale, while the seller's account and company are looked up when the
 * view is built.
 */
import { type Account, accountsIn } from '../accounts/records';
import { dealerAccess, ownedDealership } from '../dealerships/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { type Listing, publicGrade, publicLocation } from '../listings/records';
import { publicSurname } from '../sellers/publicAccount';
import { findAcceptedOffer, getDeliveryJob, getSaleAuction } from './deals';
import { isRetail, type Sale } from './records';

/**
 * An older purchase that wasn't recorded at the time. The buyer has confirmed it, and the team has matched it
 * to an auction.
 */
export type ReconciledPurchase = {
  id: string;
  buyerId: string;
  listingId: string;
  vehicleTitle: string;
  vehicleSubtitle: string;
  imageUrl: string | null;
  registration: string;
  sellerName: string;
  originalListedAt: string;
  collectedAt: string;
  /** Null if unknown. */
  purchasePrice: number | null;
};

/**
 * Refuses one role and accepts the rest, including a user who has no dealer access at all, because
 * their role is undefined. Callers therefore check access to the purchase separately.
 */
export const mayManagePurchases = (state: ServerState, user: Account): boolean =>
  dealerAccess(state, user)?.role !== 'FINANCE_MANAGER';

export const reconciledPurchasesIn = defineStore(() => new Map<string, ReconciledPurchase>());

type Stage =
  | 'AWAITING_CONFIRMATION'
  | 'SALE_CONFIRMED'
  | 'SOLD'
  | 'REVIEWING_DOCS'
  | 'CHECKS_COMPLETE'
  | 'DELIVERY_REQUESTED';

/**
 * The order of the checks sets the priority. A collected sale stays at `CHECKS_COMPLETE` even if
 * it has a delivery job, and a delivery job hides the state of the documents. A sale without an
 * auction, a job or a collection date ends up at `AWAITING_CONFIRMATION`.
 */
export function stageOf(state: ServerState, sale: Sale): Stage {
  if (sale.collectedAt) return 'CHECKS_COMPLETE';
  if (getDeliveryJob(state, sale)) return 'DELIVERY_REQUESTED';
  return getSaleAuction(state, sale)?.handoverSubmittedAt ? 'REVIEWING_DOCS' : 'AWAITING_CONFIRMATION';
}

/** Retail has no buyer fee. At auction, `soldAt` is when the fee was paid. */
export const isBuyerFeePaid = (sale: Sale): boolean => isRetail(sale) || sale.soldAt !== null;
/**
 * False again after collection, so a sale can be collected only once. A retail sale can be
 * collected as soon as it's recorded.
 */
export const canCollect = (sale: Sale): boolean => !sale.collectedAt && isBuyerFeePaid(sale);

/** Includes the registration, because buyers search for it. */
export const subtitleOf = ({ vrm, year, mileage }: Pick<Listing, 'vrm' | 'year' | 'mileage'>): string =>
  [vrm, year, mileage !== null && `${mileage.toLocaleString('en-GB')} miles`].filter(Boolean).join(' · ');

/**
 * The account and company can both be undefined, so callers use optional access and their own
 * fallbacks.
 */
export function sellerOf(state: ServerState, sale: Sale) {
  const { sellerId, listingSnapshot } = sale;
  const account = accountsIn(state).get(sellerId);
  const company = ownedDealership(state, sellerId)?.profile;
  // The fee state is passed on because the surname that a buyer may see can depend on it.
  const surname = account && publicSurname(state, account, isBuyerFeePaid(sale));
  // The trim removes the space that an empty surname would leave. Without an account, the name
  // comes from the garage name in the snapshot, or is empty.
  const sellerName = account ? `${account.firstName} ${surname}`.trim() : (listingSnapshot.garageName ?? '');
  return { account, company, sellerName };
}

/**
 * Prefers the company name to the person's name, and uses `||` so that an empty company name also
 * falls back. `purchaseDate` is the date of the agreement, not of the payment or the collection.
 */
export function purchaseRow(state: ServerState, sale: Sale) {
  const { id, listingId, listingSnapshot, agreedAt, price, collectedAt } = sale;
  const { company, sellerName } = sellerOf(state, sale);
  return {
    id,
    listingId,
    status: stageOf(state, sale),
    vehicleTitle: listingSnapshot.title,
    vehicleSubtitle: subtitleOf(listingSnapshot),
    imageUrl: listingSnapshot.images[0],
    purchaseDate: agreedAt,
    purchasePrice: price,
    sellerName: company?.companyName || sellerName,
    buyerCollectedAt: collectedAt,
    purchaseChannel: isRetail(sale) ? 'RETAIL' : 'AUCTION',
    retailSold: isRetail(sale),
    offerAccepted: findAcceptedOffer(state, listingId) !== undefined,
  };
}

/** "FULL_MAIN_DEALER" becomes "Full main dealer". */
const formatCode = (code: string) => code.charAt(0) + code.slice(1).toLowerCase().replaceAll('_', ' ');

/**
 * Shows the listing as it stood when the sale was recorded, which is why `capturedAt` is the
 * agreement date. Undeclared mechanical or electrical issues become empty strings, while the other
 * declarations are passed on unchanged. The grade goes through `publicGrade` instead of being
 * copied from the snapshot.
 */
function listingRecordView({ listingSnapshot, agreedAt }: Sale) {
  return {
    source: 'PURCHASE_SNAPSHOT',
    capturedAt: agreedAt,
    capturedAfterSale: false,
    lastUpdatedAt: null,
    removedFromSaleAt: null,
    images: listingSnapshot.images,
    description: listingSnapshot.description,
    variant: listingSnapshot.variant,
    firstRegistered: listingSnapshot.monthOfFirstRegistration,
    fuelType: formatCode(listingSnapshot.fuelType),
    transmission: formatCode(listingSnapshot.transmission),
    color: listingSnapshot.color,
    vin: listingSnapshot.vin,
    serviceHistory: formatCode(listingSnapshot.serviceHistory),
    motStatus: listingSnapshot.motStatus,
    engineSize: listingSnapshot.engineSize,
    owners: listingSnapshot.owners,
    numberOfKeys: listingSnapshot.numberOfKeys,
    motExpiryDate: listingSnapshot.motExpiryDate,
    exteriorGrade: publicGrade(listingSnapshot),
    bodyType: listingSnapshot.bodyType,
    sellerDeclarations: {
      mechanicalIssues: listingSnapshot.mechanicalIssues ?? '',
      electricalIssues: listingSnapshot.electricalIssues ?? '',
      hasOutstandingFinance: listingSnapshot.hasOutstandingFinance,
      stolenRecovered: listingSnapshot.stolenRecovered,
      isLegalRegisteredKeeper: listingSnapshot.isLegalRegisteredKeeper,
    },
    damage: listingSnapshot.damage,
  };
}

/**
 * Combines the sale with its auction and delivery job, either of which may be missing; their
 * values are then null. The full location replaces the public one once the fee is paid. For
 * `buyerFee`, a retail sale gives `required: false, settled: true`, and an unpaid auction sale
 * gives the reverse.
 */
export function purchaseDetail(state: ServerState, sale: Sale) {
  const { id, listingId, listingSnapshot, price, agreedAt, collectedAt } = sale;
  const auction = getSaleAuction(state, sale);
  const job = getDeliveryJob(state, sale);
  return {
    id,
    listingId,
    purchaseStatus: stageOf(state, sale),
    channel: isRetail(sale) ? 'RETAIL' : 'AUCTION',
    retailSold: isRetail(sale),
    purchasePrice: price,
    purchasedAt: agreedAt,
    buyerCollectedAt: collectedAt,
    inspectionNotesEnabled: true,
    vehicle: {
      title: listingSnapshot.title,
      imageUrl: listingSnapshot.images[0],
      registration: listingSnapshot.vrm,
      make: listingSnapshot.make,
      model: listingSnapshot.model,
      mileage: listingSnapshot.mileage,
      listedLocation: isBuyerFeePaid(sale) ? listingSnapshot.location : publicLocation(listingSnapshot),
    },
    buyerFee: { required: !isRetail(sale), settled: isBuyerFeePaid(sale) },
    payment: { sellerFundsConfirmedAt: auction?.sellerFundsConfirmedAt ?? null },
    documents: {
      handoverSubmittedAt: auction?.handoverSubmittedAt ?? null,
      handoverRejectedAt: auction?.handoverRejectedAt ?? null,
      sellerBonusReleased: sale.bonusReleasedAt !== null,
    },
    delivery: job
      ? { jobId: job.id, status: job.status, createdAt: job.createdAt, requestedFor: job.requestedFor }
      : null,
    listingRecord: listingRecordView(sale),
  };
}
