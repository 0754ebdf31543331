import { memo, type ReactElement, type ReactNode, type Ref } from 'react';
import {
  ActivityIndicator,
  FlatList,
  type FlatListProps,
  RefreshControl,
  StyleSheet,
  View,
} from 'react-native';
import { AppText } from './AppText';
import { Card } from './Card';
import { Colors } from './colors';
import { EmptyState, type EmptyStateProps } from './EmptyState';
import { ErrorBanner } from './ErrorBanner';
import { FormScrollView } from './FormScrollView';
import { type HeadingProps, type LoadState, PageHeading } from './PageHeading';
import { RowErrorBoundary } from './RowErrorBoundary';
import { SkeletonRows } from './SkeletonRows';
import { Radius } from './tokens';

/** Returned by `usePages`. */
interface PagedLoad {
  hasMore: boolean;
  loadMore: () => void;
  loadingMore: boolean;
  loadMoreError: string | null;
}

type ReplacedProps =
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'refreshing'
  | 'onRefresh'
  | 'ListHeaderComponent'
  | 'ListEmptyComponent'
  | 'ListFooterComponent';

export interface ListFrameProps<T> extends HeadingProps, Omit<FlatListProps<T>, ReplacedProps> {
  load: LoadState & Partial<PagedLoad>;
  items: readonly T[];
  keyExtractor: (item: T) => string;
  renderRow: (item: T, index: number) => ReactElement;
  empty?: EmptyStateProps;
  /** Removes the search or filter. Set this only while one is active: an empty list then says that nothing matches. */
  onShowAll?: () => void;
  skeleton?: ReactElement;
  /** Below the heading, also while the list is loading or empty: filters, totals or a search field. */
  header?: ReactNode;
  /** Above the first row. Not shown while `load.loading` is true. */
  loadedHeader?: ReactNode;
  footer?: ReactNode;
  ref?: Ref<FlatList<T>>;
  /** For rows that draw their own card. Otherwise, rows share a card, with lines between them. */
  cards?: boolean;
  /** Groups consecutive rows with an equal label, such as the day, in one card below that label. */
  getGroupLabel?: (item: T) => string;
  /** Leaves out the heading and its refresh button for browsers. */
  hasOwnHeading?: boolean;
  margin?: number;
}

/** A `FlatList` with a heading and with loading, error and empty states. */
export function ListFrame<T>({
  load,
  items,
  keyExtractor,
  empty,
  onShowAll,
  skeleton,
  eyebrow,
  title,
  subtitle,
  controls,
  header,
  loadedHeader,
  footer,
  getGroupLabel,
  cards = false,
  hasOwnHeading = false,
  margin = 20,
  renderRow,
  contentContainerStyle,
  ...list
}: ListFrameProps<T>) {
  const shown = load.loading ? [] : items;
  return (
    <FlatList
      renderScrollComponent={(scroller) => <FormScrollView {...scroller} />}
      {...list}
      contentContainerStyle={[styles.content, { padding: margin }, contentContainerStyle]}
      data={shown as T[]}
      keyExtractor={keyExtractor}
      renderItem={({ item, index }) => {
        const [previousGroup, group, nextGroup] = [-1, 0, 1].map((step) => {
          const neighbour = shown[index + step];
          return neighbour && (getGroupLabel?.(neighbour) ?? '');
        });
        return (
          <Row
            item={item}
            index={index}
            render={renderRow as (item: unknown, index: number) => ReactElement}
            isCard={cards}
            label={previousGroup === group ? undefined : group}
            isLast={group !== nextGroup}
          />
        );
      }}
      refreshControl={
        <RefreshControl refreshing={load.refreshing} onRefresh={load.refresh} tintColor={Colors.accent} />
      }
      onEndReached={load.hasMore && !load.loadMoreError ? load.loadMore : undefined}
      ListHeaderComponent={
        <View style={styles.header}>
          {hasOwnHeading ? null : <PageHeading {...{ eyebrow, title, subtitle, controls, load }} />}
          {header}
          {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
          {load.loading ? null : loadedHeader}
        </View>
      }
      ListEmptyComponent={
        load.loading ? (
          (skeleton ?? (
            <Card style={styles.skeleton}>
              <SkeletonRows />
            </Card>
          ))
        ) : load.error || load.loadMoreError ? undefined : onShowAll ? (
          <EmptyState {...noMatch} onCtaPress={onShowAll} />
        ) : empty ? (
          <EmptyState {...empty} />
        ) : undefined
      }
      ListFooterComponent={
        load.loadMoreError ? (
          <View style={styles.footer}>
            <ErrorBanner message={load.loadMoreError} onRetry={load.loadMore} />
          </View>
        ) : load.loadingMore ? (
          <ActivityIndicator color={Colors.accent} style={styles.footer} />
        ) : footer ? (
          <View style={styles.footer}>{footer}</View>
        ) : undefined
      }
    />
  );
}

const noMatch: EmptyStateProps = {
  icon: 'search-outline',
  title: 'Nothing matches',
  subtitle: 'Choose another filter above, or show all.',
  ctaLabel: 'Show all',
};

interface RowContentProps {
  item: unknown;
  index: number;
  render: (item: unknown, index: number) => ReactElement;
}

/** A separate component, because an error boundary only catches errors in the components below it. */
const RowContent = ({ item, index, render }: RowContentProps) => render(item, index);

interface RowProps extends RowContentProps {
  isCard: boolean;
  /** The group's label, or an empty string if it has none. Only set for the first row of a group. */
  label?: string;
  isLast: boolean;
}

/** Memoised, because `FlatList` renders all rows again when its header changes, such as the text in a search field. */
const Row = memo(function Row({ isCard, label, isLast, ...content }: RowProps) {
  const { item, index } = content;
  const isFirst = label !== undefined;
  const row = (
    <RowErrorBoundary item={item}>
      <RowContent {...content} />
    </RowErrorBoundary>
  );
  if (isCard) return <View style={index > 0 && styles.separateCard}>{row}</View>;
  return (
    <View style={index > 0 && isFirst && styles.nextGroup}>
      {label ? (
        <AppText kind="fact" role="heading" aria-level={2} style={styles.label}>
          {label}
        </AppText>
      ) : null}
      <View style={[styles.groupedRow, isFirst && styles.first, isLast && styles.last]}>
        <View style={!isFirst && styles.withDivider}>{row}</View>
      </View>
    </View>
  );
});

const cardColors = { borderColor: Colors.border, backgroundColor: Colors.bgCard };

const styles = StyleSheet.create({
  // Lets the empty state fill the page, which centres it.
  content: { flexGrow: 1 },
  header: { gap: 16, paddingBottom: 16 },
  skeleton: { paddingHorizontal: 16 },
  separateCard: { marginTop: 12 },
  groupedRow: { ...cardColors, borderLeftWidth: 1, borderRightWidth: 1, paddingHorizontal: 16 },
  first: { borderTopWidth: 1, borderTopLeftRadius: Radius.card, borderTopRightRadius: Radius.card },
  last: { borderBottomWidth: 1, borderBottomLeftRadius: Radius.card, borderBottomRightRadius: Radius.card },
  withDivider: { borderTopWidth: 1, borderTopColor: Colors.border },
  nextGroup: { marginTop: 20 },
  label: { marginBottom: 8 },
  footer: { paddingTop: 16 },
});
