import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable } from './Pressable';

type IconButtonProps = {
  icon: ReactElement;
  accessibilityLabel: string;
  /** In a list, the name of the record, which tells the buttons apart. */
  accessibilityHint?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** For a group of buttons of which one is selected. */
  isChosen?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function IconButton({
  icon,
  accessibilityLabel,
  accessibilityHint,
  onPress,
  disabled = false,
  isChosen,
  style,
}: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-selected={isChosen}
      disabled={disabled}
      onPress={onPress}
      hitSlop={10}
      style={[styles.button, disabled && styles.disabled, style]}
    >
      {icon}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
