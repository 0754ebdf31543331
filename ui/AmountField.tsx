import { TextField, type TextFieldProps } from './TextField';

/** A price: the field takes what people type, "£12,500" and "12 500" too; `parseAmount` makes a number of it. */
export const AmountField = (
  field: Omit<TextFieldProps, 'keyboardType' | 'inputMode' | 'icon' | 'prefix'>,
) => <TextField placeholder="0" maxLength={14} {...field} prefix="£" keyboardType="decimal-pad" />;
