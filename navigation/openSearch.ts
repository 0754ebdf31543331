import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';
import type { SearchParams } from '@/data/listings/listingsApi';

/** Filters under the names that a search has in its address. Text will do for each, as links carry it. */
export type SearchRequest = { [Name in keyof SearchParams]?: SearchParams[Name] | string };

/** What the assistant suggests, with its reasons. */
interface SuggestedSearch {
  aiFilters: Record<string, unknown>;
  aiExplanation?: string;
}

/** The search with these filters and no others; without any, all vehicles. */
const searchTarget = (filters: SearchRequest | SuggestedSearch = {}): RouteTarget => ({
  name: 'Tabs',
  params: { screen: 'Search', params: { ...filters, _t: Date.now() } },
});

export const openSearch = (filters?: SearchRequest | SuggestedSearch): void =>
  navigateToTarget(searchTarget(filters));
