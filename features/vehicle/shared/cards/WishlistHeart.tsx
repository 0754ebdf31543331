/*
 * Draws a button that shows whether a vehicle is on the watchlist and toggles that when pressed.
 * It keeps no state of its own: it subscribes to the store's saved ids, and a press calls the
 * store's `toggle`, whose change comes back through the subscription.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { vehicleName } from '@/data/listings/vehicleName';
import { type SavedListing, useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

interface WishlistHeartProps {
  listing: SavedListing;
  icon?: 'heart' | 'bookmark';
  size?: number;
  /**
   * Applied last, so it can override the default position in the top right corner.
   */
  style?: StyleProp<ViewStyle>;
}

/** Saves the vehicle, or removes it from the watchlist. Guests have to sign in. */
export function WishlistHeart({ listing, icon = 'heart', size = 16, style }: WishlistHeartProps) {
  // Selects a boolean instead of the whole set. A change to another vehicle's id gives the same
  // boolean, so this heart doesn't render again.
  const isSaved = useWatchlistStore(({ savedIds }) => savedIds.has(listing.id));
  return (
    <IconButton
      accessibilityLabel={isSaved ? 'Remove from watchlist' : 'Save to watchlist'}
      accessibilityHint={vehicleName(listing)}
      onPress={() => void useWatchlistStore.getState().toggle(listing)}
      icon={
        <Ionicons
          name={icon}
          isFilled={isSaved}
          size={size}
          color={isSaved ? Colors.accent : Colors.onAccent}
        />
      }
      style={[styles.heart, isSaved && styles.saved, style]}
    />
  );
}

const styles = StyleSheet.create({
  heart: {
    position: 'absolute',
    top: 10,
    right: 10,
    minWidth: 30,
    minHeight: 30,
    borderWidth: 1,
    borderColor: Colors.onAccentHighlight,
    borderRadius: Radius.pill,
    backgroundColor: Colors.blackAlpha50,
  },
  // The red icon alone would be hard to see on a dark photo.
  saved: { borderColor: Colors.onAccent, backgroundColor: Colors.onAccent },
});
