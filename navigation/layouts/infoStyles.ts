import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily } from '@/ui/tokens';

/** Styles shared by content pages, such as Blog and Reviews. */
export const infoStyles = StyleSheet.create({
  content: { gap: 24, paddingHorizontal: 20, paddingTop: 20 },
  hero: { gap: 24, padding: 24, borderWidth: 1, borderColor: Colors.accentAlpha30, borderRadius: 24 },
  eyebrow: {
    color: Colors.errorLight,
    fontFamily: FontFamily.bodyBlack,
    fontSize: 12,
    lineHeight: 18,
    letterSpacing: 2,
  },
  title: { color: Colors.textPrimary, fontFamily: FontFamily.headingBlack, fontSize: 30, lineHeight: 38 },
  heading: { color: Colors.textPrimary, fontFamily: FontFamily.headingBlack, fontSize: 24, lineHeight: 32 },
  subheading: {
    color: Colors.textPrimary,
    fontFamily: FontFamily.headingBlack,
    fontSize: 20,
    lineHeight: 28,
  },
  lead: { color: Colors.textSecondary, fontFamily: FontFamily.regular, fontSize: 16, lineHeight: 32 },
  body: { color: Colors.textSecondary, fontFamily: FontFamily.regular, fontSize: 14, lineHeight: 28 },
  muted: { color: Colors.textMuted, fontFamily: FontFamily.regular, fontSize: 14, lineHeight: 24 },
  section: { gap: 20, marginTop: 24 },
  panel: {
    gap: 16,
    padding: 20,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: 24,
    backgroundColor: Colors.bgCard,
  },
  actions: { gap: 12 },
  icon: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
});
