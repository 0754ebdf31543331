import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { getListingById } from '@/data/listings/listingsApi';
import { removeFromWatchlist } from '@/data/watchlist/watchlistApi';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { ListPage } from '@/navigation/frames/ListPage';
import { useLateOpening } from '@/navigation/useLateOpening';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { Pager } from '@/ui/Pager';
import { Words } from '@/ui/Words';
import { CarSkeletons } from './CarSkeletons';
import { DealerSavedCard } from './saved/DealerSavedCard';
import { getSavedPage, type SavedEntry, type SavedKind } from './saved/dealerSavedApi';

const tabs = [
  { id: 'auctions', label: 'Auctions' },
  { id: 'retail', label: 'Retail cars' },
] as const;

async function findVehicle(listingId: string) {
  const listing = await getListingById(listingId);
  if (!listing) throw new Error('Vehicle unavailable.');
  return { name: 'VehicleDetail', params: { listing } };
}

/** The auctions and cars that a dealer keeps an eye on. */
export function DealerSavedScreen() {
  const navigation = useNavigation();
  const [{ kind, page }, setPlace] = useState<{ kind: SavedKind; page: number }>({
    kind: 'auctions',
    page: 1,
  });
  const { data, ...load } = useLoad(() => getSavedPage(kind, page), {
    key: `${kind} ${page}`,
    every: 20_000,
    failure: 'Saved vehicles could not be loaded.',
  });
  const removing = useAction({
    after: load.reload,
    failure: 'Could not remove this saved car. Please try again.',
  });
  const opening = useAction({ failure: 'Could not open this vehicle.' });
  const openLater = useLateOpening();

  const remove = ({ id, listingId }: SavedEntry) =>
    removing.run(
      () =>
        load.change(
          (saved) => ({
            ...saved,
            items: saved.items.filter((entry) => entry.id !== id),
            total: saved.total - 1,
          }),
          async () => {
            await removeFromWatchlist(listingId);
            // The hearts elsewhere follow.
            void useWatchlistStore.getState().hydrateFromApi();
          },
        ),
      id,
    );

  function open({ id, listingId, listing }: SavedEntry) {
    if (kind === 'retail') return void opening.run(() => openLater(() => findVehicle(listingId)), id);
    const auctionId = listing?.auction?.id;
    if (auctionId) navigation.navigate('AuctionDeepLink', { auctionId });
  }

  const isAuctions = kind === 'auctions';
  const what = isAuctions ? 'auctions' : 'retail cars';
  const browse = {
    label: isAuctions ? 'Browse Live Auctions' : 'Browse Retail Cars',
    onPress: () =>
      isAuctions
        ? navigation.navigate('Tabs', { screen: 'DealerBuyBid', params: { initialSection: 'live' } })
        : navigation.navigate('Tabs', { screen: 'Search' }),
  };
  const fault = removing.error ?? opening.error;

  return (
    <ListPage
      cards
      title="Saved"
      subtitle="Auctions and retail cars you have saved."
      load={load}
      items={data?.items ?? []}
      keyOf={({ id }) => id}
      renderRow={(entry) => (
        <DealerSavedCard
          entry={entry}
          kind={kind}
          isOpening={opening.isBusy(entry.id)}
          onOpen={() => open(entry)}
          onRemove={() => void remove(entry)}
        />
      )}
      skeleton={<CarSkeletons count={3} photoHeight={176} />}
      header={
        <>
          <Button variant="outline" size="sm" fullWidth {...browse} />
          <Chips
            label="Saved"
            chips={tabs}
            chosen={kind}
            onChoose={(chosen) => {
              if (chosen !== kind) setPlace({ kind: chosen, page: 1 });
            }}
          />
          <View style={styles.line}>
            <Words kind="note" aria-live="polite">
              {data ? `${data.total} saved ${what}` : load.error ? '' : 'Loading saved vehicles…'}
            </Words>
            {fault ? <Words kind="fault">{fault}</Words> : null}
          </View>
        </>
      }
      empty={{
        icon: 'heart-outline',
        title: `No saved ${what}`,
        subtitle: 'Save vehicles while browsing to find them here.',
        ctaLabel: browse.label,
        onCtaPress: browse.onPress,
        accent: true,
      }}
      footer={
        data ? (
          <Pager page={data.page} pages={data.pages} onChange={(next) => setPlace({ kind, page: next })} />
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({ line: { gap: 8 } });
