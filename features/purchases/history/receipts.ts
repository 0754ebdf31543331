import { getMyTransactions, type Transaction, type TransactionStatus } from '@/data/payments/transactions';
import type { IconName } from '@/ui/icons';

/** What somebody pays who buys a vehicle. Fees for selling and the like have their place elsewhere. */
const purchaseReceiptTypes: readonly string[] = [
  'COMMISSION',
  'HPI_REPORT',
  'REFUND',
  'DEPOSIT',
  'FULL_PAYMENT',
];

const isPurchaseReceipt = ({ type }: Pick<Transaction, 'type'>): boolean =>
  purchaseReceiptTypes.includes(type);

const icons: Record<TransactionStatus, IconName> = {
  COMPLETED: 'checkmark-circle',
  PENDING: 'time-outline',
  FAILED: 'close-circle-outline',
  REFUNDED: 'return-up-back-outline',
};

export const receiptIcon = ({ status }: Pick<Transaction, 'status'>): IconName =>
  icons[status] ?? icons.COMPLETED;

type GetPage = (page: number) => Promise<{ items: Transaction[]; hasMore: boolean }>;

/**
 * The next receipts. Payments of other kinds lie between them, a whole page of them at times, which must not pass for the
 * end: the cursor is the number of the page with which to go on.
 */
export async function getReceipts(cursor = '1', getPage: GetPage = getMyTransactions) {
  for (let page = Number(cursor); ; page += 1) {
    const { items, hasMore } = await getPage(page);
    const receipts = items.filter(isPurchaseReceipt);
    if (receipts.length > 0 || !hasMore) {
      return { items: receipts, nextCursor: hasMore ? `${page + 1}` : null };
    }
  }
}
