import '@/ui/focusRing';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';

interface Props {
  title: string;
  onPress: () => void;
  disabled?: boolean;
}

export function TourButton({ title, onPress, disabled = false }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Text style={styles.title}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center', padding: 12 },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.4 },
  title: { color: Colors.accentGlow, fontFamily: FontFamily.bold, fontSize: FontSize.md },
});
