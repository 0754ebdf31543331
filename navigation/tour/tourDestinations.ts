import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { websiteTarget } from '@/navigation/links/websitePages';

/** A screen of the main stack, or `Tabs` with the name of the tab in `params`. */
export interface TourDestination {
  screen: RouteTarget['name'];
  params?: object;
}

/** Returns the screen for a step's `href`, or `null` if the app has none. */
export function nativeTourDestination(href: string | undefined, role: AccountRole): TourDestination | null {
  if (!href) return null;
  const [path = '', query] = href.split(/\?(.*)/s);
  const target = websiteTarget({ path, query: new URLSearchParams(query), role }, 'tour');
  return target && { screen: target.name, params: target.params };
}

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
