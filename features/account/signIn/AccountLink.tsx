import { StyleSheet, Text, View } from 'react-native';
import { Colors, type Palette } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize } from '@/ui/tokens';

interface AccountLinkProps {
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
export function AccountLink({
  lead,
  label,
  accessibilityLabel,
  quiet,
  palette = Colors,
  onPress,
}: AccountLinkProps) {
  return (
    <View style={styles.line}>
      {lead ? <Text style={[styles.lead, { color: palette.textSecondary }]}>{lead}</Text> : null}
      <Pressable
        role="link"
        aria-label={accessibilityLabel ?? label}
        onPress={onPress}
        hitSlop={8}
        style={styles.link}
      >
        <Text style={[styles.label, { color: palette.errorLight }, quiet && styles.quiet]}>{label}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
  lead: { fontFamily: FontFamily.regular, fontSize: FontSize.base },
  link: { maxWidth: '100%', minHeight: 44, justifyContent: 'center' },
  label: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    textAlign: 'center',
  },
  quiet: { color: Colors.textSecondary, textDecorationLine: 'underline' },
});
