import { getMyTransactions, type Transaction } from '@/data/payments/transactions';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

/** What somebody pays who buys a vehicle. Fees for selling and the like have their place elsewhere. */
const labels: Record<string, string> = {
  COMMISSION: 'Commission',
  HPI_REPORT: 'Vehicle History Report',
  REFUND: 'Refund',
  DEPOSIT: 'Deposit',
  FULL_PAYMENT: 'Full Payment',
};

export const isPurchaseReceipt = ({ type }: Pick<Transaction, 'type'>): boolean =>
  Object.hasOwn(labels, type);

export const receiptLabel = ({ type }: Pick<Transaction, 'type'>): string => labels[type] ?? type;

const completed = { icon: 'checkmark-circle', tone: 'good' } as const;
const looks: Record<string, { icon: IconName; tone: Tone }> = {
  COMPLETED: completed,
  PENDING: { icon: 'time-outline', tone: 'waiting' },
  FAILED: { icon: 'close-circle-outline', tone: 'failed' },
  REFUNDED: { icon: 'return-up-back-outline', tone: 'planned' },
};

export const receiptLook = ({ status }: Pick<Transaction, 'status'>) => looks[status] ?? completed;

type GetPage = (page: number) => Promise<{ items: Transaction[]; hasMore: boolean }>;

/**
 * The next receipts. Payments of other kinds lie between them, a whole page of them at times, which must not pass for the
 * end: the cursor is the number of the page with which to go on.
 */
export async function findReceipts(cursor = '1', getPage: GetPage = getMyTransactions) {
  for (let page = Number(cursor); ; page += 1) {
    const { items, hasMore } = await getPage(page);
    const receipts = items.filter(isPurchaseReceipt);
    if (receipts.length > 0 || !hasMore) {
      return { items: receipts, nextCursor: hasMore ? `${page + 1}` : null };
    }
  }
}
