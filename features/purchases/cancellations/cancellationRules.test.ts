/*
 * Checks the badge's wording for each combination of permissions that changes it, and that remarks
 * appear only for flags that are true.
 */
import { cancellationBadge, cancellationRemarks } from './cancellationRules';

test.each([
  ['may reply', { canRespond: true, canWithdraw: false }, 'Waiting for your reply'],
  ['may withdraw the request', { canRespond: false, canWithdraw: true }, 'Waiting for other party'],
  ['may do neither', { canRespond: false, canWithdraw: false }, 'Waiting for the buyer'],
])('a user who %s reads who must reply to the seller’s request', (_, permissions, label) => {
  // The viewer is the seller's side here, so "Waiting for the buyer" must follow from who made the
  // request.
  const viewer = { ...permissions, isBuyer: false };
  const request = { status: 'PENDING_COUNTERPARTY', requestedByRole: 'SELLER', viewer } as const;
  expect(cancellationBadge(request).label).toBe(label);
});

// Covers null as well as false, because both must leave no remark.
test.each([
  [{ buyerFeeRefunded: null, sellerBonusRecoveryRequired: false }, []],
  [{ buyerFeeRefunded: true, sellerBonusRecoveryRequired: null }, ['£125 auction buyer fee refunded.']],
])('the remarks for %j are %j', (request, texts) => {
  expect(cancellationRemarks(request).map(({ text }) => text)).toEqual(texts);
});
