import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { Pressable } from './Pressable';

interface TextLinkProps {
  label: string;
  /** What a screen reader says, where the label isn't enough by itself. */
  accessibilityLabel?: string;
  /** "button" for one that changes this page instead of leading away. */
  role?: 'link' | 'button';
  'aria-expanded'?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** An underlined line among the text of a page. */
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

const styles = StyleSheet.create({
  link: {
    maxWidth: '100%',
    flexShrink: 1,
    alignSelf: 'flex-start',
    minHeight: 44,
    justifyContent: 'center',
    // Between lines that wrap.
    paddingVertical: 5,
  },
  disabled: { opacity: 0.45 },
  label: { textDecorationLine: 'underline' },
});
