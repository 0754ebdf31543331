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

export const MoreFilters = ({ filters, changeFilters }: FiltersProps) => (
  <>
    <MultiSelectFilter
      collapsible
      title="EXTERIOR GRADE (1–5)"
      note="Calculated from reported defects. Grade 1 is best."
      options={grades}
      chosen={filters.exteriorGrades}
      onChange={(exteriorGrades) => changeFilters({ exteriorGrades })}
    />
    <MultiSelectFilter
      collapsible
      title="SELLER-REPORTED CONDITION"
      options={SEARCH_CONDITION_OPTIONS}
      chosen={filters.conditions}
      onChange={(conditions) => changeFilters({ conditions })}
    />
    <MultiSelectFilter
      collapsible
      title="INSURANCE WRITE-OFF STATUS"
      note="Declared history may not be independently verified by a vehicle history report."
      options={SEARCH_WRITE_OFF_OPTIONS}
      chosen={filters.writeOffCategories}
      onChange={(writeOffCategories) => changeFilters({ writeOffCategories })}
    />
    <RangeFilter
      title="POWER (BHP)"
      unit="BHP"
      min={filters.minBhp}
      max={filters.maxBhp}
      onChange={(minBhp, maxBhp) => changeFilters({ minBhp, maxBhp })}
    />
    <RangeFilter
      title="ENGINE SIZE (CC)"
      unit="CC"
      min={filters.minEngine}
      max={filters.maxEngine}
      onChange={(minEngine, maxEngine) => changeFilters({ minEngine, maxEngine })}
    />
    <CollapsibleFilter title="CO₂ EMISSIONS (G/KM)" value={rangeText('', filters.maxCo2)}>
      <NumberField
        label="MAX G/KM"
        value={filters.maxCo2}
        onChangeNumber={(maxCo2) => changeFilters({ maxCo2 })}
      />
      <ChoiceChips
        label="CO₂ emissions"
        options={emissions}
        chosen={filters.maxCo2}
        onPress={(maxCo2) => changeFilters({ maxCo2: toggleFilterValue(filters.maxCo2, maxCo2) })}
      />
    </CollapsibleFilter>
    <CollapsibleFilter title="FUEL ECONOMY (COMBINED MPG)" value={rangeText(filters.minCombinedMpg, '')}>
      <NumberField
        decimal
        label="MINIMUM MPG (REPORTED)"
        value={filters.minCombinedMpg}
        onChangeNumber={(minCombinedMpg) => changeFilters({ minCombinedMpg })}
      />
    </CollapsibleFilter>
    <CollapsibleFilter title="ACCELERATION (0–60 MPH)" value={rangeText('', filters.maxZeroTo60Mph)}>
      <NumberField
        decimal
        label="MAXIMUM SECONDS"
        value={filters.maxZeroTo60Mph}
        onChangeNumber={(maxZeroTo60Mph) => changeFilters({ maxZeroTo60Mph })}
      />
    </CollapsibleFilter>
    <SingleSelectFilter
      title="DRIVETRAIN"
      options={DRIVE_TYPE_OPTIONS}
      chosen={filters.driveType}
      onChange={(driveType) => changeFilters({ driveType })}
    />
    <SingleSelectFilter
      title="VEHICLE TYPE"
      options={VEHICLE_TYPE_OPTIONS}
      chosen={vehicleTypeOf(filters)}
      onChange={(type) => changeFilters(getVehicleTypeFilters(type))}
    />
    <CollapsibleFilter title="COLOUR" value={filters.color}>
      <TextField
        label="e.g. White, Black, Blue"
        placeholder="Any colour"
        autoCapitalize="words"
        value={filters.color}
        onChangeText={(text) => changeFilters({ color: text.trimStart() })}
      />
    </CollapsibleFilter>
    <SingleSelectFilter
      title="DOORS"
      options={doors}
      chosen={filters.minDoors}
      onChange={(minDoors) => changeFilters({ minDoors })}
    />
    <SingleSelectFilter
      title="SEATS"
      options={seats}
      chosen={filters.minSeats}
      onChange={(minSeats) => changeFilters({ minSeats })}
    />
    <MultiSelectFilter
      collapsible
      title="MOT & TAX"
      options={papers}
      chosen={papers.map(({ value }) => value).filter((value) => filters[value])}
      onChange={(chosen) =>
        changeFilters({ motValid: chosen.includes('motValid'), taxedOnly: chosen.includes('taxedOnly') })
      }
    />
    <MultiSelectFilter
      collapsible
      title="SERVICE HISTORY"
      options={SEARCH_SERVICE_HISTORY_OPTIONS}
      chosen={filters.serviceHistories}
      onChange={(serviceHistories) => changeFilters({ serviceHistories })}
    />
    <SingleSelectFilter
      title="PREVIOUS OWNERS (UP TO)"
      options={owners}
      chosen={`${filters.maxOwners ?? ''}`}
      onChange={(count) => changeFilters({ maxOwners: count ? Number(count) : null })}
    />
    <SingleSelectFilter
      canDeselect
      title="EURO STANDARD"
      options={euroStandards}
      chosen={filters.euroStandard}
      onChange={(euroStandard) => changeFilters({ euroStandard })}
    />
    <FeatureFilter
      chosen={filters.features}
      query={filters.featureQuery}
      onChange={(features) => changeFilters({ features })}
      onQuery={(featureQuery) => changeFilters({ featureQuery })}
    />
    <CollapsibleFilter title="LOCATION" value={filters.location}>
      <TextField
        label="CITY OR POSTCODE"
        placeholder="e.g. London"
        autoCapitalize="words"
        value={filters.location}
        onChangeText={(text) => changeFilters({ location: text.trimStart() })}
      />
    </CollapsibleFilter>
    <DistanceFilter
      maxDistanceMi={filters.maxDistanceMi}
      onChange={(maxDistanceMi) => changeFilters({ maxDistanceMi })}
    />
    <SingleSelectFilter
      title="SELLER TYPE"
      options={SELLER_TYPE_OPTIONS}
      chosen={filters.sellerType}
      onChange={(sellerType) => changeFilters({ sellerType })}
    />
    <SingleSelectFilter
      title="ULEZ / CAZ"
      note="Filter by Ultra Low Emission Zone compliance"
      options={ULEZ_OPTIONS}
      chosen={filters.ulezCompliant}
      onChange={(ulezCompliant) => changeFilters({ ulezCompliant })}
    />
    <SwitchFilter
      title="DELIVERY AVAILABLE ONLY"
      note="Only show listings where seller offers delivery"
      value={filters.deliveryAvailable}
      onChange={(deliveryAvailable) => changeFilters({ deliveryAvailable })}
    />
    <SingleSelectFilter
      title="IMPORT STATUS"
      options={IMPORT_OPTIONS}
      chosen={filters.isImported}
      onChange={(isImported) => changeFilters({ isImported })}
    />
  </>
);
