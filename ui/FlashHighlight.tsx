import { StyleSheet } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from './colors';

/**
 * Lies over what has just changed live, lights up once in green and fades. Its `key` names the change, so that the next
 * one lights up again.
 */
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
