import type { ReactNode } from 'react';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { ListFrame, type ListFrameProps } from '@/ui/ListFrame';
import { Page } from './Page';

interface ListPageProps<T> extends ListFrameProps<T> {
  /** Pinned below the list: the page's main action in a `FooterBar`. */
  pinnedFooter?: ReactNode;
}

/** A whole screen with one list. */
export function ListPage<T>({ pinnedFooter, ...list }: ListPageProps<T>) {
  const paddingBottom = usePageBottomPadding(pinnedFooter !== undefined);
  return (
    <Page>
      <ListFrame {...list} contentContainerStyle={{ paddingBottom }} />
      {pinnedFooter}
    </Page>
  );
}
