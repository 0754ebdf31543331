import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { CANCEL_WINDOW } from '@/features/auctions/detail/auctionRules';
import type { BidRow } from '@/features/auctions/detail/heldAuction';
import { formatCancelWindowRemaining } from '@/features/auctions/detail/timeLeft';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { PageSection } from '@/features/vehicle/offered/PageSection';
import { Button } from '@/ui/Button';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';
import { useBidCancelling } from './useBidCancelling';

/** The dealership's bids that can still be taken back. */
export function OwnBids({ live }: { live: LiveAuction }) {
  const { cancelOwnBid, isCancelling } = useBidCancelling(live);
  const { cancellableOwnBids: bids } = live;
  if (bids.length === 0) return null;
  return (
    <PageSection folds title={`YOUR BIDS (${bids.length})`} note="You can cancel a bid for 24 hours.">
      <RowsCard>
        {bids.map((bid) => (
          <View key={bid.id} style={styles.bid}>
            <View style={styles.texts}>
              <Words kind="rowTitle">{`Bid of ${formatPounds(bid.amount, 'asGiven')}`}</Words>
              <TimeToCancel bid={bid} />
            </View>
            <Button
              size="sm"
              variant="outline"
              label="Cancel Bid"
              accessibilityLabel={`Cancel Bid of ${formatPounds(bid.amount, 'asGiven')}`}
              loading={isCancelling(bid.id)}
              onPress={() => void cancelOwnBid(bid.id)}
            />
          </View>
        ))}
      </RowsCard>
    </PageSection>
  );
}

function TimeToCancel({ bid }: { bid: BidRow }) {
  // The clock goes in steps, and may stand before the bid.
  const age = Math.max(0, useNow(30_000) - Date.parse(bid.createdAt));
  return <Words kind="fact">{`${formatCancelWindowRemaining(CANCEL_WINDOW - age)} left to cancel`}</Words>;
}

const styles = StyleSheet.create({
  bid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingVertical: 10 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 2 },
});
