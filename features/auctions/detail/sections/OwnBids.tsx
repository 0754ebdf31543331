/*
 * Lists the viewer's bids that can still be cancelled, each with its remaining time and a cancel
 * button. `live` supplies the bids, and `useCancelBid` performs the cancelling and knows which bid
 * is in progress.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { getBidCancelDeadline } from '@/data/auctions/auctionDeadlines';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { TimeLeftToCancel } from '@/features/auctions/own/bids/TimeLeftToCancel';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { RowsCard } from '@/ui/RowsCard';
import { useCancelBid } from './useCancelBid';

export function OwnBids({ live }: { live: LiveAuction }) {
  // Called before the early return, so the order of hooks stays the same when the last bid leaves
  // the list.
  const { cancelOwnBid, isCancelling } = useCancelBid(live);
  // The list is already limited to cancellable bids, so nothing is filtered here. Each row passes
  // its own id to `isCancelling`, so only that row's button shows a spinner, and the amount in the
  // accessibility label tells the equal-looking buttons apart. The time left takes the auction's
  // end into account as well as the time of the bid.
  const { cancellableOwnBids: bids } = live;
  if (bids.length === 0) return null;
  return (
    <PageSection
      title={`YOUR BIDS (${bids.length})`}
      note="You can cancel a bid within 24 hours of placing it, while the auction is live."
    >
      <RowsCard>
        {bids.map((bid) => (
          <View key={bid.id} style={styles.bid}>
            <View style={styles.texts}>
              <AppText kind="rowTitle">{`Bid of ${formatPounds(bid.amount, 'asGiven')}`}</AppText>
              <TimeLeftToCancel until={getBidCancelDeadline(bid.createdAt, live.auction.endTime)} />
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

const styles = StyleSheet.create({
  bid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingVertical: 10 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 2 },
});
