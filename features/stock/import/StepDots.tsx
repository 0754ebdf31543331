import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface StepDotsProps {
  /** What each step is about. */
  steps: readonly string[];
  /** The place of the current one, from 0. */
  index: number;
}

/** How far a task of a few steps has come. */
export const StepDots = ({ steps, index }: StepDotsProps) => (
  <View
    role="progressbar"
    aria-label="Step"
    aria-valuemin={1}
    aria-valuemax={steps.length}
    aria-valuenow={index + 1}
    aria-valuetext={`${index + 1} of ${steps.length}: ${steps[index]}`}
    style={styles.dots}
  >
    {steps.map((name, place) => (
      <Fragment key={name}>
        {place > 0 ? <View style={[styles.line, place <= index && styles.reached]} /> : null}
        <View style={[styles.dot, place <= index && styles.reached]}>
          {place < index ? (
            <Ionicons name="checkmark" size={16} color={Colors.onAccent} />
          ) : (
            <Words
              kind="rowTitle"
              maxFontSizeMultiplier={1.2}
              style={place === index ? styles.current : styles.later}
            >
              {`${place + 1}`}
            </Words>
          )}
        </View>
      </Fragment>
    ))}
  </View>
);

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    backgroundColor: Colors.bgCard,
  },
  line: { flex: 1, height: 2, borderRadius: 1, backgroundColor: Colors.borderHi },
  reached: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  current: { color: Colors.onAccent },
  later: { color: Colors.textMuted },
});
