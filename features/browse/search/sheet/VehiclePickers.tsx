import type { VehicleSearchOption } from '@/data/listings/listingsApi';
import { ListPickerSheet } from '@/features/browse/search/pickers/ListPickerSheet';
import { searchMakes, searchModels, searchVariants } from '@/features/browse/search/searchOptions';
import type { FiltersProps } from './MainFilters';

export type VehiclePickerName = 'make' | 'model' | 'variant';

interface VehiclePickersProps extends FiltersProps {
  openPicker: VehiclePickerName | null;
  onClose: () => void;
  /** Vehicles from current listings. The catalogue may lack some of their makes and models. */
  options: readonly VehicleSearchOption[];
  /** The number of listings for each make. The keys are in lower case. */
  counts: Record<string, number>;
}

export function VehiclePickers({
  openPicker,
  onClose,
  options,
  counts,
  filters,
  changeFilters,
}: VehiclePickersProps) {
  const { makes, model, variant, vehicleType } = filters;
  const [make = ''] = makes.length === 1 ? makes : [];
  return (
    <>
      <ListPickerSheet
        multi
        allowCustom
        visible={openPicker === 'make'}
        title="Select makes"
        options={searchMakes(options, vehicleType)}
        counts={counts}
        selected={makes}
        allLabel="All makes"
        searchPlaceholder="Search makes"
        onChange={(chosen) => changeFilters({ makes: chosen, model: '', variant: '' })}
        onClose={onClose}
      />
      <ListPickerSheet
        allowCustom
        visible={openPicker === 'model'}
        title={make ? `${make} models` : 'Models'}
        options={make ? searchModels(options, make, vehicleType) : []}
        selected={model ? [model] : []}
        allLabel="All models"
        searchPlaceholder="Search models"
        onChange={([chosen = '']) => changeFilters({ model: chosen, variant: '' })}
        onClose={onClose}
      />
      <ListPickerSheet
        allowCustom
        visible={openPicker === 'variant'}
        title={model ? `${model} variants` : 'Variants'}
        options={make && model ? searchVariants(options, make, model, vehicleType) : []}
        selected={variant ? [variant] : []}
        allLabel="All variants"
        searchPlaceholder="Search variants"
        onChange={([chosen = '']) => changeFilters({ variant: chosen })}
        onClose={onClose}
      />
    </>
  );
}
