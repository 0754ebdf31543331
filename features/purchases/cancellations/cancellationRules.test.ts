import { cancellationRemarks } from './cancellationRules';

test.each([
  [{ buyerFeeRefunded: null, sellerBonusRecoveryRequired: false }, []],
  [{ buyerFeeRefunded: true, sellerBonusRecoveryRequired: null }, ['£125 auction buyer fee refunded.']],
])('of %j remains to be said: %j', (request, texts) => {
  expect(cancellationRemarks(request).map(({ text }) => text)).toEqual(texts);
});
