import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';

/** What the categories of the settings have in common. */
export const settingsStyles = StyleSheet.create({
  category: { gap: 12 },
  card: { gap: 16 },
  warning: { color: Colors.warning },
});
