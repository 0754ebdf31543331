import { StyleSheet } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from './colors';

/** A short green flash over something new, such as the user's bid. To flash again, change its `key`. */
export const FlashHighlight = () => <AnimatedView aria-hidden style={[StyleSheet.absoluteFill, flash]} />;

const flash = {
  borderRadius: 8,
  backgroundColor: Colors.success,
  opacity: 0,
  pointerEvents: 'none',
  animationName: { from: { opacity: 0.35 }, to: { opacity: 0 } },
  animationDuration: 900,
  animationTimingFunction: 'ease-in',
} as const;
