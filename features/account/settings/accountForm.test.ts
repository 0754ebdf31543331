/*
 * Checks the conversion between a stored dealer profile and the settings form. Most cases make the
 * round trip in `save`: load the profile into a form, apply edits, and convert back. The stored
 * profile is passed in again for the second step.
 */
import { toAccountForm, toDealerProfile } from './accountForm';
import type { DealerProfile } from './settingsApi';

const account = (dealerProfile: DealerProfile) => ({
  id: 'u1',
  email: 'dealer@velostra.test',
  role: 'DEALER' as const,
  dealerProfile,
});
/**
 * `edits` are spread last, so they win over the loaded values.
 */
const save = (profile: DealerProfile, edits = {}) =>
  toDealerProfile({ ...toAccountForm(null, account(profile)), ...edits }, profile);

const stored = {
  companyName: ' Aireside Motors ',
  vatNumber: 'GB 284 6071 35',
  registrationNumber: 'SC123456',
  warrantyDetails: ' Six months ',
  openingHours: { monday: '9–5', sunday: 'Closed' },
};

// Covers the defaults too: `stored` has neither offer flag, yet both come out as `true`, and
// absent texts become empty strings. Sunday, edited to a blank, disappears from the opening hours.
test('saves the loaded values, trimmed', () => {
  expect(save(stored, { sunday: ' ', businessPhone: ' 0113 496 0182 ' })).toEqual({
    companyName: 'Aireside Motors',
    vatNumber: 'GB 284 6071 35',
    registrationNumber: 'SC123456',
    businessAddress: '',
    phone: '0113 496 0182',
    website: '',
    description: '',
    financeOffered: true,
    warrantyOffered: true,
    warrantyDetails: 'Six months',
    openingHours: { monday: '9–5' },
  });
});

test.each(['PENDING-81', 'SOLE-TRADER-NOT-VAT-REGISTERED'])(
  'shows %s as no VAT number, and keeps it',
  (vatNumber) => {
    // The form shows an empty field, and the saved profile has no `vatNumber` key at all rather
    // than an empty value.
    expect(toAccountForm(null, account({ vatNumber })).vatNumber).toBe('');
    expect(save({ ...stored, vatNumber })).not.toHaveProperty('vatNumber');
  },
);

test('a sole trader has no company numbers', () => {
  // `stored` does contain both numbers; the business type alone makes them drop out.
  const profile = save({ ...stored, kyc: { businessType: 'SOLE_PROPRIETORSHIP' } });
  expect(profile).not.toHaveProperty('vatNumber');
  expect(profile).not.toHaveProperty('registrationNumber');
});

test('removes the warranty details without the badge', () => {
  // `toBeNull` fails on `undefined`, so the key must be present and hold null, unlike the omitted
  // numbers above.
  expect(save(stored, { warrantyOffered: false }).warrantyDetails).toBeNull();
  expect(save({ ...stored, warrantyOffered: false }).warrantyOffered).toBe(false);
});
