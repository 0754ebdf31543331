import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors, type Palette } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';

interface AuthLinkProps {
  /** Plain words before the link. */
  lead?: string;
  label: string;
  accessibilityLabel?: string;
  /** A way out of the form rather than on: underlined and quiet. */
  quiet?: boolean;
  /** The colours of the ground on which it stands. */
  palette?: Palette;
  onPress: () => void;
}

/** A line of text that leads to another account screen. */
export function AuthLink({
  lead,
  label,
  accessibilityLabel,
  quiet,
  palette = Colors,
  onPress,
}: AuthLinkProps) {
  return (
    <View style={styles.line}>
      {lead ? <AppText style={[styles.words, { color: palette.textSecondary }]}>{lead}</AppText> : null}
      <Pressable
        role="link"
        aria-label={accessibilityLabel ?? label}
        onPress={onPress}
        hitSlop={8}
        style={styles.link}
      >
        <AppText kind="link" style={[styles.words, { color: palette.errorLight }, quiet && styles.quiet]}>
          {label}
        </AppText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
  link: { maxWidth: '100%', minHeight: 44, justifyContent: 'center' },
  words: { textAlign: 'center' },
  quiet: { color: Colors.textSecondary, textDecorationLine: 'underline' },
});
