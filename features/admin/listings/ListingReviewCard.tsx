import { StyleSheet, View } from 'react-native';
import { VehicleHead } from '@/features/admin/kit/VehicleHead';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { moderationPrice, type PendingListing, sellerLine } from './listingReviewRules';

const channels: Record<string, string> = { AUCTION: 'Auction', CLASSIFIED: 'Retail' };

/** A listing that waits for its review. What can be decided stands below as `children`. */
export function ListingReviewCard({
  listing,
  children,
}: {
  listing: PendingListing;
  children: React.ReactNode;
}) {
  const { type, title, images, hpiReport } = listing;
  const price = moderationPrice(listing);
  return (
    <Card padded style={styles.card}>
      <VehicleHead photo={images?.[0]} title={title || 'Untitled listing'}>
        <View style={styles.badges}>
          <Badge kind={type === 'AUCTION' ? 'premium' : 'standard'}>
            {channels[type ?? ''] ?? 'Unknown'}
          </Badge>
          <Badge kind="featured">Pending</Badge>
        </View>
      </VehicleHead>
      <View style={styles.price}>
        <Words kind="figure">{price.value}</Words>
        <Words kind="fact">{price.label}</Words>
      </View>
      <Words kind="note" numberOfLines={1}>
        {sellerLine(listing)}
      </Words>
      {hpiReport?.status === 'PENDING' ? (
        <StateNote
          tone="waiting"
          icon="time-outline"
          text="History report outstanding — you can approve now and attach it later from the website vehicle history queue."
        />
      ) : null}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
