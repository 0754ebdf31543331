import { StyleSheet, Text } from 'react-native';
import { Pressable } from './Pressable';
import { pageStyles } from './pageStyles';

interface CheckFieldProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

export function CheckField({ label, value, onChange }: CheckFieldProps) {
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={value}
      onPress={() => onChange(!value)}
      style={pageStyles.check}
    >
      <Text style={pageStyles.label}>{value ? '☑' : '☐'}</Text>
      <Text style={[pageStyles.body, styles.label]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ label: { flex: 1 } });
