/*
 * Lets the seller pick vehicle features from a searchable catalogue and add others as
 * comma-separated text. The chosen names live in the form as one list; the search and the
 * unfinished input are local state. Typed names are added on submit, on blur and on unmount, all
 * through addTyped.
 */
import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { findFeatures, VEHICLE_FEATURES } from '@/data/listings/catalogue/vehicleFeatures';
import { Field } from '@/features/sell/wizard/fields/Field';
import { AppText } from '@/ui/AppText';
import { ChoiceChips, toggleValue, toOption } from '@/ui/ChoiceChips';
import { SearchField } from '@/ui/SearchField';
import { TextField } from '@/ui/TextField';

const CUSTOM_FEATURES_LABEL = 'Additional features (comma separated)';

/**
 * Trims names, drops empty ones and removes exact duplicates, keeping the first position.
 * ['Sunroof'] with "Tow bar, , Sunroof" gives ['Sunroof', 'Tow bar']. Case counts, so "sunroof"
 * would be a second entry.
 */
const addTypedFeatures = (features: readonly string[], input: string): string[] => [
  ...new Set([
    ...features,
    ...input
      .split(',')
      .map((name) => name.trim())
      .filter(Boolean),
  ]),
];

export const FeaturesField = () => (
  <Field name="features">{({ value, onChange }) => <Features chosen={value} onChange={onChange} />}</Field>
);

interface FeaturesProps {
  chosen: string[];
  onChange: (features: string[]) => void;
}

function Features({ chosen, onChange }: FeaturesProps) {
  const [search, setSearch] = useState('');
  const [input, setInput] = useState('');
  // Typing stays responsive because the groups may lag behind the search text.
  const query = useDeferredValue(search);
  // Chosen names outside the catalogue form their own group, which the search does not filter.
  // Deselecting one removes it from the list and thus from the screen.
  const customFeatures = chosen.filter((name) => !VEHICLE_FEATURES.includes(name));
  const groups = [
    ...findFeatures(query),
    ...(customFeatures.length > 0 ? [{ name: 'Your own', features: customFeatures }] : []),
  ];

  function addTyped() {
    // Clearing first is harmless, as input keeps this render's value. A blur after a submit then
    // finds an empty input and adds nothing.
    setInput('');
    if (input.trim()) onChange(addTypedFeatures(chosen, input));
  }

  // An input that is still focused when it unmounts may not call `onBlur`.
  const addOnUnmount = useEffectEvent(addTyped);
  // The empty dependency list makes the cleanup run only on unmount, while the effect event still
  // sees the latest input and chosen list.
  useEffect(() => () => addOnUnmount(), []);

  return (
    <View style={styles.features}>
      <SearchField
        label="Search vehicle equipment"
        placeholder="Search vehicle equipment"
        value={search}
        onChangeText={setSearch}
      />
      {groups.map(({ name, features }) => (
        <View key={name} style={styles.group}>
          <AppText kind="caption" role="heading">
            {name}
          </AppText>
          <ChoiceChips
            label={name}
            options={features.map(toOption)}
            chosen={chosen}
            onPress={(feature) => onChange(toggleValue(chosen, feature))}
          />
        </View>
      ))}
      <TextField
        hasHiddenLabel
        label={CUSTOM_FEATURES_LABEL}
        placeholder={CUSTOM_FEATURES_LABEL}
        value={input}
        onChangeText={setInput}
        onSubmitEditing={addTyped}
        onBlur={addTyped}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  features: { gap: 16 },
  group: { gap: 8 },
});
