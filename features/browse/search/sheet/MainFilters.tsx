import { formatPounds } from '@/core/formats';
import {
  isLeisure,
  SEARCH_BODY_TYPE_OPTIONS,
  SEARCH_FUEL_OPTIONS,
  SEARCH_MAX_MILEAGE_CHOICES,
  SEARCH_MIN_MILEAGE_CHOICES,
  SEARCH_TRANSMISSION_OPTIONS,
  SEARCH_YEAR_CHOICES,
} from '@/features/browse/search/filterOptions';
import { readNumber } from '@/features/browse/search/readNumber';
import type { SearchFilterState } from '@/features/browse/search/searchFilters';
import { AppText } from '@/ui/AppText';
import { Chips } from '@/ui/Chips';
import { ChoiceChips, toggleValue, toOption } from '@/ui/ChoiceChips';
import { SideBySide } from '@/ui/SideBySide';
import { FilterSection } from './FilterSection';
import { NumberField } from './NumberField';
import { toggleFilterValue } from './sheetRules';

export interface FiltersProps {
  filters: SearchFilterState;
  changeFilters: (changes: Partial<SearchFilterState>) => void;
}

const fuels = SEARCH_FUEL_OPTIONS.map(toOption);
const thisYear = `${new Date().getFullYear()}`;

export const MainFilters = ({ filters, changeFilters }: FiltersProps) => (
  <>
    <FilterSection title="PRICE RANGE">
      <SideBySide>
        <NumberField
          label="MIN"
          placeholder="£ 0"
          value={filters.minPrice > 0 ? formatPounds(filters.minPrice) : ''}
          onChangeNumber={(pounds) => changeFilters({ minPrice: Number(pounds) })}
        />
        <NumberField
          label="MAX"
          placeholder="£ Any"
          value={formatPounds(filters.maxPrice, 'never', '')}
          onChangeNumber={(pounds) => changeFilters({ maxPrice: pounds ? Number(pounds) : null })}
        />
      </SideBySide>
    </FilterSection>

    <FilterSection title="BODY TYPE">
      <ChoiceChips
        label="Body type"
        options={SEARCH_BODY_TYPE_OPTIONS.filter(
          ({ value }) => isLeisure(value) === isLeisure(filters.bodyType),
        )}
        chosen={filters.bodyType}
        onPress={(bodyType) => changeFilters({ bodyType: toggleFilterValue(filters.bodyType, bodyType) })}
      />
    </FilterSection>

    <FilterSection title="FUEL TYPE">
      <ChoiceChips
        label="Fuel type"
        options={fuels}
        chosen={filters.fuelLabels}
        onPress={(fuel) => changeFilters({ fuelLabels: toggleValue(filters.fuelLabels, fuel) })}
      />
    </FilterSection>

    <FilterSection title="YEAR RANGE">
      <SideBySide>
        <NumberField
          label="FROM YEAR"
          maxLength={4}
          value={toFieldText(filters.minYear)}
          onChangeNumber={(year) => changeFilters({ minYear: year || 'Any' })}
        />
        <NumberField
          label="TO YEAR"
          placeholder={thisYear}
          maxLength={4}
          value={toFieldText(filters.maxYear)}
          onChangeNumber={(year) => changeFilters({ maxYear: year || 'Any' })}
        />
      </SideBySide>
      <QuickChoices
        title="QUICK YEAR CHOICES (FROM)"
        choices={SEARCH_YEAR_CHOICES}
        chosen={filters.minYear}
        onChoose={(minYear) => changeFilters({ minYear })}
      />
      <QuickChoices
        title="QUICK YEAR CHOICES (TO)"
        choices={SEARCH_YEAR_CHOICES}
        chosen={filters.maxYear}
        onChoose={(maxYear) => changeFilters({ maxYear })}
      />
    </FilterSection>

    <FilterSection title="MILEAGE RANGE">
      <NumberField
        label="Min Miles"
        placeholder="Any mileage"
        value={toFieldText(filters.minMileage)}
        onChangeNumber={(miles) => changeFilters({ minMileage: miles || 'Any' })}
      />
      <QuickChoices
        choices={SEARCH_MIN_MILEAGE_CHOICES}
        chosen={filters.minMileage}
        onChoose={(minMileage) => changeFilters({ minMileage })}
      />
      <NumberField
        label="Max Miles"
        placeholder="Any mileage"
        value={toFieldText(filters.maxMileage)}
        onChangeNumber={(miles) => changeFilters({ maxMileage: miles || 'Any' })}
      />
      <QuickChoices
        choices={SEARCH_MAX_MILEAGE_CHOICES}
        chosen={filters.maxMileage}
        onChoose={(maxMileage) => changeFilters({ maxMileage })}
      />
    </FilterSection>

    <FilterSection title="TRANSMISSION">
      <ChoiceChips
        label="Transmission"
        options={SEARCH_TRANSMISSION_OPTIONS}
        chosen={filters.transmissions}
        onPress={(transmission) =>
          changeFilters({ transmissions: toggleValue(filters.transmissions, transmission) })
        }
      />
    </FilterSection>
  </>
);

const toFieldText = (value: string) => (value === 'Any' ? '' : value);

interface QuickChoicesProps {
  title?: string;
  choices: readonly string[];
  chosen: string;
  onChoose: (choice: string) => void;
}

/** Chips with common values. Users can type other values into the field above the chips. */
const QuickChoices = ({ title, choices, chosen, onChoose }: QuickChoicesProps) => (
  <>
    {title ? <AppText kind="caption">{title}</AppText> : null}
    <Chips
      label={title ?? 'Quick choices'}
      chips={choices.map((choice) => ({ id: choice, label: choice }))}
      // "10k" and a typed 10000 are the same choice.
      chosen={choices.find((choice) => readNumber(choice) === readNumber(chosen)) ?? chosen}
      onChoose={onChoose}
      margin={22}
    />
  </>
);
