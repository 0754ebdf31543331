import type { ApiListing, ListingStatus } from '@/data/listings/apiListing';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { SELL_FIELDS } from './fieldTable';
import type { SellFieldName } from './sellForm';

const approvedStatuses: readonly (ListingStatus | null | undefined)[] = ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'];

/** Of the vehicle and its media, all else stays as it is once somebody counts on what they saw. */
const alwaysEditable: readonly SellFieldName[] = [
  ...(['description', 'location', 'declAcknowledged', 'videoUrls'] as const),
  ...(['motStatus', 'motExpiryDate', 'taxStatus', 'taxDueDate', 'typeApproval', 'wheelplan'] as const),
];

/** Whether somebody has bid for the vehicle or agreed a price. A request to buy it now doesn't show here. */
const hasBidOrAgreedPrice = ({ status, auction }: ApiListing): boolean =>
  status === 'OFFER_ACCEPTED' || (auction?.status === 'ACTIVE' && auction.hasBids === true);

/** Whether an answer can no longer be changed here: people have read it, bid on it or paid for it. */
export function isFieldLocked({ edited, getState }: SellWizard, name: SellFieldName): boolean {
  const isMethod = name === 'listingType' || name === 'badgeTier';
  if (!edited) {
    const { saved, form } = getState();
    return isMethod && saved?.isFeePaid === true && saved.vrm === form.vrm;
  }
  const { step } = SELL_FIELDS[name];
  if (isMethod || step === 'AUCTION') return true;
  if (step !== 'PRICING' && hasBidOrAgreedPrice(edited.listing)) return !alwaysEditable.includes(name);
  const isLockedOnceApproved = name === 'vrm' || (name === 'price' && edited.form.listingType === 'AUCTION');
  return isLockedOnceApproved && approvedStatuses.includes(edited.listing.status);
}
