import { type ReactElement, use } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { Colors, themeMode } from './colors';
import { FormLockContext } from './formLock';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { FontFamily, Radius, Type } from './tokens';

type ButtonProps = {
  label?: string;
  onPress?: () => void;
  /** "good" is green, for example for accepting or publishing something. */
  variant?: 'primary' | 'outline' | 'dark' | 'good' | 'ghost';
  size?: 'sm' | 'default' | 'lg';
  loading?: boolean;
  disabled?: boolean;
  /** By default, an icon name is drawn before the label, and an element after it. Only names get a matching colour. */
  icon?: IconName | ReactElement;
  iconPosition?: 'left' | 'right';
  fullWidth?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

export function Button({
  label,
  onPress,
  variant = 'primary',
  size = 'default',
  loading = false,
  disabled = false,
  icon,
  iconPosition,
  fullWidth = false,
  style,
  textStyle,
  accessibilityLabel,
  accessibilityHint,
}: ButtonProps) {
  const isLocked = use(FormLockContext);
  const isDisabled = disabled || loading || isLocked;
  const textColor = textColors[variant];
  const isIconFirst = iconPosition ? iconPosition === 'left' : typeof icon === 'string';
  const iconElement =
    typeof icon === 'string' ? <Ionicons name={icon} size={18} color={iconColors[variant]} /> : icon;
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? label ?? 'Button'}
      accessibilityHint={accessibilityHint}
      aria-busy={loading}
      disabled={isDisabled}
      onPress={onPress}
      hitSlop={size === 'sm' ? 4 : undefined}
      style={[
        styles.button,
        styles[size],
        styles[variant],
        fullWidth && styles.fullWidth,
        isDisabled && styles.disabled,
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={textColor} />
      ) : (
        <>
          {isIconFirst && iconElement}
          {label ? (
            <Text
              maxFontSizeMultiplier={1.6}
              style={[styles.label, size === 'lg' && styles.largeLabel, { color: textColor }, textStyle]}
            >
              {label}
            </Text>
          ) : null}
          {!isIconFirst && iconElement}
        </>
      )}
    </Pressable>
  );
}

const textColors = {
  primary: Colors.onAccent,
  outline: Colors.textPrimary,
  dark: Colors.onAccent,
  // The dark theme's green is too light for white text.
  good: themeMode === 'dark' ? Colors.black : Colors.onAccent,
  ghost: Colors.textSecondary,
};

const iconColors = { ...textColors, outline: Colors.textMuted, ghost: Colors.textMuted };

const styles = StyleSheet.create({
  button: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 12,
  },
  sm: { minHeight: 48, paddingHorizontal: 16, borderRadius: Radius.chip },
  default: { minHeight: 52, paddingHorizontal: 20, borderRadius: Radius.inline },
  lg: { minHeight: 56, paddingHorizontal: 28, borderRadius: Radius.inline },
  primary: { backgroundColor: Colors.accent, borderWidth: 1, borderColor: Colors.accent },
  outline: { backgroundColor: 'transparent', borderWidth: 1, borderColor: Colors.borderHi },
  dark: { backgroundColor: '#0f172a', borderWidth: 1, borderColor: '#334155' },
  good: { backgroundColor: Colors.success, borderWidth: 1, borderColor: Colors.success },
  ghost: {},
  fullWidth: { width: '100%' },
  disabled: { opacity: 0.45 },
  label: {
    flexShrink: 1,
    fontFamily: FontFamily.semiBold,
    fontSize: Type.body,
    lineHeight: 20,
    textAlign: 'center',
  },
  largeLabel: { fontSize: Type.bodyLg },
});
