import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { FontFamily, Type } from './tokens';

/** The look of simple pages and their forms. */
export const pageStyles = StyleSheet.create({
  content: { padding: 20, gap: 28 },
  /** Text that is read at length. */
  body: {
    fontFamily: FontFamily.regular,
    fontSize: Type.bodyLg,
    lineHeight: 25,
    color: Colors.textSecondary,
  },
  // As it's written: these labels are whole phrases, which capitals would make hard to read.
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: Type.body,
    lineHeight: 20,
    letterSpacing: 0,
    textTransform: 'none',
    color: Colors.textPrimary,
  },
});
