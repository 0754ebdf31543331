import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { FontFamily, Radius } from './tokens';

/** The look of simple pages and their forms. */
export const pageStyles = StyleSheet.create({
  title: { flex: 1, fontFamily: FontFamily.bold, fontSize: 23, color: Colors.textPrimary },
  content: { padding: 20, gap: 20 },
  body: { fontFamily: FontFamily.regular, fontSize: 16, lineHeight: 25, color: Colors.textSecondary },
  label: { fontFamily: FontFamily.semiBold, fontSize: 16, color: Colors.textPrimary },
  input: {
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
    fontFamily: FontFamily.regular,
    fontSize: 16,
    color: Colors.textPrimary,
  },
  check: { minHeight: 48, flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  error: { fontFamily: FontFamily.regular, fontSize: 16, lineHeight: 24, color: Colors.errorLight },
  panel: {
    padding: 18,
    gap: 12,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
});
