/*
 * Shows a dealer's saved vehicles in two tabs, auctions and retail cars, as numbered pages of
 * cards to open or remove. `kind` decides which of two page loaders is enabled and supplies the
 * list, the total and the pagination. Removing a card changes the loaded page and calls the
 * server, while opening a retail car fetches its listing first. Both actions keep their own error
 * but share one line in the header, so removing, opening, refreshing and changing the tab or page
 * clear both errors first.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import type { RouteTarget } from '@/core/navigationRef';
import { getListingById } from '@/data/listings/listingsApi';
import { removeFromWatchlist } from '@/data/watchlist/watchlistApi';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { ListPage } from '@/navigation/layouts/ListPage';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { Pagination } from '@/ui/Pagination';
import { CarSkeletons } from './CarSkeletons';
import { DealerSavedCard } from './saved/DealerSavedCard';
import { getSavedPage, type SavedEntry, type SavedKind } from './saved/dealerSavedApi';

const tabs = [
  { id: 'auctions', label: 'Auctions' },
  { id: 'retail', label: 'Retail cars' },
] as const;

/**
 * Fetches the listing by its id, so the vehicle page gets current data and not the saved entry. A
 * missing listing throws, so that no route is ever built without one.
 */
async function loadVehicleTarget(listingId: string): Promise<RouteTarget> {
  const listing = await getListingById(listingId);
  if (!listing) throw new Error('Vehicle unavailable.');
  return { name: 'VehicleDetail', params: { listing } };
}

/** Each tab has its own pages, so that a failed load never shows the other tab's vehicles. */
const useSavedPages = (kind: SavedKind, isShown: boolean) =>
  useNumberedPages((page) => getSavedPage(kind, page), null, {
    enabled: isShown,
    every: 20_000,
    fallbackMessage: 'Saved vehicles could not be loaded.',
  });

export function DealerSavedScreen() {
  const navigation = useNavigation();
  const [kind, setKind] = useState<SavedKind>('auctions');
  const isAuctions = kind === 'auctions';
  // Both hooks run on each render, as React needs the same hooks in the same order. `enabled` is
  // true for just one of them, the tab in view.
  const pagesByKind = {
    auctions: useSavedPages('auctions', isAuctions),
    retail: useSavedPages('retail', !isAuctions),
  };
  const { listRef, ...savedPages } = pagesByKind[kind];
  const { load, total } = savedPages;
  const removing = useAction({
    reload: load.reload,
    fallbackMessage: 'Could not remove this saved car. Please try again.',
  });
  const opening = useAction({ fallbackMessage: 'Could not open this vehicle.' });
  const navigateAsync = useAsyncNavigation();

  function clearErrors() {
    removing.setError(null);
    opening.setError(null);
  }

  // The two ids differ: `id` is the saved entry, which the list drops, and `listingId` is the
  // vehicle, which the server call needs. `updateOptimistically` takes the changed page first and
  // the request second. The total goes down with the items, from 4 to 3 for example, while an
  // unknown total or 0 stays as it is.
  function remove({ id, listingId }: SavedEntry) {
    clearErrors();
    void removing.run(
      () =>
        load.updateOptimistically(
          (saved) => ({
            ...saved,
            items: saved.items.filter((entry) => entry.id !== id),
            total: saved.total && saved.total - 1,
          }),
          async () => {
            // If this fails, it throws and the hearts aren't loaded again. Their update isn't
            // awaited, so it can't delay the removal or make it fail.
            await removeFromWatchlist(listingId);
            // Update the hearts on other screens.
            void useWatchlistStore.getState().hydrateFromApi();
          },
        ),
      id,
    );
  }

  function open({ id, listingId, listing }: SavedEntry) {
    clearErrors();
    // The `id` is passed to `run` so that `isBusy(entry.id)` can mark just the card that is being
    // opened.
    if (!isAuctions) return void opening.run(() => navigateAsync(() => loadVehicleTarget(listingId)), id);
    // The auction page takes only an id, so nothing has to be fetched before navigating.
    const auctionId = listing?.auction?.id;
    if (auctionId) navigation.navigate('AuctionDeepLink', { auctionId });
  }

  const itemsLabel = isAuctions ? 'auctions' : 'retail cars';
  const browseAction = {
    label: isAuctions ? 'Browse Live Auctions' : 'Browse Retail Cars',
    onPress: () =>
      isAuctions
        ? navigation.navigate('Tabs', { screen: 'DealerBuyBid', params: { initialSection: 'live' } })
        : navigation.navigate('Tabs', { screen: 'Search' }),
  };
  // If both actions have failed, the error of the removal is shown.
  const error = removing.error ?? opening.error;

  return (
    <ListPage
      cards
      ref={listRef}
      title="Saved"
      subtitle="Auctions and retail cars you have saved."
      load={{
        ...savedPages.loadWithPlaceholders,
        // Has to come after the spread, as it replaces the `refresh` in there.
        refresh() {
          clearErrors();
          return load.refresh();
        },
      }}
      items={savedPages.items}
      keyExtractor={({ id }) => id}
      renderRow={(entry) => (
        <DealerSavedCard
          entry={entry}
          kind={kind}
          isOpening={opening.isBusy(entry.id)}
          onOpen={() => open(entry)}
          onRemove={() => remove(entry)}
        />
      )}
      skeleton={<CarSkeletons count={3} photoHeight={176} />}
      header={
        <>
          <Button variant="outline" size="sm" fullWidth {...browseAction} />
          <Chips
            label="Saved"
            chips={tabs}
            chosen={kind}
            onChoose={(chosen) => {
              // Without this check, pressing the open tab again would send the dealer back to page
              // 1.
              if (chosen === kind) return;
              clearErrors();
              setKind(chosen);
              // In this handler, `savedPages` still belongs to the tab being left, so the pages of
              // the new one are looked up by `chosen`. Each visit to a tab starts at its first
              // page.
              pagesByKind[chosen].goToPage(1);
            }}
          />
          <View style={styles.status}>
            <AppText kind="note" aria-live="polite">
              {total !== undefined
                ? pluralize(total, isAuctions ? 'saved auction' : 'saved retail car')
                : load.error
                  ? ''
                  : 'Loading saved vehicles…'}
            </AppText>
            {error ? <AppText kind="error">{error}</AppText> : null}
          </View>
        </>
      }
      empty={
        // With a `total` above 0, only this page is empty.
        total
          ? undefined
          : {
              icon: 'heart-outline',
              title: `No saved ${itemsLabel}`,
              subtitle: 'Save vehicles while browsing to find them here.',
              ctaLabel: browseAction.label,
              onCtaPress: browseAction.onPress,
              accent: true,
            }
      }
      footer={
        <Pagination
          page={savedPages.page}
          pageCount={savedPages.pages}
          busy={savedPages.isChangingPage}
          onChange={(newPage) => {
            // An error about a card on the old page would make no sense above the new one.
            clearErrors();
            savedPages.goToPage(newPage);
          }}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ status: { gap: 8 } });
