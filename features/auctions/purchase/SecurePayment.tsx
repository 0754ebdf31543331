/*
 * A single row that names the accepted payment methods beside a lock icon. The text has `flex: 1`,
 * so it wraps within the row instead of overflowing it.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

export const SecurePayment = () => (
  <View style={styles.note}>
    <Ionicons name="lock-closed-outline" size={18} color={Colors.textMuted} />
    <Words kind="note" style={styles.text}>
      Secure payment via Stripe. Card, Apple Pay & Google Pay accepted.
    </Words>
  </View>
);

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
});
