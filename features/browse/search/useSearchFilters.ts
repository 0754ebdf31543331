import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { TabParamList } from '@/navigation/routeParams';
import { applySearchParams } from './applySearchParams';
import { NO_FILTERS, type SearchFilterState } from './searchFilters';

type SearchRouteParams = TabParamList['Search'];

/** Converts the route's parameters to filters. The assistant passes its filters in `aiFilters`. */
function toFilters(params: SearchRouteParams): SearchFilterState {
  if (!params) return NO_FILTERS;
  const { aiFilters, aiExplanation } = params;
  const isFromAssistant = typeof aiFilters === 'object' && aiFilters !== null;
  return {
    ...applySearchParams(isFromAssistant ? (aiFilters as Record<string, unknown>) : params),
    // Ignore `aiExplanation` from links, because it could be an invented reply. Only the app itself can pass an object
    // as `aiFilters`.
    aiExplanation: isFromAssistant && typeof aiExplanation === 'string' ? aiExplanation : '',
  };
}

/** Filters that don't affect which vehicles are found. */
const presentationFilters = ['sortBy', 'quickFilter', 'featureQuery'];

/** Returns the filters of the search screen. Opening the screen with a new `_t` parameter replaces the filters. */
export function useSearchFilters() {
  const { params } = useRoute<RouteProp<TabParamList, 'Search'>>();
  const [filters, setFilters] = useState(() => toFilters(params));
  const [appliedAt, setAppliedAt] = useState(params?._t);
  const [resetCount, setResetCount] = useState(0);
  if (params?._t && params._t !== appliedAt) {
    setAppliedAt(params._t);
    setFilters(toFilters(params));
  }

  return {
    filters,
    changeFilters(changes: Partial<SearchFilterState>) {
      const changesResults = Object.keys(changes).some((name) => !presentationFilters.includes(name));
      setFilters((before) => ({ ...before, ...(changesResults && { aiExplanation: '' }), ...changes }));
    },
    resetFilters() {
      setFilters(NO_FILTERS);
      setResetCount(resetCount + 1);
    },
    /** Changes when the filters are replaced or reset. */
    searchKey: `${appliedAt} ${resetCount}`,
  };
}
