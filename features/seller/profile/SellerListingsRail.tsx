/*
 * Previews a seller's listings as a row of tiles that scrolls sideways, with a button that opens
 * the full list. One request brings both the first few listings and the total number, which the
 * button's label uses. Loading, failure and an empty result each have their own display within the
 * section. Pressing a tile goes to the vehicle's own screen.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { navigateToTarget } from '@/core/navigationRef';
import type { CarListing } from '@/data/listings/carListing';
import { getSellerListings } from '@/features/seller/sellerApi';
import { getNativeListingPrice } from '@/features/vehicle/shared/cards/listingPriceRules';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FigureText } from '@/ui/FigureText';
import { limitLines } from '@/ui/limitLines';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Section } from '@/ui/Section';
import { Skeleton } from '@/ui/Skeleton';
import { useLargeText } from '@/ui/useLargeText';

interface SellerListingsRailProps {
  sellerId: string;
  /**
   * Not shown here, only handed on to the full list for its title.
   */
  sellerName: string;
}

/**
 * Used as the page size of the request, so listings beyond the sixth aren't fetched for the rail.
 */
const MAX_SHOWN = 6;

export function SellerListingsRail({ sellerId, sellerName }: SellerListingsRailProps) {
  const navigation = useNavigation();
  const load = useLoad(() => getSellerListings(sellerId, 1, MAX_SHOWN), { key: sellerId });
  // The defaults keep the code below simple while nothing has loaded. They also make `items` look
  // empty at that time, so the note about no listings has to check `load.data` as well.
  const { items = [], total = 0 } = load.data ?? {};
  // The label names the total only if the rail doesn't show everything. With a total of 14 and 6
  // tiles it gives the count of 14; with 4 of 4 it reads just 'View all listings'. The button is
  // absent when there are no listings.
  return (
    <Section capitals title="LISTINGS">
      {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
      {load.loading ? <Skeleton w="100%" h={202} r={18} /> : null}
      {load.data && items.length === 0 ? <AppText kind="note">No active listings right now.</AppText> : null}
      {items.length > 0 ? (
        <>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.scroller}
            contentContainerStyle={styles.rail}
          >
            {items.map((listing) => (
              <ListingTile key={listing.id} listing={listing} />
            ))}
          </ScrollView>
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label={total > items.length ? `View all ${formatCount(total)} listings` : 'View all listings'}
            onPress={() => navigation.navigate('SellerAllListings', { sellerId, sellerName })}
          />
        </>
      ) : null}
    </Section>
  );
}

const ListingTile = ({ listing }: { listing: CarListing }) => {
  const isLargeText = useLargeText();
  // An empty title counts as missing too, because of `||`, and is replaced by the make and model.
  const title = listing.title || `${listing.make} ${listing.model}`;
  // The amount and its label come from one call, so that the visible price and the spoken one
  // below can't differ.
  const { amount, label } = getNativeListingPrice(listing);
  // Screen readers get title, label and amount as one phrase for the whole tile. With large text
  // the tile grows from 180 to 260 wide, which leaves more room for the title and price. The first
  // image is the cover.
  return (
    <Pressable
      role="button"
      aria-label={`${title}, ${label} ${amount}`}
      onPress={() => navigateToTarget(vehicleTarget(listing))}
    >
      <Card style={[styles.tile, isLargeText && styles.wide]}>
        <Photo uri={listing.images[0]} style={styles.photo} />
        <View style={styles.facts}>
          <AppText kind="rowTitle" numberOfLines={limitLines(2)} style={styles.title}>
            {title}
          </AppText>
          <FigureText color={Colors.errorLight}>{amount}</FigureText>
          <AppText kind="fact">{label}</AppText>
        </View>
      </Card>
    </Pressable>
  );
};

/**
 * The 20 in `scroller` and the 20 in `rail` belong together: -20 + 20 = 0 puts the first tile in
 * line with the rest of the page. Change both along with the page's margin. `overflow` clips the
 * photo to the card's shape.
 */
const styles = StyleSheet.create({
  // Cancels out the page's margin, so that the list scrolls to the edges of the page.
  scroller: { marginHorizontal: -20 },
  rail: { gap: 12, paddingHorizontal: 20 },
  tile: { width: 180, overflow: 'hidden' },
  wide: { width: 260 },
  photo: { height: 110 },
  facts: { gap: 4, padding: 12 },
  // Two lines at the default text size, so that all prices line up.
  title: { minHeight: 40 },
});
