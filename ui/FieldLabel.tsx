import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Colors } from './colors';
import { FontSize, TextPresets } from './tokens';

interface FieldLabelProps {
  text: string;
  /** In place of the usual look. */
  style?: StyleProp<TextStyle>;
}

/** The caption above an input or a choice. */
export const FieldLabel = ({ text, style = styles.label }: FieldLabelProps) => (
  <Text style={style}>{text}</Text>
);

const styles = StyleSheet.create({
  label: { ...TextPresets.eyebrow, fontSize: FontSize.xs, color: Colors.textMuted },
});
