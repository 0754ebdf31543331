/*
 * Checks the three payout cases, the fee amounts and which differences make a handover count as
 * changed.
 */
import {
  approvePayoutNote,
  feeRows,
  getSeenHandoverValues,
  type PendingHandover,
  payoutState,
} from './handoverRules';

/**
 * An account number alone is enough for a manual transfer.
 */
const bank = { bankAccountNumber: '40817263' };

// The first seller has both Stripe and a bank account, which shows that Stripe wins. An empty
// account number counts as none.
test.each([
  [{ stripeConnectOnboardingComplete: true, ...bank }, 'Approve & Pay £100', false],
  [{ stripeConnectOnboardingComplete: false, ...bank }, 'Approve (Manual Transfer)', true],
  [{ bankAccountNumber: '' }, 'Approve (No Payout)', false],
  [null, 'Approve (No Payout)', false],
])('the approve button for a seller with %j: %s', (seller, approveLabel, isManual) => {
  expect(payoutState(seller)).toMatchObject({ approveLabel, isManual });
});

// The amounts follow from `PRICING`: £125 less £100 leaves £25. A new price means new expectations
// here.
test('explains what approving does with the money', () => {
  expect(approvePayoutNote(true, true)).toMatch(/^The £100 seller bonus/);
  expect(approvePayoutNote(false, true)).toMatch(/^\u26a0\ufe0f Stripe not connected.* transfer £100 /);
  expect(approvePayoutNote(false, false)).toMatch(/no payout method/);
  expect(feeRows.map(({ amount }) => amount)).toEqual(['£125.00', '£100.00', '£25.00']);
});

test('a new proof or bank account counts as a change, a new token doesn’t', () => {
  const seen: PendingHandover = {
    id: 'a',
    handoverSubmittedAt: '2026-06-01',
    handoverProofUrl: 'p?token=1',
    listing: { seller: bank },
  };
  // Compares JSON because the values include the seller object, and `===` would compare only its
  // identity.
  const isSame = (now: PendingHandover) =>
    JSON.stringify(getSeenHandoverValues(now)) === JSON.stringify(getSeenHandoverValues(seen));
  expect(isSame({ ...seen, handoverProofUrl: 'p?token=2' })).toBe(true);
  expect(isSame({ ...seen, handoverSubmittedAt: '2026-06-02' })).toBe(false);
  expect(isSame({ ...seen, listing: { seller: { bankAccountNumber: '1' } } })).toBe(false);
});
