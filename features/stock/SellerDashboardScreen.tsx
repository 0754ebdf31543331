/*
 * Sums up a seller's business: the newest listing, key figures, recent offers, shortcuts and the
 * latest vehicles. Three independent loads feed it, and the permissions decide which of them send
 * a request and which controls appear. The page is drawn at once, and each section shows its own
 * skeleton while its load runs, so a slow or failed request doesn't hold back the others. The
 * errors of all three are combined into one for the page. Only the summary depends on the chosen
 * period.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount, formatPounds } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { navigateToTarget } from '@/core/navigationRef';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { getListingStats } from '@/data/listings/listingStatsApi';
import { isAuctionListing } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { PRICING } from '@/data/pricing';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { EmptyState } from '@/ui/EmptyState';
import { FigureTiles } from '@/ui/FigureTiles';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';
import { SideBySide } from '@/ui/SideBySide';
import { Skeleton } from '@/ui/Skeleton';
import { SkeletonRows } from '@/ui/SkeletonRows';
import { HeroListing } from './dashboard/HeroListing';
import { LatestOffers } from './dashboard/LatestOffers';
import {
  type DashboardPeriod,
  getDashboardError,
  getLatestListings,
  getSellerSummary,
} from './dashboard/sellerDashboard';
import { OwnListingRow } from './ownListing/OwnListingRow';
import { ownListingPrice } from './ownListing/ownListingPrice';
import { QuickActions } from './ownListing/QuickActions';
import { findShareableListing, shareListing } from './ownListing/shareListing';

export function SellerDashboardScreen() {
  const navigation = useNavigation();
  // Each permission covers its own part: inventory the creating, boosting and closing of listings,
  // offers the period switch and the summary, and analytics the figure tiles.
  const { mayManageInventory, mayManageOffers, mayViewAnalytics } = useDealershipPermissions();
  const [period, setPeriod] = useState<DashboardPeriod>('30d');
  // The server refuses `stats` and `summary` to staff without the permission, so don't request them.
  const stats = useLoad(async () => (mayViewAnalytics ? getListingStats() : null), {
    key: `${mayViewAnalytics}`,
  });
  // Requested whatever the permissions are. It supplies the hero, the rows and the candidates for
  // sharing. In the rows, a view count of 0 is still shown, as only null and undefined are left
  // out.
  const latest = useLoad(getLatestListings);
  // The key holds both values that the loader reads, for example `30d true`, so a change of period
  // or permission leads to a different key. Without the permission the result is null, and no
  // offers section is drawn.
  const summary = useLoad(async () => (mayManageOffers ? getSellerSummary(period) : null), {
    key: `${period} ${mayManageOffers}`,
    keepPreviousData: true,
  });
  // The previous period's counts are only shown while the new ones are loading.
  const counts = summary.isPreviousData && summary.error ? undefined : summary.data;
  // Collected once, so that the joined load state and the combined error are built from the same
  // three loads.
  const loads = [stats, latest, summary];

  // `stats.data` is undefined until it has loaded and null without the permission, and both leave
  // these figures undefined. An undefined `soldListings` therefore doesn't prove that nothing was
  // sold, which is why `isNew` also checks that `stats.data` has arrived.
  const { totalViews, soldListings, totalRevenue, offersReceived } = stats.data ?? {};
  // Undefined while loading and for an empty list, so the hero is left out in both cases.
  const [latestListing] = latest.data ?? [];
  // `getLatestListings` returns no sold vehicles.
  const isNew = mayManageInventory && latest.data?.length === 0 && stats.data !== undefined && !soldListings;
  // Boosting and marking as sold also lead here, because both start from a particular listing,
  // which the seller has to pick first.
  const openListings = () => navigation.navigate('SellerListings');
  const openWizard = () => navigation.navigate('SellCarFlow');

  function shareLatest() {
    const listing = findShareableListing(latest.data ?? []);
    // With nothing to share, the seller is taken to the listings instead of getting no response.
    // The `return` just ends the function.
    if (!listing) return openListings();
    // An auction gets no price, so its message ends after the name of the marketplace. For other
    // listings a dash and the formatted price follow.
    const price = isAuctionListing(listing) ? '' : ` — ${ownListingPrice(listing)}`;
    const message = `Check out this ${listingTitle(listing)} on Velostra${price}`;
    // The press handler doesn't wait for the sharing to finish, and `void` marks the promise as
    // deliberately not awaited.
    void shareListing(listing, message);
  }

  // The values after the spread override the joined ones: the page counts as loaded from the
  // start, and only the error comes from the three requests. In the tiles, an offer count of 0 for
  // the period is shown as it is, because `??` falls back to the overall count only for null or
  // undefined. Revenue uses `||` instead, so 0 is passed to the formatter as null, like a missing
  // figure.
  return (
    <ScrollPage
      eyebrow="MY LISTING"
      title="Selling"
      controls={
        mayManageOffers ? (
          <ChoiceChips
            label="Period"
            options={[
              { value: '7d', label: '7D', accessibilityLabel: 'Last 7 days' },
              { value: '30d', label: '30D', accessibilityLabel: 'Last 30 days' },
            ]}
            chosen={period}
            onPress={setPeriod}
          />
        ) : null
      }
      load={{
        ...joinLoads(...loads),
        data: true,
        loading: false,
        error: getDashboardError(loads.map(({ error }) => error)),
      }}
    >
      {() => (
        <>
          {latestListing ? (
            <HeroListing listing={latestListing} mayManageInventory={mayManageInventory} />
          ) : null}
          {stats.loading ? (
            <SideBySide>
              <Skeleton w="100%" h={84} r={18} />
              <Skeleton w="100%" h={84} r={18} />
            </SideBySide>
          ) : mayViewAnalytics ? (
            <FigureTiles
              tiles={[
                { label: 'VIEWS', value: formatCount(totalViews), note: 'total' },
                { label: 'SAVES', value: formatCount(counts?.savedCount), note: 'watching' },
                {
                  label: 'OFFERS',
                  value: formatCount(counts?.offerCount ?? offersReceived),
                  note: 'received',
                },
                { label: 'SOLD', value: formatCount(soldListings), note: 'all time' },
                { label: 'REVENUE', value: formatPounds(totalRevenue || null, 'asGiven'), note: 'all time' },
              ]}
            />
          ) : null}
          <View style={styles.section}>
            <SideBySide>
              <Button
                fullWidth
                variant="outline"
                icon="list-outline"
                label="All Listings"
                onPress={openListings}
              />
              <Button
                fullWidth
                variant="outline"
                icon="hammer-outline"
                label="My Auctions"
                onPress={() => navigation.navigate('SellerAuctions')}
              />
            </SideBySide>
            {mayManageInventory ? (
              <Button fullWidth label="CREATE NEW LISTING" icon="add" onPress={openWizard} />
            ) : null}
          </View>
          {summary.loading ? <SkeletonRows count={3} photo={false} /> : null}
          {summary.data ? (
            <View style={styles.section}>
              <LatestOffers offers={summary.data.offers} />
            </View>
          ) : null}
          <QuickActions
            actions={[
              {
                icon: 'flash-outline',
                tone: 'waiting',
                label: 'Boost listing',
                note: `More views for ${formatPounds(PRICING.featuredBoost.price)}`,
                disabled: !mayManageInventory,
                onPress: openListings,
              },
              {
                icon: 'share-outline',
                tone: 'planned',
                label: 'Share listing',
                note: 'Copy link or social',
                onPress: shareLatest,
              },
              {
                icon: 'bar-chart-outline',
                tone: 'planned',
                label: 'View insights',
                note: 'Clicks, searches, reach',
                onPress: () => navigation.navigate('SellerPerformance'),
              },
              {
                icon: 'checkmark-circle-outline',
                tone: 'good',
                label: 'Mark as sold',
                note: 'Close listing',
                disabled: !mayManageInventory,
                onPress: openListings,
              },
            ]}
          />
          <Button
            fullWidth
            variant="outline"
            icon="shield-checkmark-outline"
            label="Sale Cancellations"
            onPress={() => navigation.navigate('SaleCancellations')}
          />
          {latest.loading || latestListing || isNew ? (
            <Section title="My listings">
              {latest.loading ? <SkeletonRows /> : null}
              <RowsCard>
                {latest.data?.map((listing) => (
                  <OwnListingRow
                    key={listing.id}
                    listing={listing}
                    facts={[
                      isAuctionListing(listing) && 'Auction',
                      listing.viewCount != null && `${formatCount(listing.viewCount)} views`,
                    ]}
                    onPress={() => navigateToTarget(vehicleTarget(mapApiListingToCarListing(listing)))}
                  />
                ))}
              </RowsCard>
              {isNew ? (
                <Card>
                  <EmptyState
                    icon="car-outline"
                    title="No listings yet"
                    subtitle="List your first vehicle and reach thousands of serious buyers"
                    ctaLabel="Create your first listing"
                    onCtaPress={openWizard}
                  />
                </Card>
              ) : null}
            </Section>
          ) : null}
        </>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
