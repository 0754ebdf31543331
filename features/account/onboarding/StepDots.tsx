/*
 * Shows progress through numbered steps as a row of dots with a text label. The dots are hidden
 * from screen readers, since the label gives the same position in words.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Radius } from '@/ui/tokens';

interface StepDotsProps {
  /** Starts at 1. */
  position: number;
  count: number;
}

/**
 * Dots are indexed from 0 and positions from 1: for position 2 of 4, the dot with index 1 gets the
 * wide accent style. A position outside 1 to `count` highlights none.
 */
export function StepDots({ position, count }: StepDotsProps) {
  return (
    <View style={styles.steps}>
      <View aria-hidden style={styles.dots}>
        {Array.from({ length: count }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the dots differ only by their position.
          <View key={index} style={[styles.dot, index + 1 === position && styles.current]} />
        ))}
      </View>
      <FieldLabel text={`STEP ${position} OF ${count}`} />
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 12 },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: Radius.pill, backgroundColor: Colors.textDisabled },
  current: { width: 20, backgroundColor: Colors.accent },
});
