/*
 * Covers the rules behind the purchase list: which filter a link selects, which purchases and
 * cancellations it shows and in what order, the heading counts, and when the empty state has a
 * button.
 */
import type { Purchase } from '@/data/purchases/purchase';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import {
  filterCancelled,
  filterFromParams,
  filterPurchases,
  getPurchasesEmptyState,
  statusHeadings,
} from './purchaseList';

// An explicit stage or channel wins over view, and unknown values such as "sold" fall back to the
// defaults.
test.each([
  [undefined, 'progress', 'all'],
  [{ view: 'history' }, 'completed', 'all'],
  [{ view: 'retail' }, 'progress', 'retail'],
  [{ view: 'history', stage: 'cancelled', channel: 'auction' }, 'cancelled', 'auction'],
  [{ stage: 'sold', channel: '1' }, 'progress', 'all'],
])('the route parameters %j select the stage %s and the channel %s', (params, stage, channel) => {
  expect(filterFromParams(params as Parameters<typeof filterFromParams>[0])).toEqual({ stage, channel });
});

const purchase = (id: string, status: string, purchaseChannel = 'AUCTION') =>
  ({ id, status, purchaseChannel, vehicleTitle: `Ford ${id}` }) as Purchase;
/**
 * Deliberately not in the order of the completed statuses, so the sorting shows. SENT_BACK is not
 * a completed status and must stay in progress.
 */
const purchases = [
  purchase('brought', 'DELIVERY_REQUESTED'),
  purchase('waiting', 'AWAITING_CONFIRMATION'),
  purchase('new', 'SENT_BACK'),
  purchase('checked', 'CHECKS_COMPLETE'),
  purchase('retail', 'SOLD', 'RETAIL'),
  purchase('checked2', 'CHECKS_COMPLETE', 'RETAIL'),
];

// Completed results run from SOLD through CHECKS_COMPLETE to DELIVERY_REQUESTED. The two purchases
// with CHECKS_COMPLETE keep their input order.
test.each([
  ['progress', 'all', '', 'waiting new'],
  ['progress', 'retail', '', ''],
  ['completed', 'all', '', 'retail checked checked2 brought'],
  ['completed', 'auction', '', 'checked brought'],
  ['completed', 'all', 'ford check', 'checked checked2'],
  ['cancelled', 'all', '', ''],
] as const)('the stage %s, channel %s and search "%s" show: %s', (stage, channel, search, ids) => {
  const shown = filterPurchases(purchases, { stage, channel, search });
  expect(shown.map(({ id }) => id).join(' ')).toBe(ids);
});

// The slice holds checked, retail and checked2. Headings follow the first appearance of each
// status, so the pair comes before the single sale.
test('counts the purchases of each status', () => {
  expect([...statusHeadings(purchases.slice(3)).values()]).toEqual([
    'COLLECTED / CHECKS COMPLETE (2)',
    'PURCHASED (1)',
  ]);
});

// The request "older" has no isBuyer flag, so it counts only when its buyerId equals the one
// passed in.
test('shows only approved cancellations of the user’s own purchases', () => {
  const request = (id: string, viewer: object, status = 'APPROVED') =>
    ({ id, status, viewer, buyerId: 'me', listing: { title: 'Audi', vrm: 'AB12 CDE' } }) as SaleCancellation;
  const requests = [
    request('bought', { isBuyer: true }),
    request('sold', { isBuyer: false }),
    request('open', { isBuyer: true }, 'PENDING_ADMIN'),
    request('older', {}),
  ];
  const ids = (search: string, buyerId?: string) =>
    filterCancelled(requests, search, buyerId).map(({ id }) => id);
  // The search ignores case and the space in the registration: "ab12c" finds "AB12 CDE".
  expect(ids('ab12c', 'me')).toEqual(['bought', 'older']);
  expect(ids('')).toEqual(['bought']);
});

test('has no button to browse auctions after a search without results', () => {
  const browse = jest.fn();
  expect(
    getPurchasesEmptyState({ stage: 'progress', channel: 'all', search: 'x' }, browse).onCtaPress,
  ).toBeUndefined();
  // A search of only spaces counts as no search, so the button is there again.
  expect(getPurchasesEmptyState({ stage: 'progress', channel: 'all', search: ' ' }, browse).onCtaPress).toBe(
    browse,
  );
});
