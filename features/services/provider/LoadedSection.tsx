import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';

interface LoadedSectionProps<T> {
  load: UseLoadResult<T>;
  /** "Loading documents", for screen readers. */
  label: string;
  retryLabel?: string;
  children: (data: T) => ReactNode;
}

/** A part of a page with a load of its own. */
export function LoadedSection<T>({ load, label, retryLabel, children }: LoadedSectionProps<T>) {
  const { loading, error, data, refresh } = load;
  return (
    <>
      {error ? <ErrorBanner message={error} retryLabel={retryLabel} onRetry={refresh} /> : null}
      {loading ? <ActivityIndicator aria-label={label} color={Colors.accent} style={styles.loading} /> : null}
      {data === undefined ? null : children(data)}
    </>
  );
}

// About as high as what comes, so that the page can scroll there at once.
const styles = StyleSheet.create({ loading: { minHeight: 280 } });
