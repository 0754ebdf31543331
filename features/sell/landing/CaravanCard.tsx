/*
 * Offers owners of a caravan or campervan a direct way into the sell form, by auction or retail.
 * It navigates by itself instead of using the landing screen's `startListing`, so neither the
 * details typed there nor a selected package go along.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import { Type } from '@/ui/tokens';

/**
 * `as const` keeps each `listingType` a literal, as the route params need, instead of widening it
 * to string.
 */
const methods = [
  { listingType: 'AUCTION', label: 'Caravan / Campervan Auction' },
  { listingType: 'CLASSIFIED', label: '£1 Caravan / Campervan Retail' },
] as const;

/** Skips the valuation, which isn't available for caravans and campervans. */
export function CaravanCard() {
  // Both buttons prefill `'CARAVAN'`, for campervans too; the user picks the exact kind in the
  // form.
  const navigation = useNavigation();
  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Selling a caravan or campervan?</AppText>
      <AppText kind="note">
        Choose Caravan or Campervan in the form and set your own price. Towable caravans need no VIN or
        registration; motorised campervans retain vehicle checks.
      </AppText>
      <SideBySide style={styles.buttons}>
        {methods.map(({ listingType, label }) => (
          <Button
            key={listingType}
            size="sm"
            variant="outline"
            label={label}
            onPress={() =>
              navigation.navigate('SellCarFlow', { listingType, prefill: { bodyType: 'CARAVAN' } })
            }
            style={styles.button}
            textStyle={styles.label}
          />
        ))}
      </SideBySide>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  buttons: { marginTop: 4 },
  button: { flexGrow: 1, paddingHorizontal: 8 },
  label: { fontSize: Type.label },
});
