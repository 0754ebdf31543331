import type { PropsWithChildren } from 'react';
import { AnimatedView } from '@/platform/AnimatedView';

/** Bounces once when it mounts. */
export const Bounce = ({ children }: PropsWithChildren) => (
  <AnimatedView style={bounceAnimation}>{children}</AnimatedView>
);

const toScale = (scale: number) => ({ transform: [{ scale }] });

const bounceAnimation = {
  animationName: {
    from: toScale(1),
    '35%': toScale(1.2),
    '65%': toScale(0.96),
    '85%': toScale(1.01),
    to: toScale(1),
  },
  animationDuration: 500,
  animationTimingFunction: 'ease-in-out',
} as const;
