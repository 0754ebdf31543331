import type { ReactElement } from 'react';
import { FlatList, type FlatListProps, RefreshControl, StyleSheet, View } from 'react-native';
import { Colors } from './colors';
import { EmptyState, type EmptyStateProps } from './EmptyState';
import { ErrorBanner } from './ErrorBanner';
import { RefreshButton } from './RefreshButton';

/** What a frame needs to know of a load; `useLoad` gives it. */
export interface LoadState {
  loading: boolean;
  refreshing: boolean;
  error: string | null;
  refresh: () => Promise<void>;
}

type Framed =
  'data' | 'keyExtractor' | 'refreshing' | 'onRefresh' | 'ListHeaderComponent' | 'ListEmptyComponent';

interface ListFrameProps<T> extends Omit<FlatListProps<T>, Framed> {
  load: LoadState;
  items: readonly T[];
  keyOf: (item: T) => string;
  empty: EmptyStateProps;
  /** Shown until the first load has ended, in the shape of what is coming. */
  skeleton: ReactElement;
  /** Stands above the rows in every form of the list. */
  header?: ReactElement | null;
}

/** A list with its loading, failed and empty forms. Draws only the rows near the screen. */
export function ListFrame<T>({
  load,
  items,
  keyOf,
  empty,
  skeleton,
  header,
  contentContainerStyle,
  ...list
}: ListFrameProps<T>) {
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      {...list}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      data={load.loading ? [] : items}
      keyExtractor={keyOf}
      refreshControl={
        <RefreshControl refreshing={load.refreshing} onRefresh={load.refresh} tintColor={Colors.accent} />
      }
      ListHeaderComponent={
        <View style={styles.header}>
          {header}
          <RefreshButton busy={load.refreshing} onPress={load.refresh} />
          {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
        </View>
      }
      ListEmptyComponent={load.loading ? skeleton : load.error ? null : <EmptyState {...empty} />}
    />
  );
}

const styles = StyleSheet.create({
  // An empty list's panel stands in the middle of the page.
  content: { flexGrow: 1 },
  header: { gap: 12 },
});
