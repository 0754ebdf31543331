/*
 * Shows the bids of a live auction as rows under a header, or an empty state. The order of
 * `bidRows` matters: the first row is drawn as the leader and is the only one that can offer the
 * Accept button. Accepting goes through `selling` on the live auction, so the tab's only state of
 * its own is the bid id it saw when it opened.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, formatTimeOfDay } from '@/core/formats';
import type { BidRow } from '@/features/auctions/detail/auctionSnapshot';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { FlashHighlight } from '@/ui/FlashHighlight';
import { RowsCard } from '@/ui/RowsCard';

export function BidsTab({ live }: { live: LiveAuction }) {
  // If `newOwnBidId` is "a" when the tab opens, row "a" isn't highlighted; when it later becomes
  // "b", row "b" is. The remembered id has no setter and stays fixed until the tab unmounts.
  const { bidRows, newOwnBidId, phase, may, selling } = live;
  // Don't highlight a bid that arrived before this tab was opened.
  const [initialBidId] = useState(newOwnBidId);
  // This return has to stay below the state hook, because React needs the same hooks to run on
  // every render.
  if (bidRows.length === 0) {
    return <EmptyState icon="hammer-outline" title="No bids yet — be the first." />;
  }
  // `isBusy(bid.id)` marks the row being accepted, while `busy` disables the button whichever bid
  // is in progress. A higher bid arriving meanwhile moves the button to a new first row, where it
  // must not start a second acceptance.
  return (
    <View role="list" aria-label="Bids">
      <RowsCard>
        <View style={styles.header}>
          <AppText kind="caption">BIDDER</AppText>
          <AppText kind="caption">AMOUNT</AppText>
        </View>
        {bidRows.map((bid, index) => (
          <View key={bid.id} role="listitem">
            <Bid bid={bid} isHighest={index === 0} />
            {bid.id === newOwnBidId && bid.id !== initialBidId ? <FlashHighlight /> : null}
            {index === 0 && may.acceptBid && phase === 'biddingOpen' ? (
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

/**
 * The leader is marked by the badge as well as the accent colour, so the mark doesn't depend on
 * colour alone.
 */
const Bid = ({ bid, isHighest }: { bid: BidRow; isHighest: boolean }) => (
  <View style={styles.bid}>
    <Avatar initials={bid.initials} color={isHighest ? Colors.accent : undefined} />
    <View style={styles.bidder}>
      <AppText kind="rowTitle">{bid.initials}</AppText>
      {isHighest ? <Badge tone="good">LEADER</Badge> : null}
    </View>
    <View style={styles.amount}>
      <AppText kind="figure">{formatPounds(bid.amount, 'asGiven')}</AppText>
      <AppText kind="fact">{formatTimeOfDay(bid.createdAt, '')}</AppText>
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
