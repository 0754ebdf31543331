/*
 * Shows steps as a numbered list, with an optional label under each. A long list can be split over
 * several of these, with other content in between, and keep counting.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import type { Step } from './guideContent';

interface TimelineProps {
  /**
   * Titles are used as keys, so they must differ within one list.
   */
  steps: readonly Step[];
  /** The number of steps in the previous `Timeline`, if this one continues it. */
  start?: number;
}

/**
 * Numbers are start + index + 1, padded to two digits: with a start of 4 the first step is 05. The
 * dividing line depends on the index alone, so a continued list has none above its first step.
 */
export const Timeline = ({ steps, start = 0 }: TimelineProps) => (
  <View>
    {steps.map(({ title, desc, tag }, index) => (
      <View key={title} style={[styles.step, index > 0 && styles.next]}>
        <AppText kind="figure" style={styles.number}>
          {String(start + index + 1).padStart(2, '0')}
        </AppText>
        <View style={styles.texts}>
          <AppText kind="cardTitle">{title}</AppText>
          <AppText>{desc}</AppText>
          {tag ? (
            <View style={styles.tag}>
              <AppText kind="fact">{tag}</AppText>
            </View>
          ) : null}
        </View>
      </View>
    ))}
  </View>
);

/**
 * The minimum width of the number keeps the texts of the steps aligned.
 */
const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 12, paddingVertical: 16 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
  number: { minWidth: 28, lineHeight: 22, color: Colors.errorLight },
  texts: { flex: 1, gap: 4 },
  tag: {
    alignSelf: 'flex-start',
    marginTop: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
  },
});
