import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from './colors';
import { FormLock } from './formLock';
import { Switch } from './Switch';
import { Words } from './Words';

interface SwitchRowProps {
  label: string;
  /** What a screen reader says, where that is shorter than the label. */
  name?: string;
  /** What the switch does, or how it stands. */
  note?: string;
  value: boolean;
  disabled?: boolean;
  /** The switch's colour while it is on. */
  color?: string;
  onChange: (value: boolean) => void;
}

/** A sentence with the switch that says yes to it. */
export function SwitchRow({ label, name = label, note, value, disabled, color, onChange }: SwitchRowProps) {
  const isLocked = use(FormLock);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Words maxFontSizeMultiplier={1.8} style={styles.label}>
          {label}
        </Words>
        {note ? <Words kind="fact">{note}</Words> : null}
      </View>
      <Switch
        aria-label={name}
        value={value}
        disabled={disabled || isLocked}
        onValueChange={onChange}
        trackColor={{ true: color ?? Colors.accent, false: Colors.textDisabled }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 6 },
  texts: { flex: 1, gap: 2 },
  label: { color: Colors.textPrimary },
});
