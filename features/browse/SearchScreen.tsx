/*
 * Searches vehicles and shows them in pages, with featured cars in rows of their own above the
 * others. The filters hook owns the filters and a search key; the results hook turns both into a
 * page of listings, and the section rules divide that page and the separately loaded featured cars
 * into two groups. The search box, sort control, banner and filter sheet all change the same
 * filters, which starts the cycle again. Until new results arrive, the sections keep following the
 * filters of the results on display.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, type FlatList, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { navigateToTarget } from '@/core/navigationRef';
import { withTimeout } from '@/core/requests/timeouts';
import type { CarListing } from '@/data/listings/carListing';
import { getFeaturedListings } from '@/data/listings/listingsApi';
import { CarGridRow } from '@/features/vehicle/shared/cards/CarGridRow';
import { splitIntoRows } from '@/features/vehicle/shared/cards/columnRules';
import { useCarColumns } from '@/features/vehicle/shared/cards/useCarColumns';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Pagination } from '@/ui/Pagination';
import { useSheet } from '@/ui/useSheet';
import { CarSkeletons } from './CarSkeletons';
import { ExplanationBanner } from './search/ExplanationBanner';
import { ResultsBar } from './search/ResultsBar';
import { HorizontalVehicleCard } from './search/results/HorizontalVehicleCard';
import { retailResultSections } from './search/results/retailResultSections';
import { SearchBox } from './search/SearchBox';
import { activeFilterCount, PAGE_SIZE } from './search/searchFilters';
import { formatResultRange } from './search/searchRules';
import { FilterSheet } from './search/sheet/FilterSheet';
import { getVehicleTypeFilters, vehicleTypeOf } from './search/sheet/sheetRules';
import { useSearchFilters } from './search/useSearchFilters';
import { useSearchResults } from './search/useSearchResults';

/**
 * One shared array, so the fallback keeps its identity from render to render, unlike a new [] each
 * time.
 */
const NO_LISTINGS: CarListing[] = [];

/** How long the other results wait for the featured cars, in milliseconds. */
const FEATURED_TIMEOUT = 3000;

/**
 * Marks copies of the listings as featured, whatever the server said about them. The screen reads
 * only the data and the loading flag of this request, so a failure or timeout shows no error and
 * just leaves the featured rows out.
 */
const loadFeatured = async () =>
  (await withTimeout(FEATURED_TIMEOUT, getFeaturedListings())).map((listing) => ({
    ...listing,
    isFeatured: true,
  }));

export function SearchScreen() {
  const navigation = useNavigation();
  // searchKey goes to three places: the results hook, the scroll effect and the key of the search
  // box. A new key therefore also mounts a new box with the text from the filters.
  const { filters, changeFilters, resetFilters, searchKey } = useSearchFilters();
  // The remaining fields, collected in load, include the loading flag, error and refresh function
  // that go to the list page.
  const { results, isSearching, isChangingPage, openPage, retryPage, ...load } = useSearchResults(
    filters,
    searchKey,
  );
  // Featured cars don't depend on the filters, so one load serves every search made while the
  // screen is mounted.
  const featured = useLoad(loadFeatured, { on: 'mount' });
  const sheet = useSheet();
  const list = useRef<FlatList<CarListing[]>>(null);

  const page = results?.page ?? 1;
  const total = results?.total ?? 0;
  // Page comes from the results, so the list jumps to the top when the new page has arrived, not
  // when its button is pressed. A page that fails to load leaves the scroll position alone.
  useEffect(() => list.current?.scrollToOffset({ offset: 0 }), [page, searchKey]);

  // Use the filters of the displayed results, so that featured cars stay until the new results arrive.
  const shownFilters = results?.filters ?? filters;
  // Errors are shown by the list page below, so the section rules are told that there is none.
  const sections = retailResultSections(results?.listings ?? NO_LISTINGS, featured.data ?? NO_LISTINGS, {
    page,
    filterCount: activeFilterCount(shownFilters),
    query: shownFilters.searchText,
    sortId: shownFilters.sortBy,
    quickFilter: shownFilters.quickFilter,
    loading: !results,
    error: false,
  });
  // Decides what an empty result offers. Spaces alone don't count as text, and without text or
  // with another vehicle type the offer is to clear the filters.
  const hasOnlySearchedCars = filters.searchText.trim() !== '' && vehicleTypeOf(filters) === 'CAR';
  const columns = useCarColumns();
  // Featured cars are split on their own so that they never share a row with regular ones. The
  // note "All listings below" follows the last featured row: index 1 if there are two, while with
  // none the comparison is with -1, which no row has.
  const featuredRows = splitIntoRows(sections.featured, columns);

  // The warranty action exists only for active classified listings; other cards get undefined
  // instead of a handler.
  const renderCard = (listing: CarListing) => (
    <HorizontalVehicleCard
      listing={listing}
      onPress={() => navigateToTarget(vehicleTarget(listing))}
      onWarranty={
        listing.status === 'ACTIVE' && listing.listingType === 'CLASSIFIED'
          ? () => navigation.navigate('Warranty', { listingId: listing.id })
          : undefined
      }
    />
  );

  // An error goes to the list page only if there are results to keep; with a total of 0 it appears
  // as the empty state, with a button to try again. Submitting unchanged text reloads, as changing
  // the filters to the same value would not be a new search. The pager is hidden during a search
  // and when one page holds everything; at 10 per page, 34 vehicles make 4 pages. The sheet's
  // total has three states: null while searching, undefined after an error, otherwise the number.
  return (
    <>
      <ListPage
        cards
        ref={list}
        title="Find Your Perfect Car"
        load={{
          ...load,
          // Wait for the featured cars: if they appeared later, they would push the others down.
          loading: load.loading || (featured.loading && filters.quickFilter === 'all'),
          error: total > 0 ? load.error : null,
        }}
        items={[...featuredRows, ...splitIntoRows(sections.regular, columns)]}
        keyExtractor={([first]) => `${first?.id}`}
        renderRow={(row, index) => (
          <>
            <CarGridRow cars={row} columns={columns} renderCar={renderCard} />
            {index === featuredRows.length - 1 ? (
              <AppText kind="note" style={styles.below}>
                All listings below
              </AppText>
            ) : null}
          </>
        )}
        // On phones, one card fills most of the screen, so render only a few at once.
        initialNumToRender={3}
        windowSize={5}
        skeleton={<CarSkeletons count={4} photoHeight={220} />}
        header={
          <View style={styles.header}>
            <SearchBox
              // When the filters are replaced or reset, the key discards text that was typed but not searched for.
              key={searchKey}
              text={filters.searchText}
              onSearch={(searchText) =>
                searchText === filters.searchText ? void load.refresh() : changeFilters({ searchText })
              }
            />
            {filters.aiExplanation ? (
              <ExplanationBanner
                text={filters.aiExplanation}
                onDismiss={() => changeFilters({ aiExplanation: '' })}
              />
            ) : null}
            <ResultsBar
              summary={isSearching ? 'Loading vehicles…' : results ? formatResultRange(page, total) : ''}
              filters={filters}
              onSort={(sortBy) => changeFilters({ sortBy })}
              onOpenFilters={sheet.open}
              onClear={resetFilters}
            />
            {featuredRows.length > 0 ? (
              <AppText kind="sectionCapitals" style={styles.featured}>
                FEATURED LISTINGS
              </AppText>
            ) : null}
          </View>
        }
        empty={
          load.error
            ? {
                icon: 'alert-circle-outline',
                eyebrow: 'Connection error',
                title: 'Unable to load vehicles',
                subtitle: load.error,
                ctaLabel: 'Try again',
                onCtaPress: load.refresh,
              }
            : {
                icon: 'search-outline',
                eyebrow: 'No results',
                title: 'Nothing matched that search',
                ...(hasOnlySearchedCars
                  ? {
                      subtitle:
                        'Only cars were searched. Try a different make or model, or search all vehicles.',
                      ctaLabel: 'Search all vehicles',
                      // Changes only the filters for the vehicle type, where the other button
                      // resets them all.
                      onCtaPress: () => changeFilters(getVehicleTypeFilters('')),
                    }
                  : {
                      subtitle: 'Try a different make or model, or clear your filters to see everything.',
                      ctaLabel: 'Clear filters',
                      onCtaPress: resetFilters,
                    }),
              }
        }
        footer={
          isSearching || total <= PAGE_SIZE ? null : (
            <View style={styles.footer}>
              {retryPage ? (
                <Button variant="outline" fullWidth label="Loading failed — retry" onPress={retryPage} />
              ) : null}
              <Pagination
                page={page}
                pageCount={Math.ceil(total / PAGE_SIZE)}
                busy={isChangingPage}
                onChange={openPage}
              />
              {isChangingPage ? <ActivityIndicator color={Colors.accent} /> : null}
            </View>
          )
        }
      />
      <FilterSheet
        visible={sheet.visible}
        onClose={sheet.close}
        filters={filters}
        changeFilters={changeFilters}
        resetFilters={resetFilters}
        total={isSearching ? null : load.error ? undefined : total}
      />
    </>
  );
}

/**
 * The header's negative margin brings the first row 8 closer to it.
 */
const styles = StyleSheet.create({
  header: { gap: 8, marginBottom: -8 },
  featured: { color: Colors.warningLight },
  below: { marginTop: 12 },
  footer: { gap: 12 },
});
