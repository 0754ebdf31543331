/*
 * Keeps the filter card parameters that carry a value: strings that aren't blank, passed on
 * untrimmed, and finite numbers, so NaN is dropped.
 */
import type { FilterCard } from '@/data/assistant/aiApi';

export const getUsableFilters = (params: FilterCard['params']): Record<string, string | number> =>
  Object.fromEntries(
    Object.entries(params).filter((pair): pair is [string, string | number] => {
      const [, value] = pair;
      return typeof value === 'string' ? value.trim() !== '' : Number.isFinite(value);
    }),
  );
