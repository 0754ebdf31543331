/*
 * Lists the user's payments with a status filter and a card with the total spent. The payments are
 * loaded once and filtered in memory, so choosing a chip sends no request. The total and the
 * transaction count are taken from the unfiltered payments and don't change with the filter.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { formatDate, formatPounds, pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { getPaymentTypeInfo, PAYMENT_STATUS_BADGES, totalSpent } from '@/data/payments/paymentTexts';
import { getPaymentHistory, type TransactionStatus } from '@/data/payments/transactions';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Chips } from '@/ui/Chips';
import { ListRow } from '@/ui/ListRow';

type Filter = 'ALL' | TransactionStatus;

/**
 * Built from the keys of the badge table, so a status added there gets its chip here without
 * further work, and the chips follow the table's order.
 */
const filters = [
  { id: 'ALL' as Filter, label: 'All' },
  ...(Object.keys(PAYMENT_STATUS_BADGES) as TransactionStatus[]).map((id) => ({
    id,
    label: PAYMENT_STATUS_BADGES[id].label,
  })),
];

export function PaymentHistoryScreen() {
  const load = useLoad(getPaymentHistory, { fallbackMessage: 'Could not load your payments.' });
  const [filter, setFilter] = useState<Filter>('ALL');
  const payments = load.data ?? [];

  // For a single status the empty title is built from its badge label: a label "Pending" would
  // give "No pending transactions".
  return (
    <ListPage
      title="Payment History"
      load={load}
      items={payments.filter(({ status }) => filter === 'ALL' || status === filter)}
      keyExtractor={({ id }) => id}
      renderRow={(payment) => {
        const { type, status, listing, description, amount, createdAt } = payment;
        const { label, icon } = getPaymentTypeInfo(payment);
        // Uses || so that an empty listing title or description also falls through to the next
        // choice.
        const title = listing?.title || description || label || 'Payment';
        // Names the sort of payment beneath the title, and is dropped from the facts if the title
        // already says the same. A payment titled "Ford Focus" keeps its label as a fact, but one
        // with neither listing nor description has the label as its title and doesn't repeat it.
        const kind = label ?? description;
        const isRefund = type === 'REFUND';
        const state = PAYMENT_STATUS_BADGES[status];
        // A refund gets a plus sign and the good tone because the money comes back to the user. A
        // status without an entry in the badge table shows its raw name in a neutral badge instead
        // of breaking the row.
        return (
          <ListRow
            photo={listing?.images?.[0] ?? null}
            photoIcon={icon}
            title={title}
            figure={`${isRefund ? '+' : ''}${formatPounds(amount, 'always')}`}
            figureTone={isRefund ? 'good' : undefined}
            facts={[kind !== title && kind, formatDate(createdAt)]}
            badge={state ?? { label: status, tone: 'over' }}
          />
        );
      }}
      header={
        <>
          {load.data ? (
            <Card padded style={styles.total}>
              <AppText kind="caption">TOTAL SPENT</AppText>
              <AppText kind="price">{formatPounds(totalSpent(payments), 'always')}</AppText>
              <AppText kind="fact">{pluralize(payments.length, 'transaction')}</AppText>
            </Card>
          ) : null}
          <Chips label="Status" chips={filters} chosen={filter} onChoose={setFilter} />
        </>
      }
      empty={{
        icon: 'receipt-outline',
        title: `No ${filter === 'ALL' ? 'transactions yet' : `${PAYMENT_STATUS_BADGES[filter].label.toLowerCase()} transactions`}`,
        subtitle: 'Your payments, deposits and fees will show up here.',
      }}
    />
  );
}

const styles = StyleSheet.create({ total: { gap: 4 } });
