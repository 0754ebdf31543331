/*
 * Checks that getReceipts moves past pages without purchase receipts and returns the right next
 * cursor.
 */
import type { Transaction } from '@/data/payments/transactions';
import { getReceipts } from './receipts';

const pages = [['BOOST', 'LISTING_FEE'], ['KYC_VERIFICATION'], ['COMMISSION', 'BOOST'], ['HPI_REPORT_EMAIL']];
const getPage = async (page: number) => ({
  items: (pages[page - 1] ?? []).map((type) => ({ id: type, type }) as Transaction),
  hasMore: page < pages.length,
});

// Pages 1 and 2 hold no match, so page 3 answers and the cursor is 4. HPI_REPORT_EMAIL must not
// match HPI_REPORT.
test.each([
  [undefined, ['COMMISSION'], '4'],
  ['4', [], null],
])('starting at page %s, skips pages without purchase receipts', async (cursor, ids, nextCursor) => {
  const found = await getReceipts(cursor, getPage);
  expect([found.items.map(({ id }) => id), found.nextCursor]).toEqual([ids, nextCursor]);
});
