import { TextField, type TextFieldProps } from './TextField';

/** A price as users type it, such as "£12,500" or "12 500". Convert it with `parseAmount`. */
export const AmountField = (
  field: Omit<TextFieldProps, 'keyboardType' | 'inputMode' | 'icon' | 'prefix'>,
) => <TextField placeholder="0" maxLength={14} {...field} prefix="£" keyboardType="decimal-pad" />;
