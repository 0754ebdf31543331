/*
 * Renders the controls above the auction lists: a text field, filter and sort buttons, a link that
 * clears the filters, and the filter sheet. The search itself belongs to the parent; each control
 * builds a new `search` object from the current one and hands it to `onChange`. The sheet's open
 * state is kept here, through `useSheet`. The sheet's `key` follows `openCount`, so React mounts a
 * new sheet when that number changes.
 */
import { StyleSheet, View } from 'react-native';
import { FilterButton } from '@/features/browse/shared/filters/FilterButton';
import { SortButton } from '@/features/browse/shared/filters/SortButton';
import { SearchField } from '@/ui/SearchField';
import { TextLink } from '@/ui/TextLink';
import { useSheet } from '@/ui/useSheet';
import { AuctionFilterSheet } from './AuctionFilterSheet';
import { AUCTION_SORT_OPTIONS, countActiveAuctionFilters, INITIAL_AUCTION_FILTERS } from './auctionFilters';
import type { AuctionSearch } from './liveRules';

interface AuctionSearchBarProps {
  search: AuctionSearch;
  onChange: (search: AuctionSearch) => void;
  /** The makes of the loaded auctions. */
  makes: readonly string[];
}

export function AuctionSearchBar({ search, onChange, makes }: AuctionSearchBarProps) {
  const filtering = useSheet();
  const { text, filters } = search;
  // Taken out because "Clear" restores the initial filters around it, so the chosen order and the
  // typed text survive.
  const { sortBy } = filters;
  // The sort order and the text aren't counted, so neither makes "Clear" appear.
  const count = countActiveAuctionFilters(filters);
  return (
    <View style={styles.bar}>
      <SearchField
        label="Search make or model…"
        placeholder="Search make or model…"
        value={text}
        onChangeText={(input) => onChange({ ...search, text: input })}
      />
      <View style={styles.buttons}>
        <FilterButton count={count} onPress={filtering.open} />
        <SortButton
          title="Sort live auctions"
          options={AUCTION_SORT_OPTIONS}
          chosen={sortBy}
          onChoose={(chosen) => onChange({ ...search, filters: { ...filters, sortBy: chosen } })}
        />
      </View>
      {count > 0 ? (
        <TextLink
          role="button"
          label="Clear"
          accessibilityLabel="Clear all filters"
          onPress={() => onChange({ ...search, filters: { ...INITIAL_AUCTION_FILTERS, sortBy } })}
        />
      ) : null}
      <AuctionFilterSheet
        key={filtering.openCount}
        visible={filtering.visible}
        value={filters}
        availableMakes={makes}
        onApply={(chosen) => onChange({ ...search, filters: chosen })}
        onClose={filtering.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
