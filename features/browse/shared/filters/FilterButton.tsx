/*
 * Renders a small outline button that shows how many filters are active. A single flag derived
 * from the count switches the label, the accessibility label, the icon colour and the highlight
 * together, so they can't disagree. The press itself is left to the caller.
 */
import { StyleSheet } from 'react-native';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface FilterButtonProps {
  /** The number of active filters. */
  count: number;
  onPress: () => void;
}

export function FilterButton({ count, onPress }: FilterButtonProps) {
  // Zero means the plain look. A count of 0 gives `Filters`, while 3 gives `Filters (3)` on screen
  // and `Filters, 3 active` for screen readers.
  const isActive = count > 0;
  return (
    <Button
      size="sm"
      variant="outline"
      label={isActive ? `Filters (${count})` : 'Filters'}
      accessibilityLabel={isActive ? `Filters, ${count} active` : 'Filters'}
      icon={<Ionicons name="options-outline" size={16} color={isActive ? Colors.accent : Colors.textMuted} />}
      iconPosition="left"
      onPress={onPress}
      style={[styles.button, isActive && styles.active]}
      textStyle={isActive && styles.activeLabel}
    />
  );
}

/**
 * `active` and `activeLabel` are added on top of the outline variant, and only while `isActive` is
 * true. `flexGrow` lets the button take the spare space of its parent.
 */
const styles = StyleSheet.create({
  button: { flexGrow: 1 },
  active: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  activeLabel: { color: Colors.errorLight },
});
