import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

export function CheckmarkRow({ label }: { label: string }) {
  return (
    <View style={styles.row}>
      <Ionicons name="checkmark-circle" size={20} color={Colors.success} />
      <AppText kind="rowTitle" style={styles.label}>
        {label}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1, color: Colors.success },
});
