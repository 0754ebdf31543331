/*
 * Decides whether a wizard field can still be changed. A new listing locks only its selling method
 * and package, after payment for the registration in the form. An edited listing goes through
 * stricter rules, where the first that applies decides.
 */
import type { ApiListing, ListingStatus } from '@/data/listings/apiListing';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { SELL_FIELDS } from './fieldTable';
import type { SellFieldName } from './sellForm';

/**
 * The type admits `null` and `undefined` so that `includes` accepts a missing status, which counts
 * as not approved.
 */
const approvedStatuses: readonly (ListingStatus | null | undefined)[] = ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'];

/** If `hasBidOrAgreedPrice` returns `true`, these are the only details and media that can be edited. */
const alwaysEditable: readonly SellFieldName[] = [
  ...(['description', 'location', 'declAcknowledged', 'videoUrls'] as const),
  ...(['motStatus', 'motExpiryDate', 'taxStatus', 'taxDueDate', 'typeApproval', 'wheelplan'] as const),
];

/** Ignores Buy It Now requests, which the API doesn't return with a listing. */
const hasBidOrAgreedPrice = ({ status, auction }: ApiListing): boolean =>
  status === 'OFFER_ACCEPTED' || (auction?.status === 'ACTIVE' && auction.hasBids === true);

export function isFieldLocked({ edited, getState }: SellWizard, name: SellFieldName): boolean {
  const isMethod = name === 'listingType' || name === 'badgeTier';
  if (!edited) {
    const { saved, form } = getState();
    return isMethod && saved?.isFeePaid === true && saved.vrm === form.vrm;
  }
  const { step } = SELL_FIELDS[name];
  if (isMethod || step === 'AUCTION') return true;
  // Pricing fields skip this rule, so bids alone don't lock them.
  if (step !== 'PRICING' && hasBidOrAgreedPrice(edited.listing)) return !alwaysEditable.includes(name);
  const isLockedOnceApproved = name === 'vrm' || (name === 'price' && edited.form.listingType === 'AUCTION');
  return isLockedOnceApproved && approvedStatuses.includes(edited.listing.status);
}
