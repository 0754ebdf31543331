/*
 * Offers shortcuts for the user's listings: boost, share, insights and a new listing, with a card
 * above them while the first listing is active. Boosting and the live card work on the first
 * listing, whereas sharing uses the one chosen by `findShareableListing`. The boost state comes
 * from the parent; the insights request has its own.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { formatCount, formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import type { ApiListing } from '@/data/listings/apiListing';
import { getListingPerformance } from '@/data/listings/listingStatsApi';
import { getActionsForListing, isAuctionListing } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import type { useFeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { ownListingPrice } from '@/features/stock/ownListing/ownListingPrice';
import { QuickActions } from '@/features/stock/ownListing/QuickActions';
import { findShareableListing, shareListing } from '@/features/stock/ownListing/shareListing';
import { alert } from '@/platform/dialog';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';

interface ListingToolsProps {
  listings: readonly ApiListing[];
  boost: ReturnType<typeof useFeaturedBoost>;
}

/**
 * Loads the figures and shows them in a dialog. A failed request rejects, which `insights.run` has
 * to handle.
 */
async function showInsights() {
  const { totalViews = 0, totalListings, conversionRate, totalRevenue = 0 } = await getListingPerformance();
  // The dialog is not awaited, so the action ends once the figures have arrived and does not stay
  // busy while the dialog is open.
  void alert({
    title: 'Listing Insights',
    message: [
      `Total views: ${formatCount(totalViews)}`,
      `Total listings: ${formatCount(totalListings)}`,
      `Conversion rate: ${conversionRate}%`,
      `Total revenue: ${formatPounds(totalRevenue, 'asGiven')}`,
    ].join('\n'),
  });
}

export function ListingTools({ listings, boost }: ListingToolsProps) {
  const navigation = useNavigation();
  const insights = useAction({ title: 'Error', fallbackMessage: 'Could not load your insights right now.' });
  // Takes the first entry without sorting, so the caller must pass the newest listing first. It is
  // undefined for an empty list.
  const [newestListing] = listings;
  const shareableListing = findShareableListing(listings);
  // Uses the same action list as the listing menu, so boosting is offered here under the same
  // rule. With no listings this is undefined, which disables the button.
  const canBoost = newestListing && getActionsForListing(newestListing).some(({ key }) => key === 'boost');
  // Shared by two buttons: a running boost also blocks the insights, and the other way round.
  const busy = boost.busy || insights.busy;
  return (
    <>
      {newestListing?.status === 'ACTIVE' ? (
        <Card style={styles.live}>
          <ListRow
            title={listingTitle(newestListing, 'Vehicle')}
            badge={{ label: '• LIVE', tone: 'good' }}
            control={
              <IconButton
                accessibilityLabel="Edit listing"
                onPress={() => navigation.navigate('SellCarFlow', { listingId: newestListing.id })}
                icon={<Ionicons name="pencil-outline" size={20} color={Colors.textMuted} />}
              />
            }
          />
        </Card>
      ) : null}
      <QuickActions
        actions={[
          {
            icon: 'flash-outline',
            tone: 'waiting',
            label: 'Boost listing',
            note: 'Get more views',
            disabled: busy || !canBoost,
            // The check repeats what `disabled` already covers, because the type of
            // `newestListing` still allows undefined here.
            onPress: () => void (newestListing && boost.start(newestListing.id)),
          },
          {
            icon: 'share-outline',
            tone: 'planned',
            label: 'Share listing',
            note: 'Share with friends',
            disabled: !shareableListing,
            onPress() {
              // Narrows the type for the code below; the button is already disabled in this case.
              if (!shareableListing) return;
              // An auction has no fixed price to quote, so the text is left out. The leading space
              // belongs to the price part, so the sentence has single spaces with or without it.
              const price = isAuctionListing(shareableListing)
                ? ''
                : ` for ${ownListingPrice(shareableListing)}`;
              const message = `Check out ${listingTitle(shareableListing, 'my car')}${price} on Velostra`;
              // The sharing result is not awaited, and sharing does not set `busy`.
              void shareListing(shareableListing, message);
            },
          },
          {
            icon: 'bar-chart-outline',
            tone: 'planned',
            label: 'View insights',
            note: 'Views & performance',
            disabled: busy,
            // `run` receives the function itself, so loading starts inside the action and its
            // failure gets the title and fallback message set above.
            onPress: () => void insights.run(showInsights),
          },
          {
            icon: 'add-circle-outline',
            tone: 'good',
            label: 'New listing',
            note: 'List another car',
            // Without a `listingId`, the flow is opened for a new car instead of an existing one.
            onPress: () => navigation.navigate('SellCarFlow'),
          },
        ]}
      />
    </>
  );
}

const styles = StyleSheet.create({ live: { paddingHorizontal: 16 } });
