/*
 * Holds the gaps and the warning colour for the settings categories.
 */
import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';

export const settingsStyles = StyleSheet.create({
  category: { gap: 12 },
  card: { gap: 16 },
  warning: { color: Colors.warning },
});
