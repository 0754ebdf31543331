/*
 * Lets readers move through numbered pages by a row of buttons, whose numbers come from
 * `getPageNumbers`. Presses go to the parent through `onChange`, and the row changes when the
 * parent passes a new `page`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { getPageNumbers } from './guideRules';

interface GuidesPaginationProps {
  page: number;
  pages: number;
  busy: boolean;
  onChange: (page: number) => void;
}

/**
 * On page 6 of 20 the numbers are 1, 3 to 9 and 20, with nothing to mark the gaps. The current
 * number stands out as `primary` and is disabled, so pressing it can't load the same page again.
 */
export function GuidesPagination({ page, pages, busy, onChange }: GuidesPaginationProps) {
  // Also covers a count of 0, for which there would be no numbers to show.
  if (pages <= 1) return null;
  return (
    <View role="navigation" aria-label="Pages" style={styles.pager}>
      {page > 1 ? (
        <Button
          size="sm"
          variant="outline"
          label="Previous"
          disabled={busy}
          onPress={() => onChange(page - 1)}
        />
      ) : null}
      {getPageNumbers(page, pages).map((number) => (
        <Button
          key={number}
          size="sm"
          variant={number === page ? 'primary' : 'outline'}
          label={String(number)}
          accessibilityLabel={`Page ${number}`}
          disabled={busy || number === page}
          onPress={() => onChange(number)}
          style={styles.number}
        />
      ))}
      <AppText kind="fact">{`Page ${page} of ${pages}`}</AppText>
      {page < pages ? (
        <Button size="sm" variant="outline" label="Next" disabled={busy} onPress={() => onChange(page + 1)} />
      ) : null}
    </View>
  );
}

/**
 * The row wraps, since nine numbers and two more buttons may not fit on a narrow screen.
 */
const styles = StyleSheet.create({
  pager: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  number: { minWidth: 48 },
});
