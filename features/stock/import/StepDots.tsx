/*
 * Draws numbered dots joined by lines and exposes them to screen readers as one progress bar. It
 * keeps no state: each dot's look follows from comparing its position with `index`.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface StepDotsProps {
  /**
   * The names serve as React keys, so they must be unique.
   */
  steps: readonly string[];
  /** The current step, counted from 0. */
  index: number;
}

/**
 * With three steps and `index` 1, the first dot has a checkmark, the second a highlighted 2 and
 * the third a muted 3. Only the first connector is coloured, and the bar reports 2 of 3.
 */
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
    {steps.map((name, position) => (
      <Fragment key={name}>
        {position > 0 ? <View style={[styles.connector, position <= index && styles.reached]} /> : null}
        <View style={[styles.dot, position <= index && styles.reached]}>
          {position < index ? (
            <Ionicons name="checkmark" size={16} color={Colors.onAccent} />
          ) : (
            <AppText
              kind="rowTitle"
              maxFontSizeMultiplier={1.2}
              style={position === index ? styles.current : styles.later}
            >
              {`${position + 1}`}
            </AppText>
          )}
        </View>
      </Fragment>
    ))}
  </View>
);

/**
 * `reached` must come after the base style in the style arrays, as its colours override the
 * default ones.
 */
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
  connector: { flex: 1, height: 2, borderRadius: 1, backgroundColor: Colors.borderHi },
  reached: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  current: { color: Colors.onAccent },
  later: { color: Colors.textMuted },
});
