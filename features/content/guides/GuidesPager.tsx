/*
 * Draws a row of page buttons with Previous and Next at its ends, and reports the chosen page
 * through `onChange`. It keeps no page of its own: the parent has to pass the new `page` back
 * before the row changes.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';
import { pageNumbers } from './guideRules';

interface GuidesPagerProps {
  /**
   * Counted from 1, so page 1 has no Previous button and page `pages` has no Next button.
   */
  page: number;
  pages: number;
  /**
   * Disables every button in the row while true, so a second press can't ask for another page
   * meanwhile.
   */
  busy: boolean;
  /**
   * Receives the number of the page to go to, not a step forwards or backwards.
   */
  onChange: (page: number) => void;
}

/** The pages of the library by their numbers, since readers come back for a guide that they remember. */
export function GuidesPager({ page, pages, busy, onChange }: GuidesPagerProps) {
  // With a single page there is nothing to choose, so the row takes no space.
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
      {pageNumbers(page, pages).map((number) => (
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
      <Words kind="fact">{`Page ${page} of ${pages}`}</Words>
      {page < pages ? (
        <Button size="sm" variant="outline" label="Next" disabled={busy} onPress={() => onChange(page + 1)} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  number: { minWidth: 48 },
});
