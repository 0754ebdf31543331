/*
 * Draws a form caption in the shared eyebrow style.
 */
import { StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontSize, TextPresets } from '@/ui/tokens';

/** The caption above an input. */
export const FieldLabel = ({ children }: { children: string }) => (
  <Text style={styles.label}>{children}</Text>
);

const styles = StyleSheet.create({
  label: { ...TextPresets.eyebrow, fontSize: FontSize.xs, color: Colors.textMuted },
});
