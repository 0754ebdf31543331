import { type ChoiceChip, ChoiceChips, labelsOf, toggled } from './ChoiceChips';
import { FilterFold } from './FilterFold';
import { FilterPart } from './FilterPart';
import { Words } from './Words';

interface ManyFilterProps<Value extends string | number> {
  title: string;
  note?: string;
  options: readonly ChoiceChip<Value>[];
  chosen: readonly Value[];
  /** Stands in one line, with what is chosen, until it is opened: for one filter of many. */
  folds?: boolean;
  onChange: (chosen: Value[]) => void;
}

/** A filter that takes any of several answers. */
export function ManyFilter<Value extends string | number>({
  title,
  note,
  options,
  chosen,
  folds = false,
  onChange,
}: ManyFilterProps<Value>) {
  const choices = (
    <>
      {note ? <Words kind="note">{note}</Words> : null}
      <ChoiceChips
        label={title}
        options={options}
        chosen={chosen}
        onPress={(value) => onChange(toggled(chosen, value))}
      />
    </>
  );
  return folds ? (
    <FilterFold title={title} value={labelsOf(options, chosen)}>
      {choices}
    </FilterFold>
  ) : (
    <FilterPart title={title}>{choices}</FilterPart>
  );
}
