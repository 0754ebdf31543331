/*
 * Lays out a labelled box around a date control, with an optional clear button inside the box and
 * an error below it. It has no state and no date logic: the caller passes its control as
 * `children` and decides when the field counts as focused.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { FieldLabel, type FieldLabelProps } from './FieldLabel';
import { fieldFrame } from './fieldFrame';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';

interface DateTimeFieldFrameProps {
  label: string;
  labelStyle?: FieldLabelProps['style'];
  /**
   * An empty string counts as no error. The error's border color comes after the focus color and
   * wins, so an invalid field stays marked while focused.
   */
  error?: string | null;
  isFocused?: boolean;
  /**
   * Passing a handler is what shows the button, so leave it undefined when there is nothing to
   * clear.
   */
  onClear?: () => void;
  children: ReactNode;
}

/** The common part of `DateTimeField` on phones and in browsers. */
export const DateTimeFieldFrame = ({
  label,
  labelStyle,
  error,
  isFocused,
  onClear,
  children,
}: DateTimeFieldFrameProps) => (
  <View style={styles.field}>
    <FieldLabel text={label} style={labelStyle} />
    <View style={[styles.box, isFocused && styles.focused, error ? styles.invalid : null]}>
      {children}
      {onClear ? (
        <IconButton
          accessibilityLabel="Clear date and time"
          icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
          onPress={onClear}
        />
      ) : null}
    </View>
    {error ? <AppText kind="error">{error}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: 8 },
  box: {
    ...fieldFrame,
    flexDirection: 'row',
    alignItems: 'center',
  },
  focused: { borderColor: Colors.textSecondary },
  invalid: { borderColor: Colors.error },
});
