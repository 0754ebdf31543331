import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VehicleSearchOption } from '@/data/listings/listingsApi';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FilterRow } from '@/ui/FilterRow';
import { TextField } from '@/ui/TextField';
import { FilterSection } from './FilterSection';
import type { FiltersProps } from './MainFilters';
import type { VehiclePickerName } from './VehiclePickers';

interface VehicleFilterProps extends FiltersProps {
  options: readonly VehicleSearchOption[];
  counts: Record<string, number>;
}

/** A model belongs to one make, so it can only be chosen once a single make is selected. */
export function VehicleFilter({ filters, changeFilters, options, counts }: VehicleFilterProps) {
  const { makes, model, variant } = filters;
  const [picker, setPicker] = useState<VehiclePickerName | null>(null);
  const [hasOpened, setHasOpened] = useState(false);
  const hasOneMake = makes.length === 1;

  function open(newPicker: VehiclePickerName) {
    setHasOpened(true);
    setPicker(newPicker);
  }

  return (
    <FilterSection title="MAKE, MODEL & VARIANT">
      <View>
        <FilterRow
          label={<AppText kind="rowTitle">Make</AppText>}
          value={makes.join(', ') || 'All'}
          isSet={makes.length > 0}
          icon="chevron-forward"
          accessibilityLabel="Choose make"
          aria-valuetext={makes.join(', ')}
          onPress={() => open('make')}
        />
        <View style={styles.line} />
        <FilterRow
          label={<AppText kind="rowTitle">Model</AppText>}
          value={model || (makes.length > 1 ? 'Choose one make' : 'All')}
          isSet={model !== ''}
          icon="chevron-forward"
          disabled={!hasOneMake}
          accessibilityLabel="Choose model"
          aria-valuetext={model}
          accessibilityHint={hasOneMake ? undefined : 'Choose exactly one make first'}
          onPress={() => open('model')}
        />
        <View style={styles.line} />
        <FilterRow
          label={<AppText kind="rowTitle">Model variant</AppText>}
          value={variant || 'All'}
          isSet={variant !== ''}
          icon="chevron-forward"
          disabled={!hasOneMake || !model}
          accessibilityLabel="Choose model variant"
          aria-valuetext={variant}
          onPress={() => open('variant')}
        />
      </View>
      {model && makes.length <= 1 ? (
        <TextField
          label="OR TYPE A VARIANT / TRIM"
          placeholder="e.g. M Sport, GT Line"
          autoCapitalize="words"
          value={variant}
          onChangeText={(text) => changeFilters({ variant: text.trimStart() })}
        />
      ) : null}
      {hasOpened ? (
        <Pickers
          openPicker={picker}
          onClose={() => setPicker(null)}
          options={options}
          counts={counts}
          filters={filters}
          changeFilters={changeFilters}
        />
      ) : null}
    </FilterSection>
  );
}

/** Loads `VehiclePickers` when a picker first opens, because it uses the large catalogue of makes and models. */
function Pickers(props: React.ComponentProps<typeof import('./VehiclePickers').VehiclePickers>) {
  const { VehiclePickers }: typeof import('./VehiclePickers') = require('./VehiclePickers');
  return <VehiclePickers {...props} />;
}

const styles = StyleSheet.create({ line: { height: 1, backgroundColor: Colors.border } });
