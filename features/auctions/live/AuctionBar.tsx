import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/Button';
import { ChoiceSheet } from '@/ui/ChoiceSheet';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { SearchField } from '@/ui/SearchField';
import { TextLink } from '@/ui/TextLink';
import { useSheet } from '@/ui/useSheet';
import { AuctionFilterSheet } from './AuctionFilterSheet';
import { AUCTION_SORT_OPTIONS, countActiveAuctionFilters, INITIAL_AUCTION_FILTERS } from './auctionFilters';
import type { AuctionSearch } from './liveRules';

interface AuctionBarProps {
  search: AuctionSearch;
  onChange: (search: AuctionSearch) => void;
  /** The makes on offer. */
  makes: readonly string[];
}

/** Narrows the auctions down, and puts them in order. */
export function AuctionBar({ search, onChange, makes }: AuctionBarProps) {
  const sorting = useSheet();
  const filtering = useSheet();
  const { text, filters } = search;
  const { sortBy } = filters;
  const count = countActiveAuctionFilters(filters);
  const order = AUCTION_SORT_OPTIONS.find(({ value }) => value === sortBy)?.label;
  return (
    <View style={styles.bar}>
      <SearchField
        label="Search make or model…"
        placeholder="Search make or model…"
        value={text}
        onChangeText={(typed) => onChange({ ...search, text: typed })}
      />
      <View style={styles.buttons}>
        <Button
          size="sm"
          variant="outline"
          label={count > 0 ? `Filters (${count})` : 'Filters'}
          accessibilityLabel={count > 0 ? `Filters, ${count} active` : 'Filters'}
          icon={
            <Ionicons name="options-outline" size={16} color={count > 0 ? Colors.accent : Colors.textMuted} />
          }
          iconPosition="left"
          onPress={filtering.open}
          style={[styles.button, count > 0 && styles.active]}
          textStyle={count > 0 && styles.activeLabel}
        />
        <Button
          size="sm"
          variant="outline"
          label={order}
          accessibilityLabel={`Sort live auctions, currently ${order}`}
          icon={<Ionicons name="swap-vertical-outline" size={16} color={Colors.textMuted} />}
          iconPosition="left"
          onPress={sorting.open}
          style={styles.button}
        />
      </View>
      {count > 0 ? (
        <TextLink
          role="button"
          label="Clear"
          name="Clear all filters"
          onPress={() => onChange({ ...search, filters: { ...INITIAL_AUCTION_FILTERS, sortBy } })}
        />
      ) : null}
      <ChoiceSheet
        visible={sorting.visible}
        title="Sort live auctions"
        options={AUCTION_SORT_OPTIONS}
        chosen={sortBy}
        onChoose={(chosen) => onChange({ ...search, filters: { ...filters, sortBy: chosen } })}
        onClose={sorting.close}
      />
      <AuctionFilterSheet
        key={filtering.number}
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
  button: { flexGrow: 1 },
  active: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  activeLabel: { color: Colors.errorLight },
});
