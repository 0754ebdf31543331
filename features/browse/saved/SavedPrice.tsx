import { StyleSheet, View } from 'react-native';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { getNativeListingPrice } from '@/features/vehicle/offered/cards/listingPriceRules';
import { Words } from '@/ui/Words';

/** What the vehicle costs now, and which kind of price that is. */
export function SavedPrice({ listing }: { listing: SavedListing }) {
  const { amount, label } = getNativeListingPrice(listing);
  return (
    <View style={styles.price}>
      <Words kind="figure">{amount}</Words>
      <Words kind="fact">{label}</Words>
    </View>
  );
}

const styles = StyleSheet.create({ price: { flexShrink: 1 } });
