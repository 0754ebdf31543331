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
  /** Leaves the label to screen readers, where something else on the page says the same. */
  hasHiddenLabel?: boolean;
  icon?: IconName;
  /** Stands before the text in place of an icon: "£". */
  prefix?: string;
  /** What is wrong with the text; shown under the field. */
  error?: string | null;
  /** The text has been checked, and nothing is wrong with it. */
  isValid?: boolean;
  /** Leads to the next field by the keyboard's action key. Without it, the key runs `onSubmitEditing`. */
  onNext?: () => void;
  /** Stands at the end of the field. */
  trailing?: ReactNode;
  ref?: Ref<TextInputInstance>;
}

/** A label over a text input, which may have an icon. */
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
  // Without an icon beside it, a red border would say that something is wrong.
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
 * Names, streets and towns aren't for a keyboard to correct. An iPhone would no longer offer to fill in a field where that
 * is switched off.
 */
const allowsAutoCorrect = ({ multiline, autoComplete, textContentType }: TextInputProps) =>
  multiline || autoComplete !== undefined || textContentType !== undefined;

/** What the action key does. Where a text has several lines, it begins the next one instead. */
const getReturnKeyProps = (hasNext: boolean): TextInputProps => ({
  returnKeyType: hasNext ? 'next' : 'done',
  submitBehavior: hasNext ? 'submit' : 'blurAndSubmit',
  // In a browser the focus stays, so that Tab goes on from here.
  blurOnSubmit: false,
});

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { justifyContent: 'center' },
  input: {
    ...fieldFrame,
    paddingVertical: 12,
    paddingHorizontal: 14,
    // The border shows the focus.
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
    // Lets a browser's field grow with its text, as a phone's does.
    ...({ fieldSizing: 'content' } as object),
  },
  icon: { position: 'absolute', left: 15, pointerEvents: 'none' },
  alignedToFirstLine: { top: 14 },
  prefix: { fontSize: FontSize.md, color: Colors.textMuted },
  trailing: { position: 'absolute', right: 5 },
});
