/*
 * Tells the user, next to a lock icon, how the fee can be paid. It's purely informative: no props,
 * no state, and the flexible text wraps beside the icon.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

export const SecurePaymentNote = () => (
  <View style={styles.note}>
    <Ionicons name="lock-closed-outline" size={18} color={Colors.textMuted} />
    <AppText kind="note" style={styles.text}>
      Secure payment via Stripe. Card, Apple Pay & Google Pay accepted.
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
});
