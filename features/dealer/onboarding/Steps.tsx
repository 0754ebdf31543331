/*
 * Draws the progress row for dealer setup: "Business" as the current step, a connecting line, then
 * "Verify".
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

/**
 * The row is exposed as one image with a full description, so its label must be changed together
 * with the steps below it.
 */
export const Steps = () => (
  <View role="img" aria-label="Step 1 of 2: Business. Next: Verify" style={styles.steps}>
    <Step number={1} label="Business" isCurrent />
    <View style={styles.connector} />
    <Step number={2} label="Verify" />
  </View>
);

/**
 * Without `isCurrent`, the mark keeps its plain border and the label is muted. The number's text
 * scaling is capped at 1.4 to limit how far the mark grows.
 */
const Step = ({ number, label, isCurrent }: { number: number; label: string; isCurrent?: boolean }) => (
  <View style={styles.step}>
    <View style={[styles.mark, isCurrent && styles.currentMark]}>
      <AppText kind="fact" maxFontSizeMultiplier={1.4} style={isCurrent && styles.currentNumber}>
        {number}
      </AppText>
    </View>
    <AppText kind="rowTitle" style={!isCurrent && styles.next}>
      {label}
    </AppText>
  </View>
);

/**
 * The mark has minimum sizes, not fixed ones, so it can grow with enlarged text. The connector
 * takes up the space left in the row.
 */
const styles = StyleSheet.create({
  steps: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  connector: { flex: 1, height: 1, backgroundColor: Colors.border },
  mark: {
    minWidth: 28,
    minHeight: 28,
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.pill,
  },
  currentMark: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  currentNumber: { color: Colors.onAccent },
  next: { color: Colors.textMuted },
});
