import { StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from './colors';
import { useReduceMotionPreference } from './useReduceMotionPreference';

interface WavingDotsProps {
  /**
   * Durations in milliseconds: `loop` is the time from the start of one wave to the next, `step` the delay between two
   * dots, and `rise` the time in which a dot moves up.
   */
  loop: number;
  step: number;
  rise: number;
  restOpacity: number;
}

/** Creates an animation for one dot, which moves up `start` milliseconds after the beginning of each loop. */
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

/** The typing indicator of a chat. */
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
