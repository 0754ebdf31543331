import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { websiteTarget } from '@/navigation/links/websitePages';

/** A screen of the main stack, or `Tabs` with the wanted tab in `params`. */
export interface TourDestination {
  screen: RouteTarget['name'];
  params?: object;
}

/** The screen that shows a page of the tour, or null when the app has none. */
export function nativeTourDestination(href: string | undefined, role: AccountRole): TourDestination | null {
  if (!href) return null;
  const [path = '', query] = href.split(/\?(.*)/s);
  const target = websiteTarget({ path, query: new URLSearchParams(query), role }, 'tour');
  return target && { screen: target.name, params: target.params };
}

/** Whether the screen on show is where a step leads. */
export function nativeTourRouteMatches(
  destination: TourDestination | null,
  currentRoute: { name: string; params?: object } | undefined,
): boolean {
  if (!destination || !currentRoute) return false;
  const expected = destination.screen === 'Tabs' ? (destination.params as TourDestination) : destination;
  const present = { ...currentRoute.params } as Record<string, unknown>;
  return (
    currentRoute.name === expected.screen &&
    Object.entries(expected.params ?? {}).every(([name, value]) => present[name] === value)
  );
}
