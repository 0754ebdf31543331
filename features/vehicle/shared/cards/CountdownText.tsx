import type { ComponentProps } from 'react';
import { formatCountdown } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';

/** Returns, for example, "02:14:09". Renders the calling component every second, so use it in a small component. */
export const useTimeLeft = (target: string | null | undefined): string =>
  formatCountdown(Date.parse(target ?? '') - useNow());

interface CountdownTextProps extends ComponentProps<typeof AppText> {
  target: string | null | undefined;
}

export const CountdownText = ({ target, ...text }: CountdownTextProps) => (
  <AppText {...text}>{useTimeLeft(target)}</AppText>
);
