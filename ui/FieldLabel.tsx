/*
 * Renders a form label as a caption.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { AppText } from './AppText';
import { FontSize } from './tokens';

export interface FieldLabelProps {
  text: string;
  /** Replaces the default font size. */
  style?: StyleProp<TextStyle>;
}

/**
 * The default applies only if `style` is undefined, so a style without a `fontSize` leaves the
 * size to `AppText`.
 */
export const FieldLabel = ({ text, style = styles.label }: FieldLabelProps) => (
  <AppText kind="caption" style={style}>
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  label: { fontSize: FontSize.xs },
});
