/*
 * Shows how long the user still has to pay, in a tinted box. The deadline goes through
 * `secondsLeft` and `isUrgent`, so the rounding and the urgency limit are defined in
 * `auctionCompleteRules`, and this component just picks colours and layout. The same text colour
 * is used for the icon and all the texts.
 */
import { StyleSheet, View } from 'react-native';
import { formatCountdown } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { cardTint } from '@/ui/cardTint';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { isUrgent, secondsLeft } from './auctionCompleteRules';

/** Turns red in the last hour. */
export function PaymentTimer({ deadline }: { deadline: string | null | undefined }) {
  const seconds = secondsLeft(deadline, useNow());
  // Without a valid deadline there is no box. A passed deadline gives 0 rather than `null`, so the
  // box then stays visible.
  if (seconds === null) return null;
  // 3600 seconds still have the "waiting" tone; 3599 have the "failed" one.
  const { textColor, backgroundColor, borderColor } = toneColors(isUrgent(seconds) ? 'failed' : 'waiting');
  const color = { color: textColor };
  return (
    <View style={[styles.box, { borderColor, backgroundColor: cardTint(backgroundColor) }]}>
      <Ionicons name="time-outline" size={22} color={textColor} />
      <View style={styles.left}>
        <AppText kind="note" style={color}>
          Complete payment within
        </AppText>
        <AppText kind="figure" role="timer" style={[styles.time, color]}>
          {formatCountdown(seconds * 1000)}
        </AppText>
      </View>
      <View>
        <AppText kind="fact" style={color}>
          or the lot
        </AppText>
        <AppText kind="fact" style={color}>
          may be cancelled
        </AppText>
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
