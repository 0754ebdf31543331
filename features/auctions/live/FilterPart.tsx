import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ChoiceChip, ChoiceChips, toggled } from '@/ui/ChoiceChips';
import { FieldLabel } from '@/ui/FieldLabel';

/** A filter under its title. */
export const FilterPart = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.part}>
    <FieldLabel text={title} />
    {children}
  </View>
);

interface ManyFilterProps {
  title: string;
  options: readonly ChoiceChip<string>[];
  chosen: readonly string[];
  onChange: (chosen: string[]) => void;
}

/** A filter that takes any of several answers. */
export const ManyFilter = ({ title, options, chosen, onChange }: ManyFilterProps) => (
  <FilterPart title={title}>
    <ChoiceChips
      label={title}
      options={options}
      chosen={chosen}
      onPress={(value) => onChange(toggled(chosen, value))}
    />
  </FilterPart>
);

/** Two limits side by side, or below each other where they need the room. */
export const FieldPair = ({ children }: { children: ReactNode }) => (
  <View style={styles.pair}>
    {Children.map(children, (field) => (
      <View style={styles.field}>{field}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  part: { gap: 8 },
  pair: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  field: { flexGrow: 1, flexBasis: 120 },
});
