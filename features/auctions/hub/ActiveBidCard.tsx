/*
 * Shows one auction the user has bid on, with their position, the amounts and a way to cancel
 * their bid. The card derives a single deadline from its `position`, and that deadline controls
 * the cancel button, the remaining time shown and a last check before the request. Cancelling runs
 * inside `useAction`, with `onRefresh` as its reload. The countdowns are small components of their
 * own that read the clock themselves.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount, formatPounds, joinFacts, pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { serverNow } from '@/core/requests/serverClock';
import { useLatestPassedTime, useNow } from '@/core/useNow';
import { formatCancelWindowRemaining } from '@/data/auctions/auctionDeadlines';
import { cancelBid } from '@/data/auctions/auctionsApi';
import { vehicleName } from '@/data/listings/vehicleName';
import { CardFrame, photoHeight } from '@/features/vehicle/shared/cards/CardFrame';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { alert, confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { useLargeText } from '@/ui/useLargeText';
import type { ActiveBidPosition } from './activeBidsApi';

interface ActiveBidCardProps {
  position: ActiveBidPosition;
  canPlaceBid: boolean;
  /**
   * Passed to the cancel action as its `reload`, so that the card's owner can fetch the positions
   * again.
   */
  onRefresh: () => Promise<void>;
  onOpen: () => void;
}

export function ActiveBidCard({ position, canPlaceBid, onRefresh, onOpen }: ActiveBidCardProps) {
  const { listing, isLeading, nextMinimumBid, bidCount, cancelDeadline } = position;
  // `cancelDeadline` ignores the end of the auction, after which no bid can be cancelled.
  const deadline = Math.min(Date.parse(cancelDeadline), Date.parse(position.endTime));
  // The earlier time wins: with a cancel deadline of 18:00 and an auction end of 15:00, the window
  // closes at 15:00. The deadline itself counts as closed, as it does in `requestCancel`. If
  // either date can't be parsed, `deadline` is NaN, the comparison is false and the button stays
  // disabled.
  const isWindowOpen = useLatestPassedTime([deadline]) < deadline;
  // Needs the user's permission, the server's flag for this bid and an open window. Without the
  // permission the button isn't rendered at all; if just one of the others fails, it is shown
  // disabled.
  const canCancel = canPlaceBid && position.canCancelCurrentBid && isWindowOpen;
  const cancelling = useAction({
    title: 'Could not cancel bid',
    fallbackMessage: 'Please try again.',
    reload: onRefresh,
  });

  const requestCancel = () =>
    cancelling.run(async () => {
      // Asking inside the action keeps the button in its loading state while the dialog is open. A
      // leading user is told that an earlier, lower bid may take over.
      const isConfirmed = await confirm({
        title: 'Cancel your current highest bid?',
        message: isLeading
          ? 'If you placed an earlier lower bid on this auction, that earlier bid may become your active position.'
          : 'Earlier lower bids you placed may remain active.',
        cancel: 'Keep bid',
        action: 'Cancel Current Bid',
        destructive: true,
      });
      if (!isConfirmed) return;
      // The dialog can stay open past the deadline, so the time is checked again, by the server's
      // clock, after the answer.
      if (serverNow() >= deadline) {
        return alert({
          title: 'Cancel window ended',
          message: 'The 24-hour cancellation window has ended.',
        });
      }
      // The id comes from the render in which the button was pressed, so this cancels the bid that
      // the user was asked about.
      await cancelBid(position.myBidId);
    });

  // Only null means unknown; a mileage of 0 is still written out.
  const miles = listing.mileage === null ? null : `${formatCount(listing.mileage)} miles`;
  // The photo opens the same page as the card around it, so it is kept out of the tab order and
  // isn't a separate accessibility element.
  return (
    <CardFrame
      onPress={onOpen}
      renderPhotos={(width) => (
        <Pressable accessible={false} tabIndex={-1} onPress={onOpen}>
          <Photo uri={listing.images[0]} style={[styles.photo, { height: photoHeight(width) }]}>
            <View style={styles.badges}>
              <PhotoBadge variant={isLeading ? 'green' : 'amber'} label={isLeading ? 'LEADING' : 'OUTBID'} />
              <TimeBadge target={position.endTime} />
            </View>
          </Photo>
        </Pressable>
      )}
      footer={
        <View style={styles.buttons}>
          <Button
            size="sm"
            fullWidth
            label={isLeading ? 'View Live Auction' : 'Bid Again'}
            accessibilityHint={listing.title}
            disabled={!position.auctionId}
            onPress={onOpen}
          />
          {canPlaceBid ? (
            <Button
              size="sm"
              variant="outline"
              fullWidth
              label={canCancel ? 'Cancel Current Bid' : '24h Cancel Window Ended'}
              accessibilityHint={listing.title}
              disabled={!canCancel}
              loading={cancelling.busy}
              onPress={requestCancel}
            />
          ) : null}
        </View>
      }
    >
      <View style={styles.texts}>
        <AppText kind="cardTitle">{listing.title}</AppText>
        <AppText kind="fact">{joinFacts([vehicleName(listing), miles])}</AppText>
      </View>
      <View style={styles.figures}>
        <Figure label="Your Highest Bid" amount={position.myHighestBid} />
        <Figure label="Current Highest" amount={position.currentHighestBid} isGood={isLeading} />
        {!isLeading && nextMinimumBid !== null ? (
          <Figure label="Next minimum bid" amount={nextMinimumBid} />
        ) : null}
      </View>
      <BidFacts bidCount={bidCount} cancelUntil={canCancel ? deadline : null} />
    </CardFrame>
  );
}

interface FigureProps {
  label: string;
  amount: number;
  isGood?: boolean;
}

/**
 * With large text each figure takes a full row, so that long amounts have room.
 */
function Figure({ label, amount, isGood = false }: FigureProps) {
  const isFullWidth = useLargeText();
  return (
    <View style={[styles.figure, isFullWidth && styles.fullWidth]}>
      <AppText kind="fact">{label}</AppText>
      <AppText kind="figure" style={isGood && styles.good}>
        {formatPounds(amount, 'always')}
      </AppText>
    </View>
  );
}

/**
 * Calls `useNow` here so that a clock update rerenders this badge and not the whole card.
 */
const TimeBadge = ({ target }: { target: string }) => (
  <PhotoBadge
    variant="grey"
    icon="time-outline"
    label={formatCancelWindowRemaining(Date.parse(target) - useNow())}
  />
);

/** Renders a single string: React can't update separate text nodes that the browser's translation has replaced. */
function BidFacts({ bidCount, cancelUntil }: { bidCount: number; cancelUntil: number | null }) {
  // Read even when there is no deadline, because hooks must run on every render in the same order.
  const now = useNow();
  const facts = [
    `${pluralize(bidCount, 'total bid')} on this auction`,
    cancelUntil !== null && `${formatCancelWindowRemaining(cancelUntil - now)} left to cancel`,
  ];
  return <AppText kind="fact">{joinFacts(facts)}</AppText>;
}

/**
 * The 40% basis puts two figures in a row: in a width of 300, two need 120 + 12 + 120 = 252, while
 * a third would need 384 and wraps. `flexGrow` then stretches it across its own row. The badges
 * lie over the photo, pinned to both sides so that `space-between` pushes them to opposite
 * corners.
 */
const styles = StyleSheet.create({
  photo: { width: '100%' },
  badges: {
    position: 'absolute',
    top: 10,
    left: 10,
    right: 10,
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 8,
  },
  buttons: { gap: 8 },
  texts: { gap: 4 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  figure: { flexGrow: 1, flexBasis: '40%', gap: 2 },
  fullWidth: { flexBasis: '100%' },
  good: { color: Colors.successLight },
});
