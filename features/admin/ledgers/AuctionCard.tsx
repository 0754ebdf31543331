import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { VehicleHead } from '@/features/admin/kit/VehicleHead';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';
import { type AdminAuction, paymentAmount, personName } from './ledgerRules';
import { PersonLine } from './PersonLine';

const warnings: Record<string, string> = {
  PENDING_REVIEW: 'Listing awaiting review — not cleared for auction.',
  REJECTED: 'Listing rejected — not cleared for auction.',
};

const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <Words kind="tableFigure">{value}</Words>
    <Words kind="fact">{label}</Words>
  </View>
);

/** An auction with its vehicle, both people and how the bidding went. */
export function AuctionCard({
  auction: { status, reservePrice, winner, listing },
}: {
  auction: AdminAuction;
}) {
  const topBid = listing?.bids?.[0]?.amount;
  const warning = warnings[listing?.status ?? ''];
  const facts = [listing?.vrm || 'No VRM', listing?.year, listing?.make].filter(Boolean).join(' · ');
  return (
    <Card padded style={styles.card}>
      <VehicleHead
        photo={listing?.images?.[0]}
        title={listing?.title || 'Vehicle details unavailable'}
        trailing={
          <Words
            kind="caption"
            style={{ color: status === 'ACTIVE' ? Colors.success : Colors.textSecondary }}
          >
            {status}
          </Words>
        }
      >
        <Words kind="fact">{facts}</Words>
      </VehicleHead>
      <PersonLine
        icon="person-outline"
        person={listing?.seller}
        title={`Seller: ${personName(listing?.seller)}`}
        note={listing?.seller?.email || 'Email unavailable'}
        label="View auction seller account"
        otherwise="Seller details unavailable"
      />
      <SideBySide least={80}>
        <Figure label="Reserve" value={reservePrice == null ? '—' : paymentAmount(reservePrice)} />
        <Figure label="Top bid" value={topBid == null ? '—' : paymentAmount(topBid)} />
        <Figure label="Bids" value={formatCount(listing?._count?.bids ?? 0)} />
      </SideBySide>
      <PersonLine
        icon="trophy-outline"
        person={winner}
        title={`Winner: ${winner ? personName(winner) : 'Not assigned'}`}
        label="View winner account"
        otherwise="No winning dealer recorded"
      />
      {warning ? (
        <Words kind="note" style={styles.warning}>
          {warning}
        </Words>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  figure: { gap: 2 },
  warning: { color: Colors.warningLight },
});
