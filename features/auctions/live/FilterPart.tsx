/*
 * Lays out a filter under its title, and builds on that layout a filter made of chips where
 * several answers can be on at once. Neither component keeps a selection of its own.
 */
import type { ReactNode } from 'react';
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
  /**
   * Receives the whole new list from `toggled`, not only the pressed value.
   */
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

const styles = StyleSheet.create({
  part: { gap: 8 },
});
