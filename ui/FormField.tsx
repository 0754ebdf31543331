import { pageStyles } from './pageStyles';
import { TextField, type TextFieldProps } from './TextField';

/** The text field of simple pages, whose labels are written out. */
export const FormField = (field: Omit<TextFieldProps, 'labelStyle'>) => (
  <TextField maxLength={254} {...field} labelStyle={pageStyles.label} />
);
