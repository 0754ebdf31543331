import type { ComponentProps } from 'react';
import { formatClock } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { Words } from '@/ui/Words';

/** The time left until then: "02:14:09". Redraws its component every second, so read it in a small one. */
export const useTimeLeft = (target: string | null | undefined): string =>
  formatClock(Date.parse(target ?? '') - useNow());

interface CountdownTextProps extends ComponentProps<typeof Words> {
  target: string | null | undefined;
}

export const CountdownText = ({ target, ...text }: CountdownTextProps) => (
  <Words {...text}>{useTimeLeft(target)}</Words>
);
