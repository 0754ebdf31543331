import type { Ref } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { Colors } from './colors';
import { pageStyles } from './pageStyles';

interface FormFieldProps extends TextInputProps {
  label: string;
  error?: string | null;
  ref?: Ref<TextInput>;
}

/** A labelled text input with what is wrong with it. */
export function FormField({ label, error, style, ...input }: FormFieldProps) {
  return (
    <View style={styles.field}>
      <Text style={pageStyles.label}>{label}</Text>
      <TextInput
        aria-label={label}
        aria-invalid={error ? true : undefined}
        placeholderTextColor={Colors.textMuted}
        maxLength={254}
        {...input}
        style={[pageStyles.input, error ? styles.wrong : null, style]}
      />
      {error ? (
        <Text role="alert" style={pageStyles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  wrong: { borderColor: Colors.error },
});
