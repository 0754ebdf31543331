/*
 * Renders the part of the auction filters that can be folded away: year, mileage, location and
 * delivery. The values and the open state belong to the parent; each edit is reported through
 * `change`, and the new value comes back in `filters`. Numbers are passed on as typed text and not
 * parsed here.
 */
import { StyleSheet } from 'react-native';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { TextField } from '@/ui/TextField';
import { TitledFilter } from '@/ui/TitledFilter';
import { type AuctionFilters, countMoreAuctionFilters } from './auctionFilters';

interface MoreAuctionFiltersProps {
  filters: AuctionFilters;
  /**
   * Gets only the fields that differ, for example `{ minYear: '2018' }`, so the parent must merge
   * them into the other filters.
   */
  change: (changes: Partial<AuctionFilters>) => void;
  /**
   * Closing removes the fields from the tree. Their values survive because they are in `filters`.
   */
  isOpen: boolean;
  onToggle: () => void;
}

/**
 * The delivery chip stands for a boolean, so a press flips the flag and ignores the chip's value.
 */
export function MoreAuctionFilters({ filters, change, isOpen, onToggle }: MoreAuctionFiltersProps) {
  // Shown in the heading so that active filters are noticeable while folded. From 2015 to 2018
  // plus a location gives 2, because both years count as one filter.
  const count = countMoreAuctionFilters(filters);
  return (
    <>
      <CollapsibleHeading
        title={count > 0 ? `More auction filters (${count} active)` : 'More auction filters'}
        note="Year, mileage, location and delivery"
        isOpen={isOpen}
        onPress={onToggle}
        style={styles.more}
      />
      {isOpen ? (
        <>
          <TitledFilter title="Year">
            <SideBySide>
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
            </SideBySide>
          </TitledFilter>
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
            value={filters.location}
            onChangeText={(location) => change({ location })}
          />
          <TitledFilter title="Delivery">
            <ChoiceChips
              label="Delivery"
              options={[{ value: 'yes', label: 'Delivery available' }]}
              chosen={filters.deliveryAvailable ? ['yes'] : []}
              onPress={() => change({ deliveryAvailable: !filters.deliveryAvailable })}
            />
          </TitledFilter>
        </>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  more: { paddingVertical: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
