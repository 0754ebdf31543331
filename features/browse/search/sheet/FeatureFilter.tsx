import { View } from 'react-native';
import { findFeatures } from '@/data/listings/catalogue/vehicleFeatures';
import { AppText } from '@/ui/AppText';
import { ChoiceChips, toggleValue } from '@/ui/ChoiceChips';
import { CollapsibleFilter } from '@/ui/CollapsibleFilter';
import { SearchField } from '@/ui/SearchField';

interface FeatureFilterProps {
  chosen: readonly string[];
  query: string;
  onChange: (features: string[]) => void;
  onQuery: (text: string) => void;
}

export const FeatureFilter = ({ chosen, query, onChange, onQuery }: FeatureFilterProps) => (
  <CollapsibleFilter title="FEATURES / OPTIONS" value={chosen.join(', ')}>
    <SearchField
      label="Search vehicle equipment"
      placeholder="Search vehicle equipment"
      value={query}
      onChangeText={onQuery}
    />
    <FeatureGroups chosen={chosen} query={query} onChange={onChange} />
  </CollapsibleFilter>
);

const FeatureGroups = ({ chosen, query, onChange }: Omit<FeatureFilterProps, 'onQuery'>) =>
  findFeatures(query).map(({ name, features }) => (
    <View key={name} style={{ gap: 8 }}>
      <AppText kind="caption" role="heading">
        {name}
      </AppText>
      <ChoiceChips
        label={name}
        options={features.map((feature) => ({ value: feature, label: feature }))}
        chosen={chosen}
        onPress={(feature) => onChange(toggleValue(chosen, feature))}
      />
    </View>
  ));
