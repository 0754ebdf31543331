/*
 * Static page that sends the user to the seller for the vehicle price and any deposit. It has no
 * props, state or actions of its own, so the header's back button is the way out. The content
 * grows to the full height to centre a short text, and scrolls once it's taller.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { PurchaseHeader } from './PurchaseHeader';

/** For whoever expects to pay for a vehicle here. */
export const PayTheSeller = () => (
  <>
    <PurchaseHeader />
    <ScrollView contentContainerStyle={styles.content}>
      <Ionicons name="shield-checkmark-outline" size={56} color={Colors.success} />
      <Words kind="pageTitle" style={styles.centred}>
        Pay the seller directly
      </Words>
      <Words style={styles.centred}>
        Velostra does not collect or hold the vehicle purchase price or a vehicle deposit. Agree the final
        amount with the seller and settle the vehicle payment directly with them.
      </Words>
    </ScrollView>
  </>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  centred: { textAlign: 'center' },
});
