import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Button } from './Button';

interface PaginationProps {
  page: number;
  pageCount: number;
  busy?: boolean;
  /** Replaces "Page 2 of 5". */
  label?: string;
  showForSinglePage?: boolean;
  onChange: (page: number) => void;
}

export function Pagination({
  page,
  pageCount,
  busy = false,
  label,
  showForSinglePage = false,
  onChange,
}: PaginationProps) {
  if (pageCount <= 1 && !showForSinglePage) return null;
  return (
    <View role="navigation" aria-label="Pages" style={styles.pager}>
      <Button
        size="sm"
        variant="outline"
        label="Previous"
        disabled={busy || page <= 1}
        onPress={() => onChange(page - 1)}
      />
      <AppText kind="fact" aria-live="polite" style={styles.label}>
        {label ?? `Page ${page} of ${pageCount}`}
      </AppText>
      <Button
        size="sm"
        variant="outline"
        label="Next"
        disabled={busy || page >= pageCount}
        onPress={() => onChange(page + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pager: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  label: { flexGrow: 1, textAlign: 'center' },
});
