/*
 * Draws the heading row of a settings card, an accent icon with a caption.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';

interface SectionHeaderProps {
  icon: IconName;
  label: string;
}

/**
 * The caption is marked as a level 2 heading, so screen readers can move from card to card by
 * heading.
 */
export function SectionHeader({ icon, label }: SectionHeaderProps) {
  return (
    <View style={styles.row}>
      <Ionicons name={icon} size={14} color={Colors.accent} />
      <AppText kind="caption" role="heading" aria-level={2} style={styles.label}>
        {label}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
});
