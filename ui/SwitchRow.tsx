/*
 * Lays out a label and optional note beside a switch. The row keeps no value of its own: a press
 * goes to `onChange`, and the parent passes the new `value` back. It also obeys the form lock,
 * which `TaskSheet` turns on while it is busy.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { FormLockContext } from './formLock';
import { Switch } from './Switch';

interface SwitchRowProps {
  label: string;
  accessibilityLabel?: string;
  note?: string;
  value: boolean;
  disabled?: boolean;
  /** The switch's colour when it is on. */
  color?: string;
  onChange: (value: boolean) => void;
}

/**
 * `Switch` spreads its props last, so the `trackColor` given here replaces its default pair. That
 * is why the off colour is repeated beside `color`.
 */
export function SwitchRow({
  label,
  accessibilityLabel = label,
  note,
  value,
  disabled,
  color,
  onChange,
}: SwitchRowProps) {
  // Combined with `disabled` by OR, so a locked form overrides `disabled={false}`.
  const isLocked = use(FormLockContext);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <AppText maxFontSizeMultiplier={1.8} style={styles.label}>
          {label}
        </AppText>
        {note ? <AppText kind="fact">{note}</AppText> : null}
      </View>
      <Switch
        aria-label={accessibilityLabel}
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
