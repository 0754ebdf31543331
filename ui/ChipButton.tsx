import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { FontFamily, Radius, Type } from './tokens';

interface ChipButtonProps extends Omit<ComponentProps<typeof Pressable>, 'children' | 'style'> {
  label: string;
  icon?: IconName;
  /** Adds a dot before the label, in this colour unless the chip is chosen. */
  dot?: string;
  isChosen?: boolean;
}

/** A single chip. For tabs, use `Chips`. For radio buttons and checkboxes, use `ChoiceChips`. */
export function ChipButton({ label, icon, dot, isChosen = false, ...pressableProps }: ChipButtonProps) {
  const textColor = isChosen ? Colors.onAccent : Colors.textPrimary;
  return (
    <Pressable {...pressableProps} style={[styles.chip, isChosen && styles.chosen]}>
      {icon ? <Ionicons name={icon} size={18} color={isChosen ? textColor : Colors.textMuted} /> : null}
      {dot ? <View style={[styles.dot, { backgroundColor: isChosen ? textColor : dot }]} /> : null}
      <AppText maxFontSizeMultiplier={1.6} style={[styles.label, { color: textColor }]}>
        {label}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 44,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    backgroundColor: Colors.bgCard,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  chosen: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  // Lets a long word, such as an email address, wrap inside the chip.
  label: {
    flexShrink: 1,
    minWidth: 0,
    fontFamily: FontFamily.semiBold,
    fontSize: Type.label,
    lineHeight: 18,
  },
});
