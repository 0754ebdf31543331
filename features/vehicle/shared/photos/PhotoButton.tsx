import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { FontFamily } from '@/ui/tokens';

interface PhotoButtonProps {
  label: string;
  accessibilityLabel: string;
  /** The font size of the label. */
  size: number;
  disabled?: boolean;
  onPress: () => void;
}

export const PhotoButton = ({ label, accessibilityLabel, size, disabled, onPress }: PhotoButtonProps) => (
  <Pressable
    role="button"
    aria-label={accessibilityLabel}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  >
    <AppText maxFontSizeMultiplier={1.6} style={[styles.label, { fontSize: size }]}>
      {label}
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    minWidth: 52,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  disabled: { opacity: 0.3 },
  label: { fontFamily: FontFamily.medium, lineHeight: 28, color: Colors.onAccent },
});
