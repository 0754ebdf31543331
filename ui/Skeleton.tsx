import type { DimensionValue } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from './colors';

type SkeletonProps = { w: DimensionValue; h: DimensionValue; r?: number };

export function Skeleton({ w, h, r = 14 }: SkeletonProps) {
  return <AnimatedView aria-hidden style={[pulse, { width: w, height: h, borderRadius: r }]} />;
}

// In browsers, CSS animations run without JavaScript, so a page full of skeletons stays fast.
const pulse = {
  backgroundColor: Colors.bgTertiary,
  opacity: 0.35,
  animationName: { from: { opacity: 0.35 }, to: { opacity: 0.7 } },
  animationDuration: 700,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;
