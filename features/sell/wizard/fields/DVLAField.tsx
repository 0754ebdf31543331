/*
 * Shows a caption above its value, with a dash in place of an empty value.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { useLargeText } from '@/ui/useLargeText';

interface DVLAFieldProps {
  label: string;
  value: string;
}

/** Read-only. Several of these fit in a row, unless the text is large. */
export function DVLAField({ label, value }: DVLAFieldProps) {
  const isAlone = useLargeText();
  return (
    <View style={[styles.cell, isAlone && styles.alone]}>
      <AppText kind="caption">{label}</AppText>
      <AppText style={styles.value}>{value || '—'}</AppText>
    </View>
  );
}

/**
 * A cell starts 115 wide and grows into the row's spare space. With large text, the full-width
 * basis gives it a row of its own.
 */
const styles = StyleSheet.create({
  cell: { flexGrow: 1, flexBasis: 115, gap: 4 },
  alone: { flexBasis: '100%' },
  value: { color: Colors.textPrimary },
});
