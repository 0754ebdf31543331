import { StyleSheet, View } from 'react-native';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { TextField } from '@/ui/TextField';
import { Words } from '@/ui/Words';
import { type AuctionFilters, countMoreAuctionFilters } from './auctionFilters';
import { FieldPair, FilterPart } from './FilterPart';

interface MoreAuctionFiltersProps {
  filters: AuctionFilters;
  change: (changes: Partial<AuctionFilters>) => void;
  isOpen: boolean;
  onToggle: () => void;
}

/** Filters that fewer people ask for, folded away until they do. */
export function MoreAuctionFilters({ filters, change, isOpen, onToggle }: MoreAuctionFiltersProps) {
  const count = countMoreAuctionFilters(filters);
  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} onPress={onToggle} style={styles.more}>
        <View style={styles.moreTexts}>
          <Words kind="cardTitle" role="none">
            {count > 0 ? `More auction filters (${count} active)` : 'More auction filters'}
          </Words>
          <Words kind="note">Year, mileage, location and delivery</Words>
        </View>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
      </Pressable>
      {isOpen ? (
        <>
          <FilterPart title="Year">
            <FieldPair>
              <TextField
                hasHiddenLabel
                label="From year"
                placeholder="From"
                keyboardType="number-pad"
                maxLength={4}
                value={filters.minYear}
                onChangeText={(minYear) => change({ minYear })}
              />
              <TextField
                hasHiddenLabel
                label="To year"
                placeholder="To"
                keyboardType="number-pad"
                maxLength={4}
                value={filters.maxYear}
                onChangeText={(maxYear) => change({ maxYear })}
              />
            </FieldPair>
          </FilterPart>
          <TextField
            label="Max mileage"
            placeholder="e.g. 60000"
            keyboardType="number-pad"
            value={filters.maxMileage}
            onChangeText={(maxMileage) => change({ maxMileage })}
          />
          <TextField
            label="Location"
            placeholder="Town, city or county"
            autoCorrect={false}
            value={filters.location}
            onChangeText={(location) => change({ location })}
          />
          <FilterPart title="Delivery">
            <ChoiceChips
              label="Delivery"
              options={[{ value: 'yes', label: 'Delivery available' }]}
              chosen={filters.deliveryAvailable ? ['yes'] : []}
              onPress={() => change({ deliveryAvailable: !filters.deliveryAvailable })}
            />
          </FilterPart>
        </>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  more: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  moreTexts: { flex: 1, gap: 2 },
});
