import { cancellationRemarks } from './cancellationRules';

test.each([
  [{ buyerFeeRefunded: null, sellerBonusRecoveryRequired: false }, []],
  [{ buyerFeeRefunded: true, sellerBonusRecoveryRequired: null }, ['£125 auction buyer fee refunded.']],
])('the remarks for %j are %j', (request, texts) => {
  expect(cancellationRemarks(request).map(({ text }) => text)).toEqual(texts);
});
