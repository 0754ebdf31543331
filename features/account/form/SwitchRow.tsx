/*
 * Shows a label beside a switch and keeps no state of its own. The switch displays `value`, and a
 * flip goes to the parent through `onChange`; the parent must pass the new value back, or the
 * switch returns to the old one.
 */
import { StyleSheet, Switch, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';

interface SwitchRowProps {
  label: string;
  value: boolean;
  disabled?: boolean;
  onChange: (value: boolean) => void;
}

// A browser's switch has a colour of its own for this.
const inBrowser = { activeThumbColor: Colors.onAccent } as object;

/** A sentence with the switch that says yes to it. */
export function SwitchRow({ label, value, disabled, onChange }: SwitchRowProps) {
  // The text and the switch are separate elements, so the label is also given to the switch as its
  // accessible name. Pressing the text does not flip the switch.
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Switch
        {...inBrowser}
        aria-label={label}
        value={value}
        disabled={disabled}
        onValueChange={onChange}
        thumbColor={Colors.onAccent}
        trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 16 },
  label: {
    flex: 1,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textPrimary,
  },
});
