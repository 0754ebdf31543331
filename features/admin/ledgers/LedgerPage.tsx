/*
 * Provides the common frame of a ledger: a link back to the overview, a heading with the total,
 * the caller's search or filters, the rows and the page controls. The caller owns the data and
 * passes it in as `pages`, whose `load` feeds the heading, the list and the footer alike. Page
 * changes go back to the caller through `goToPage`.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { NumberedPages } from '@/core/loading/useNumberedPages';
import { navigateToTarget } from '@/core/navigationRef';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { Pagination } from '@/ui/Pagination';
import { Pressable } from '@/ui/Pressable';

interface LedgerPageProps<T, Filter> {
  title: string;
  loadingText: string;
  formatTotal: (total: number) => string;
  pages: NumberedPages<T, Filter>;
  renderRow: (item: T) => ReactElement;
  emptyTitle: string;
  /** The search field or the filters. */
  children: ReactNode;
}

export function LedgerPage<T extends { id: string }, Filter>({
  title,
  loadingText,
  formatTotal,
  pages: { load, listRef, items, total, page, pages, goToPage },
  renderRow,
  emptyTitle,
  children,
}: LedgerPageProps<T, Filter>) {
  // A known total wins, even if it's 0 or a later load has failed. Without a total, an error
  // leaves the subtitle out, so that the page doesn't claim to be loading still.
  const subtitle = total !== undefined ? formatTotal(total) : load.error ? undefined : loadingText;

  return (
    <ListPage
      cards
      hasOwnHeading
      ref={listRef}
      margin={16}
      load={load}
      items={items}
      keyExtractor={({ id }) => id}
      renderRow={renderRow}
      header={
        <>
          <OverviewLink />
          <PageHeading title={title} subtitle={subtitle} load={load} />
          {children}
        </>
      }
      footer={
        load.data ? (
          <Pagination
            showForSinglePage
            page={page}
            pageCount={pages}
            label={total === undefined ? `Page ${page}` : undefined}
            busy={load.busy}
            onChange={goToPage}
          />
        ) : undefined
      }
      empty={{ icon: 'search-outline', title: emptyTitle }}
    />
  );
}

/** Returns to the open `AdminDashboard` screen. If there is none, opens the Profile tab, which shows the same page. */
function OverviewLink() {
  const navigation = useNavigation();
  function goBack() {
    // `getState()` may return undefined, in which case `isOpen` is undefined too and the Profile
    // tab opens.
    const isOpen = navigation.getState()?.routes.some(({ name }) => name === 'AdminDashboard');
    // Popping returns to the dashboard that is already in the stack and removes the screens above
    // it, whereas pushing would add a second copy.
    if (isOpen) navigation.dispatch(StackActions.popTo('AdminDashboard'));
    else navigateToTarget({ name: 'Tabs', params: { screen: 'Profile' } });
  }
  return (
    <Pressable role="link" onPress={goBack} style={styles.link}>
      <Ionicons name="arrow-back" size={18} color={Colors.textMuted} />
      <AppText kind="rowTitle">Back to Overview</AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 8 },
});
