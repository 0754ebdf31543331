import { StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { FontFamily, FontSize } from '@/ui/tokens';

/** Says that something is settled. */
export function DoneLine({ label }: { label: string }) {
  return (
    <View style={styles.line}>
      <Ionicons name="checkmark-circle" size={20} color={Colors.success} />
      <Text style={styles.label}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1, fontFamily: FontFamily.semiBold, fontSize: FontSize.base, color: Colors.success },
});
