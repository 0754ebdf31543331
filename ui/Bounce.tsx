import type { PropsWithChildren } from 'react';
import { AnimatedView } from '@/platform/AnimatedView';

/** What has just come to the front springs out and back once. */
export const Bounce = ({ children }: PropsWithChildren) => (
  <AnimatedView style={bouncing}>{children}</AnimatedView>
);

const scaled = (scale: number) => ({ transform: [{ scale }] });

const bouncing = {
  animationName: {
    from: scaled(1),
    '35%': scaled(1.2),
    '65%': scaled(0.96),
    '85%': scaled(1.01),
    to: scaled(1),
  },
  animationDuration: 500,
  animationTimingFunction: 'ease-in-out',
} as const;
