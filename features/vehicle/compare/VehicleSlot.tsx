import { StyleSheet, View } from 'react-native';
import { formatMileage, joinFacts } from '@/core/formats';
import { navigateToTarget } from '@/core/navigationRef';
import type { CarListing } from '@/data/listings/carListing';
import { ifSpecified } from '@/data/listings/vehicleCodes';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { formatVehiclePrice, getBadges, getPhoto, type Slot } from './compareRules';

interface VehicleSlotProps {
  vehicle: CarListing;
  slots: readonly Slot[];
  index: number;
  onRemove: () => void;
}

export function VehicleSlot({ vehicle, slots, index, onRemove }: VehicleSlotProps) {
  const { title, make, model, year, mileage, fuelType } = vehicle;
  const name = title || `${make} ${model}`;
  const uri = getPhoto(vehicle);
  const facts = [year || 'Year n/a', mileage !== null && formatMileage(mileage), ifSpecified(fuelType)];
  return (
    <View style={styles.slot}>
      <Photo uri={uri} style={styles.photo}>
        {uri ? null : <AppText kind="fact">Photo unavailable</AppText>}
        <View style={styles.price}>
          <AppText kind="rowTitle" maxFontSizeMultiplier={1.4} style={styles.priceText}>
            {formatVehiclePrice(vehicle)}
          </AppText>
        </View>
        <IconButton
          accessibilityLabel={`Remove ${name} from comparison`}
          icon={
            <View style={styles.cross}>
              <Ionicons name="close" size={16} color={Colors.onAccent} />
            </View>
          }
          onPress={onRemove}
          style={styles.remove}
        />
      </Photo>
      <View style={styles.texts}>
        <AppText kind="rowTitle">{name}</AppText>
        <View style={styles.badges}>
          {getBadges(slots, index).map((badge) => (
            <Badge key={badge} tone="good">
              {badge}
            </Badge>
          ))}
        </View>
        <AppText kind="fact">{joinFacts(facts)}</AppText>
        <View style={styles.space} />
        <Button
          fullWidth
          size="sm"
          variant="outline"
          label="View details"
          accessibilityLabel={`View details of ${name}`}
          onPress={() => navigateToTarget(vehicleTarget(vehicle))}
          style={styles.details}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { flexGrow: 1 },
  photo: { width: '100%', aspectRatio: 16 / 10 },
  price: {
    position: 'absolute',
    left: 8,
    right: 8,
    bottom: 8,
    flexDirection: 'row',
  },
  priceText: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: Radius.chip,
    backgroundColor: Colors.blackAlpha75,
    color: Colors.onAccent,
  },
  remove: { position: 'absolute', top: 0, right: 0 },
  cross: { padding: 6, borderRadius: Radius.pill, backgroundColor: Colors.blackAlpha55 },
  texts: { flexGrow: 1, gap: 8, padding: 12 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  space: { flexGrow: 1 },
  // The button's default padding is too wide for a narrow column.
  details: { paddingHorizontal: 4 },
});
