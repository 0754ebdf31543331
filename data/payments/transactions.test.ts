import {
  hasReceipt,
  mergePaymentReceipts,
  parseTransaction,
  paymentReceiptPath,
  type Transaction,
} from './transactions';

const payment = (changes: Partial<Transaction> = {}): Transaction => ({
  id: 'p1',
  type: 'LISTING_FEE',
  status: 'COMPLETED',
  amount: 10,
  createdAt: '2028-03-02T10:00:00Z',
  ...changes,
});
const verified = (stripePaymentId?: string) =>
  payment({ id: 'k1', type: 'KYC_VERIFICATION', stripePaymentId });
const charged = { stripeChargedAt: '2028-03-03T10:00:00Z', stripePaymentIntentId: 'pi_A' };

test.each<[string, Transaction[], Parameters<typeof mergePaymentReceipts>[1], string]>([
  ['charged, and not in the ledger', [payment()], charged, 'pi_A p1'],
  ['in the ledger', [verified('pi_A')], charged, 'k1'],
  ['in the ledger for another payment', [verified('pi_B')], charged, 'pi_A k1'],
  ['charged under an unknown id', [payment()], { ...charged, stripePaymentIntentId: null }, 'kyc-fee p1'],
  ['known to the ledger alone', [verified()], { ...charged, stripePaymentIntentId: null }, 'k1'],
  ['unpaid', [payment()], { stripePaymentIntentId: 'pi_A' }, 'p1'],
  ['unknown', [payment()], null, 'p1'],
])('a verification fee that is %s', (_, history, kyc, ids) => {
  expect(
    mergePaymentReceipts(history, kyc)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids);
});

test('a payment is read as far as it makes sense, and never without its state', () => {
  const sent = { ...payment(), amount: '12.50', type: 7, listing: { title: {}, images: 'a.jpg' } };
  expect(parseTransaction(sent)).toMatchObject({
    amount: 12.5,
    type: '',
    listing: { title: null, images: [] },
  });
  for (const broken of [null, { ...payment(), status: 3 }]) {
    expect(() => parseTransaction(broken)).toThrow('INVALID_API_RESPONSE');
  }
});

test('there are receipts for what was paid', () => {
  const [fee] = mergePaymentReceipts([], charged);
  expect(fee).toMatchObject({ amount: 1, synthetic: true });
  expect(() => paymentReceiptPath(fee as Transaction)).toThrow(/after the payment ledger/);
  expect(paymentReceiptPath(payment({ id: 'a/b' }))).toBe('/transactions/a%2Fb/receipt.pdf');
  const statuses = (['PENDING', 'COMPLETED', 'FAILED', 'REFUNDED'] as const).map((status) =>
    payment({ status }),
  );
  expect([...statuses, fee as Transaction].map(hasReceipt)).toEqual([false, true, false, true, false]);
});
