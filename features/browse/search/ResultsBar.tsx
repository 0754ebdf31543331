import { StyleSheet, View } from 'react-native';
import { saying } from '@/core/errorText';
import { useAction } from '@/core/useAction';
import { share } from '@/platform/share';
import { Button } from '@/ui/Button';
import { ChoiceSheet } from '@/ui/ChoiceSheet';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { useSheet } from '@/ui/useSheet';
import { Words } from '@/ui/Words';
import { ListingSortOrder } from './filterOptions';
import { activeFilterCount, type SearchFilterState } from './searchFilters';
import { searchAddress } from './searchRules';

interface ResultsBarProps {
  /** Which vehicles are shown. */
  line: string;
  filters: SearchFilterState;
  onSort: (sortBy: string) => void;
  onOpenFilters: () => void;
  onClear: () => void;
}

/** What has been found, and how to see it otherwise. */
export function ResultsBar({ line, filters, onSort, onOpenFilters, onClear }: ResultsBarProps) {
  const sorting = useSheet();
  const sharing = useAction({ title: 'Unable to share' });
  const count = activeFilterCount(filters);
  const order = ListingSortOrder.find(({ value }) => value === filters.sortBy)?.label ?? 'Sort';

  const shareSearch = () =>
    sharing.run(() =>
      share({
        title: 'Velostra search',
        message: 'Vehicles on Velostra',
        url: searchAddress(filters),
      }).catch(saying('Your device could not open sharing. Please try again.')),
    );

  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <Words kind="note" aria-live="polite" style={styles.line}>
          {line}
        </Words>
        <View style={styles.buttons}>
          <Button
            size="sm"
            variant="outline"
            label={order}
            accessibilityLabel={`Sort cars, currently ${order}`}
            icon={<Ionicons name="swap-vertical-outline" size={16} color={Colors.textMuted} />}
            iconPosition="left"
            onPress={sorting.open}
            style={styles.button}
          />
          <Button
            size="sm"
            variant="outline"
            label={count > 0 ? `Filters (${count})` : 'Filters'}
            icon={
              <Ionicons
                name="options-outline"
                size={16}
                color={count > 0 ? Colors.accent : Colors.textMuted}
              />
            }
            iconPosition="left"
            onPress={onOpenFilters}
            style={[styles.button, count > 0 && styles.active]}
            textStyle={count > 0 && styles.activeLabel}
          />
        </View>
      </View>
      {count > 0 ? (
        <View style={styles.row}>
          <TextLink
            role="button"
            label={`Clear ${count} ${count === 1 ? 'filter' : 'filters'}`}
            name="Clear all search filters"
            onPress={onClear}
          />
          <TextLink role="button" label="Share search" onPress={shareSearch} />
        </View>
      ) : null}
      <ChoiceSheet
        visible={sorting.visible}
        title="Sort cars"
        options={ListingSortOrder}
        chosen={filters.sortBy}
        onChoose={onSort}
        onClose={sorting.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 4 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    rowGap: 8,
  },
  line: { flexGrow: 1 },
  buttons: { flexGrow: 1, maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1 },
  active: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  activeLabel: { color: Colors.errorLight },
});
