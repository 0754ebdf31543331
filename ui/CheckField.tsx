import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { Pressable } from './Pressable';

interface CheckFieldProps {
  label: string;
  value: boolean;
  disabled?: boolean;
  onChange: (value: boolean) => void;
}

export function CheckField({ label, value, disabled, onChange }: CheckFieldProps) {
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={[styles.row, disabled && styles.disabled]}
    >
      <AppText style={[styles.box, value && styles.checked]}>{value ? '☑' : '☐'}</AppText>
      <AppText style={styles.label}>{label}</AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 13 },
  box: { fontSize: 22, color: Colors.textMuted },
  checked: { color: Colors.accent },
  label: { flex: 1, color: Colors.textPrimary },
  disabled: { opacity: 0.45 },
});
