import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';

/** What the categories of the settings have in common. */
export const settingsStyles = StyleSheet.create({
  category: { gap: 20 },
  card: { gap: 16 },
  title: { fontFamily: FontFamily.bold, fontSize: FontSize.lg, lineHeight: 26, color: Colors.textPrimary },
  text: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
  emphasis: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textPrimary,
  },
  note: { fontFamily: FontFamily.regular, fontSize: FontSize.sm, lineHeight: 19, color: Colors.textMuted },
  warning: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.warning },
});
