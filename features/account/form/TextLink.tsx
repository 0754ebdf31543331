/*
 * Renders pressable underlined text whose label is also its accessible name. It dims while pressed
 * and more strongly while disabled.
 */
import '@/ui/focusRing';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';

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
  // `state` holds the props not named above, which is `aria-expanded`. In the style list the later
  // entry wins, so the disabled opacity of 0.45 replaces the pressed one of 0.7.
  return (
    <Pressable
      {...state}
      role={role}
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/**
 * The minimum height of 44 gives a line of 21 a larger press area, and `flex-start` keeps that
 * area from stretching across the page.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.45 },
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    lineHeight: 21,
    color: Colors.accentGlow,
    textDecorationLine: 'underline',
  },
});
