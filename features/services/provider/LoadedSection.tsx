import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';

interface LoadedSectionProps<T> {
  load: UseLoadResult<T>;
  /** Read by screen readers while loading, such as "Loading documents". */
  label: string;
  retryLabel?: string;
  children: (data: T) => ReactNode;
}

/** A section that is loaded separately from its page. */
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

// Reserves space, so that the page can scroll to this section while it is loading.
const styles = StyleSheet.create({ loading: { minHeight: 280 } });
