import { isLeisure } from '@/features/browse/search/filterOptions';
import type { SearchFilterState } from '@/features/browse/search/searchFilters';

export const readDigits = (text: string) => text.replace(/\D/g, '');
export const readDecimal = (text: string) => /\d+\.?\d*/.exec(text.replace(',', '.'))?.[0] ?? '';

/** For example, "150–200", "From 150" or "Up to 200". */
export function rangeText(min: string, max: string): string {
  if (min && max) return `${min}–${max}`;
  if (min) return `From ${min}`;
  return max && `Up to ${max}`;
}

export const toggleFilterValue = (chosen: string, value: string) => (chosen === value ? '' : value);

export const vehicleTypeOf = ({ vehicleType, bodyType }: SearchFilterState) =>
  isLeisure(bodyType) ? 'LEISURE' : vehicleType;

/** Also clears the make and model, because other vehicle types have other makes. */
export const getVehicleTypeFilters = (type: string): Partial<SearchFilterState> => ({
  vehicleType: type === 'LEISURE' ? 'CAR' : type,
  bodyType: type === 'LEISURE' ? 'CARAVAN' : '',
  makes: [],
  model: '',
  variant: '',
});
