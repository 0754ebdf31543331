import { StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontSize, TextPresets } from '@/ui/tokens';

/** The caption above an input or a choice. */
export const FieldLabel = ({ text }: { text: string }) => <Text style={styles.label}>{text}</Text>;

const styles = StyleSheet.create({
  label: { ...TextPresets.eyebrow, fontSize: FontSize.xs, color: Colors.textMuted },
});
