import { StyleSheet, View } from 'react-native';
import { ChipButton } from './ChipButton';
import type { IconName } from './icons';

type Id = string | number;

export interface ChipOption<Value extends Id> {
  value: Value;
  label: string;
  accessibilityLabel?: string;
  icon?: IconName;
}

interface ChoiceChipsProps<Value extends Id> {
  /** The name of the group for screen readers. */
  label: string;
  options: readonly ChipOption<Value>[];
  /** An array allows several choices. */
  chosen: Value | null | readonly Value[];
  /** Also called for a chip that is already chosen. For several choices, use `toggleValue`. */
  onPress: (value: Value) => void;
  disabled?: boolean;
}

export const toggleValue = <Value,>(list: readonly Value[], value: Value): Value[] =>
  list.includes(value) ? list.filter((other) => other !== value) : [...list, value];

export const toOption = (value: string) => ({ value, label: value });

/** A value from a link may be missing in `options`, and is then shown as it is. */
export const formatChosenLabels = <Value extends Id>(
  options: readonly ChipOption<Value>[],
  chosen: readonly Value[],
): string =>
  chosen.map((value) => options.find((option) => option.value === value)?.label ?? value).join(', ');

/** Radio buttons or checkboxes in the form of chips. For tabs, use `Chips`. */
export function ChoiceChips<Value extends Id>({
  label,
  options,
  chosen,
  onPress,
  disabled,
}: ChoiceChipsProps<Value>) {
  const isMultiple = Array.isArray(chosen);
  return (
    <View role={isMultiple ? 'group' : 'radiogroup'} aria-label={label} style={styles.chips}>
      {options.map(({ value, label: text, accessibilityLabel, icon }) => {
        const isChosen = isMultiple ? chosen.includes(value) : chosen === value;
        return (
          <ChipButton
            key={value}
            role={isMultiple ? 'checkbox' : 'radio'}
            aria-label={accessibilityLabel}
            aria-checked={isChosen}
            label={text}
            icon={icon}
            isChosen={isChosen}
            disabled={disabled}
            onPress={() => onPress(value)}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
