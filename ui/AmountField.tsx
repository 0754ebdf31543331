import { TextField, type TextFieldProps } from './TextField';

/** The value is text as users type it, such as "12,500" or "£12 500". Read it with `parseAmount`. */
export const AmountField = (
  field: Omit<TextFieldProps, 'keyboardType' | 'inputMode' | 'icon' | 'prefix'>,
) => <TextField placeholder="0" maxLength={14} {...field} prefix="£" keyboardType="decimal-pad" />;
