/*
 * Checks how the payment history and a separately charged verification fee become one list, and
 * which entries have a receipt. `payment` builds a valid transaction that each case varies. The
 * merge cases compare only the joined ids, so one string shows order, additions and duplicates.
 */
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
/**
 * Charged a day after the `createdAt` of `payment`, so an added fee sorts first, as in "pi_A p1".
 */
const charged = { stripeChargedAt: '2028-03-03T10:00:00Z', stripePaymentIntentId: 'pi_A' };

// With a payment id, only an entry with the same id counts as listed, so "pi_B" doesn't hide
// "pi_A". Without one, any `KYC_VERIFICATION` entry does, and an added fee gets the id "kyc-fee".
test.each<[string, Transaction[], Parameters<typeof mergePaymentReceipts>[1], string]>([
  ['charged, but not in the payment history', [payment()], charged, 'pi_A p1'],
  ['in the payment history', [verified('pi_A')], charged, 'k1'],
  ['charged, while the payment history has another one', [verified('pi_B')], charged, 'pi_A k1'],
  ['charged without a payment id', [payment()], { ...charged, stripePaymentIntentId: null }, 'kyc-fee p1'],
  [
    'in the payment history without a payment id',
    [verified()],
    { ...charged, stripePaymentIntentId: null },
    'k1',
  ],
  ['not charged', [payment()], { stripePaymentIntentId: 'pi_A' }, 'p1'],
  ['unknown', [payment()], null, 'p1'],
])('lists the receipts if the verification fee is %s', (_, history, kyc, ids) => {
  expect(
    mergePaymentReceipts(history, kyc)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids);
});

test('replaces invalid fields of a payment, but rejects a payment without a status', () => {
  const sent = { ...payment(), amount: '12.50', type: 7, listing: { title: {}, images: 'a.jpg' } };
  expect(parseTransaction(sent)).toMatchObject({
    amount: 12.5,
    type: '',
    listing: { title: null, images: [] },
  });
  // The status 3 isn't text, so it counts as missing.
  for (const broken of [null, { ...payment(), status: 3 }]) {
    expect(() => parseTransaction(broken)).toThrow('INVALID_API_RESPONSE');
  }
});

test('only completed and refunded payments in the payment history have a receipt', () => {
  const [fee] = mergePaymentReceipts([], charged);
  expect(fee).toMatchObject({ amount: 1, synthetic: true });
  expect(() => paymentReceiptPath(fee as Transaction)).toThrow(/after the payment ledger/);
  expect(paymentReceiptPath(payment({ id: 'a/b' }))).toBe('/transactions/a%2Fb/receipt.pdf');
  const statuses = (['PENDING', 'COMPLETED', 'FAILED', 'REFUNDED'] as const).map((status) =>
    payment({ status }),
  );
  // The last entry is `COMPLETED` too, but has no receipt because it is synthetic.
  expect([...statuses, fee as Transaction].map(hasReceipt)).toEqual([false, true, false, true, false]);
});
