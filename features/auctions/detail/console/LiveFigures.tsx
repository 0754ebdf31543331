import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { CountdownText } from '@/features/vehicle/offered/cards/CountdownText';
import { announce } from '@/platform/announce';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { LightUp } from '@/ui/LightUp';
import { Words } from '@/ui/Words';
import { standingOf } from './consoleRules';

/** What the auction stands at, how long there is, and whether the viewer leads. */
export function LiveFigures({ live }: { live: LiveAuction }) {
  const { auction, startsAt, hasBids, isUrgent, standing, newestBid } = live;
  const { label, amount, next } = standingOf(live);
  const lastStanding = useRef(standing);
  useEffect(() => {
    if (lastStanding.current === 'leading' && standing === 'outbid') {
      announce(`You have been outbid. Current bid ${amount}`);
    }
    lastStanding.current = standing;
  }, [standing]);

  // Until the server has named the result, the clock stands at zero.
  const isRunning = auction.status === 'ACTIVE';
  const target = isRunning ? auction.endTime : startsAt;
  return (
    <View style={styles.figures}>
      <View style={styles.side}>
        <Words kind="caption" maxFontSizeMultiplier={1.4}>
          {label}
        </Words>
        <View>
          <Words kind="price" aria-live="polite">
            {amount}
          </Words>
          {newestBid ? <LightUp key={newestBid.id} /> : null}
        </View>
        {next ? (
          <Words kind="fact" maxFontSizeMultiplier={1.6} style={!hasBids && styles.first}>
            {next}
          </Words>
        ) : null}
      </View>
      {target ? (
        <View style={[styles.side, styles.right]}>
          <Words kind="caption" maxFontSizeMultiplier={1.4}>
            {isRunning ? 'ENDS IN' : 'STARTS IN'}
          </Words>
          <CountdownText
            kind="figure"
            role="timer"
            maxFontSizeMultiplier={1.3}
            target={target}
            style={[styles.clock, isUrgent && styles.urgent]}
          />
          {/* Browsers say what changes in here. */}
          <View role="status">
            {isRunning && standing ? (
              <Badge tone={standing === 'leading' ? 'good' : 'failed'}>
                {standing === 'leading' ? 'WINNING' : 'OUTBID'}
              </Badge>
            ) : null}
          </View>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  side: { flexShrink: 1, alignItems: 'flex-start', gap: 2 },
  right: { flexShrink: 0, alignItems: 'flex-end' },
  first: { color: Colors.warningLight },
  clock: { fontSize: 20, lineHeight: 32 },
  urgent: { color: Colors.errorLight },
});
