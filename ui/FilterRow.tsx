/*
 * Draws a pressable row with a label, the current value and an icon, for opening or changing a
 * filter. The props for accessibility go to the `Pressable` unchanged, while the others control
 * the look. When `useLargeText` returns true, the value moves from the right of the label to below
 * it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { FontFamily } from './tokens';
import { useLargeText } from './useLargeText';

interface FilterRowProps {
  label: ReactNode;
  value: string;
  /**
   * Emphasises the value with a heavier font and the primary text colour.
   */
  isSet: boolean;
  icon: IconName;
  disabled?: boolean;
  /**
   * Required because `label` can be any node, from which no text can be derived for screen
   * readers.
   */
  accessibilityLabel: string;
  accessibilityHint?: string;
  /** For screen readers on phones. Set it if `accessibilityLabel` doesn't contain the value. */
  'aria-valuetext'?: string;
  'aria-expanded'?: boolean;
  onPress: () => void;
}

export function FilterRow({
  label,
  value,
  isSet,
  icon,
  disabled,
  onPress,
  ...accessibilityProps
}: FilterRowProps) {
  // A stacked value goes without `alignedRight`: in a column, its `flex: 1` would act on the
  // height instead of the width, and the text would stand at the right, away from its label.
  const isStacked = useLargeText();
  return (
    <Pressable
      {...accessibilityProps}
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, disabled && styles.disabled]}
    >
      <View style={[styles.texts, isStacked && styles.stacked]}>
        {label}
        <AppText
          kind="note"
          numberOfLines={2}
          style={[styles.value, !isStacked && styles.alignedRight, isSet && styles.set]}
        >
          {value}
        </AppText>
      </View>
      <Ionicons name={icon} size={18} color={Colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  disabled: { opacity: 0.45 },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: 4 },
  value: { flexShrink: 1 },
  alignedRight: { flex: 1, textAlign: 'right' },
  set: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
});
