import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Colors } from '@/ui/colors';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';

const PIECES = 150;
const BURST_MS = 350;
const FALL_MS = 2800;
const colours = [Colors.accent, Colors.accentGlow, Colors.white, Colors.warning];

const between = (low: number, high: number) => low + Math.random() * (high - low);

/** One piece: thrown from above the middle of the page, then falling as it turns and fades. */
function throwPiece(index: number, { width, height }: { width: number; height: number }) {
  const x = between(-0.55, 0.55) * width;
  const y = between(0.02, 0.5) * height;
  const at = (left: number, top: number, turns: number) => [
    { translateX: left },
    { translateY: top },
    { rotate: `${Math.round(turns * 360)}deg` },
    { rotateX: `${Math.round(turns * 540)}deg` },
  ];
  const rest = at(x, y, between(0, 1));
  return {
    look: {
      left: width / 2,
      width: between(5, 9),
      height: between(8, 14),
      backgroundColor: colours[index % colours.length],
      transform: rest,
    },
    flight: {
      opacity: 0,
      animationName: {
        from: { opacity: 1, transform: at(0, 0, 0), animationTimingFunction: 'ease-out' },
        [`${(100 * BURST_MS) / (BURST_MS + FALL_MS)}%`]: {
          opacity: 1,
          transform: rest,
          animationTimingFunction: 'ease-in',
        },
        to: { opacity: 0, transform: at(x + between(-40, 40), y + height * 0.6, between(1, 3)) },
      },
      animationDuration: BURST_MS + FALL_MS,
    },
  } as const;
}

/** Bursts once behind what there is to read. For who wants less movement, it lies still. */
export function Confetti() {
  const page = useWindowDimensions();
  const [pieces] = useState(() => Array.from({ length: PIECES }, (_, index) => throwPiece(index, page)));
  const isStill = useReduceMotionPreference();
  return (
    <View aria-hidden style={styles.sky}>
      {pieces.map(({ look, flight }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place.
        <Animated.View key={index} style={[styles.piece, look, isStill ? styles.pale : flight]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { ...StyleSheet.absoluteFill, zIndex: -1, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: -20, borderRadius: 2 },
  pale: { opacity: 0.35 },
});
