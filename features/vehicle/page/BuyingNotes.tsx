/*
 * Tells a buyer how a purchase goes on, warns about ULEZ where the listing calls for it, and
 * passes the vehicle to `LinkedAuction`. It is drawn from the vehicle alone and keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { StatusNote } from '@/ui/StatusNote';
import { LinkedAuction } from './LinkedAuction';

/**
 * The ULEZ warning needs an explicit `false`. A missing or `null` value means that the data
 * doesn't say, and a check such as `!vehicle.ulezCompliant` would warn about those cars as well.
 */
export const BuyingNotes = ({ vehicle }: { vehicle: CarListing }) => (
  <View style={styles.notes}>
    <View style={styles.journey}>
      <Ionicons name="information-circle-outline" size={18} color={Colors.infoBlue} />
      <ListingText kind="note" style={styles.text}>
        Contact the seller or make a private offer. Once agreed, arrange inspection or collection and pay the
        seller directly — Velostra does not take vehicle sale payments.
      </ListingText>
    </View>
    {vehicle.ulezCompliant === false ? (
      <StatusNote
        tone="waiting"
        icon="alert-circle-outline"
        text="Seller data indicates this car is not ULEZ compliant. Check the rules for your area."
      />
    ) : null}
    <LinkedAuction vehicle={vehicle} />
  </View>
);

/**
 * `flex: 1` keeps the text in the width left beside the icon, so it wraps there.
 */
const styles = StyleSheet.create({
  notes: { gap: 12 },
  journey: { flexDirection: 'row', gap: 10 },
  text: { flex: 1, color: Colors.textSecondary },
});
