import type { ReactNode, Ref } from 'react';
import { RefreshControl, type ScrollViewInstance, type ScrollViewProps, StyleSheet } from 'react-native';
import { Colors } from './colors';
import { ErrorBanner } from './ErrorBanner';
import { FormScrollView } from './FormScrollView';
import { type HeadingProps, type LoadState, PageHeading } from './PageHeading';
import { SkeletonRows } from './SkeletonRows';

export interface ScrollFrameProps<T>
  extends HeadingProps,
    Omit<ScrollViewProps, 'refreshControl' | 'children'> {
  load: LoadState & { data: T | undefined };
  ref?: Ref<ScrollViewInstance>;
  retryLabel?: string;
  skeleton?: ReactNode;
  /** Below the heading, also while the page is loading. */
  header?: ReactNode;
  /** Leaves out the heading and its refresh button for browsers. */
  hasOwnHeading?: boolean;
  margin?: number;
  children: (data: T) => ReactNode;
}

/** A scrolling page for data from `useLoad`. After a failed reload, the earlier data stays below the error. */
export function ScrollFrame<T>({
  load,
  retryLabel,
  skeleton,
  eyebrow,
  title,
  subtitle,
  controls,
  header,
  hasOwnHeading = false,
  margin = 20,
  children,
  contentContainerStyle,
  ...scroll
}: ScrollFrameProps<T>) {
  return (
    <FormScrollView
      {...scroll}
      contentContainerStyle={[styles.content, { padding: margin }, contentContainerStyle]}
      refreshControl={
        <RefreshControl refreshing={load.refreshing} onRefresh={load.refresh} tintColor={Colors.accent} />
      }
    >
      {hasOwnHeading ? null : <PageHeading {...{ eyebrow, title, subtitle, controls, load }} />}
      {header}
      {load.error ? (
        <ErrorBanner message={load.error} retryLabel={retryLabel} onRetry={load.refresh} />
      ) : null}
      {load.loading ? (skeleton ?? <SkeletonRows />) : null}
      {load.data === undefined ? null : children(load.data)}
    </FormScrollView>
  );
}

const styles = StyleSheet.create({ content: { gap: 28 } });
