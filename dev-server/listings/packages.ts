import type { Account } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { isBeingConfirmed, type Payment, requestPayment } from '../payments/records';
import { type BadgeTier, type Listing, requireOwnListing } from './records';
import { getReviewBlocker, requireReadyForReview, submitForReview } from './review';

const retailPackages = ['BASIC', 'STANDARD', 'PREMIUM'] as const;
export type RetailPackage = (typeof retailPackages)[number];

const packagePence: Record<RetailPackage, number> = { BASIC: 100, STANDARD: 1000, PREMIUM: 2500 };

export const packageFeePence = (tier: BadgeTier): number => (tier === 'FREE' ? 0 : packagePence[tier]);

/** Auctions are free. The larger Retail packages include a history report, which isn't available for caravans. */
function packagesFor({ type, bodyType }: Listing): readonly BadgeTier[] {
  if (type === 'AUCTION') return ['FREE'];
  return bodyType === 'CARAVAN' ? ['BASIC'] : retailPackages;
}

/** Returns the smallest package if the vehicle can't have the requested one. */
export function packageFor(listing: Listing, requested: BadgeTier = listing.badgeTier): BadgeTier {
  const [smallest = 'FREE', ...larger] = packagesFor(listing);
  return larger.find((tier) => tier === requested) ?? smallest;
}

/** By listing id. The fee for a listing is due only once. */
export const paidPackagesIn = defineStore(() => new Map<string, BadgeTier>());

export const paidPackage = (state: ServerState, { id }: Listing): BadgeTier | undefined =>
  paidPackagesIn(state).get(id);

type SellingMethod = { listingType?: Listing['type']; badgeTier?: BadgeTier };

export function setSellingMethod(
  state: ServerState,
  listing: Listing,
  { listingType, badgeTier }: SellingMethod,
): void {
  const { id, status, type } = listing;
  const changed = { ...listing, type: listingType ?? type };
  changed.badgeTier = packageFor(changed, badgeTier);
  if (changed.type === type && changed.badgeTier === listing.badgeTier) return;
  if (paidPackage(state, listing) || isFeeBeingConfirmed(state, listing)) {
    throwHttpError(409, 'The package of this listing is paid and can no longer change.');
  }
  if (status !== 'DRAFT' && status !== 'REJECTED') {
    throwHttpError(409, 'How a vehicle is sold can no longer change once it has been submitted.');
  }
  const auction = auctionOf(state, id);
  if (changed.type === 'CLASSIFIED' && auction?.status === 'SCHEDULED') auction.status = 'CANCELLED';
  Object.assign(listing, { type: changed.type, badgeTier: changed.badgeTier });
}

/** Whether the card was charged, but the payment isn't confirmed yet. */
export const isFeeBeingConfirmed = (state: ServerState, { id }: Listing): boolean =>
  isBeingConfirmed(state, 'LISTING_FEE', id);

export function createListingFeePayment(
  state: ServerState,
  user: Account,
  { id }: Listing,
  tier: RetailPackage,
): Payment {
  const listing = requireOwnListing(state, user, id);
  const isPaid = () => !!paidPackage(state, listing) || isFeeBeingConfirmed(state, listing);
  if (!packagesFor(listing).includes(tier)) throwHttpError(409, 'This vehicle cannot have this package.');
  if (isPaid()) throwHttpError(409, 'The fee for this listing has already been paid. Do not pay again.');
  requireReadyForReview(state, listing);
  return requestPayment(state, {
    payerId: user.id,
    type: 'LISTING_FEE',
    amountPence: packagePence[tier],
    description: `${tier.charAt(0)}${tier.slice(1).toLowerCase()} listing: ${listing.title}`,
    listingId: id,
    // In the meantime, the seller may have changed the listing, or submitted the same vehicle from another device.
    isDue: () => !isPaid() && !getReviewBlocker(state, listing),
    onPaid() {
      paidPackagesIn(state).set(id, tier);
      listing.badgeTier = tier;
      // Submit the listing now, because a late confirmation may arrive after the user has left the app.
      if (!getReviewBlocker(state, listing)) submitForReview(state, listing);
    },
  });
}
