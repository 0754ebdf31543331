import { pageStyles } from './pageStyles';
import { TextField, type TextFieldProps } from './TextField';

/** A `TextField` whose label isn't in capitals. */
export const FormField = (field: Omit<TextFieldProps, 'labelStyle'>) => (
  <TextField maxLength={254} {...field} labelStyle={pageStyles.label} />
);
