/*
 * Lays the buttons of a vehicle page over its top: back at the left; compare, share and the
 * wishlist heart at the right. The row starts 8 points below the safe area, so it stays clear of a
 * notch or the status bar. Compare and share hand the vehicle on to other parts of the app, and
 * nothing is kept here.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { CarListing } from '@/data/listings/carListing';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { shareVehicle } from '@/features/vehicle/shared/sharing/shareVehicle';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

/**
 * Compare gets the listing itself as its first car. With `pop: true`, navigation returns to a
 * Compare screen that is already in the stack rather than adding another.
 */
export function HeroActions({ vehicle }: { vehicle: CarListing }) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.actions, { top: top + 8 }]}>
      <HeroButton label="Go back" icon="chevron-back" onPress={() => navigation.goBack()} />
      <View style={styles.space} />
      <HeroButton
        label="Compare this car"
        icon="git-compare-outline"
        onPress={() => navigation.navigate('Compare', { initialListing: vehicle }, { pop: true })}
      />
      <HeroButton
        label="Share this listing"
        icon="share-social-outline"
        onPress={() =>
          shareVehicle({ id: vehicle.id, title: vehicleDisplayName(vehicle), type: 'CLASSIFIED' })
        }
      />
      <WishlistHeart listing={vehicle} size={20} style={styles.heart} />
    </View>
  );
}

interface HeroButtonProps {
  label: string;
  icon: IconName;
  onPress: () => void;
}

/**
 * The button shows an icon without text, so `label` is the only name that a screen reader can give
 * it.
 */
const HeroButton = ({ label, icon, onPress }: HeroButtonProps) => (
  <IconButton
    accessibilityLabel={label}
    icon={<Ionicons name={icon} size={20} color={Colors.onAccent} />}
    onPress={onPress}
    style={styles.button}
  />
);

/**
 * `box-none` on the row and `none` on the space let swipes between the buttons reach what lies
 * beneath. `heart` sets its position to `relative` so that it takes its place in the row, at the
 * 44 by 44 of the other buttons. The row ends 52 points below the safe area; the photo counter in
 * `GalleryThumbnails` starts at 60, so check both when changing either.
 */
const styles = StyleSheet.create({
  actions: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    gap: 8,
    pointerEvents: 'box-none',
  },
  space: { flex: 1, pointerEvents: 'none' },
  button: {
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: Colors.onAccentHighlight,
    borderRadius: Radius.pill,
    backgroundColor: Colors.blackAlpha50,
  },
  heart: {
    position: 'relative',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    borderRadius: Radius.pill,
  },
});
