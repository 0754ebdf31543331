import type { ListingStatus } from '@/data/listings/apiListing';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { SELL_FIELDS } from './fieldTable';
import type { SellFieldName } from './sellForm';

const approved: readonly (ListingStatus | null | undefined)[] = ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'];

/** Whether an answer can no longer be changed here: people have read it, bid on it or paid for it. */
export function isSettled({ edited, getState }: SellWizard, name: SellFieldName): boolean {
  const isMethod = name === 'listingType' || name === 'badgeTier';
  if (!edited) {
    const { saved, form } = getState();
    return isMethod && saved?.isFeePaid === true && saved.vrm === form.vrm;
  }
  if (isMethod || SELL_FIELDS[name].step === 'AUCTION') return true;
  const isFixed = name === 'vrm' || (name === 'price' && edited.form.listingType === 'AUCTION');
  return isFixed && approved.includes(edited.listing.status);
}
