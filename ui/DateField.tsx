import { TextField, type TextFieldProps } from './TextField';

/** A date such as "2028-02-29". Check it with `isIsoDate`. */
export const DateField = (field: Omit<TextFieldProps, 'keyboardType' | 'placeholder'>) => (
  <TextField
    placeholder="YYYY-MM-DD"
    keyboardType="numbers-and-punctuation"
    autoCapitalize="none"
    maxLength={10}
    {...field}
  />
);
