import { Colors } from './colors';
import { pageStyles } from './pageStyles';
import { TextField, type TextFieldProps } from './TextField';

/** The text field of simple pages. */
export const FormField = ({ style, ...field }: Omit<TextFieldProps, 'labelStyle'>) => (
  <TextField
    maxLength={254}
    placeholderTextColor={Colors.textMuted}
    {...field}
    labelStyle={pageStyles.label}
    style={[pageStyles.input, style]}
  />
);
