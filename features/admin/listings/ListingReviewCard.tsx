/*
 * Shows one listing that awaits moderation, with its photo, title, sales channel, price and
 * seller, and a note if its history report is still pending. The wording of title, price and
 * seller comes from `listingReviewRules`; the card keeps no state and makes no decision itself.
 * The caller's `children` sit outside the pressable area, so that pressing them doesn't also open
 * the vehicle page.
 */
import { StyleSheet, View } from 'react-native';
import { navigateToTarget } from '@/core/navigationRef';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { VehicleHeader } from '@/features/admin/kit/VehicleHeader';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { StatusNote } from '@/ui/StatusNote';
import { formatSeller, listingTitle, moderationPrice, type PendingListing } from './listingReviewRules';

/**
 * Wording of the first badge. A missing type or one that isn't listed here is shown as 'Unknown'.
 */
const channels: Record<string, string> = { AUCTION: 'Auction', CLASSIFIED: 'Retail' };

/** A press on the vehicle opens its page. `children` are the controls to approve or reject the listing. */
export function ListingReviewCard({
  listing,
  children,
}: {
  /**
   * Should still await review, since the 'Pending' badge is fixed text and doesn't depend on the
   * listing's status.
   */
  listing: PendingListing;
  children: React.ReactNode;
}) {
  const { type, images, hpiReport } = listing;
  // Used for both the visible heading and the button's spoken label, so that they name the same
  // vehicle.
  const title = listingTitle(listing);
  // Value and label come as a pair, because an auction's label tells whether the value is a bid or
  // the starting price.
  const price = moderationPrice(listing);
  return (
    <Card padded style={styles.card}>
      <Pressable
        role="button"
        aria-label={`View ${title}`}
        onPress={() => navigateToTarget(vehicleTarget(mapApiListingToCarListing(listing)))}
        style={styles.whole}
      >
        <View style={styles.vehicle}>
          <VehicleHeader photo={images?.[0]} title={title}>
            <View style={styles.badges}>
              <Badge kind={type === 'AUCTION' ? 'premium' : 'standard'}>
                {channels[type ?? ''] ?? 'Unknown'}
              </Badge>
              <Badge kind="featured">Pending</Badge>
            </View>
          </VehicleHeader>
        </View>
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      </Pressable>
      <View style={styles.price}>
        <AppText kind="figure">{price.value}</AppText>
        <AppText kind="fact">{price.label}</AppText>
      </View>
      <AppText kind="note" numberOfLines={1}>
        {formatSeller(listing)}
      </AppText>
      {hpiReport?.status === 'PENDING' ? (
        <StatusNote
          tone="waiting"
          icon="time-outline"
          text="History report outstanding — you can approve now and attach it later from the website vehicle history queue."
        />
      ) : null}
      {children}
    </Card>
  );
}

/**
 * `vehicle` takes the free width, which pushes the chevron to the far edge. `price` may wrap, so a
 * long label moves below its figure.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  whole: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  vehicle: { flex: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
