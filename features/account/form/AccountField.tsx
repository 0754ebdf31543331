import { type ReactNode, type Ref, type RefObject, useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { FieldLabel } from './FieldLabel';

export interface AccountFieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  icon?: IconName;
  /** What is wrong with the text; shown under the field. */
  error?: string | null;
  /** The field that the keyboard's action key leads to. Without one, the key runs `onSubmitEditing`. */
  next?: RefObject<TextInput | null>;
  /** Stands at the end of the field. */
  trailing?: ReactNode;
  ref?: Ref<TextInput>;
}

/** The text field of the account screens: a label over an input, which may have an icon. */
export function AccountField({
  label,
  icon,
  error,
  next,
  trailing,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...input
}: AccountFieldProps) {
  const [focused, setFocused] = useState(false);
  const ink = error ? Colors.error : focused ? Colors.accent : null;
  return (
    <View style={styles.field}>
      <FieldLabel text={label} />
      <View style={[styles.row, ink ? { borderColor: ink } : null]}>
        <TextInput
          aria-label={label}
          aria-invalid={error ? true : undefined}
          placeholderTextColor={Colors.inputPlaceholder}
          selectionColor={Colors.accent}
          returnKeyType={next ? 'next' : 'done'}
          submitBehavior={next ? 'submit' : 'blurAndSubmit'}
          // In a browser the focus stays, so that Tab goes on from here.
          blurOnSubmit={false}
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

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: {
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    borderRadius: Radius.inline,
    backgroundColor: Colors.inputBg,
  },
  // The input fills the row, so that a press anywhere in it begins the typing.
  input: {
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: Radius.inline,
    // The border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.md,
    color: Colors.textPrimary,
  },
  afterIcon: { paddingLeft: 44 },
  beforeTrailing: { paddingRight: 52 },
  fixed: { color: Colors.textMuted },
  severalLines: {
    minHeight: 72,
    textAlignVertical: 'top',
    // Lets a browser's field grow with its text, as a phone's does.
    ...({ fieldSizing: 'content' } as object),
  },
  icon: { position: 'absolute', left: 14, pointerEvents: 'none' },
  trailing: { position: 'absolute', right: 4 },
  error: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.error },
});
