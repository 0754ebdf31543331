/*
 * Lays out an icon beside a title and an optional line of text, as a shared building block for the
 * console's messages.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';

interface ConsoleNoteProps {
  icon: IconName;
  color?: string;
  title: string;
  text?: string | null;
}

export const ConsoleNote = ({ icon, color = Colors.textMuted, title, text }: ConsoleNoteProps) => (
  <View style={styles.note}>
    <Ionicons name={icon} size={20} color={color} />
    <View style={styles.texts}>
      <AppText kind="rowTitle">{title}</AppText>
      {text ? <AppText kind="note">{text}</AppText> : null}
    </View>
  </View>
);

/**
 * `flex: 1` limits the texts to the width beside the icon, so long text wraps.
 */
const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  texts: { flex: 1, gap: 2 },
});
