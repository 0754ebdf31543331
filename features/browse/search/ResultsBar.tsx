/*
 * Shows a summary of the results beside the buttons for sorting and filtering, with a link below
 * that clears the filters. It only reads the filters and reports presses, so the parent must
 * update `filters` and `summary`. The summary is a polite live region, so screen readers can
 * announce new results without interrupting.
 */
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { FilterButton } from '@/features/browse/shared/filters/FilterButton';
import { SortButton } from '@/features/browse/shared/filters/SortButton';
import { AppText } from '@/ui/AppText';
import { TextLink } from '@/ui/TextLink';
import { ListingSortOrder } from './filterOptions';
import { activeFilterCount, type SearchFilterState } from './searchFilters';

interface ResultsBarProps {
  summary: string;
  filters: SearchFilterState;
  onSort: (sortBy: string) => void;
  onOpenFilters: () => void;
  onClear: () => void;
}

export function ResultsBar({ summary, filters, onSort, onOpenFilters, onClear }: ResultsBarProps) {
  // One count serves both the filter button and the link, so they can't disagree. At 0 the link
  // disappears.
  const count = activeFilterCount(filters);
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <AppText kind="fact" aria-live="polite" style={styles.summary}>
          {summary}
        </AppText>
        <View style={styles.buttons}>
          <SortButton
            title="Sort cars"
            options={ListingSortOrder}
            chosen={filters.sortBy}
            onChoose={onSort}
          />
          <FilterButton count={count} onPress={onOpenFilters} />
        </View>
      </View>
      {count > 0 ? (
        <View style={styles.row}>
          <TextLink
            role="button"
            label={`Clear ${pluralize(count, 'filter')}`}
            accessibilityLabel="Clear all search filters"
            onPress={onClear}
          />
        </View>
      ) : null}
    </View>
  );
}

/**
 * In a shared row, the summary takes 99 of every 100 spare points and the buttons 1. Once wrapped,
 * the buttons are alone in their row and grow to fill it.
 */
const styles = StyleSheet.create({
  bar: { gap: 4 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  // The text may wrap beside the buttons. If there is too little room for that, the buttons move below it.
  summary: { flexGrow: 99, flexShrink: 1, flexBasis: 84 },
  buttons: { flexGrow: 1, maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
