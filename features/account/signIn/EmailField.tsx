/*
 * Sets up `TextField` for an email address, without the capitals and corrections that would change
 * what was typed.
 */
import { authFieldStyle } from '@/features/account/form/authFieldStyle';
import { TextField, type TextFieldProps } from '@/ui/TextField';

type EmailFieldProps = Omit<TextFieldProps, 'label' | 'icon'> & { label?: string };

/** Password managers store the address as the user name, hence `username`. */
export function EmailField({ label = 'EMAIL', ...field }: EmailFieldProps) {
  // The caller's props are spread last and so win over these defaults. A `style` from outside
  // replaces `authFieldStyle` instead of adding to it.
  return (
    <TextField
      label={label}
      icon="mail-outline"
      placeholder="hannah@example.co.uk"
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      autoComplete="username"
      textContentType="username"
      style={authFieldStyle}
      {...field}
    />
  );
}
