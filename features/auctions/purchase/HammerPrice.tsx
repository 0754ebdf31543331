import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { formatPounds } from '@/core/formats';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';
import { getCountUpValue } from './auctionCompleteRules';

interface HammerPriceProps {
  price: number;
  facts: string;
}

/** Shows the sale price. Unless motion is reduced, the figure counts up to it. */
export function HammerPrice({ price, facts }: HammerPriceProps) {
  const isMotionReduced = useReduceMotionPreference();
  const counted = useCountUp(price);
  // Runs on the first display and again only if the price changes, not on each counted frame. A
  // price of 0 gives no vibration.
  useEffect(() => {
    if (price > 0) haptics.success();
  }, [price]);
  // The label holds the final price, so a screen reader doesn't announce the passing figures of
  // the count.
  return (
    <Card padded style={styles.card}>
      <AppText kind="caption">HAMMER PRICE</AppText>
      <AppText kind="price" aria-label={formatPounds(price)} style={styles.price}>
        {formatPounds(isMotionReduced ? price : counted)}
      </AppText>
      {facts ? <AppText kind="fact">{facts}</AppText> : null}
    </Card>
  );
}

/**
 * Counts from the time elapsed rather than the number of frames, so a slow device skips values
 * instead of taking longer. A changed price restarts the clock.
 */
function useCountUp(price: number): number {
  const [shown, setShown] = useState(0);
  useEffect(() => {
    const start = performance.now();
    let frame = 0;
    function step() {
      const next = getCountUpValue(price, performance.now() - start);
      setShown(next);
      // The loop ends only when the helper returns exactly `price`; a value that is merely close
      // would keep requesting frames.
      if (next !== price) frame = requestAnimationFrame(step);
    }
    step();
    // `frame` holds the latest request, so this stops the count on unmount or before one for a new
    // price starts.
    return () => cancelAnimationFrame(frame);
  }, [price]);
  return shown;
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4 },
  price: { fontSize: 36, lineHeight: 44 },
});
