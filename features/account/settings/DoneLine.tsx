import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

/** Says that something is settled. */
export function DoneLine({ label }: { label: string }) {
  return (
    <View style={styles.line}>
      <Ionicons name="checkmark-circle" size={20} color={Colors.success} />
      <Words kind="rowTitle" style={styles.label}>
        {label}
      </Words>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1, color: Colors.success },
});
