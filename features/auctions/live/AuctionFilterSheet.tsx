import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { BODY_TYPE_ICONS } from '@/features/vehicle/shared/cards/bodyTypeIcons';
import { AmountField } from '@/ui/AmountField';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceChips, toOption } from '@/ui/ChoiceChips';
import { MultiSelectFilter } from '@/ui/MultiSelectFilter';
import { SideBySide } from '@/ui/SideBySide';
import { TextField } from '@/ui/TextField';
import { TitledFilter } from '@/ui/TitledFilter';
import {
  AUCTION_SORT_OPTIONS,
  type AuctionFilters,
  countActiveAuctionFilters,
  INITIAL_AUCTION_FILTERS,
} from './auctionFilters';
import { MoreAuctionFilters } from './MoreAuctionFilters';

interface AuctionFilterSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The applied filters. */
  value: AuctionFilters;
  onApply: (filters: AuctionFilters) => void;
  availableMakes: readonly string[];
}

const fuels = ['Petrol', 'Diesel', 'Electric', 'Hybrid', 'Plug-in Hybrid'].map(toOption);
const gearboxes = ['Automatic', 'Manual', 'Semi-Automatic', 'CVT'].map(toOption);

/**
 * Changes only apply when the user presses "Apply filters". Use a new `key` each time the sheet opens, so that it
 * starts with the applied filters.
 */
export function AuctionFilterSheet({
  visible,
  onClose,
  value,
  onApply,
  availableMakes,
}: AuctionFilterSheetProps) {
  const [draft, setDraft] = useState(value);
  const [hasMore, setHasMore] = useState(false);
  const scroller = useRef<ScrollViewInstance>(null);
  // Scroll to the additional filters, which may open below the visible part of the sheet.
  useEffect(() => {
    if (hasMore) scroller.current?.scrollToEnd();
  }, [hasMore]);
  const change = (changes: Partial<AuctionFilters>) => setDraft((before) => ({ ...before, ...changes }));
  const count = countActiveAuctionFilters(draft);

  function apply() {
    onApply(draft);
    onClose();
  }

  return (
    <BottomSheet
      avoidKeyboard
      fillHeight
      maxHeightPercent={88}
      title="Filter auctions"
      visible={visible}
      onClose={onClose}
      footer={
        <View style={styles.footer}>
          <Button
            variant="outline"
            label={count > 0 ? `Reset (${count})` : 'Reset'}
            onPress={() => change({ ...INITIAL_AUCTION_FILTERS, sortBy: draft.sortBy })}
          />
          <Button
            label="APPLY FILTERS"
            accessibilityLabel="Apply filters"
            onPress={apply}
            style={styles.apply}
          />
        </View>
      }
    >
      <ScrollView
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        style={styles.scroller}
        contentContainerStyle={styles.filters}
      >
        <TitledFilter title="Sort by">
          <ChoiceChips
            label="Sort by"
            options={AUCTION_SORT_OPTIONS}
            chosen={draft.sortBy}
            onPress={(sortBy) => change({ sortBy })}
          />
        </TitledFilter>
        {availableMakes.length > 0 ? (
          <MultiSelectFilter
            title="Make"
            options={availableMakes.map(toOption)}
            chosen={draft.makes}
            onChange={(makes) => change({ makes })}
          />
        ) : null}
        <TextField
          label="Model"
          placeholder="e.g. M4, Golf"
          value={draft.model}
          onChangeText={(model) => change({ model })}
        />
        <MultiSelectFilter
          title="Body type"
          options={BODY_TYPE_ICONS}
          chosen={draft.bodyTypes}
          onChange={(bodyTypes) => change({ bodyTypes })}
        />
        <MultiSelectFilter
          title="Fuel type"
          options={fuels}
          chosen={draft.fuelTypes}
          onChange={(fuelTypes) => change({ fuelTypes })}
        />
        <MultiSelectFilter
          title="Transmission"
          options={gearboxes}
          chosen={draft.transmissions}
          onChange={(transmissions) => change({ transmissions })}
        />
        <TitledFilter title="Current bid (£)">
          <SideBySide>
            <AmountField
              hasHiddenLabel
              label="Lowest bid"
              placeholder="Min"
              value={draft.minBid}
              onChangeText={(minBid) => change({ minBid })}
            />
            <AmountField
              hasHiddenLabel
              label="Highest bid"
              placeholder="Max"
              value={draft.maxBid}
              onChangeText={(maxBid) => change({ maxBid })}
            />
          </SideBySide>
        </TitledFilter>
        <MoreAuctionFilters
          filters={draft}
          change={change}
          isOpen={hasMore}
          onToggle={() => setHasMore(!hasMore)}
        />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  filters: { gap: 20 },
  footer: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  apply: { flexGrow: 1 },
});
