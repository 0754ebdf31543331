import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from './Button';
import { TextField, type TextFieldProps } from './TextField';

interface FieldWithButtonProps extends Omit<TextFieldProps, 'hasHiddenLabel' | 'onSubmitEditing'> {
  /** What the button says. */
  buttonLabel: string;
  /** Takes the text, by the button or the keyboard's action key. */
  onSubmit: () => void;
  canSubmit: boolean;
  busy?: boolean;
}

/** A field with the button that takes its text beside it, or below where large text needs the room. */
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
