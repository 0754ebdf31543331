import type { ComponentProps } from 'react';
import { formatCountdown } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';

/** Returns "02:14:09". The component renders every second, so use this hook in a small one. */
export const useTimeLeft = (target: string | null | undefined): string =>
  formatCountdown(Date.parse(target ?? '') - useNow());

interface CountdownTextProps extends ComponentProps<typeof AppText> {
  target: string | null | undefined;
}

export const CountdownText = ({ target, ...text }: CountdownTextProps) => (
  <AppText {...text}>{useTimeLeft(target)}</AppText>
);
