/*
 * Shows a person's saved cars, or hands over to the dealer version in a dealer workspace. The cars
 * live in the watchlist store: the load hook only triggers its hydration, and the screen sorts
 * what the store holds and cuts it into rows on each render. Layout and sort order are local
 * state, so they last only as long as the personal screen stays mounted. Opening a car first loads
 * its target, then either navigates or shows a dialog, and the car's id marks the card that is
 * busy meanwhile.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { type SavedListing, useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { CarGridRow } from '@/features/vehicle/shared/cards/CarGridRow';
import { carColumns, splitIntoRows } from '@/features/vehicle/shared/cards/columnRules';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ListPage } from '@/navigation/layouts/ListPage';
import { openSearch } from '@/navigation/openSearch';
import { useIsDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { CarSkeletons } from './CarSkeletons';
import { DealerSavedScreen } from './DealerSavedScreen';
import { SavedCard } from './saved/SavedCard';
import { SavedRow } from './saved/SavedRow';
import { savedSortOptions, sortSavedListings } from './saved/savedRules';
import { loadSavedTarget } from './saved/savedTarget';

/**
 * The two screens are separate components so that each runs its own hooks. Switching workspace
 * unmounts one and mounts the other, which also resets the sort order and layout.
 */
export const SavedScreen = () => (useIsDealerWorkspace() ? <DealerSavedScreen /> : <PersonalSavedScreen />);

function PersonalSavedScreen() {
  const { width, fontScale } = useWindowDimensions();
  const role = useAuthStore(({ accountRole }) => accountRole);
  const { actingUserId } = useDealershipPermissions();
  const { savedListings, isLoading, loadError, hydrateFromApi } = useWatchlistStore();
  // The callback returns just true because the list is drawn from the store's savedListings, not
  // from this hook's data. The hook supplies the refresh function and its progress flag.
  const { refreshing, refresh } = useLoad(async () => {
    await hydrateFromApi();
    return true;
  });
  const [isGrid, setGrid] = useState(true);
  const [sortIndex, setSortIndex] = useState(0);
  // sortIndex only ever grows, and the remainder wraps it round: with three options, index 4 would
  // give 4 % 3 = 1, the second one.
  const sortOrder = savedSortOptions[sortIndex % savedSortOptions.length] ?? savedSortOptions[0];
  const opening = useAction();
  const navigateAsync = useAsyncNavigation();

  const openSavedVehicle = (listing: SavedListing, makeOffer = false) =>
    opening.run(
      () =>
        navigateAsync(async (isCurrent) => {
          const target = await loadSavedTarget(listing, { role, makeOffer });
          // A target with a name is a route to open. Anything else is the content of a dialog, and
          // returning null then leaves navigateAsync without a destination.
          if ('name' in target) return target;
          // The dialog is skipped once isCurrent() says this request no longer counts. It isn't
          // awaited, so the card stops being busy without waiting for the person to close it.
          if (isCurrent()) void alert(target);
          return null;
        }),
      listing.id,
    );

  const count = savedListings.length;
  const columns = isGrid ? carColumns(width, fontScale) : 1;
  // Both components take the same props. They are different types to React, so changing the layout
  // mounts the cards anew.
  const SavedVehicle = isGrid ? SavedCard : SavedRow;
  // Names the view that a press leads to, not the current one: the grid shows the list icon and
  // "Switch to list view".
  const otherView = isGrid ? 'list' : 'grid';

  // Loading is reported only while there are no cars, so a reload leaves the saved ones on screen.
  // Each row's key is its first car's id.
  return (
    <ListPage
      cards
      eyebrow={count > 0 ? `${count} saved` : undefined}
      title="Saved Cars"
      margin={24}
      load={{ loading: isLoading && count === 0, error: loadError, refreshing, refresh }}
      items={splitIntoRows(sortSavedListings(savedListings, sortOrder.id), columns)}
      keyExtractor={([first]) => `${first?.id}`}
      renderRow={(row, index) => (
        <View style={index > 0 && styles.lower}>
          <CarGridRow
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
            <AppText kind="note" style={styles.count}>{`${pluralize(count, 'car')} saved`}</AppText>
            <View style={styles.controls}>
              <Button
                size="sm"
                variant="outline"
                label={sortOrder.label}
                accessibilityLabel={`Sort saved cars, currently ${sortOrder.label}`}
                icon={<Ionicons name="swap-vertical-outline" size={16} color={Colors.textMuted} />}
                iconPosition="left"
                onPress={() => setSortIndex(sortIndex + 1)}
                style={styles.sort}
              />
              <IconButton
                accessibilityLabel={`Switch to ${otherView} view`}
                icon={<Ionicons name={`${otherView}-outline`} size={22} color={Colors.textMuted} />}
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
        // Calls openSearch without arguments, so nothing passed to onCtaPress can be taken for
        // search filters.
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
