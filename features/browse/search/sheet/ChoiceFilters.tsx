/*
 * Provides the building blocks for filters of the search sheet: a choice of one option, a switch
 * and a numeric range. None of them keeps the chosen value itself. Each shows what its props hold
 * and reports a change through `onChange`, so the parent must store the new value for it to
 * appear.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { type ChipOption, ChoiceChips, formatChosenLabels } from '@/ui/ChoiceChips';
import { CollapsibleFilter } from '@/ui/CollapsibleFilter';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { Switch } from '@/ui/Switch';
import { NumberField } from './NumberField';
import { rangeText } from './sheetRules';

interface TitleProps {
  title: string;
  /**
   * Explanatory text, left out if empty.
   */
  note?: string;
}

interface SingleSelectFilterProps<Value extends string> extends TitleProps {
  options: readonly ChipOption<Value>[];
  /** Empty if no option is selected, or the one for "any". */
  chosen: Value | '';
  /** Whether a press on the selected option clears it. Always the case if `options` has none for "any". */
  canDeselect?: boolean;
  onChange: (chosen: Value | '') => void;
}

export function SingleSelectFilter<Value extends string>({
  title,
  note,
  options,
  chosen,
  canDeselect,
  onChange,
}: SingleSelectFilterProps<Value>) {
  // If there is an option with an empty value, the user clears the filter by choosing it, so
  // pressing the selected option again just reports the same value. Without such an option, that
  // second press is the only way back to no choice, so it reports an empty string. `canDeselect`
  // allows both ways.
  const canClear = canDeselect || options.every(({ value }) => value !== '');
  return (
    <CollapsibleFilter title={title} value={chosen && formatChosenLabels(options, [chosen])}>
      {note ? <AppText kind="note">{note}</AppText> : null}
      <ChoiceChips
        label={title}
        options={options}
        chosen={chosen}
        onPress={(value) => onChange(canClear && value === chosen ? '' : value)}
      />
    </CollapsibleFilter>
  );
}

interface SwitchFilterProps extends TitleProps {
  value: boolean;
  onChange: (value: boolean) => void;
}

/**
 * The title is a separate text beside the switch, so the switch needs it again as its accessible
 * name.
 */
export const SwitchFilter = ({ title, note, value, onChange }: SwitchFilterProps) => (
  <View style={styles.switch}>
    <View style={styles.texts}>
      <AppText kind="caption">{title}</AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
    </View>
    <Switch aria-label={title} value={value} onValueChange={onChange} />
  </View>
);

interface RangeFilterProps extends TitleProps {
  /**
   * Appended to "MIN" and "MAX" in the field labels.
   */
  unit: string;
  min: string;
  max: string;
  /**
   * Receives both ends even if only one was edited.
   */
  onChange: (min: string, max: string) => void;
}

/**
 * Each field passes its new figure together with the other end from the props, so an edit never
 * clears the opposite end. With `min` "100" and `max` "200", typing 150 in the first field reports
 * "150" and "200". The two ends aren't compared here.
 */
export const RangeFilter = ({ title, unit, min, max, onChange }: RangeFilterProps) => (
  <CollapsibleFilter title={title} value={rangeText(min, max)}>
    <SideBySide>
      <NumberField
        label={`MIN ${unit}`}
        placeholder="0"
        value={min}
        onChangeNumber={(figure) => onChange(figure, max)}
      />
      <NumberField label={`MAX ${unit}`} value={max} onChangeNumber={(figure) => onChange(min, figure)} />
    </SideBySide>
  </CollapsibleFilter>
);

const styles = StyleSheet.create({
  switch: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  texts: { flex: 1, gap: 4 },
});
