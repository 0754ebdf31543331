import { StyleSheet, View } from 'react-native';
import { ChipButton } from '@/ui/ChipButton';

interface ShortcutChipsProps {
  labels: readonly string[];
  onPress: (index: number) => void;
}

/** Unlike in `ChoiceChips`, a pressed chip doesn't stay selected. */
export const ShortcutChips = ({ labels, onPress }: ShortcutChipsProps) => (
  <View style={styles.chips}>
    {labels.map((label, index) => (
      <ChipButton key={label} role="button" label={label} onPress={() => onPress(index)} />
    ))}
  </View>
);

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
