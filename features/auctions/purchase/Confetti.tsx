/*
 * Scatters coloured pieces from the top centre of the window, then lets them fall and fade behind
 * the page's content. Each piece gets its random path once, as a resting style and a matching
 * keyframe animation, and the component chooses between the animation and a faint still picture.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Colors } from '@/ui/colors';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';

const PIECE_COUNT = 150;
/**
 * The two phases share one animation of 350 + 2800 = 3150 ms, so the keyframe between them sits at
 * 100 × 350 / 3150, or about 11.1%.
 */
const BURST_MS = 350;
const FALL_MS = 2800;
const colours = [Colors.accent, Colors.accentGlow, Colors.white, Colors.warning];

const randomBetween = (low: number, high: number) => low + Math.random() * (high - low);

function createPiece(index: number, { width, height }: { width: number; height: number }) {
  // An offset from the middle of the window. At a width of 400 it lies between -220 and 220, so
  // some pieces end just past the sides, where the container clips them.
  const x = randomBetween(-0.55, 0.55) * width;
  const y = randomBetween(0.02, 0.5) * height;
  // The moves come before the rotations; the other way round, each piece would travel along its
  // own turned axes.
  const toTransform = (left: number, top: number, turns: number) => [
    { translateX: left },
    { translateY: top },
    { rotate: `${Math.round(turns * 360)}deg` },
    { rotateX: `${Math.round(turns * 540)}deg` },
  ];
  const endTransform = toTransform(x, y, randomBetween(0, 1));
  // The resting transform is the end of the burst, so still pieces are spread out instead of piled
  // up at the start. The opacity of 0 keeps a piece hidden once its animation is over.
  return {
    pieceStyle: {
      left: width / 2,
      width: randomBetween(5, 9),
      height: randomBetween(8, 14),
      backgroundColor: colours[index % colours.length],
      transform: endTransform,
    },
    animation: {
      opacity: 0,
      animationName: {
        from: { opacity: 1, transform: toTransform(0, 0, 0), animationTimingFunction: 'ease-out' },
        [`${(100 * BURST_MS) / (BURST_MS + FALL_MS)}%`]: {
          opacity: 1,
          transform: endTransform,
          animationTimingFunction: 'ease-in',
        },
        to: {
          opacity: 0,
          transform: toTransform(x + randomBetween(-40, 40), y + height * 0.6, randomBetween(1, 3)),
        },
      },
      animationDuration: BURST_MS + FALL_MS,
    },
  } as const;
}

/** With reduced motion, the pieces are shown without an animation. */
export function Confetti() {
  const windowSize = useWindowDimensions();
  // Kept in state so that a new render doesn't throw the dice again, which would make pieces jump.
  // A later change of window size doesn't move them either.
  const [pieces] = useState(() =>
    Array.from({ length: PIECE_COUNT }, (_, index) => createPiece(index, windowSize)),
  );
  const isMotionReduced = useReduceMotionPreference();
  return (
    <View aria-hidden style={styles.container}>
      {pieces.map(({ pieceStyle, animation }, index) => (
        <Animated.View
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is identified by its position.
          key={index}
          style={[styles.piece, pieceStyle, isMotionReduced ? styles.still : animation]}
        />
      ))}
    </View>
  );
}

/**
 * The negative `zIndex` puts the pieces behind their siblings, and touches pass through to the
 * page.
 */
const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, zIndex: -1, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: -20, borderRadius: 2 },
  still: { opacity: 0.35 },
});
