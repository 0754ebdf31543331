import {
  getPaymentHistoryPage,
  type Transaction,
  type TransactionStatus,
} from '@/data/payments/transactions';
import type { IconName } from '@/ui/icons';

/** The types of payments that the purchase history shows. It leaves out others, such as listing fees. */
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

/** Loads the next receipts. Skips pages without receipts. The cursor is a page number. */
export async function getReceipts(cursor = '1', getPage: GetPage = getPaymentHistoryPage) {
  for (let page = Number(cursor); ; page += 1) {
    const { items, hasMore } = await getPage(page);
    const receipts = items.filter(isPurchaseReceipt);
    if (receipts.length > 0 || !hasMore) {
      return { items: receipts, nextCursor: hasMore ? `${page + 1}` : null };
    }
  }
}
