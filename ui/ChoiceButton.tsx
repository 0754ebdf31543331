/*
 * Shows the current choice on a small outlined button and opens a `ChoiceSheet` to change it.
 * `useSheet` supplies the sheet's visibility: a press on the button calls `sheet.open`, and the
 * sheet gets `sheet.close` to call after a choice. The choice itself stays with the parent, so the
 * button's label changes only once the parent passes a new `chosen`.
 */
import { StyleSheet } from 'react-native';
import { Button } from './Button';
import { ChoiceSheet } from './ChoiceSheet';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Type } from './tokens';
import { useSheet } from './useSheet';

interface ChoiceButtonProps<Value extends string> {
  title: string;
  options: readonly { value: Value; label: string }[];
  chosen: Value;
  onChoose: (value: Value) => void;
  icon: IconName;
  accessibilityLabel?: string;
  /** Reduces padding and font size, for long labels. */
  dense?: boolean;
}

export function ChoiceButton<Value extends string>({
  title,
  options,
  chosen,
  onChoose,
  icon,
  accessibilityLabel,
  dense = false,
}: ChoiceButtonProps<Value>) {
  const sheet = useSheet();
  // A `chosen` value without a matching option falls back to the title. With the title "Sort" and
  // no match, the button reads "Sort" and its default accessibility label is "Sort, currently
  // Sort".
  const label = options.find(({ value }) => value === chosen)?.label ?? title;
  return (
    <>
      <Button
        size="sm"
        variant="outline"
        label={label}
        accessibilityLabel={accessibilityLabel ?? `${title}, currently ${label}`}
        icon={<Ionicons name={icon} size={16} color={Colors.textMuted} />}
        iconPosition="left"
        onPress={sheet.open}
        style={[styles.button, dense && styles.dense]}
        textStyle={dense && styles.denseLabel}
      />
      <ChoiceSheet
        visible={sheet.visible}
        title={title}
        options={options}
        chosen={chosen}
        onChoose={onChoose}
        onClose={sheet.close}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { flexGrow: 1 },
  dense: { gap: 6, paddingHorizontal: 8 },
  denseLabel: { fontSize: Type.label },
});
