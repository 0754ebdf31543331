/*
 * Renders a centred line with optional plain words and a pressable link, which wraps when space is
 * short. The palette colours both parts, but `isSubtle` comes last in the style list, so its own
 * colour wins over the palette's.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors, type Palette } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';

interface AuthLinkProps {
  /** Shown before the link. */
  prefix?: string;
  label: string;
  /**
   * Read out by screen readers in place of `label`, for links whose visible words say too little
   * on their own.
   */
  accessibilityLabel?: string;
  /** Less prominent, and underlined. */
  isSubtle?: boolean;
  /** The theme of the background behind the link. */
  palette?: Palette;
  onPress: () => void;
}

export function AuthLink({
  prefix,
  label,
  accessibilityLabel,
  isSubtle,
  palette = Colors,
  onPress,
}: AuthLinkProps) {
  return (
    <View style={styles.row}>
      {prefix ? <AppText style={[styles.text, { color: palette.textSecondary }]}>{prefix}</AppText> : null}
      <Pressable
        role="link"
        aria-label={accessibilityLabel ?? label}
        onPress={onPress}
        hitSlop={8}
        style={styles.link}
      >
        <AppText kind="link" style={[styles.text, { color: palette.errorLight }, isSubtle && styles.subtle]}>
          {label}
        </AppText>
      </Pressable>
    </View>
  );
}

/**
 * `maxWidth` keeps a long label inside the line, so that it wraps, and `minHeight` keeps a link of
 * one line tall enough to press.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
  link: { maxWidth: '100%', minHeight: 44, justifyContent: 'center' },
  text: { textAlign: 'center' },
  subtle: { color: Colors.textSecondary, textDecorationLine: 'underline' },
});
