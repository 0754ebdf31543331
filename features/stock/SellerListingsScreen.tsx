/*
 * Shows the seller's own listings under status tabs, with the means to add, import and manage
 * them. One loaded list supplies the rows, the tab counts and the row menu, and its reload
 * function is handed to the notification hook and the stock import. The permission to manage
 * inventory decides whether rows get a menu and whether the add and import buttons appear. Route
 * params can name a listing to open, which waits until that listing has loaded.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Chips } from '@/ui/Chips';
import { ImportButtons } from './import/ImportButtons';
import { StockImport, useStockImport } from './import/StockImport';
import { ListingCard } from './listings/ListingCard';
import { ListingMenu } from './listings/ListingMenu';
import { filterListings, LISTING_TABS, type ListingTab } from './listings/listingFilter';
import { useListingMenu } from './listings/useListingMenu';
import { useReloadOnNotification } from './ownListing/useReloadOnNotification';
import { AddListingButton } from './shared/AddListingButton';

export function SellerListingsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'SellerListings'>>();
  const list = useLoad(fetchAllMyListings, { fallbackMessage: 'Could not load all listings. Please retry.' });
  useReloadOnNotification(list.reload);
  const { mayManageInventory } = useDealershipPermissions();
  const menu = useListingMenu(list);
  const imports = useStockImport(list.reload);
  const [tab, setTab] = useState<ListingTab>('ALL');
  // Stays an empty array until data arrives, so filtering and lookup need no null check. The chip
  // counts come from this full array whichever tab is chosen, and a count of 0 is passed as
  // undefined.
  const all = list.data ?? [];

  // Remembers which params object was already acted on, compared by identity, so a reload does not
  // reopen the menu. The initial undefined also matches a route without params, which skips the
  // lookup.
  const handledParams = useRef<typeof params>(undefined);
  const openFocusedListing = useEffectEvent(() => {
    const focusedListing =
      handledParams.current === params ? undefined : all.find(({ id }) => id === params?.focusListingId);
    // Leaves before the params are marked as handled, so the request stays pending until both the
    // listing and the permission are there.
    if (!focusedListing || !mayManageInventory) return;
    handledParams.current = params;
    // A listing in another status, such as SOLD, gets its menu opened even when the params ask for
    // mark_sold.
    const isOnSale = focusedListing.status === 'ACTIVE' || focusedListing.status === 'OFFER_ACCEPTED';
    if (params?.focusAction === 'mark_sold' && isOnSale) menu.runAction('mark_sold', focusedListing);
    else menu.open(focusedListing);
  });
  // Params, listings and permission can arrive in any order, so a change in each of them tries
  // again.
  useEffect(() => openFocusedListing(), [params, list.data, mayManageInventory]);

  return (
    <>
      <ListPage
        cards
        title="My Listings"
        load={list}
        items={filterListings(all, tab)}
        keyExtractor={({ id }) => id}
        renderRow={(listing) => (
          <ListingCard
            listing={listing}
            busy={menu.isBusy(listing.id)}
            onOpenMenu={mayManageInventory ? () => menu.open(listing) : undefined}
          />
        )}
        controls={
          mayManageInventory ? (
            <>
              <ImportButtons open={imports.open} />
              <AddListingButton />
            </>
          ) : null
        }
        header={
          <Chips
            label="Status"
            chips={LISTING_TABS.map((id) => ({
              id,
              label: id,
              count: filterListings(all, id).length || undefined,
            }))}
            chosen={tab}
            onChoose={setTab}
          />
        }
        onShowAll={all.length > 0 && tab !== 'ALL' ? () => setTab('ALL') : undefined}
        empty={{
          icon: 'pricetags-outline',
          title: 'No listings yet',
          subtitle: 'List your first vehicle to start selling.',
          ctaLabel: 'Sell a car',
          onCtaPress: () => navigation.navigate('SellCarFlow'),
        }}
      />
      <ListingMenu menu={menu} />
      <StockImport imports={imports} />
    </>
  );
}
