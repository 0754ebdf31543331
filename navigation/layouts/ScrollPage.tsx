/*
 * Places scrolling content in the page frame, with an optional footer that stays below it and
 * doesn't scroll.
 */
import type { ReactNode } from 'react';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { ScrollFrame, type ScrollFrameProps } from '@/ui/ScrollFrame';
import { Page } from './Page';

interface ScrollPageProps<T> extends ScrollFrameProps<T> {
  /** Pinned below the page, such as a `FooterBar`. */
  pinnedFooter?: ReactNode;
}

export function ScrollPage<T>({ pinnedFooter, ...frame }: ScrollPageProps<T>) {
  // The padding is passed after the spread props, so it replaces any `contentContainerStyle` from
  // the caller.
  const paddingBottom = usePageBottomPadding(pinnedFooter !== undefined);
  return (
    <Page>
      <ScrollFrame {...frame} contentContainerStyle={{ paddingBottom }} />
      {pinnedFooter}
    </Page>
  );
}
