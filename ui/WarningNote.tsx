/*
 * Shows a warning as an icon and text on a tinted background. With `urgent`, the container gets
 * the `alert` role; otherwise it has no role.
 */
import { StyleSheet, Text, View } from 'react-native';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { FontFamily, FontSize, Radius } from './tokens';

interface WarningNoteProps {
  icon: IconName;
  /** Says it aloud, for a note that appears in answer to a press. */
  urgent?: boolean;
  text: string;
}

export function WarningNote({ icon, urgent, text }: WarningNoteProps) {
  return (
    <View role={urgent ? 'alert' : undefined} style={styles.note}>
      <Ionicons name={icon} size={18} color={Colors.warning} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

/**
 * `cardTint` runs once, when the module loads, and mixes the tint with the default card colour.
 * The note therefore has an opaque background, even when it isn't placed on a card.
 */
const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  text: {
    flex: 1,
    fontFamily: FontFamily.medium,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.warning,
  },
});
