import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { FontSize } from './tokens';
import { Words } from './Words';

export interface FieldLabelProps {
  text: string;
  /** In place of the usual look. */
  style?: StyleProp<TextStyle>;
}

/** The caption above an input or a choice. */
export const FieldLabel = ({ text, style = styles.label }: FieldLabelProps) => (
  <Words kind="caption" style={style}>
    {text}
  </Words>
);

const styles = StyleSheet.create({
  label: { fontSize: FontSize.xs },
});
