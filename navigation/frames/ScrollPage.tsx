import type { ReactNode } from 'react';
import { usePageFoot } from '@/navigation/tabs/tabBarMetrics';
import { ScrollFrame, type ScrollFrameProps } from '@/ui/ScrollFrame';
import { Page } from './Page';

interface ScrollPageProps<T> extends ScrollFrameProps<T> {
  /** Pinned below the page: its main action in a `FootBar`. */
  foot?: ReactNode;
}

/** A whole screen about one thing: its sections under one another. */
export function ScrollPage<T>({ foot, ...frame }: ScrollPageProps<T>) {
  const paddingBottom = usePageFoot(foot !== undefined);
  return (
    <Page>
      <ScrollFrame {...frame} contentContainerStyle={{ paddingBottom }} />
      {foot}
    </Page>
  );
}
