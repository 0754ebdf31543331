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
  change: (changes: Partial<SearchFilterState>) => void;
}

const fuels = SEARCH_FUEL_OPTIONS.map(toOption);
const thisYear = `${new Date().getFullYear()}`;

/** What most people ask first, in plain sight. */
export const MainFilters = ({ filters, change }: FiltersProps) => (
  <>
    <FilterSection title="PRICE RANGE">
      <SideBySide>
        <NumberField
          label="MIN"
          placeholder="£ 0"
          value={filters.minPrice > 0 ? formatPounds(filters.minPrice) : ''}
          onChangeFigure={(pounds) => change({ minPrice: Number(pounds) })}
        />
        <NumberField
          label="MAX"
          placeholder="£ Any"
          value={formatPounds(filters.maxPrice, 'never', '')}
          onChangeFigure={(pounds) => change({ maxPrice: pounds ? Number(pounds) : null })}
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
        onPress={(bodyType) => change({ bodyType: toggleFilterValue(filters.bodyType, bodyType) })}
      />
    </FilterSection>

    <FilterSection title="FUEL TYPE">
      <ChoiceChips
        label="Fuel type"
        options={fuels}
        chosen={filters.fuelLabels}
        onPress={(fuel) => change({ fuelLabels: toggleValue(filters.fuelLabels, fuel) })}
      />
    </FilterSection>

    <FilterSection title="YEAR RANGE">
      <SideBySide>
        <NumberField
          label="FROM YEAR"
          maxLength={4}
          value={shownFigure(filters.minYear)}
          onChangeFigure={(year) => change({ minYear: year || 'Any' })}
        />
        <NumberField
          label="TO YEAR"
          placeholder={thisYear}
          maxLength={4}
          value={shownFigure(filters.maxYear)}
          onChangeFigure={(year) => change({ maxYear: year || 'Any' })}
        />
      </SideBySide>
      <QuickChoices
        title="QUICK YEAR CHOICES (FROM)"
        choices={SEARCH_YEAR_CHOICES}
        chosen={filters.minYear}
        onChoose={(minYear) => change({ minYear })}
      />
      <QuickChoices
        title="QUICK YEAR CHOICES (TO)"
        choices={SEARCH_YEAR_CHOICES}
        chosen={filters.maxYear}
        onChoose={(maxYear) => change({ maxYear })}
      />
    </FilterSection>

    <FilterSection title="MILEAGE RANGE">
      <NumberField
        label="Min Miles"
        placeholder="Any mileage"
        value={shownFigure(filters.minMileage)}
        onChangeFigure={(miles) => change({ minMileage: miles || 'Any' })}
      />
      <QuickChoices
        choices={SEARCH_MIN_MILEAGE_CHOICES}
        chosen={filters.minMileage}
        onChoose={(minMileage) => change({ minMileage })}
      />
      <NumberField
        label="Max Miles"
        placeholder="Any mileage"
        value={shownFigure(filters.maxMileage)}
        onChangeFigure={(miles) => change({ maxMileage: miles || 'Any' })}
      />
      <QuickChoices
        choices={SEARCH_MAX_MILEAGE_CHOICES}
        chosen={filters.maxMileage}
        onChoose={(maxMileage) => change({ maxMileage })}
      />
    </FilterSection>

    <FilterSection title="TRANSMISSION">
      <ChoiceChips
        label="Transmission"
        options={SEARCH_TRANSMISSION_OPTIONS}
        chosen={filters.transmissions}
        onPress={(transmission) =>
          change({ transmissions: toggleValue(filters.transmissions, transmission) })
        }
      />
    </FilterSection>
  </>
);

const shownFigure = (value: string) => (value === 'Any' ? '' : value);

interface QuickChoicesProps {
  title?: string;
  choices: readonly string[];
  chosen: string;
  onChoose: (choice: string) => void;
}

/** Figures that many people choose, in one line under the field that takes any other. */
const QuickChoices = ({ title, choices, chosen, onChoose }: QuickChoicesProps) => (
  <>
    {title ? <AppText kind="caption">{title}</AppText> : null}
    <Chips
      label={title ?? 'Quick choices'}
      chips={choices.map((choice) => ({ id: choice, label: choice }))}
      // "10k" and a typed 10000 are one choice.
      chosen={choices.find((choice) => readNumber(choice) === readNumber(chosen)) ?? chosen}
      onChoose={onChoose}
      margin={22}
    />
  </>
);
