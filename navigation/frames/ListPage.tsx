import type { ReactNode } from 'react';
import { usePageFoot } from '@/navigation/tabs/tabBarMetrics';
import { ListFrame, type ListFrameProps } from '@/ui/ListFrame';
import { Page } from './Page';

interface ListPageProps<T> extends ListFrameProps<T> {
  /** Pinned below the list: the page's main action in a `FootBar`. */
  foot?: ReactNode;
}

/** A whole screen with one list. */
export function ListPage<T>({ foot, ...list }: ListPageProps<T>) {
  const paddingBottom = usePageFoot(foot !== undefined);
  return (
    <Page>
      <ListFrame {...list} contentContainerStyle={{ paddingBottom }} />
      {foot}
    </Page>
  );
}
