/*
 * Lists cancelled sales under a heading with their number. The rows show the cancellations exactly
 * as passed in, so any filtering must happen before, and pressing a row opens the general
 * SaleCancellations screen without selecting that entry.
 */
import { useNavigation } from '@react-navigation/native';
import { formatDate } from '@/core/formats';
import { SALE_CANCELLATION_REASON_LABELS, type SaleCancellation } from '@/data/sales/saleCancellation';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';

/**
 * The date falls back to createdAt while resolvedAt is missing, and a reason without a label reads
 * "Cancelled".
 */
export function CancelledPurchases({ cancellations }: { cancellations: readonly SaleCancellation[] }) {
  const navigation = useNavigation();
  return (
    <Section capitals title={`Cancelled sales (${cancellations.length})`}>
      <RowsCard>
        {cancellations.map(({ id, listing, resolvedAt, createdAt, reason, buyerFeeRefunded }) => (
          <ListRow
            key={id}
            title={listing?.title || 'Vehicle'}
            facts={[
              `Cancelled ${formatDate(resolvedAt ?? createdAt)}`,
              SALE_CANCELLATION_REASON_LABELS[reason] ?? 'Cancelled',
              buyerFeeRefunded && 'Buyer fee refunded',
            ]}
            onPress={() => navigation.navigate('SaleCancellations')}
          />
        ))}
      </RowsCard>
    </Section>
  );
}
