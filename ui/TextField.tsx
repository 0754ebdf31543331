import { type ReactNode, type Ref, type RefObject, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { Colors } from './colors';
import { FieldLabel } from './FieldLabel';
import { type IconName, Ionicons } from './icons';
import { FontFamily, FontSize, Radius } from './tokens';

export interface TextFieldProps extends TextInputProps {
  label: string;
  labelStyle?: StyleProp<TextStyle>;
  icon?: IconName;
  /** What is wrong with the text; shown under the field. */
  error?: string | null;
  /** The field that the keyboard's action key leads to. Without one, the key runs `onSubmitEditing`. */
  next?: RefObject<TextInput | null>;
  /** Stands at the end of the field. */
  trailing?: ReactNode;
  ref?: Ref<TextInput>;
}

/** A label over a text input, which may have an icon. */
export function TextField({
  label,
  labelStyle,
  icon,
  error,
  next,
  trailing,
  onFocus,
  onBlur,
  onSubmitEditing,
  style,
  ...input
}: TextFieldProps) {
  const [focused, setFocused] = useState(false);
  const ink = error ? Colors.error : focused ? Colors.accent : null;
  return (
    <View style={styles.field}>
      <FieldLabel text={label} style={labelStyle} />
      <View style={styles.row}>
        <TextInput
          aria-label={label}
          aria-invalid={error ? true : undefined}
          placeholderTextColor={Colors.inputPlaceholder}
          selectionColor={Colors.accent}
          {...(input.multiline ? null : actionKey(next !== undefined))}
          {...input}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          onSubmitEditing={(event) => (next ? next.current?.focus() : onSubmitEditing?.(event))}
          style={[
            styles.input,
            icon ? styles.afterIcon : null,
            trailing ? styles.beforeTrailing : null,
            input.multiline ? styles.severalLines : null,
            input.editable === false ? styles.fixed : null,
            style,
            ink ? { borderColor: ink } : null,
          ]}
        />
        {icon ? (
          <View style={styles.icon}>
            <Ionicons name={icon} size={18} color={ink ?? Colors.textMuted} />
          </View>
        ) : null}
        {trailing ? <View style={styles.trailing}>{trailing}</View> : null}
      </View>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

/** What the action key does. Where a text has several lines, it begins the next one instead. */
const actionKey = (leadsOn: boolean): TextInputProps => ({
  returnKeyType: leadsOn ? 'next' : 'done',
  submitBehavior: leadsOn ? 'submit' : 'blurAndSubmit',
  // In a browser the focus stays, so that Tab goes on from here.
  blurOnSubmit: false,
});

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { justifyContent: 'center' },
  input: {
    minHeight: 54,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    borderRadius: Radius.inline,
    // The border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    backgroundColor: Colors.inputBg,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.md,
    color: Colors.textPrimary,
  },
  afterIcon: { paddingLeft: 44 },
  beforeTrailing: { paddingRight: 52 },
  fixed: { color: Colors.textMuted },
  severalLines: {
    minHeight: 74,
    textAlignVertical: 'top',
    // Lets a browser's field grow with its text, as a phone's does.
    ...({ fieldSizing: 'content' } as object),
  },
  icon: { position: 'absolute', left: 15, pointerEvents: 'none' },
  trailing: { position: 'absolute', right: 5 },
  error: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.errorLight },
});
