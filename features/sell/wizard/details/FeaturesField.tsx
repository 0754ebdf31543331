import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type FeatureGroup, findFeatures, VEHICLE_FEATURES } from '@/data/listings/catalogue/equipment';
import { Field } from '@/features/sell/wizard/fields/Field';
import { ChoiceChips, toggled } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { SearchField } from '@/ui/SearchField';
import { TextField } from '@/ui/TextField';
import { Words } from '@/ui/Words';

const OWN_GROUP = 'Your own';
const OWN = 'Additional features (comma separated)';

/** The list with what was typed, each name once. */
const withTyped = (features: readonly string[], typed: string): string[] => [
  ...new Set([
    ...features,
    ...typed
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
  const [typed, setTyped] = useState('');
  const [openName, setOpenName] = useState<string>();
  const wanted = useDeferredValue(search);
  const own = chosen.filter((name) => !VEHICLE_FEATURES.includes(name));
  const groups = [...findFeatures(wanted), ...(own.length > 0 ? [{ name: OWN_GROUP, features: own }] : [])];

  function add() {
    setTyped('');
    if (!typed.trim()) return;
    onChange(withTyped(chosen, typed));
    setOpenName(OWN_GROUP);
  }

  // On Android the field may still have the focus when it goes.
  const addLast = useEffectEvent(add);
  useEffect(() => () => addLast(), []);

  return (
    <View style={styles.features}>
      <SearchField
        label="Search vehicle equipment"
        placeholder="Search vehicle equipment"
        value={search}
        onChangeText={setSearch}
      />
      <View>
        {groups.map((group) => (
          <Group
            key={group.name}
            {...group}
            chosen={chosen}
            // What has been searched for is to be seen.
            isOpen={group.name === openName || wanted.trim() !== ''}
            onOpen={() => setOpenName(group.name === openName ? undefined : group.name)}
            onPress={(feature) => onChange(toggled(chosen, feature))}
          />
        ))}
      </View>
      <TextField
        hasHiddenLabel
        label={OWN}
        placeholder={OWN}
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={add}
        onBlur={add}
      />
    </View>
  );
}

interface GroupProps extends FeatureGroup {
  chosen: string[];
  isOpen: boolean;
  onOpen: () => void;
  onPress: (feature: string) => void;
}

function Group({ name, features, chosen, isOpen, onOpen, onPress }: GroupProps) {
  const count = features.filter((feature) => chosen.includes(feature)).length;
  return (
    <View style={[styles.group, isOpen && styles.open]}>
      <Pressable
        role="button"
        aria-label={name}
        aria-expanded={isOpen}
        onPress={onOpen}
        style={styles.header}
      >
        <Words kind="rowTitle" style={styles.name}>
          {name}
        </Words>
        {count > 0 ? <Words kind="fact">{`${count} chosen`}</Words> : null}
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.textMuted} />
      </Pressable>
      {isOpen ? (
        <ChoiceChips
          label={name}
          options={features.map((feature) => ({ value: feature, label: feature }))}
          chosen={chosen}
          onPress={onPress}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  features: { gap: 12 },
  group: { borderBottomWidth: 1, borderBottomColor: Colors.border },
  open: { paddingBottom: 12 },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  name: { flex: 1 },
});
