/*
 * Tests the rules and texts behind the purchase detail page: badges, collection, delivery, facts
 * and the listing record. The helpers build a complete default object and each case overrides only
 * the fields it is about. Facts are compared by label, so these tests don't check the order of
 * rows.
 */
import type { PurchaseDetail, PurchaseListingRecord } from '@/data/purchases/purchasesApi';
import { listingRecordFacts, listingRecordNote } from './listingRecord';
import {
  canConfirmCollection,
  documentFacts,
  getNoDeliveryReason,
  paymentFacts,
  purchaseDetailBadge,
  summaryFacts,
} from './purchaseFacts';

const collected = { buyerCollectedAt: '2028-03-05T14:07:00Z' };
const unpaid = { buyerFee: { required: true, settled: false } };
/**
 * Retail purchases have no required fee, so "settled" being false doesn't make them unpaid.
 */
const retail = { channel: 'RETAIL', buyerFee: { required: false, settled: false } };
/**
 * The defaults describe an auction purchase with its fee settled and nothing collected or booked.
 * Changes replace whole top-level fields, so a case that passes "documents" must include
 * everything it needs from there. The cast allows fields to be left out that these tests don't
 * use.
 */
const purchase = (changes: object = {}) =>
  ({
    id: '3fa85f64-5717',
    purchaseStatus: 'AWAITING_CONFIRMATION',
    channel: 'AUCTION',
    retailSold: false,
    purchasePrice: 13_250.5,
    vehicle: { title: 'Ford Focus', mileage: 0 },
    buyerFee: { required: true, settled: true },
    payment: {},
    documents: { sellerBonusReleased: false },
    delivery: null,
    ...changes,
  }) as PurchaseDetail;
/**
 * Labels must be unique within a list, as a later row would overwrite an earlier one with the same
 * label.
 */
const getValuesByLabel = (facts: { label: string; value: string }[]) =>
  Object.fromEntries(facts.map(({ label, value }) => [label, value]));

// The first three cases differ only in fee and collection: an unpaid fee blocks confirming but
// keeps the badge, and collection changes both. The retail cases show "Purchased" for a sold
// vehicle, and otherwise the status with its underscore as a space.
test.each([
  [{}, 'Auction won', true],
  [unpaid, 'Auction won', false],
  [collected, 'Collected', false],
  [{ ...retail, purchaseStatus: 'REVIEWING_DOCS', retailSold: true }, 'Purchased', true],
  [{ ...retail, purchaseStatus: 'SALE_CONFIRMED' }, 'SALE CONFIRMED', false],
  [{ purchaseStatus: 'DELIVERY_REQUESTED' }, 'Auction won', false],
])(
  'a purchase with %j has the badge "%s", and its collection can be confirmed: %s',
  (changes, label, canCollect) => {
    expect(purchaseDetailBadge(purchase(changes)).label).toBe(label);
    expect(canConfirmCollection(purchase(changes))).toBe(canCollect);
  },
);

const delivery = { jobId: 'job', status: 'OPEN' };
// The first case has both an unpaid fee and a delivery job, and the fee still gives a reason. The
// second shows that an existing job isn't blocked when delivery is unavailable, while the third,
// without a job, is.
test.each([
  [{ ...unpaid, delivery }, true, 'Auction fee pending'],
  [{ delivery }, false, undefined],
  [{}, false, 'Delivery unavailable'],
  [{}, true, undefined],
])(
  'for a purchase with %j, and delivery available: %s, the reason not to book one is: %s',
  (changes, isAvailable, title) => {
    expect(getNoDeliveryReason(purchase(changes), isAvailable)?.title).toBe(title);
  },
);

// The reference is the part of the id before the hyphen in capitals. A mileage of 0 is a real
// figure and must not be treated as missing.
test('shows the facts of a purchase, with texts for missing ones', () => {
  expect(getValuesByLabel(summaryFacts(purchase()))).toMatchObject({
    Reference: '3FA85F64',
    Purchased: 'Not yet recorded',
    Registration: 'Not provided',
    Mileage: '0 miles',
  });
  expect(getValuesByLabel(paymentFacts(purchase(retail)))).toMatchObject({
    'Vehicle price': '£13,250.5',
    'Auction buyer fee': 'Not applicable — retail purchase',
  });
  // Both documents fields are set, to show that a rejection decides the handover text even when
  // the bonus is marked as released.
  const documents = { handoverRejectedAt: '2028-01-01T00:00:00Z', sellerBonusReleased: true };
  expect(getValuesByLabel(documentFacts(purchase({ documents })))['Handover evidence']).toMatch(/^Rejected/);
});

/**
 * Defaults to the live listing, with empty declarations because listingRecordFacts reads from that
 * object without checking it.
 */
const record = (changes: Partial<PurchaseListingRecord>) =>
  ({ source: 'LIVE', images: [], damage: [], sellerDeclarations: {}, ...changes }) as PurchaseListingRecord;
const snapshot = { source: 'PURCHASE_SNAPSHOT' };

// The removal at 23:30 UTC on 1 July is expected as 2 July, so dates must be shown in a time zone
// ahead of UTC in summer, such as UK time. In March, 09:05 UTC stays 09:05.
test.each([
  [{}, 'Current listing. The seller may have changed it since you bought the vehicle.'],
  [
    { lastUpdatedAt: '2028-03-05T12:00:00Z', removedFromSaleAt: '2028-07-01T23:30:00Z' },
    'Current listing, last updated 5 Mar 2028. The seller may have changed it since you bought the vehicle. Removed from sale 2 Jul 2028.',
  ],
  [snapshot, "Saved when you bought this vehicle. Later changes by the seller don't affect it."],
  [
    { ...snapshot, capturedAfterSale: true },
    "Saved at an unknown time, after the sale was recorded on 4 Mar 2028, 09:05. The seller could have changed the advert in between. Later changes by the seller don't affect it.",
  ],
])('explains the reliability of a listing record with %j', (changes, text) => {
  // The purchase time is the same in each case, but appears only in the text for a snapshot saved
  // after the sale.
  expect(listingRecordNote(record(changes), '2028-03-04T09:05:00Z').text).toBe(text);
});

// A date of only spaces counts as missing, leaving the status without a trailing comma.
test.each([
  ['2027-01-05', 'Valid, expires 5 Jan 2027'],
  // Shown as the seller typed it
  ['05/01/2027', 'Valid, expires 05/01/2027'],
  [' ', 'Valid'],
])('shows the MOT expiry date %j', (motExpiryDate, text) => {
  const facts = getValuesByLabel(listingRecordFacts(record({ motStatus: 'Valid', motExpiryDate })));
  expect(facts.MOT).toBe(text);
});

test('leaves out missing facts of a listing record, but shows 0 keys', () => {
  const facts = getValuesByLabel(
    listingRecordFacts(
      record({
        owners: 0,
        numberOfKeys: 0,
        motExpiryDate: '2028-07-14',
        sellerDeclarations: { hasOutstandingFinance: false, electricalIssues: 'Rear wiper' },
      }),
    ),
  );
  // Compares the whole object, so any extra row fails the test. This is what proves that 0 owners,
  // the VIN and the other missing facts are left out. The MOT has no status here and starts
  // directly with "expires".
  expect(facts).toEqual({
    Keys: '0',
    MOT: 'expires 14 Jul 2028',
    'Known mechanical issues': 'None declared',
    'Known electrical issues': 'Rear wiper',
    'Outstanding finance': 'No',
    'Stolen and recovered': 'Not provided',
    'Seller is registered keeper': 'Not provided',
  });
});
