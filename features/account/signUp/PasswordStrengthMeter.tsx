/*
 * Shows the strength of a password as four bars with a caption, both fed by `passwordStrength`. If
 * that gives no result, the bars keep their base colour and the caption stays empty.
 */
import { StyleSheet, View } from 'react-native';
import { passwordStrength } from '@/features/account/form/passwordRules';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

/**
 * Positions that are compared with `activeBars`: at 2, bars 0 and 1 are coloured, and bars 2 and 3
 * are not.
 */
const bars = [0, 1, 2, 3];

export function PasswordStrengthMeter({ password }: { password: string }) {
  const strength = passwordStrength(password);
  return (
    <View style={styles.meter}>
      <View style={styles.bars}>
        {bars.map((bar) => (
          <View
            key={bar}
            style={[
              styles.bar,
              strength && bar < strength.activeBars ? { backgroundColor: strength.color } : null,
            ]}
          />
        ))}
      </View>
      <AppText kind="caption" aria-live="polite" style={[styles.label, { color: strength?.color }]}>
        {strength?.label}
      </AppText>
    </View>
  );
}

/**
 * `minHeight` keeps room for the caption while it is empty, so the fields below do not jump when
 * it appears.
 */
const styles = StyleSheet.create({
  meter: { gap: 6, marginTop: -8, marginBottom: -6 },
  bars: { flexDirection: 'row', gap: 6 },
  bar: { flex: 1, height: 4, borderRadius: 2, backgroundColor: Colors.borderSubtle },
  label: { minHeight: 14 },
});
