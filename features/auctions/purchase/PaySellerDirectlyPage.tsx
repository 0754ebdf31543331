/*
 * Static notice that the vehicle price and any deposit are settled with the seller, outside the
 * app. It takes no props and loads nothing; the header gets neither title nor eyebrow, so it shows
 * just the back button.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { Ionicons } from '@/ui/icons';
import { PurchaseHeader } from './PurchaseHeader';

/** Shown unless the `PurchaseFlow` route is opened to pay the buyer fee. */
export const PaySellerDirectlyPage = () => (
  <>
    <PurchaseHeader />
    <FormScrollView contentContainerStyle={styles.content}>
      <Ionicons name="shield-checkmark-outline" size={56} color={Colors.success} />
      <AppText kind="pageTitle" style={styles.centred}>
        Pay the seller directly
      </AppText>
      <AppText style={styles.centred}>
        Velostra does not collect or hold the vehicle purchase price or a vehicle deposit. Agree the final
        amount with the seller and settle the vehicle payment directly with them.
      </AppText>
    </FormScrollView>
  </>
);

/**
 * With `flexGrow: 1`, a short text is centred in the window, while a long one or large fonts can
 * still scroll.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  centred: { textAlign: 'center' },
});
