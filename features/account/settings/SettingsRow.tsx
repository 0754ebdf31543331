/*
 * Draws a pressable settings row with a label and an optional icon, hint and chevron. While
 * `busy`, a spinner takes the icon's place and the row is disabled, so a second tap cannot start
 * the action again.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

export interface SettingsRowProps {
  icon?: IconName;
  label: string;
  hint?: string;
  /**
   * Read by screen readers in place of the row's content. It defaults to `label`, so a hint that
   * must be heard has to be included here.
   */
  accessibilityLabel?: string;
  hasChevron?: boolean;
  busy?: boolean;
  onPress: () => void;
}

export function SettingsRow({
  icon,
  label,
  hint,
  accessibilityLabel = label,
  hasChevron = true,
  busy = false,
  onPress,
}: SettingsRowProps) {
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={styles.row}
    >
      {busy ? (
        <ActivityIndicator size="small" color={Colors.accent} />
      ) : icon ? (
        <Ionicons name={icon} size={20} color={Colors.accent} />
      ) : null}
      <View style={styles.texts}>
        <AppText kind="rowTitle">{label}</AppText>
        {hint ? <AppText kind="note">{hint}</AppText> : null}
      </View>
      {hasChevron ? <Ionicons name="chevron-forward" size={16} color={Colors.textMuted} /> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  texts: { flex: 1, gap: 2 },
});
