import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { TextField, type TextFieldProps } from '@/ui/TextField';
import { SL } from './SL';

interface FieldInputProps extends Omit<TextFieldProps, 'onChange' | 'onChangeText'> {
  value: string;
  onChange: (text: string) => void;
  required?: boolean;
  /** Shown between the label and the input. */
  hint?: string;
}

export const FieldInput = ({
  label,
  required,
  hint,
  multiline,
  onChange,
  style,
  ...input
}: FieldInputProps) => (
  <View style={styles.field}>
    <SL label={label} required={required} />
    {hint ? <AppText kind="note">{hint}</AppText> : null}
    <TextField
      autoCorrect={false}
      {...input}
      hasHiddenLabel
      label={label}
      multiline={multiline}
      onChangeText={onChange}
      style={[multiline && styles.severalLines, style]}
    />
  </View>
);

const styles = StyleSheet.create({
  field: { gap: 8 },
  severalLines: { minHeight: 100 },
});
