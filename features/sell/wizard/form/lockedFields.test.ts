/*
 * Takes one new listing through saving, payment and a change of registration, checking after each
 * step which of three fields are locked.
 */
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { isFieldLocked } from './lockedFields';

test('locks the selling method and package once the fee is paid, but not for another registration', () => {
  const wizard = createSellWizard(createTestForm([]));
  const fixed = () =>
    (['listingType', 'badgeTier', 'price'] as const).filter((name) => isFieldLocked(wizard, name));
  wizard.setState({ saved: { vrm: 'KY19ZRD', since: 0, listingId: 'l1' } });
  expect(fixed()).toEqual([]);
  wizard.setState({ saved: { vrm: 'KY19ZRD', since: 0, listingId: 'l1', isFeePaid: true } });
  expect(fixed()).toEqual(['listingType', 'badgeTier']);
  // `saved.vrm` keeps the old registration, so it no longer matches the form.
  wizard.change({ vrm: 'AB12CDE' });
  expect(fixed()).toEqual([]);
});
