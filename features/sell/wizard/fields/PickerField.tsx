import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { fieldFrame } from '@/ui/fieldFrame';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { useSheet } from '@/ui/useSheet';
import { PickerSheet } from './PickerSheet';
import { SL } from './SL';

interface PickerFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  options: readonly string[];
  placeholder?: string;
  required?: boolean;
  hint?: string;
  /** Limits text that the seller types instead of choosing an option. */
  maxLength?: number;
  error?: string | null;
  isValid?: boolean;
  disabled?: boolean;
}

/** Lets the seller choose an option or type something else. */
export function PickerField(props: PickerFieldProps) {
  const {
    label,
    value,
    onChange,
    options,
    placeholder,
    required,
    hint,
    maxLength,
    error,
    isValid,
    disabled,
  } = props;
  const sheet = useSheet();
  return (
    <View style={styles.field}>
      <SL label={label} required={required} />
      {hint ? <AppText kind="note">{hint}</AppText> : null}
      <Pressable
        role="button"
        aria-label={`${label}: ${value || 'not chosen'}`}
        aria-haspopup="dialog"
        disabled={disabled}
        onPress={sheet.open}
        style={[styles.box, error ? styles.invalid : isValid && styles.valid, disabled && styles.disabled]}
      >
        <AppText numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
          {value || placeholder}
        </AppText>
        <Ionicons name="chevron-down" size={18} color={Colors.textMuted} />
      </Pressable>
      {error ? <AppText kind="error">{error}</AppText> : null}
      <PickerSheet
        key={sheet.openCount}
        visible={sheet.visible}
        title={label}
        options={options}
        value={value}
        maxLength={maxLength}
        onChoose={onChange}
        onClose={sheet.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  box: {
    ...fieldFrame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 12,
  },
  invalid: { borderColor: Colors.error },
  valid: { borderColor: Colors.success },
  disabled: { opacity: 0.5 },
  value: { flex: 1, fontSize: 16, color: Colors.textPrimary },
  placeholder: { color: Colors.inputPlaceholder },
});
