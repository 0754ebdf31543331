/*
 * Shows the key facts of an auction vehicle as a wrapping row of small chips. `AuctionCardChips`
 * decides which facts appear and formats them, while `Chip` only draws an icon and a label in
 * neutral or green colours.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage, numberFrom, replaceUnderscores } from '@/core/formats';
import { transmissionLabel } from '@/data/listings/vehicleCodes';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { limitLines } from '@/ui/limitLines';
import { FontSize } from '@/ui/tokens';

type Nullish = null | undefined;

/**
 * Everything is optional and may be null, so callers can pass listing data without checking it
 * first.
 */
interface AuctionCardChipsProps {
  year?: number | string | Nullish;
  mileage?: number | string | Nullish;
  fuelType?: string | Nullish;
  transmission?: string | Nullish;
  bodyType?: string | Nullish;
  location?: string | Nullish;
  deliveryAvailable?: boolean | Nullish;
}

export function AuctionCardChips({
  year,
  mileage,
  fuelType,
  transmission,
  bodyType,
  location,
  deliveryAvailable,
}: AuctionCardChipsProps) {
  // Year and mileage are compared with null, so a mileage of 0 still gets its chip. The texts are
  // checked for truth, so empty ones get none. The transmission chip is shown even without a
  // value, with whatever `transmissionLabel` returns for it. Of the location, only the part before
  // the first comma is used: "Leeds, West Yorkshire" gives "Leeds".
  return (
    <View style={styles.chips}>
      {year == null ? null : <Chip icon="calendar-outline" label={`${year}`} />}
      {mileage == null ? null : (
        <Chip icon="speedometer-outline" label={formatMileage(numberFrom(mileage))} />
      )}
      {fuelType ? <Chip icon="flash-outline" label={replaceUnderscores(fuelType)} /> : null}
      <Chip icon="settings-outline" label={transmissionLabel(transmission)} />
      {bodyType ? <Chip icon="car-outline" label={bodyType} /> : null}
      {location ? <Chip icon="location-outline" label={`${location}`.split(',')[0] ?? ''} /> : null}
      {deliveryAvailable ? <Chip icon="car-sport-outline" label="Delivery" isGood /> : null}
    </View>
  );
}

const Chip = ({ icon, label, isGood = false }: { icon: IconName; label: string; isGood?: boolean }) => (
  <View style={[styles.chip, isGood && styles.good]}>
    <Ionicons name={icon} size={9} color={isGood ? Colors.successLight : Colors.textMuted} />
    <AppText kind="fact" numberOfLines={limitLines(1)} style={[styles.label, isGood && styles.goodLabel]}>
      {label}
    </AppText>
  </View>
);

/**
 * A chip is at most 150 wide. The label may shrink within it, so a long text gives way instead of
 * pushing past the border.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  chip: {
    maxWidth: 150,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: 6,
    backgroundColor: Colors.whiteAlpha03,
  },
  good: { borderColor: Colors.accentGreenAlpha30, backgroundColor: Colors.accentGreenAlpha08 },
  label: { flexShrink: 1, fontSize: FontSize.xs, color: Colors.textSecondary },
  goodLabel: { color: Colors.successLight },
});
