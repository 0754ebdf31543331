import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface SectionHeaderProps {
  icon: IconName;
  /** In capitals. */
  label: string;
}

/** The line with which every block of a category starts. */
export function SectionHeader({ icon, label }: SectionHeaderProps) {
  return (
    <View style={styles.row}>
      <Ionicons name={icon} size={14} color={Colors.accent} />
      <Words kind="caption" role="heading" aria-level={2} style={styles.label}>
        {label}
      </Words>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
});
