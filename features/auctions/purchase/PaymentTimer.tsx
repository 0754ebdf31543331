import { StyleSheet, View } from 'react-native';
import { formatClock } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { toneLook } from '@/ui/Badge';
import { cardTint } from '@/ui/cardTint';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { isUrgent, secondsLeft } from './auctionCompleteRules';

/** How long the winner still has to pay: amber, and red in the last hour. */
export function PaymentTimer({ deadline }: { deadline: string | null | undefined }) {
  const seconds = secondsLeft(deadline, useNow());
  if (seconds === null) return null;
  const { ink, backgroundColor, borderColor } = toneLook(isUrgent(seconds) ? 'failed' : 'waiting');
  const color = { color: ink };
  return (
    <View style={[styles.box, { borderColor, backgroundColor: cardTint(backgroundColor) }]}>
      <Ionicons name="time-outline" size={22} color={ink} />
      <View style={styles.left}>
        <Words kind="note" style={color}>
          Complete payment within
        </Words>
        <Words kind="figure" role="timer" style={[styles.time, color]}>
          {formatClock(seconds * 1000)}
        </Words>
      </View>
      <View>
        <Words kind="fact" style={color}>
          or the lot
        </Words>
        <Words kind="fact" style={color}>
          may be cancelled
        </Words>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderWidth: 1,
    borderRadius: Radius.inline,
  },
  left: { flexGrow: 1, flexShrink: 1, flexBasis: 100 },
  time: { fontSize: 20, lineHeight: 26 },
});
