import { StyleSheet, Text, View } from 'react-native';
import { Colors } from './colors';
import { Switch } from './Switch';
import { FontFamily, FontSize } from './tokens';

interface SwitchRowProps {
  label: string;
  /** What a screen reader says, where that is shorter than the label. */
  name?: string;
  value: boolean;
  disabled?: boolean;
  onChange: (value: boolean) => void;
}

/** A sentence with the switch that says yes to it. */
export function SwitchRow({ label, name = label, value, disabled, onChange }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Switch aria-label={name} value={value} disabled={disabled} onValueChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 6 },
  label: {
    flex: 1,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textPrimary,
  },
});
