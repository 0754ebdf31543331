import { StyleSheet, Text } from 'react-native';
import { Colors } from './colors';
import { Pressable } from './Pressable';
import { FontFamily, FontSize } from './tokens';

interface TextLinkProps {
  label: string;
  /** "button" for one that changes this page instead of leading away. */
  role?: 'link' | 'button';
  'aria-expanded'?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** An underlined line among the text of a page. */
export function TextLink({ label, role = 'link', disabled, onPress, ...state }: TextLinkProps) {
  return (
    <Pressable
      {...state}
      role={role}
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.link, disabled && styles.disabled]}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  disabled: { opacity: 0.45 },
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    lineHeight: 21,
    color: Colors.errorLight,
    textDecorationLine: 'underline',
  },
});
