/*
 * Draws a small chip with an icon and a short value. The variant picks one entry of a color table,
 * which sets the colors of the icon, the text, the border and the background, while the layout
 * stays the same.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontSize } from '@/ui/tokens';

interface SpecBadgeProps {
  icon: IconName;
  value: string;
  /**
   * Derived from the keys of `variants`, so an entry added to that table can be used as a prop
   * without changing this type.
   */
  variant?: keyof typeof variants;
}

export function SpecBadge({ icon, value, variant = 'default' }: SpecBadgeProps) {
  const { textColor, text, chip } = variants[variant];
  return (
    <View style={[styles.chip, chip]}>
      <Ionicons name={icon} size={11} color={textColor} />
      <AppText kind="fact" style={[styles.value, { color: text }]}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * Shared by `default` and `success`, which differ only in their icon and text colors.
 */
const neutralChip = { borderColor: Colors.border, backgroundColor: Colors.whiteAlpha04 };

const variants = {
  default: { textColor: Colors.textMuted, text: Colors.textSecondary, chip: neutralChip },
  accent: {
    textColor: Colors.errorLight,
    text: Colors.errorLight,
    chip: { borderColor: Colors.accentAlpha25, backgroundColor: Colors.accentAlpha08 },
  },
  success: { textColor: Colors.successLight, text: Colors.successLight, chip: neutralChip },
};

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 6,
  },
  value: { flexShrink: 1, fontSize: FontSize.xs, letterSpacing: 0.2 },
});
