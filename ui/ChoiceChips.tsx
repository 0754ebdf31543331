import { StyleSheet, View } from 'react-native';
import { ChipButton } from './ChipButton';
import type { IconName } from './icons';

type Id = string | number;

export interface ChipOption<Value extends Id> {
  value: Value;
  label: string;
  /** What a screen reader says, where the label is too short by itself. */
  accessibilityLabel?: string;
  icon?: IconName;
}

interface ChoiceChipsProps<Value extends Id> {
  /** What is chosen here, for screen readers. */
  label: string;
  options: readonly ChipOption<Value>[];
  /** One value, or a list where several may be chosen. */
  chosen: Value | null | readonly Value[];
  /** A press on a chip that is chosen already says so, too: see `toggleValue`. */
  onPress: (value: Value) => void;
  disabled?: boolean;
}

/** The list with the value at its end, or without it where it was there. */
export const toggleValue = <Value,>(list: readonly Value[], value: Value): Value[] =>
  list.includes(value) ? list.filter((other) => other !== value) : [...list, value];

/** An answer that is its own label. */
export const toOption = (value: string) => ({ value, label: value });

/** What people read for the chosen values. Those from a link may have no label. */
export const formatChosenLabels = <Value extends Id>(
  options: readonly ChipOption<Value>[],
  chosen: readonly Value[],
): string =>
  chosen.map((value) => options.find((option) => option.value === value)?.label ?? value).join(', ');

/** All answers to one question, in as many lines as they need. `Chips` are for the tabs or the filter of a page. */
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
