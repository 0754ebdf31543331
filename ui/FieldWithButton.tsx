import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from './Button';
import { TextField, type TextFieldProps } from './TextField';

interface FieldWithButtonProps extends Omit<TextFieldProps, 'hasHiddenLabel' | 'onSubmitEditing'> {
  buttonLabel: string;
  /** Called by the button, and by the keyboard's return key even if `canSubmit` is false. */
  onSubmit: () => void;
  canSubmit: boolean;
  busy?: boolean;
}

/** Without enough space next to the field, for example with large text, the button moves below it. */
export function FieldWithButton({ buttonLabel, onSubmit, canSubmit, busy, ...field }: FieldWithButtonProps) {
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.row}>
      <View style={[styles.field, { flexBasis: 150 * fontScale }]}>
        <TextField hasHiddenLabel editable={!busy} {...field} onSubmitEditing={onSubmit} />
      </View>
      <Button variant="outline" label={buttonLabel} loading={busy} disabled={!canSubmit} onPress={onSubmit} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 10 },
  field: { flexGrow: 1, flexShrink: 1 },
});
