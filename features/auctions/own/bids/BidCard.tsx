/*
 * Renders one placed bid as a card. The raw bid is first mapped to a row for a given moment, and
 * the badge, link, amount and buttons are then derived from that row, so they agree with each
 * other. The busy states and handlers come from the `actions` object, which is also handed on to
 * the buttons of a won bid.
 */
import { StyleSheet, View } from 'react-native';
import { formatNumericDate, formatPounds } from '@/core/formats';
import { useLatestPassedTime } from '@/core/useNow';
import { getBidCancelDeadline } from '@/data/auctions/auctionDeadlines';
import { getProvisionalOfferDeadline } from '@/data/auctions/provisionalOffer';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { StatusCard } from '@/ui/StatusCard';
import { bidBadge, bidLinkLabel, getDisplayAmount, isCancelable, mapRawBid, type PlacedBid } from './bidRows';
import { TimeLeftToCancel } from './TimeLeftToCancel';
import type { BidActions } from './useBidActions';
import { WonBid } from './WonBid';

export function BidCard({ bid, actions }: { bid: PlacedBid; actions: BidActions }) {
  const { permissions } = actions;
  const auction = bid.listing.auction ?? {};
  // These are the two moments at which the row changes by time alone: the offer expires, or the
  // bid can no longer be cancelled. Any further state that depends on time needs its deadline in
  // this list.
  const now = useLatestPassedTime([
    getProvisionalOfferDeadline(auction),
    getBidCancelDeadline(bid.createdAt, auction.endTime),
  ]);
  const row = mapRawBid(bid, permissions.actingUserId, now);
  const badge = bidBadge(row);
  const link = bidLinkLabel(row);
  // While the auction opens, the card is dimmed and has no press handler, so a second tap can't
  // start another navigation.
  const isOpening = actions.isOpening(row.id);
  const title = row.listing.title || 'Vehicle';
  // A row without a link, such as an archived bid, can't be pressed. The two button areas exclude
  // each other, since a win requires an ended auction and cancelling an active one.
  return (
    <StatusCard tone={badge.tone} style={isOpening && styles.opening}>
      <ListRow
        title={title}
        photo={row.listing.images?.[0] ?? null}
        figure={formatPounds(getDisplayAmount(row), 'always')}
        facts={[formatNumericDate(row.createdAt), link]}
        badge={badge}
        onPress={link && !isOpening ? () => actions.handleViewAuction(row) : undefined}
      >
        {row.isWinner ? <WonBid row={row} actions={actions} /> : null}
        {permissions.mayBid && isCancelable(row, now) ? (
          <View style={styles.cancel}>
            <TimeLeftToCancel until={row.cancelableUntil} />
            <Button
              size="sm"
              variant="outline"
              label="CANCEL BID"
              accessibilityLabel={`CANCEL BID for ${title}`}
              loading={actions.isCancelling(row.id)}
              onPress={() => actions.handleCancelBid(row)}
            />
          </View>
        ) : null}
      </ListRow>
    </StatusCard>
  );
}

const styles = StyleSheet.create({
  opening: { opacity: 0.6 },
  cancel: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
});
