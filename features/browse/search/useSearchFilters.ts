import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { TabParamList } from '@/navigation/routeParams';
import { applySearchParams } from './applySearchParams';
import { NO_FILTERS, type SearchFilterState } from './searchFilters';

type Asked = TabParamList['Search'];

/** What another screen or a link asks for. The assistant's filters come by themselves, with its reasons. */
function filtersFor(asked: Asked): SearchFilterState {
  if (!asked) return NO_FILTERS;
  const { aiFilters, aiExplanation } = asked;
  const isSuggested = typeof aiFilters === 'object' && aiFilters !== null;
  return {
    ...applySearchParams(isSuggested ? (aiFilters as Record<string, unknown>) : asked),
    aiExplanation: typeof aiExplanation === 'string' ? aiExplanation : '',
  };
}

/** Filters that don't change which vehicles are found. */
const keepsVehicles = ['sortBy', 'quickFilter', 'featureQuery'];

/** The filters of the search screen, until it is opened with others. */
export function useSearchFilters() {
  const { params } = useRoute<RouteProp<TabParamList, 'Search'>>();
  const [filters, setFilters] = useState(() => filtersFor(params));
  const [appliedAt, setAppliedAt] = useState(params?._t);
  const [resets, setResets] = useState(0);
  if (params?._t && params._t !== appliedAt) {
    setAppliedAt(params._t);
    setFilters(filtersFor(params));
  }

  return {
    filters,
    change(changes: Partial<SearchFilterState>) {
      const isOther = Object.keys(changes).some((name) => !keepsVehicles.includes(name));
      setFilters((before) => ({ ...before, ...(isOther && { aiExplanation: '' }), ...changes }));
    },
    resetFilters() {
      setFilters(NO_FILTERS);
      setResets(resets + 1);
    },
    /** Another one wherever the filters begin anew. */
    searchNumber: `${appliedAt} ${resets}`,
  };
}
