import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface ConsoleNoteProps {
  icon: IconName;
  color?: string;
  title: string;
  text?: string | null;
}

/** Where the viewer stands, in a line or two. */
export const ConsoleNote = ({ icon, color = Colors.textMuted, title, text }: ConsoleNoteProps) => (
  <View style={styles.note}>
    <Ionicons name={icon} size={20} color={color} />
    <View style={styles.texts}>
      <Words kind="rowTitle">{title}</Words>
      {text ? <Words kind="note">{text}</Words> : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  texts: { flex: 1, gap: 2 },
});
