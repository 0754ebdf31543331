import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { FontFamily, Type } from './tokens';

export const pageStyles = StyleSheet.create({
  content: { padding: 20, gap: 28 },
  /** For long texts. */
  body: {
    fontFamily: FontFamily.regular,
    fontSize: Type.bodyLg,
    lineHeight: 25,
    color: Colors.textSecondary,
  },
  // `letterSpacing` and `textTransform` override the capitals of `FieldLabel`.
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: Type.body,
    lineHeight: 20,
    letterSpacing: 0,
    textTransform: 'none',
    color: Colors.textPrimary,
  },
});
