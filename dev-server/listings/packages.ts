import type { Account } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { refuse } from '../kit/refusals';
import { keeps, type World } from '../kit/world';
import { askForPayment, isBeingConfirmed, type Payment } from '../payments/records';
import { type BadgeTier, type Listing, ownListing } from './records';
import { missingForReview, needReady, submitForReview } from './review';

const retail = ['BASIC', 'STANDARD', 'PREMIUM'] as const;
export type RetailPackage = (typeof retail)[number];

const packagePence: Record<RetailPackage, number> = { BASIC: 100, STANDARD: 1000, PREMIUM: 2500 };

export const feePence = (tier: BadgeTier): number => (tier === 'FREE' ? 0 : packagePence[tier]);

/** Auctions are free. Caravans have no registration, and so no history report, which the larger packages include. */
function packagesFor({ type, bodyType }: Listing): readonly BadgeTier[] {
  if (type === 'AUCTION') return ['FREE'];
  return bodyType === 'CARAVAN' ? ['BASIC'] : retail;
}

/** The wanted package, or the smallest if the vehicle can't have that one. */
export function packageFor(listing: Listing, wanted: BadgeTier = listing.badgeTier): BadgeTier {
  const [smallest = 'FREE', ...larger] = packagesFor(listing);
  return larger.find((tier) => tier === wanted) ?? smallest;
}

/** The packages that have been paid, by listing. The fee is due once, until the vehicle is sold. */
export const paidIn = keeps(() => new Map<string, BadgeTier>());

export const paidPackage = (world: World, { id }: Listing): BadgeTier | undefined => paidIn(world).get(id);

type Method = { listingType?: Listing['type']; badgeTier?: BadgeTier };

/** How a vehicle is sold, and with which package, is settled before it is submitted, and before it is paid. */
export function chooseMethod(world: World, listing: Listing, { listingType, badgeTier }: Method): void {
  const { id, status, type } = listing;
  const chosen = { ...listing, type: listingType ?? type };
  chosen.badgeTier = packageFor(chosen, badgeTier);
  if (chosen.type === type && chosen.badgeTier === listing.badgeTier) return;
  if (paidPackage(world, listing) || isFeeBeingConfirmed(world, listing)) {
    refuse(409, 'The package of this listing is paid and can no longer change.');
  }
  if (status !== 'DRAFT' && status !== 'REJECTED') {
    refuse(409, 'How a vehicle is sold can no longer change once it has been submitted.');
  }
  const auction = auctionOf(world, id);
  if (chosen.type === 'CLASSIFIED' && auction?.status === 'SCHEDULED') auction.status = 'CANCELLED';
  Object.assign(listing, { type: chosen.type, badgeTier: chosen.badgeTier });
}

/** The card provider has the fee, and the marketplace has yet to hear of it. */
export const isFeeBeingConfirmed = (world: World, { id }: Listing): boolean =>
  isBeingConfirmed(world, 'LISTING_FEE', id);

/** Asks for the fee of a package, which the listing then keeps. */
export function listingFee(world: World, user: Account, { id }: Listing, tier: RetailPackage): Payment {
  const listing = ownListing(world, user, id);
  const isPaid = () => !!paidPackage(world, listing) || isFeeBeingConfirmed(world, listing);
  if (!packagesFor(listing).includes(tier)) refuse(409, 'This vehicle cannot have this package.');
  if (isPaid()) refuse(409, 'The fee for this listing has already been paid. Do not pay again.');
  needReady(world, listing);
  return askForPayment(world, {
    payerId: user.id,
    type: 'LISTING_FEE',
    amountPence: packagePence[tier],
    description: `${tier.charAt(0)}${tier.slice(1).toLowerCase()} listing: ${listing.title}`,
    listingId: id,
    // The same vehicle may have been handed in from another device since.
    isDue: () => !isPaid() && !missingForReview(world, listing),
    onPaid() {
      paidIn(world).set(id, tier);
      listing.badgeTier = tier;
      // Whoever has paid has done all that it takes, however late the payment is confirmed.
      if (!missingForReview(world, listing)) submitForReview(world, listing);
    },
  });
}
