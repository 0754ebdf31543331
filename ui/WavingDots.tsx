import { StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from './colors';
import { useReduceMotionPreference } from './useReduceMotionPreference';

interface WavingDotsProps {
  /** Milliseconds from one wave to the next, from one dot to the next, and for a dot to rise. */
  loop: number;
  step: number;
  rise: number;
  /** How much of a dot is seen while it rests. */
  restOpacity: number;
}

/** All loops last equally long, and so the dots move in turn. */
function createWaveAnimation({ loop, rise, restOpacity }: WavingDotsProps, start: number) {
  const rest = { opacity: restOpacity, transform: [{ translateY: 0 }] };
  const toPercent = (time: number) => `${(time / loop) * 100}%`;
  return {
    animationName: {
      '0%': rest,
      [toPercent(start)]: rest,
      [toPercent(start + rise)]: { opacity: 1, transform: [{ translateY: -4 }] },
      [toPercent(start + 2 * rise)]: rest,
      '100%': rest,
    },
    animationDuration: loop,
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  } as const;
}

/** Somebody is writing: the bubble where their words will stand. */
export function WavingDots(props: WavingDotsProps) {
  const isMotionReduced = useReduceMotionPreference();
  return (
    <View style={styles.dots}>
      {[0, 1, 2].map((index) => (
        <AnimatedView
          key={index}
          style={[
            styles.dot,
            isMotionReduced ? styles.still : createWaveAnimation(props, index * props.step),
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 4,
    padding: 14,
    borderRadius: 18,
    borderBottomLeftRadius: 4,
    backgroundColor: Colors.bgSurface,
  },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: Colors.textFaint },
  still: { opacity: 0.6 },
});
