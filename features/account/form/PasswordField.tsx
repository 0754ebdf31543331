/*
 * Renders a text field for a password, with a button at its end that shows or hides the typed
 * characters. Whether they are visible is state of this one field, so two password fields in a
 * form are toggled separately, and each starts hidden.
 */
import { useState } from 'react';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { TextField, type TextFieldProps } from '@/ui/TextField';
import { authFieldStyle } from './authFieldStyle';

interface PasswordFieldProps extends Omit<TextFieldProps, 'icon' | 'trailing'> {
  /** Lets password managers suggest and store a new password. */
  isNew?: boolean;
}

/**
 * The caller's props are spread last, so they override the defaults set here, such as the
 * placeholder or `style`. `icon` and `trailing` are omitted from the props type because the lock
 * and the toggle take their places.
 */
export function PasswordField({ isNew = false, ...field }: PasswordFieldProps) {
  const [visible, setVisible] = useState(false);
  return (
    <TextField
      icon="lock-closed-outline"
      placeholder="••••••••"
      secureTextEntry={!visible}
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      autoComplete={isNew ? 'new-password' : 'current-password'}
      trailing={
        <IconButton
          accessibilityLabel={visible ? 'Hide password' : 'Show password'}
          icon={
            <Ionicons name={visible ? 'eye-off-outline' : 'eye-outline'} size={20} color={Colors.textMuted} />
          }
          onPress={() => setVisible(!visible)}
        />
      }
      style={authFieldStyle}
      {...field}
    />
  );
}
