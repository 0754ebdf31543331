import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps } from 'react-native';
import { Colors } from './colors';
import { ErrorBanner } from './ErrorBanner';
import type { LoadState } from './ListFrame';
import { RefreshButton } from './RefreshButton';

interface ScrollFrameProps<T> extends Omit<ScrollViewProps, 'refreshControl' | 'children'> {
  load: LoadState & { data: T | undefined };
  /** Shown until the first load has ended, in the shape of what is coming. */
  skeleton: ReactNode;
  /** Draws what has been loaded. */
  children: (data: T) => ReactNode;
}

/** A scrolling page around one load: its skeleton, then its content; a failure above either, with a retry. */
export function ScrollFrame<T>({ load, skeleton, children, ...scroll }: ScrollFrameProps<T>) {
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...scroll}
      refreshControl={
        <RefreshControl refreshing={load.refreshing} onRefresh={load.refresh} tintColor={Colors.accent} />
      }
    >
      <RefreshButton busy={load.refreshing} onPress={load.refresh} />
      {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
      {load.loading ? skeleton : null}
      {load.data === undefined ? null : children(load.data)}
    </ScrollView>
  );
}
