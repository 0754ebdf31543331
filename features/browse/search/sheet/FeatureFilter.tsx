import { View } from 'react-native';
import { findFeatures } from '@/data/listings/catalogue/equipment';
import { ChoiceChips, toggled } from '@/ui/ChoiceChips';
import { FilterFold } from '@/ui/FilterFold';
import { SearchField } from '@/ui/SearchField';
import { Words } from '@/ui/Words';

interface FeatureFilterProps {
  chosen: readonly string[];
  query: string;
  onChange: (features: string[]) => void;
  onQuery: (text: string) => void;
}

/** The equipment that a vehicle must have. */
export const FeatureFilter = ({ chosen, query, onChange, onQuery }: FeatureFilterProps) => (
  <FilterFold title="FEATURES / OPTIONS" value={chosen.join(', ')}>
    <SearchField
      label="Search vehicle equipment"
      placeholder="Search vehicle equipment"
      value={query}
      onChangeText={onQuery}
    />
    <FeatureGroups chosen={chosen} query={query} onChange={onChange} />
  </FilterFold>
);

const FeatureGroups = ({ chosen, query, onChange }: Omit<FeatureFilterProps, 'onQuery'>) =>
  findFeatures(query).map(({ name, features }) => (
    <View key={name} style={{ gap: 8 }}>
      <Words kind="caption" role="heading">
        {name}
      </Words>
      <ChoiceChips
        label={name}
        options={features.map((feature) => ({ value: feature, label: feature }))}
        chosen={chosen}
        onPress={(feature) => onChange(toggled(chosen, feature))}
      />
    </View>
  ));
