/*
 * Shows a saved listing's price above its label. Both come from one call to the shared price
 * rules, so the label always belongs to the amount shown.
 */
import { StyleSheet, View } from 'react-native';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { getNativeListingPrice } from '@/features/vehicle/shared/cards/listingPriceRules';
import { AppText } from '@/ui/AppText';

export function SavedPrice({ listing }: { listing: SavedListing }) {
  const { amount, label } = getNativeListingPrice(listing);
  return (
    <View style={styles.price}>
      <AppText kind="figure">{amount}</AppText>
      <AppText kind="fact">{label}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({ price: { flexShrink: 1 } });
