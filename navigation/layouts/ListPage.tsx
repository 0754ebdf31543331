/*
 * Places a list in the page frame, with an optional footer that stays put below it while the list
 * scrolls.
 */
import type { ReactNode } from 'react';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { ListFrame, type ListFrameProps } from '@/ui/ListFrame';
import { Page } from './Page';

interface ListPageProps<T> extends ListFrameProps<T> {
  /** Pinned below the list, such as a `FooterBar`. */
  pinnedFooter?: ReactNode;
}

export function ListPage<T>({ pinnedFooter, ...list }: ListPageProps<T>) {
  // Only undefined means there is no footer: null or false counts as one here.
  const paddingBottom = usePageBottomPadding(pinnedFooter !== undefined);
  return (
    <Page>
      <ListFrame {...list} contentContainerStyle={{ paddingBottom }} />
      {pinnedFooter}
    </Page>
  );
}
