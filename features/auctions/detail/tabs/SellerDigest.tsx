/*
 * Shows the tags and the rating that the seller gave the vehicle, each only if present.
 */
import { StyleSheet, View } from 'react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Stars } from '@/ui/Stars';

/** The seller's own tags and rating of the vehicle. */
export function SellerDigest({ auction: { customTags, sellerSelfRating } }: { auction: Auction }) {
  // A rating of 0 counts as no rating. Returning `null` avoids an empty box when there are no tags
  // either.
  if (!customTags?.length && !sellerSelfRating) return null;
  // Each tag is its own key, so tags must be unique. The label on the rating describes text and
  // stars as one image: a rating of 4 reads "Seller's own rating: 4 of 5".
  return (
    <View style={styles.digest}>
      {customTags?.length ? (
        <View style={styles.tags}>
          {customTags.map((tag) => (
            <Badge key={tag} style={styles.tag}>
              {tag}
            </Badge>
          ))}
        </View>
      ) : null}
      {sellerSelfRating ? (
        <View role="img" aria-label={`Seller's own rating: ${sellerSelfRating} of 5`} style={styles.rating}>
          <AppText kind="note">Seller's own rating:</AppText>
          <Stars rating={sellerSelfRating} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  digest: { gap: 10 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: { maxWidth: 200 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
