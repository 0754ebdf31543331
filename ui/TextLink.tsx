/*
 * Renders underlined text as a pressable link or, through `role`, as a button that looks the same.
 */
import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { Pressable } from './Pressable';

interface TextLinkProps {
  label: string;
  accessibilityLabel?: string;
  /** Use "button" for an action on the same page. */
  role?: 'link' | 'button';
  'aria-expanded'?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/**
 * `state` holds what isn't named here, which is `aria-expanded`. It is spread first, so the
 * explicit props win.
 */
export function TextLink({
  label,
  accessibilityLabel = label,
  role = 'link',
  disabled,
  onPress,
  ...state
}: TextLinkProps) {
  return (
    <Pressable
      {...state}
      role={role}
      aria-label={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={[styles.link, disabled && styles.disabled]}
    >
      <AppText kind="link" style={styles.label}>
        {label}
      </AppText>
    </Pressable>
  );
}

/**
 * `alignSelf` keeps the touch area from stretching across a column, while `minHeight` makes it
 * taller than the text.
 */
const styles = StyleSheet.create({
  link: {
    maxWidth: '100%',
    flexShrink: 1,
    alignSelf: 'flex-start',
    minHeight: 44,
    justifyContent: 'center',
    paddingVertical: 5,
  },
  disabled: { opacity: 0.45 },
  label: { textDecorationLine: 'underline' },
});
