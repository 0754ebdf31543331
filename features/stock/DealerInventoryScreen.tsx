/*
 * Shows the signed-in dealer's own vehicles as a list or as a two-column grid, with the opened
 * vehicle's detail beside or over them. One load supplies the data, and its reload is shared with
 * the notification hook and the import, while the stock actions receive the whole load. Search,
 * filter and sort live in one view state and are applied to the loaded items on the device, so
 * changing them needs no new load. Route parameters can preset the filter.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { serverNow } from '@/core/requests/serverClock';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { ListPage } from '@/navigation/layouts/ListPage';
import { ListWithDetail } from '@/navigation/layouts/ListWithDetail';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Skeleton } from '@/ui/Skeleton';
import { useLargeText } from '@/ui/useLargeText';
import { StockImport, useStockImport } from './import/StockImport';
import { type InventoryItem, mapApiListing } from './inventory/inventoryItem';
import { getVisibleItems, type InventoryView } from './inventory/inventoryRules';
import { ListingDetail } from './inventory/ListingDetail';
import { StockGridCard } from './inventory/StockGridCard';
import { AddToStockButtons, StockHeader } from './inventory/StockHeader';
import { StockListCard } from './inventory/StockListCard';
import { StockSheets } from './inventory/StockSheets';
import { useInventoryViewMode } from './inventory/useInventoryViewMode';
import { useStockActions } from './inventory/useStockActions';
import { useReloadOnNotification } from './ownListing/useReloadOnNotification';

const loadStock = async (): Promise<InventoryItem[]> => {
  const listings = await fetchAllMyListings();
  // Read once, after the listings have arrived, so that all items of one load are mapped against
  // the same moment of the server's clock.
  const now = serverNow();
  return listings.map((listing) => mapApiListing(listing, now));
};

/**
 * Serves both as the initial state and as the base that "Show all" returns to.
 */
const defaultView: InventoryView = { filter: 'All', search: '', sort: 'newest' };

/**
 * Starts a pair at each even index. Five items give pairs from indexes 0, 2 and 4, and as `slice`
 * stops at the end of the array, the last pair holds one item. No items give no pairs.
 */
const toPairs = (items: readonly InventoryItem[]): InventoryItem[][] =>
  items.flatMap((_, index) => (index % 2 === 0 ? [items.slice(index, index + 2)] : []));

export function DealerInventoryScreen() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'DealerInventory'>>();
  // Decides whether the add buttons and the import exist at all, and is passed on to the list
  // cards and the detail. The grid cards don't receive it.
  const canManage = useDealerAccess().hasPermission('MANAGE_INVENTORY');
  const stock = useLoad(loadStock, { fallbackMessage: 'Could not load inventory. Check your connection.' });
  useReloadOnNotification(stock.reload);
  const actions = useStockActions(stock);
  const imports = useStockImport(stock.reload);
  const { mode, toggle } = useInventoryViewMode();
  const isLargeText = useLargeText();

  // Starts as undefined, so that parameters present on the first render count as new and are
  // applied at once.
  const [appliedParams, setAppliedParams] = useState<typeof params>(undefined);
  const [view, setView] = useState(defaultView);
  // Adjusts the state while rendering, so React renders again before any child shows the old
  // filter. The comparison is by identity: a filter that the user picks later stays until
  // navigation supplies another `params` object. `setAppliedParams` must run whenever this
  // condition holds, or the render would repeat endlessly.
  if (params !== appliedParams) {
    setAppliedParams(params);
    if (params?.status) setView({ ...view, filter: params.status });
  }

  // Deferred, so that typing in the search field stays fast with a long list.
  const items = getVisibleItems(stock.data ?? [], useDeferredValue(view));
  // Reads the current view rather than the deferred one. A search of spaces alone doesn't count as
  // a filter.
  const isFiltered = view.search.trim() !== '' || view.filter !== 'All';
  // Shared by the list and the grid, which differ only in their items, keys and rows.
  const listProps = {
    cards: true,
    margin: 16,
    title: 'Stock',
    load: stock,
    // With large text, only the list is available: the grid's columns would be too narrow.
    controls: isLargeText ? undefined : (
      <IconButton
        accessibilityLabel={mode === 'list' ? 'Switch to grid view' : 'Switch to list view'}
        onPress={toggle}
        icon={
          <Ionicons
            name={mode === 'list' ? 'grid-outline' : 'list-outline'}
            size={22}
            color={Colors.textPrimary}
          />
        }
      />
    ),
    header: (
      <>
        {canManage ? <AddToStockButtons onImport={imports.open} /> : null}
        <StockHeader
          items={stock.data}
          visible={items.length}
          view={view}
          onChange={(changes) => setView({ ...view, ...changes })}
        />
      </>
    ),
    skeleton: (
      <View aria-label="Loading" style={styles.skeleton}>
        {[1, 2, 3, 4].map((index) => (
          <Skeleton key={index} w="100%" h={76} r={18} />
        ))}
      </View>
    ),
    empty: isFiltered
      ? ({
          icon: 'car-outline',
          title: 'No vehicles found',
          subtitle: 'Try adjusting your search or filters.',
          ctaLabel: 'Show all',
          // Resets the search and the filter, but keeps the chosen sort order, which can't hide
          // vehicles.
          onCtaPress: () => setView({ ...defaultView, sort: view.sort }),
        } as const)
      : ({
          icon: 'car-outline',
          title: 'No vehicles found',
          subtitle: 'Add your first vehicle to start building your dealership inventory.',
        } as const),
  };

  // The detail is keyed by the item's id, so opening another vehicle mounts a fresh detail without
  // the previous one's local state. The pages are keyed by `mode`, because a row is a single item
  // in one and a pair in the other.
  return (
    <>
      <ListWithDetail
        onBack={actions.close}
        detail={
          actions.openItem ? (
            <ListingDetail
              key={actions.openItem.id}
              item={actions.openItem}
              actions={actions}
              canManage={canManage}
            />
          ) : null
        }
      >
        {mode === 'list' || isLargeText ? (
          <ListPage
            {...listProps}
            key={mode}
            items={items}
            keyExtractor={({ id }) => id}
            renderRow={(item) => <StockListCard item={item} actions={actions} canManage={canManage} />}
          />
        ) : (
          <ListPage
            {...listProps}
            key={mode}
            items={toPairs(items)}
            keyExtractor={([first]) => first?.id ?? ''}
            renderRow={(pair) => (
              <View style={styles.pair}>
                {pair.map((item) => (
                  <StockGridCard key={item.id} item={item} onPress={() => actions.open(item)} />
                ))}
                {pair.length === 1 ? <View style={styles.gap} /> : null}
              </View>
            )}
          />
        )}
      </ListWithDetail>
      <StockSheets actions={actions} />
      {canManage ? <StockImport imports={imports} /> : null}
    </>
  );
}

/**
 * `gap` takes the place of the missing second card when the number of items is odd.
 */
const styles = StyleSheet.create({
  skeleton: { gap: 12 },
  pair: { flexDirection: 'row', gap: 12 },
  gap: { flex: 1 },
});
