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
  /** Shown until the first load has ended, in the shape of what is coming. */
  skeleton?: ReactNode;
  /** Stands under the heading in every form of the page: what it is about can be chosen here. */
  header?: ReactNode;
  /** The page says elsewhere what it is, and follows its record by itself. */
  hasOwnHeading?: boolean;
  /** From the screen's edge to the content. */
  margin?: number;
  /** Draws the sections of what has been loaded. */
  children: (data: T) => ReactNode;
}

/** A scrolling page around one load: its skeleton, then its content; a failure above either, with a retry. */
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
