import type { ComponentProps } from 'react';
import { formatCountdown } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';

/** The time left until then: "02:14:09". Redraws its component every second, so read it in a small one. */
export const useTimeLeft = (target: string | null | undefined): string =>
  formatCountdown(Date.parse(target ?? '') - useNow());

interface CountdownTextProps extends ComponentProps<typeof AppText> {
  target: string | null | undefined;
}

export const CountdownText = ({ target, ...text }: CountdownTextProps) => (
  <AppText {...text}>{useTimeLeft(target)}</AppText>
);
