import { AppText } from './AppText';
import { type ChipOption, ChoiceChips, formatChosenLabels, toggleValue } from './ChoiceChips';
import { CollapsibleFilter } from './CollapsibleFilter';
import { TitledFilter } from './TitledFilter';

interface MultiSelectFilterProps<Value extends string | number> {
  title: string;
  note?: string;
  options: readonly ChipOption<Value>[];
  chosen: readonly Value[];
  /** Shows only the chosen options until the user expands the filter. */
  collapsible?: boolean;
  onChange: (chosen: Value[]) => void;
}

export function MultiSelectFilter<Value extends string | number>({
  title,
  note,
  options,
  chosen,
  collapsible = false,
  onChange,
}: MultiSelectFilterProps<Value>) {
  const choices = (
    <>
      {note ? <AppText kind="note">{note}</AppText> : null}
      <ChoiceChips
        label={title}
        options={options}
        chosen={chosen}
        onPress={(value) => onChange(toggleValue(chosen, value))}
      />
    </>
  );
  return collapsible ? (
    <CollapsibleFilter title={title} value={formatChosenLabels(options, chosen)}>
      {choices}
    </CollapsibleFilter>
  ) : (
    <TitledFilter title={title}>{choices}</TitledFilter>
  );
}
