/*
 * Shows the price on the left and, if there is a time to count down to, the clock and the user's
 * bid status on the right. The values come from `live` and `getAuctionPrice`, so a new bid arrives
 * here as a new prop. The component itself remembers two things between renders: the own bid that
 * was present on mounting, and the last bid status. They decide when a bid is highlighted and when
 * being outbid is announced.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { CountdownText } from '@/features/vehicle/shared/cards/CountdownText';
import { AnimatedView } from '@/platform/AnimatedView';
import { announce } from '@/platform/announce';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { FlashHighlight } from '@/ui/FlashHighlight';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';
import { getAuctionPrice } from './consoleRules';

export function LiveFigures({ live }: { live: LiveAuction }) {
  const { auction, startsAt, hasBids, isUrgent, ownBidStatus, newOwnBidId } = live;
  const { label, amount, next } = getAuctionPrice(live);
  const isMotionReduced = useReduceMotionPreference();
  // This component remounts when `BidControls` appears or disappears. Earlier bids must not be highlighted again.
  const [initialBidId] = useState(newOwnBidId);
  // Starts with the current status, so mounting while already outbid announces nothing.
  const previousStatus = useRef(ownBidStatus);
  // An effect event reads the latest `amount` without making it a dependency of the effect below.
  const announceOutbid = useEffectEvent(() => announce(`You have been outbid. Current bid ${amount}`));
  useEffect(() => {
    // Compare before storing the new status, or the change from "leading" to "outbid" could never
    // be seen. Further rival bids leave the status at "outbid", so the effect doesn't run again.
    if (previousStatus.current === 'leading' && ownBidStatus === 'outbid') announceOutbid();
    previousStatus.current = ownBidStatus;
  }, [ownBidStatus]);

  // After the end time, the auction stays `ACTIVE` until the server ends it. The countdown shows zero meanwhile.
  const isRunning = auction.status === 'ACTIVE';
  // Without a target, the whole right side is left out, including the badge.
  const target = isRunning ? auction.endTime : startsAt;
  return (
    <View style={styles.figures}>
      <View style={styles.side}>
        <AppText kind="caption" maxFontSizeMultiplier={1.4}>
          {label}
        </AppText>
        <View>
          <AppText kind="price" aria-live="polite">
            {amount}
          </AppText>
          {newOwnBidId && newOwnBidId !== initialBidId ? <FlashHighlight key={newOwnBidId} /> : null}
        </View>
        {next ? (
          <AppText kind="fact" maxFontSizeMultiplier={1.6} style={!hasBids && styles.first}>
            {next}
          </AppText>
        ) : null}
      </View>
      {target ? (
        <View style={[styles.side, styles.right]}>
          <AppText kind="caption" maxFontSizeMultiplier={1.4}>
            {isRunning ? 'ENDS IN' : 'STARTS IN'}
          </AppText>
          <View>
            {isUrgent && !isMotionReduced ? (
              <AnimatedView aria-hidden style={[StyleSheet.absoluteFill, pulse]} />
            ) : null}
            <CountdownText
              kind="figure"
              role="timer"
              maxFontSizeMultiplier={1.3}
              target={target}
              style={[styles.clock, isUrgent && styles.urgent]}
            />
          </View>
          {/* With the role "status", screen readers in browsers announce a changed badge. */}
          <View role="status">
            {isRunning && ownBidStatus ? (
              <Badge tone={ownBidStatus === 'leading' ? 'good' : 'failed'}>
                {ownBidStatus === 'leading' ? 'WINNING' : 'OUTBID'}
              </Badge>
            ) : null}
          </View>
        </View>
      ) : null}
    </View>
  );
}

/**
 * `left` and `right` override the zeros of `absoluteFill`, so the glow reaches 6 beyond the clock
 * on both sides without moving it. With `alternate`, it fades in for 800 ms and out for another
 * 800 ms. The base opacity of 0 keeps it invisible whenever the animation isn't applied.
 */
const pulse = {
  left: -6,
  right: -6,
  borderRadius: 8,
  backgroundColor: Colors.accentAlpha20,
  opacity: 0,
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 800,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  side: { flexShrink: 1, alignItems: 'flex-start', gap: 2 },
  right: { flexShrink: 0, alignItems: 'flex-end' },
  first: { color: Colors.warningLight },
  clock: { fontSize: 20, lineHeight: 32 },
  urgent: { color: Colors.errorLight },
});
