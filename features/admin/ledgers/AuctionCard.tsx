/*
 * Lays out an auction from top to bottom: vehicle, seller, figures, winner and an optional
 * warning. All of it is derived from the `auction` prop on each render, without state or loading.
 * Because the listing is optional, the card still renders without one, with texts such as "Vehicle
 * details unavailable" and a bid count of 0.
 */
import { StyleSheet } from 'react-native';
import { factLine, formatCount } from '@/core/formats';
import { VehicleHead } from '@/features/admin/kit/VehicleHead';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FigureCells } from '@/ui/FigureCells';
import { Words } from '@/ui/Words';
import { type AdminAuction, paymentAmount, personName } from './ledgerRules';
import { PersonLine } from './PersonLine';

/**
 * These warnings concern the listing's own review, so an auction can be `ACTIVE` in the header and
 * still show one of them below.
 */
const warnings: Record<string, string> = {
  PENDING_REVIEW: 'Listing awaiting review — not cleared for auction.',
  REJECTED: 'Listing rejected — not cleared for auction.',
};

/** An auction with its vehicle, both people and how the bidding went. */
export function AuctionCard({
  auction: { status, reservePrice, winner, listing },
}: {
  auction: AdminAuction;
}) {
  // Taken from the first bid without sorting, so the array must start with the highest. It's
  // undefined if there are no bids, and the `== null` check below then shows a dash, while an
  // amount of 0 would still be formatted as an amount.
  const topBid = listing?.bids?.[0]?.amount;
  const warning = warnings[listing?.status ?? ''];
  // Only the registration has a fallback text here. The year and make are passed on even if they
  // are undefined.
  const facts = factLine([listing?.vrm || 'No VRM', listing?.year, listing?.make]);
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
      <FigureCells
        cells={[
          { label: 'Reserve', value: reservePrice == null ? '—' : paymentAmount(reservePrice) },
          { label: 'Top bid', value: topBid == null ? '—' : paymentAmount(topBid) },
          { label: 'Bids', value: formatCount(listing?._count?.bids ?? 0) },
        ]}
      />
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
  warning: { color: Colors.warningLight },
});
