import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { Words } from './Words';

interface PagerProps {
  page: number;
  pages: number;
  busy?: boolean;
  onChange: (page: number) => void;
}

/** Leads through a long list page by page. A list of one page has none. */
export function Pager({ page, pages, busy = false, onChange }: PagerProps) {
  if (pages <= 1) return null;
  return (
    <View role="navigation" aria-label="Pages" style={styles.pager}>
      <Button
        size="sm"
        variant="outline"
        label="Previous"
        disabled={busy || page <= 1}
        onPress={() => onChange(page - 1)}
      />
      <Words kind="fact" aria-live="polite" style={styles.place}>{`Page ${page} of ${pages}`}</Words>
      <Button
        size="sm"
        variant="outline"
        label="Next"
        disabled={busy || page >= pages}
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
  place: { flexGrow: 1, textAlign: 'center' },
});
