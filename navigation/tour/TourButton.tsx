import { StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';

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
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Text style={styles.title}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center', padding: 12, borderRadius: Radius.inline },
  disabled: { opacity: 0.4 },
  title: { color: Colors.errorLight, fontFamily: FontFamily.bold, fontSize: FontSize.md },
});
