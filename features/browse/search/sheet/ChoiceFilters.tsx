import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { type ChipOption, ChoiceChips, labelsOf } from '@/ui/ChoiceChips';
import { CollapsibleFilter } from '@/ui/CollapsibleFilter';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { Switch } from '@/ui/Switch';
import { NumberField } from './NumberField';
import { rangeText } from './sheetRules';

interface Asked {
  title: string;
  note?: string;
}

interface OneProps<Value extends string> extends Asked {
  options: readonly ChipOption<Value>[];
  /** Empty for none. */
  chosen: Value | '';
  /** Whether a second press takes the answer back, where there is an answer for "any", too. */
  toggles?: boolean;
  onChange: (chosen: Value | '') => void;
}

/** A filter with one answer. */
export function SingleSelectFilter<Value extends string>({
  title,
  note,
  options,
  chosen,
  toggles,
  onChange,
}: OneProps<Value>) {
  const canClear = toggles || options.every(({ value }) => value !== '');
  return (
    <CollapsibleFilter title={title} value={chosen && labelsOf(options, [chosen])}>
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

interface SwitchProps extends Asked {
  value: boolean;
  onChange: (value: boolean) => void;
}

/** A filter that is on or off. */
export const SwitchFilter = ({ title, note, value, onChange }: SwitchProps) => (
  <View style={styles.switch}>
    <View style={styles.texts}>
      <AppText kind="caption">{title}</AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
    </View>
    <Switch aria-label={title} value={value} onValueChange={onChange} />
  </View>
);

interface RangeProps extends Asked {
  unit: string;
  least: string;
  most: string;
  onChange: (min: string, max: string) => void;
}

/** A filter between two figures. */
export const RangeFilter = ({ title, unit, least, most, onChange }: RangeProps) => (
  <CollapsibleFilter title={title} value={rangeText(least, most)}>
    <SideBySide>
      <NumberField
        label={`MIN ${unit}`}
        placeholder="0"
        value={least}
        onChangeFigure={(figure) => onChange(figure, most)}
      />
      <NumberField label={`MAX ${unit}`} value={most} onChangeFigure={(figure) => onChange(least, figure)} />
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
