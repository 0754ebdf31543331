import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, ukTime } from '@/core/formats';
import type { BidRow } from '@/features/auctions/detail/heldAuction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { InitialsMark } from '@/ui/InitialsMark';
import { LightUp } from '@/ui/LightUp';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';

/** Every bid that stands, the highest first. */
export function BidsTab({ live }: { live: LiveAuction }) {
  const { bidRows, ownBidId, phase, may, selling } = live;
  // What came before the list was opened is no news in it.
  const [known] = useState(ownBidId);
  if (bidRows.length === 0) {
    return <EmptyState icon="hammer-outline" title="No bids yet — be the first." />;
  }
  return (
    <View role="list" aria-label="Bids">
      <RowsCard>
        <View style={styles.header}>
          <Words kind="caption">BIDDER</Words>
          <Words kind="caption">AMOUNT</Words>
        </View>
        {bidRows.map((bid, place) => (
          <View key={bid.id} role="listitem">
            <Bid bid={bid} isHighest={place === 0} />
            {bid.id === ownBidId && bid.id !== known ? <LightUp /> : null}
            {place === 0 && may.acceptBid && phase === 'biddingOpen' ? (
              <Button
                size="sm"
                variant="outline"
                label="Accept"
                loading={selling.accepting.isBusy(bid.id)}
                disabled={selling.accepting.busy}
                onPress={() => void selling.acceptBid(bid)}
                style={styles.accept}
              />
            ) : null}
          </View>
        ))}
      </RowsCard>
    </View>
  );
}

const Bid = ({ bid, isHighest }: { bid: BidRow; isHighest: boolean }) => (
  <View style={styles.bid}>
    <InitialsMark initials={bid.initials} color={isHighest ? Colors.accent : undefined} />
    <View style={styles.bidder}>
      <Words kind="rowTitle">{bid.initials}</Words>
      {isHighest ? <Badge tone="good">LEADER</Badge> : null}
    </View>
    <View style={styles.amount}>
      <Words kind="figure">{formatPounds(bid.amount, 'asGiven')}</Words>
      <Words kind="fact">{ukTime(bid.createdAt, '')}</Words>
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 12 },
  bid: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  bidder: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  amount: { alignItems: 'flex-end' },
  accept: { marginBottom: 12 },
});
