import { type ReactNode, type Ref, use, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { FieldLabel } from './FieldLabel';
import { fieldFrame } from './fieldFrame';
import { FormLockContext } from './formLock';
import { type IconName, Ionicons } from './icons';
import { FontFamily, FontSize } from './tokens';

export interface TextFieldProps extends TextInputProps {
  label: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Only screen readers get the label. For fields that something else on the page explains. */
  hasHiddenLabel?: boolean;
  icon?: IconName;
  /** Shown before the text, such as "£". Don't combine it with `icon`. */
  prefix?: string;
  error?: string | null;
  /** For text that has passed its checks. Shows a green border unless the field is focused or has an error. */
  isValid?: boolean;
  /** Called by the keyboard's return key instead of `onSubmitEditing`. Should focus the next field. */
  onNext?: () => void;
  trailing?: ReactNode;
  ref?: Ref<TextInputInstance>;
}

export function TextField({
  label,
  labelStyle,
  hasHiddenLabel = false,
  icon,
  prefix,
  error,
  isValid,
  onNext,
  trailing,
  onFocus,
  onBlur,
  onSubmitEditing,
  style,
  ...input
}: TextFieldProps) {
  const [focused, setFocused] = useState(false);
  const isLocked = use(FormLockContext);
  // Without an icon next to it, a red border would look like an error.
  const focusColor = icon ? Colors.accent : Colors.textSecondary;
  const stateColor = error ? Colors.error : focused ? focusColor : isValid ? Colors.success : null;
  return (
    <View style={styles.field}>
      {hasHiddenLabel ? null : <FieldLabel text={label} style={labelStyle} />}
      <View style={styles.row}>
        <TextInput
          aria-label={label}
          aria-invalid={error ? true : undefined}
          placeholderTextColor={Colors.inputPlaceholder}
          selectionColor={Colors.accent}
          {...(input.multiline ? null : getReturnKeyProps(onNext !== undefined))}
          autoCorrect={allowsAutoCorrect(input) ? undefined : false}
          {...input}
          editable={input.editable !== false && !isLocked}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          onSubmitEditing={(event) => (onNext ? onNext() : onSubmitEditing?.(event))}
          style={[
            styles.input,
            icon ? styles.afterIcon : null,
            prefix ? styles.afterPrefix : null,
            trailing ? styles.beforeTrailing : null,
            input.multiline ? styles.multiline : null,
            input.editable === false ? styles.readOnly : null,
            style,
            stateColor ? { borderColor: stateColor } : null,
          ]}
        />
        {icon ? (
          <View style={[styles.icon, input.multiline && styles.alignedToFirstLine]}>
            <Ionicons name={icon} size={18} color={stateColor ?? Colors.textMuted} />
          </View>
        ) : null}
        {prefix ? (
          <View style={styles.icon}>
            <AppText style={styles.prefix}>{prefix}</AppText>
          </View>
        ) : null}
        {trailing ? <View style={styles.trailing}>{trailing}</View> : null}
      </View>
      {error ? <AppText kind="error">{error}</AppText> : null}
    </View>
  );
}

/**
 * By default, single-line fields without `autoComplete` or `textContentType` have no auto-correction. It could change
 * names and codes.
 */
const allowsAutoCorrect = ({ multiline, autoComplete, textContentType }: TextInputProps) =>
  multiline || autoComplete !== undefined || textContentType !== undefined;

/** For single-line fields. In multiline fields, the return key starts a new line. */
const getReturnKeyProps = (hasNext: boolean): TextInputProps => ({
  returnKeyType: hasNext ? 'next' : 'done',
  submitBehavior: hasNext ? 'submit' : 'blurAndSubmit',
  // In browsers, keeps the focus, so that Tab moves on from this field.
  blurOnSubmit: false,
});

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { justifyContent: 'center' },
  input: {
    ...fieldFrame,
    paddingVertical: 12,
    paddingHorizontal: 14,
    // Hides the browser's focus outline, because the border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.md,
    color: Colors.textPrimary,
  },
  afterIcon: { paddingLeft: 44 },
  afterPrefix: { paddingLeft: 38 },
  beforeTrailing: { paddingRight: 52 },
  readOnly: { borderColor: Colors.borderSubtle, backgroundColor: Colors.inputBg, color: Colors.textMuted },
  multiline: {
    minHeight: 74,
    textAlignVertical: 'top',
    // Lets the field grow with its text, as on phones. Not all browsers support this.
    ...({ fieldSizing: 'content' } as object),
  },
  icon: { position: 'absolute', left: 15, pointerEvents: 'none' },
  alignedToFirstLine: { top: 14 },
  prefix: { fontSize: FontSize.md, color: Colors.textMuted },
  trailing: { position: 'absolute', right: 5 },
});
