/*
 * Shows one auction as a card: the vehicle with the auction's status, the seller, three figures,
 * the winner and, if needed, a warning about the listing. It only reads the `auction` prop and
 * keeps no state. The listing and its parts may be missing, so each value has a fallback text, and
 * `PersonRow` disables itself for a seller or winner without an id.
 */
import { StyleSheet } from 'react-native';
import { formatCount, joinFacts } from '@/core/formats';
import { VehicleHeader } from '@/features/admin/kit/VehicleHeader';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FigureCells } from '@/ui/FigureCells';
import { type AdminAuction, paymentAmount, personName } from './ledgerRules';
import { PersonRow } from './PersonRow';

/**
 * Keyed by the status of the listing, not of the auction. A status without an entry shows no
 * warning.
 */
const warnings: Record<string, string> = {
  PENDING_REVIEW: 'Listing awaiting review — not cleared for auction.',
  REJECTED: 'Listing rejected — not cleared for auction.',
};

export function AdminAuctionCard({
  auction: { status, reservePrice, winner, listing },
}: {
  auction: AdminAuction;
}) {
  // Nothing here sorts or compares the bids, so the highest one has to come first in the array.
  // The number of bids comes from `_count` instead, so it doesn't depend on how many bids the
  // array holds.
  const topBid = listing?.bids?.[0]?.amount;
  const warning = warnings[listing?.status ?? ''];
  const facts = joinFacts([listing?.vrm || 'No VRM', listing?.year, listing?.make]);
  return (
    <Card padded style={styles.card}>
      <VehicleHeader
        photo={listing?.images?.[0]}
        title={listing?.title || 'Vehicle details unavailable'}
        trailing={
          <AppText
            kind="caption"
            style={{ color: status === 'ACTIVE' ? Colors.success : Colors.textSecondary }}
          >
            {status}
          </AppText>
        }
      >
        <AppText kind="fact">{facts}</AppText>
      </VehicleHeader>
      <PersonRow
        icon="person-outline"
        person={listing?.seller}
        title={`Seller: ${personName(listing?.seller)}`}
        note={listing?.seller?.email || 'Email unavailable'}
        label="View auction seller account"
        disabledLabel="Seller details unavailable"
      />
      <FigureCells
        cells={[
          { label: 'Reserve', value: reservePrice == null ? '—' : paymentAmount(reservePrice) },
          { label: 'Top bid', value: topBid == null ? '—' : paymentAmount(topBid) },
          { label: 'Bids', value: formatCount(listing?._count?.bids ?? 0) },
        ]}
      />
      <PersonRow
        icon="trophy-outline"
        person={winner}
        title={`Winner: ${winner ? personName(winner) : 'Not assigned'}`}
        label="View winner account"
        disabledLabel="No winning dealer recorded"
      />
      {warning ? (
        <AppText kind="note" style={styles.warning}>
          {warning}
        </AppText>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  warning: { color: Colors.warningLight },
});
