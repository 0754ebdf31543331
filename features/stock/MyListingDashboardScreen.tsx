/*
 * Gives sellers an overview of all their listings, with summary figures above the rows and tools
 * below them. The listings and the server's statistics are loaded separately, so the rows don't
 * wait for the figures. The boost state is created here and shared by the tools that start a boost
 * and the component that carries it out, and it receives the listings' reload.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount, pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { getListingStats } from '@/data/listings/listingStatsApi';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { ListPage } from '@/navigation/layouts/ListPage';
import { PageTabs } from '@/navigation/tabs/PageTabs';
import { FigureTiles } from '@/ui/FigureTiles';
import { SectionHeading } from '@/ui/SectionHeading';
import { ListingTools } from './overview/ListingTools';
import { OverviewRow } from './overview/OverviewRow';
import { FeaturedBoost, useFeaturedBoost } from './ownListing/FeaturedBoost';
import { AddListingButton } from './shared/AddListingButton';

/**
 * `as const` keeps the routes as literal types instead of plain strings. The DASHBOARD tab leads
 * to the route `Profile`, which is why the page passes that name as the active one.
 */
const tabs = [
  { label: 'HOME', icon: 'home-outline', route: 'Home' },
  { label: 'SEARCH', icon: 'search-outline', route: 'Search' },
  { label: 'LIVE', icon: 'hammer-outline', route: 'Live' },
  { label: 'SAVED', icon: 'heart-outline', route: 'Saved' },
  { label: 'DASHBOARD', icon: 'grid-outline', route: 'Profile' },
] as const;

export function MyListingDashboardScreen() {
  const navigation = useNavigation();
  // Splits off the data, with an empty array until they arrive. The rest, including `reload`, goes
  // to the page as its load state.
  const { data: listings = [], ...load } = useLoad(fetchAllMyListings, {
    fallbackMessage: 'Could not load your listings. Please retry.',
  });
  // Until this request has succeeded, most figures are calculated from the listings.
  const { data: stats } = useLoad(getListingStats);
  const boost = useFeaturedBoost(load.reload);
  // Fallback for the ACTIVE tile while `stats` is undefined.
  const active = listings.filter(({ status }) => status === 'ACTIVE').length;
  // A missing view count adds nothing: counts of 10, null and 5 give 15.
  const views = listings.reduce((sum, { viewCount }) => sum + (viewCount ?? 0), 0);

  // The figures and the tools are left out while there are no listings, so the empty state stands
  // alone. OFFERS has no fallback, because the listings aren't used to count offers. The note
  // "total" counts the loaded listings, even once the server's figures are shown.
  return (
    <>
      <ListPage
        eyebrow="MY LISTINGS"
        title="Selling"
        controls={<AddListingButton />}
        load={load}
        items={listings}
        keyExtractor={({ id }) => id}
        renderRow={(listing) => <OverviewRow listing={listing} />}
        header={
          listings.length > 0 ? (
            <>
              <FigureTiles
                tiles={[
                  {
                    label: 'ACTIVE',
                    value: formatCount(stats?.activeListings ?? active),
                    note: `${listings.length} total`,
                  },
                  { label: 'VIEWS', value: formatCount(stats?.totalViews ?? views), note: 'all listings' },
                  {
                    label: 'OFFERS',
                    value: formatCount(stats?.offersReceived),
                    note: 'tap to view',
                    onPress: () => navigation.navigate('SellerOffers'),
                  },
                ]}
              />
              <SectionHeading capitals title="Your listings" note={pluralize(listings.length, 'listing')} />
            </>
          ) : null
        }
        empty={{
          accent: true,
          icon: 'car-outline',
          title: 'No listings yet',
          subtitle: 'Sell your car on Velostra and reach thousands of verified buyers.',
          ctaLabel: 'LIST YOUR CAR',
          onCtaPress: () => navigation.navigate('SellCarFlow'),
        }}
        footer={
          listings.length > 0 ? (
            <View style={styles.footer}>
              <ListingTools listings={listings} boost={boost} />
            </View>
          ) : undefined
        }
      />
      <PageTabs tabs={tabs} activeRoute="Profile" />
      <FeaturedBoost boost={boost} />
    </>
  );
}

const styles = StyleSheet.create({ footer: { gap: 12 } });
