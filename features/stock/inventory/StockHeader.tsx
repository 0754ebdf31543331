/*
 * Provides the controls for the stock list: search, status filter, sorting, and the buttons for
 * adding vehicles. `StockHeader` keeps no view state: it shows the `view` it is given and reports
 * each change as a partial view, which the parent has to merge. `AddToStockButtons` either
 * navigates away or passes the chosen kind of import to its parent.
 */
import { useNavigation } from '@react-navigation/native';
import type { useStockImport } from '@/features/stock/import/StockImport';
import { ActionSheet } from '@/ui/ActionSheet';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ChoiceButton } from '@/ui/ChoiceButton';
import { SearchField } from '@/ui/SearchField';
import { SideBySide } from '@/ui/SideBySide';
import { useSheet } from '@/ui/useSheet';
import type { InventoryItem } from './inventoryItem';
import { getStatusOptions, type InventoryView, SORT_OPTIONS } from './inventoryRules';

interface StockHeaderProps {
  /** The whole stock. `undefined` if it hasn't loaded. */
  items: readonly InventoryItem[] | undefined;
  /** The number of vehicles that the list shows. */
  visible: number;
  view: InventoryView;
  onChange: (changes: Partial<InventoryView>) => void;
}

export function StockHeader({ items, visible, view, onChange }: StockHeaderProps) {
  // Counted from the whole stock, so the numbers in the menu don't shrink while the user searches.
  const statuses = getStatusOptions(items);
  // `view.filter` can hold any text. One that matches no status, such as "Drafts", falls back to
  // the first option, "All", as `getVisibleItems` does, so the button agrees with the list.
  const chosen = statuses.find(({ value }) => value === view.filter) ?? statuses[0];
  // Read out after the status, as in "Status: Live, 2". Left out until the stock has loaded, when
  // there is no number.
  const count = items ? `, ${chosen?.count}` : '';
  return (
    <>
      <SearchField
        label="Search dealer inventory"
        placeholder="Search by make, model, VRM..."
        value={view.search}
        onChangeText={(search) => onChange({ search })}
      />
      <SideBySide minWidth={140}>
        <ChoiceButton
          dense
          icon="filter-outline"
          title="Status"
          accessibilityLabel={`Status: ${chosen?.value}${count}. Show all statuses`}
          options={statuses}
          chosen={chosen?.value ?? 'All'}
          onChoose={(filter) => onChange({ filter })}
        />
        <ChoiceButton
          dense
          icon="swap-vertical-outline"
          title="Sort by"
          accessibilityLabel="Change inventory sorting"
          options={SORT_OPTIONS}
          chosen={view.sort}
          onChoose={(sort) => onChange({ sort })}
        />
      </SideBySide>
      {items ? <AppText kind="note">{`Showing ${visible} of ${items.length} vehicles`}</AppText> : null}
    </>
  );
}

/**
 * The type of `onImport` comes from the hook's own `open`, so the arguments 'url' and 'file' are
 * checked against what it accepts.
 */
export function AddToStockButtons({ onImport }: { onImport: ReturnType<typeof useStockImport>['open'] }) {
  const navigation = useNavigation();
  const sheet = useSheet();
  return (
    <>
      <SideBySide>
        <Button
          size="sm"
          fullWidth
          label="Add Vehicle"
          onPress={() => navigation.navigate('DealerListingMethod')}
        />
        <Button
          size="sm"
          fullWidth
          variant="outline"
          label="Import"
          accessibilityLabel="Import options"
          icon="chevron-down"
          iconPosition="right"
          onPress={sheet.open}
        />
      </SideBySide>
      <ActionSheet
        visible={sheet.visible}
        title="Import"
        actions={[
          { label: 'Import Listing', icon: 'link-outline', onPress: () => onImport('url') },
          { label: 'Bulk Import', icon: 'document-text-outline', onPress: () => onImport('file') },
        ]}
        onClose={sheet.close}
      />
    </>
  );
}
