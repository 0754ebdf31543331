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

/** What it needs of a list that grows; `usePages` gives it. */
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
  /** Left out where the items themselves say that there is nothing. */
  empty?: EmptyStateProps;
  /** Set while a search or filter narrows the list: takes it back. An empty list then says that nothing matches. */
  onShowAll?: () => void;
  /** Shown until the first load has ended, in the shape of what is coming. */
  skeleton?: ReactElement;
  /** Stands under the heading in every form of the list: filters, totals, a search field. */
  header?: ReactNode;
  /** Stands over the first row, once the list has loaded: totals, and records of another kind. */
  loadedHeader?: ReactNode;
  /** Stands under the last row: a pager, or what leads on. */
  footer?: ReactNode;
  ref?: Ref<FlatList<T>>;
  /** Each row is a card of its own. Else they stand in one card, with lines between them. */
  cards?: boolean;
  /** The label over a row and those like it after it, which share a card: their day, say. */
  getGroupLabel?: (item: T) => string;
  /** The page says elsewhere what it is, and has its refresh control there. */
  hasOwnHeading?: boolean;
  /** From the screen's edge to the content. */
  margin?: number;
}

/** A list with its heading and its loading, failed and empty forms. Draws only the rows near the screen. */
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

/** A component of its own, since a guard only sees what fails below it. */
const RowContent = ({ item, index, render }: RowContentProps) => render(item, index);

interface RowProps extends RowContentProps {
  isCard: boolean;
  /** Set for the first row of its card; empty where the card has no label. */
  label?: string;
  isLast: boolean;
}

/** The list draws all its rows again whenever its header changes, at each key press in a search field. This stops it. */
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
  // An empty list's panel stands in the middle of the page.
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
