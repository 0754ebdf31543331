import { findFocusedRoute, getStateFromPath, type LinkingOptions } from '@react-navigation/native';
import type { RouteTarget } from '@/core/navigationRef';
import { isSignInLink } from '@/core/session/signInLinks';
import { settings } from '@/core/settings';
import type { MainStackParamList, RootStackParamList } from '@/navigation/routeParams';
import { createAppUrl } from '@/platform/appUrl';
import { nativeContentTarget } from './nativeContentTarget';
import { SCREEN_PATHS, WEBSITE_LINK_PATHS } from './websitePages';

const getStateFromUrl: typeof getStateFromPath = (url, options) => {
  const path = `/${url.replace(/^\/+/, '')}`;
  const page = path.replace(/[?#].*$/s, '').replace(/\/$/, '');
  const target = WEBSITE_LINK_PATHS.has(page) ? nativeContentTarget(path) : null;
  if (!target) return getStateFromPath(path.replace(/#.*$/s, ''), options);

  const targetRoute = { ...target, path };
  const routes = target.name === 'Tabs' ? [targetRoute] : [{ name: 'Tabs' }, targetRoute];
  return { routes: [{ name: 'Main', state: { index: routes.length - 1, routes } }] };
};

/**
 * Replaces the route of a vehicle's or auction's page, whose params contain a whole listing, with the route of its deep
 * link. Without an id, returns the route unchanged.
 */
function toDeepLinkTarget({ name, params }: RouteTarget): RouteTarget {
  const { listing } = { ...params } as { listing?: { id?: string; auctionId?: string } };
  if (name === 'VehicleDetail' && listing?.id) {
    return { name: 'VehicleDeepLink', params: { slug: listing.id } };
  }
  if (name === 'LiveAuctionDetailed' && listing?.auctionId) {
    return { name: 'AuctionDeepLink', params: { auctionId: listing.auctionId } };
  }
  return { name, params };
}

/** Returns the path for the browser's address bar, or "/" if the screen has none. */
const getUrlFromState: NonNullable<LinkingOptions<RootStackParamList>['getPathFromState']> = (state) => {
  const { name, params } = toDeepLinkTarget((findFocusedRoute(state) ?? { name: '' }) as RouteTarget);
  const values = { ...params } as Record<string, unknown>;
  const path = SCREEN_PATHS[name as keyof MainStackParamList] ?? '';
  // Without its token, an invitation's URL would only open an empty form.
  const query =
    name === 'AcceptInvite' && values.token ? `?token=${encodeURIComponent(`${values.token}`)}` : '';
  return `/${path.replace(/:(\w+)/g, (_, key) => encodeURIComponent(`${values[key]}`))}${query}`;
};

export const linking: LinkingOptions<RootStackParamList> = {
  prefixes: [createAppUrl(''), settings.WEBSITE_BASE_URL.replace('//www.', '//'), settings.WEBSITE_BASE_URL],
  filter: (url) => !isSignInLink(url),
  config: { screens: { Main: { initialRouteName: 'Tabs', screens: SCREEN_PATHS } } },
  getStateFromPath: getStateFromUrl,
  getPathFromState: getUrlFromState,
};

/** Returns the screen that a deep link opens, or `null` if it opens none. */
export function getLinkTarget(link: string): RouteTarget | null {
  const prefix = linking.prefixes.find((start) => link.startsWith(start));
  const state = prefix === undefined ? undefined : getStateFromUrl(link.slice(prefix.length), linking.config);
  const route = state && findFocusedRoute(state);
  return route ? { name: route.name as RouteTarget['name'], params: route.params } : null;
}
