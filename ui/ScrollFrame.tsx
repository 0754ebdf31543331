import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { Colors } from './colors';
import { ErrorBanner } from './ErrorBanner';
import type { LoadState } from './ListFrame';
import { type HeadingProps, PageHeading } from './PageHeading';
import { SkeletonRows } from './SkeletonRows';

export interface ScrollFrameProps<T>
  extends HeadingProps,
    Omit<ScrollViewProps, 'refreshControl' | 'children'> {
  load: LoadState & { data: T | undefined };
  /** Shown until the first load has ended, in the shape of what is coming. */
  skeleton?: ReactNode;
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
  skeleton,
  eyebrow,
  title,
  subtitle,
  hasOwnHeading = false,
  margin = 20,
  children,
  contentContainerStyle,
  ...scroll
}: ScrollFrameProps<T>) {
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...scroll}
      contentContainerStyle={[styles.content, { padding: margin }, contentContainerStyle]}
      refreshControl={
        <RefreshControl refreshing={load.refreshing} onRefresh={load.refresh} tintColor={Colors.accent} />
      }
    >
      {hasOwnHeading ? null : <PageHeading eyebrow={eyebrow} title={title} subtitle={subtitle} load={load} />}
      {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
      {load.loading ? (skeleton ?? <SkeletonRows />) : null}
      {load.data === undefined ? null : children(load.data)}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { gap: 28 } });
