import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { countOf } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { type SavedListing, useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { CarRow } from '@/features/vehicle/offered/cards/CarRow';
import { carColumns, inRows } from '@/features/vehicle/offered/cards/columnRules';
import { ListPage } from '@/navigation/frames/ListPage';
import { useDealershipRights } from '@/navigation/gates/useDealershipRights';
import { openSearch } from '@/navigation/openSearch';
import { useDealerWorkspace } from '@/navigation/tabs/useDealerWorkspace';
import { useLateOpening } from '@/navigation/useLateOpening';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { CarSkeletons } from './CarSkeletons';
import { DealerSavedScreen } from './DealerSavedScreen';
import { SavedCard } from './saved/SavedCard';
import { SavedRow } from './saved/SavedRow';
import { inOrder, savedOrders } from './saved/savedRules';
import { savedTarget } from './saved/savedTarget';

export const SavedScreen = () => (useDealerWorkspace() ? <DealerSavedScreen /> : <PersonalSavedScreen />);

/** The vehicles that a person keeps an eye on. */
function PersonalSavedScreen() {
  const { width, fontScale } = useWindowDimensions();
  const role = useAuthStore(({ accountRole }) => accountRole);
  const { actingUserId } = useDealershipRights();
  const { savedListings, isLoading, loadError, hydrateFromApi } = useWatchlistStore();
  const { refreshing, refresh } = useLoad(async () => {
    await hydrateFromApi();
    return true;
  });
  const [isGrid, setGrid] = useState(true);
  const [place, setPlace] = useState(0);
  const order = savedOrders[place % savedOrders.length] ?? savedOrders[0];
  const opening = useAction();
  const openLater = useLateOpening();

  const openSavedVehicle = (listing: SavedListing, makeOffer = false) =>
    opening.run(
      () =>
        openLater(async (isAwaited) => {
          const found = await savedTarget(listing, { role, makeOffer });
          if ('name' in found) return found;
          if (isAwaited()) void alert(found);
          return null;
        }),
      listing.id,
    );

  const count = savedListings.length;
  const columns = isGrid ? carColumns(width, fontScale) : 1;
  const SavedVehicle = isGrid ? SavedCard : SavedRow;
  const view = isGrid ? 'list' : 'grid';

  return (
    <ListPage
      cards
      eyebrow={count > 0 ? `${count} saved` : undefined}
      title="Saved Cars"
      margin={24}
      load={{ loading: isLoading && count === 0, error: loadError, refreshing, refresh }}
      items={inRows(inOrder(savedListings, order.id), columns)}
      keyOf={([first]) => `${first?.id}`}
      renderRow={(row, index) => (
        <View style={index > 0 && styles.lower}>
          <CarRow
            cars={row}
            columns={columns}
            renderCar={(listing) => (
              <SavedVehicle
                listing={listing}
                userId={actingUserId}
                isOpening={opening.isBusy(listing.id)}
                onOpen={openSavedVehicle}
              />
            )}
          />
        </View>
      )}
      skeleton={<CarSkeletons count={3} photoHeight={176} />}
      header={
        count > 0 ? (
          <View style={styles.bar}>
            <Words kind="note" style={styles.count}>{`${countOf(count, 'car')} saved`}</Words>
            <View style={styles.controls}>
              <Button
                size="sm"
                variant="outline"
                label={order.label}
                accessibilityLabel={`Sort saved cars, currently ${order.label}`}
                icon={<Ionicons name="swap-vertical-outline" size={16} color={Colors.textMuted} />}
                iconPosition="left"
                onPress={() => setPlace(place + 1)}
                style={styles.sort}
              />
              <IconButton
                accessibilityLabel={`Switch to ${view} view`}
                icon={<Ionicons name={`${view}-outline`} size={22} color={Colors.textMuted} />}
                onPress={() => setGrid(!isGrid)}
              />
            </View>
          </View>
        ) : null
      }
      empty={{
        icon: 'heart-outline',
        title: 'No Saved Cars Yet',
        subtitle: "Save the vehicles you're interested in by clicking the heart icon on any listing.",
        ctaLabel: 'BROWSE LISTINGS',
        onCtaPress: () => openSearch(),
        accent: true,
      }}
    />
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flexGrow: 1 },
  controls: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  sort: { flexShrink: 1 },
  lower: { marginTop: 4 },
});
