import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';
import type { SearchParams } from '@/data/listings/listingsApi';

/** Search filters, named like their URL parameters. Each value may also be a string, as in links. */
export type SearchRequest = { [Name in keyof SearchParams]?: SearchParams[Name] | string };

interface SuggestedSearch {
  aiFilters: Record<string, unknown>;
  aiExplanation?: string;
}

/** Returns a target that replaces all search filters. Without `filters`, the search shows all cars. */
const searchTarget = (filters: SearchRequest | SuggestedSearch = {}): RouteTarget => ({
  name: 'Tabs',
  params: { screen: 'Search', params: { ...filters, _t: Date.now() } },
});

export const openSearch = (filters?: SearchRequest | SuggestedSearch): void =>
  navigateToTarget(searchTarget(filters));
