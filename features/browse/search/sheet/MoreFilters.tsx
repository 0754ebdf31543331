import { EXTERIOR_GRADE_OPTIONS } from '@/data/listings/catalogue/exteriorGrades';
import {
  DRIVE_TYPE_OPTIONS,
  IMPORT_OPTIONS,
  SEARCH_CO2_CHOICES,
  SEARCH_CONDITION_OPTIONS,
  SEARCH_DOOR_CHOICES,
  SEARCH_EURO_STANDARD_OPTIONS,
  SEARCH_OWNER_CHOICES,
  SEARCH_SEAT_CHOICES,
  SEARCH_SERVICE_HISTORY_OPTIONS,
  SEARCH_WRITE_OFF_OPTIONS,
  SELLER_TYPE_OPTIONS,
  ULEZ_OPTIONS,
  VEHICLE_TYPE_OPTIONS,
} from '@/features/browse/search/filterOptions';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { CollapsibleFilter } from '@/ui/CollapsibleFilter';
import { MultiSelectFilter } from '@/ui/MultiSelectFilter';
import { TextField } from '@/ui/TextField';
import { RangeFilter, SingleSelectFilter, SwitchFilter } from './ChoiceFilters';
import { DistanceFilter } from './DistanceFilter';
import { FeatureFilter } from './FeatureFilter';
import type { FiltersProps } from './MainFilters';
import { NumberField } from './NumberField';
import { getVehicleTypeFilters, rangeText, toggleFilterValue, vehicleTypeOf } from './sheetRules';

const grades = EXTERIOR_GRADE_OPTIONS.map(({ value, label }) => ({
  value: value as number,
  label: `Grade ${value} — ${label}`,
}));
const emissions = SEARCH_CO2_CHOICES.map((value) => ({ value, label: `≤${value}` }));
const orMore = (value: string) => ({ value, label: `${value}+` });
const doors = SEARCH_DOOR_CHOICES.map(orMore);
const seats = SEARCH_SEAT_CHOICES.map(orMore);
const owners = SEARCH_OWNER_CHOICES.map((count) => ({
  value: `${count}`,
  label: count === 1 ? '1 owner' : `Up to ${count}`,
}));
const euroStandards = [{ value: '', label: 'Any' }, ...SEARCH_EURO_STANDARD_OPTIONS];
const papers = [
  { value: 'motValid', label: 'MOT valid' },
  { value: 'taxedOnly', label: 'Taxed' },
] as const;

/** Everything else that can be asked of a vehicle, a line for each. */
export const MoreFilters = ({ filters, change }: FiltersProps) => (
  <>
    <MultiSelectFilter
      folds
      title="EXTERIOR GRADE (1–5)"
      note="Calculated from reported defects. Grade 1 is best."
      options={grades}
      chosen={filters.exteriorGrades}
      onChange={(exteriorGrades) => change({ exteriorGrades })}
    />
    <MultiSelectFilter
      folds
      title="SELLER-REPORTED CONDITION"
      options={SEARCH_CONDITION_OPTIONS}
      chosen={filters.conditions}
      onChange={(conditions) => change({ conditions })}
    />
    <MultiSelectFilter
      folds
      title="INSURANCE WRITE-OFF STATUS"
      note="Declared history may not be independently verified by a vehicle history report."
      options={SEARCH_WRITE_OFF_OPTIONS}
      chosen={filters.writeOffCategories}
      onChange={(writeOffCategories) => change({ writeOffCategories })}
    />
    <RangeFilter
      title="POWER (BHP)"
      unit="BHP"
      least={filters.minBhp}
      most={filters.maxBhp}
      onChange={(minBhp, maxBhp) => change({ minBhp, maxBhp })}
    />
    <RangeFilter
      title="ENGINE SIZE (CC)"
      unit="CC"
      least={filters.minEngine}
      most={filters.maxEngine}
      onChange={(minEngine, maxEngine) => change({ minEngine, maxEngine })}
    />
    <CollapsibleFilter title="CO₂ EMISSIONS (G/KM)" value={rangeText('', filters.maxCo2)}>
      <NumberField label="MAX G/KM" value={filters.maxCo2} onChangeFigure={(maxCo2) => change({ maxCo2 })} />
      <ChoiceChips
        label="CO₂ emissions"
        options={emissions}
        chosen={filters.maxCo2}
        onPress={(maxCo2) => change({ maxCo2: toggleFilterValue(filters.maxCo2, maxCo2) })}
      />
    </CollapsibleFilter>
    <CollapsibleFilter title="FUEL ECONOMY (COMBINED MPG)" value={rangeText(filters.minCombinedMpg, '')}>
      <NumberField
        decimal
        label="MINIMUM MPG (REPORTED)"
        value={filters.minCombinedMpg}
        onChangeFigure={(minCombinedMpg) => change({ minCombinedMpg })}
      />
    </CollapsibleFilter>
    <CollapsibleFilter title="ACCELERATION (0–60 MPH)" value={rangeText('', filters.maxZeroTo60Mph)}>
      <NumberField
        decimal
        label="MAXIMUM SECONDS"
        value={filters.maxZeroTo60Mph}
        onChangeFigure={(maxZeroTo60Mph) => change({ maxZeroTo60Mph })}
      />
    </CollapsibleFilter>
    <SingleSelectFilter
      title="DRIVETRAIN"
      options={DRIVE_TYPE_OPTIONS}
      chosen={filters.driveType}
      onChange={(driveType) => change({ driveType })}
    />
    <SingleSelectFilter
      title="VEHICLE TYPE"
      options={VEHICLE_TYPE_OPTIONS}
      chosen={vehicleTypeOf(filters)}
      onChange={(type) => change(getVehicleTypeFilters(type))}
    />
    <CollapsibleFilter title="COLOUR" value={filters.color}>
      <TextField
        label="e.g. White, Black, Blue"
        placeholder="Any colour"
        autoCapitalize="words"
        value={filters.color}
        onChangeText={(text) => change({ color: text.trimStart() })}
      />
    </CollapsibleFilter>
    <SingleSelectFilter
      title="DOORS"
      options={doors}
      chosen={filters.minDoors}
      onChange={(minDoors) => change({ minDoors })}
    />
    <SingleSelectFilter
      title="SEATS"
      options={seats}
      chosen={filters.minSeats}
      onChange={(minSeats) => change({ minSeats })}
    />
    <MultiSelectFilter
      folds
      title="MOT & TAX"
      options={papers}
      chosen={papers.map(({ value }) => value).filter((value) => filters[value])}
      onChange={(chosen) =>
        change({ motValid: chosen.includes('motValid'), taxedOnly: chosen.includes('taxedOnly') })
      }
    />
    <MultiSelectFilter
      folds
      title="SERVICE HISTORY"
      options={SEARCH_SERVICE_HISTORY_OPTIONS}
      chosen={filters.serviceHistories}
      onChange={(serviceHistories) => change({ serviceHistories })}
    />
    <SingleSelectFilter
      title="PREVIOUS OWNERS (UP TO)"
      options={owners}
      chosen={`${filters.maxOwners ?? ''}`}
      onChange={(count) => change({ maxOwners: count ? Number(count) : null })}
    />
    <SingleSelectFilter
      toggles
      title="EURO STANDARD"
      options={euroStandards}
      chosen={filters.euroStandard}
      onChange={(euroStandard) => change({ euroStandard })}
    />
    <FeatureFilter
      chosen={filters.features}
      query={filters.featureQuery}
      onChange={(features) => change({ features })}
      onQuery={(featureQuery) => change({ featureQuery })}
    />
    <CollapsibleFilter title="LOCATION" value={filters.location}>
      <TextField
        label="CITY OR POSTCODE"
        placeholder="e.g. London"
        autoCapitalize="words"
        value={filters.location}
        onChangeText={(text) => change({ location: text.trimStart() })}
      />
    </CollapsibleFilter>
    <DistanceFilter
      maxDistanceMi={filters.maxDistanceMi}
      onChange={(maxDistanceMi) => change({ maxDistanceMi })}
    />
    <SingleSelectFilter
      title="SELLER TYPE"
      options={SELLER_TYPE_OPTIONS}
      chosen={filters.sellerType}
      onChange={(sellerType) => change({ sellerType })}
    />
    <SingleSelectFilter
      title="ULEZ / CAZ"
      note="Filter by Ultra Low Emission Zone compliance"
      options={ULEZ_OPTIONS}
      chosen={filters.ulezCompliant}
      onChange={(ulezCompliant) => change({ ulezCompliant })}
    />
    <SwitchFilter
      title="DELIVERY AVAILABLE ONLY"
      note="Only show listings where seller offers delivery"
      value={filters.deliveryAvailable}
      onChange={(deliveryAvailable) => change({ deliveryAvailable })}
    />
    <SingleSelectFilter
      title="IMPORT STATUS"
      options={IMPORT_OPTIONS}
      chosen={filters.isImported}
      onChange={(isImported) => change({ isImported })}
    />
  </>
);
