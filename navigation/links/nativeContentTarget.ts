import type { RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import type { MainRoutes, TabRoutes } from '@/navigation/routeParams';
import { isDealerWorkspace } from '@/navigation/tabs/useDealerWorkspace';
import { dashboardMenuConfig } from './dashboardMenuConfig';

const screen = <Name extends keyof MainRoutes>(name: Name, params?: MainRoutes[Name]): RouteTarget => ({
  name,
  params,
});

const tab = <Name extends keyof TabRoutes>(name: Name, params?: TabRoutes[Name]): RouteTarget => ({
  name: 'Tabs',
  params: { screen: name, params },
});

const menuLinks = [...dashboardMenuConfig.personal, ...dashboardMenuConfig.dealer]
  .map((entry) => {
    const [path, query] = entry.href.split('?');
    const target =
      'tabName' in entry ? tab(entry.tabName, entry.tabParams) : screen(entry.stackScreen, entry.stackParams);
    return { path, asked: [...new URLSearchParams(query)], target };
  })
  // A link that asks for a part of a page goes before the page itself.
  .sort((one, other) => other.asked.length - one.asked.length);

const plainPages = new Map<string, RouteTarget>([
  ['/', tab('Home')],
  ['/dashboard', tab('Profile')],
  ['/dashboard/user', tab('Profile')],
  ['/dashboard/dealer', tab('DealerHome')],
  ['/dashboard/buyer/bids', screen('BuyerBids')],
  ['/dashboard/buyer/offers', screen('BuyerOffers')],
  ['/dashboard/dealer/finance', screen('DealerFinance')],
  ['/auctions', screen('Services')],
  ['/auctions/how-it-works', screen('AuctionGuide')],
  ['/services', screen('Services')],
  ['/services/jobs/new', screen('Services')],
  ['/services/warranty/terms', screen('WarrantyTerms')],
  ['/become-a-partner', screen('PartnerGuide')],
  ['/auth/signup', screen('PartnerDashboard')],
  ['/delete-account', screen('Settings')],
  ['/pricing', screen('Pricing')],
  ['/about', screen('About')],
  ['/how-it-works', screen('HowItWorks')],
  ['/used-car-types', screen('CarBodyGuide')],
  ['/blog', screen('Blog')],
  ['/business-spotlight', screen('BusinessSpotlight')],
  ['/terms', screen('Terms')],
  ['/privacy-policy', screen('PrivacyPolicy')],
  ['/cookie-policy', screen('CookiePolicy')],
]);

const partnerTopics = ['finance-partnership', 'warranty-partnership', 'insurance-partnership'] as const;
const deliveryKinds = ['delivery', 'collection', 'recovery'] as const;
const inspectionKinds = ['prepurchase', 'mechanical', 'cosmetic', 'stock'] as const;

const oneOf = <Word extends string>(words: readonly Word[], text: string | null): Word | undefined =>
  words.find((word) => word === text);

/** The vehicle that a service is asked for. */
function linkedVehicle(query: URLSearchParams) {
  const read = (name: string, length: number) => query.get(name)?.trim().slice(0, length) || undefined;
  const listingId = read('listingId', 36);
  if (!listingId) return undefined;
  const year = query.get('year')?.trim() ?? '';
  return {
    listingId,
    title: read('vehicleTitle', 120) ?? 'Selected vehicle',
    registration: query.get('registration')?.toUpperCase().replace(/\s/g, '').slice(0, 10) || undefined,
    make: read('make', 60),
    model: read('model', 60),
    year: /^\d{4}$/.test(year) && Number(year) >= 1900 && Number(year) <= 2100 ? Number(year) : undefined,
  };
}

/** Pages that take something from the link's query. */
function askingPage(path: string, query: URLSearchParams): RouteTarget | null {
  const listingId = query.get('listingId') || undefined;
  const kind = query.get('kind');
  switch (path) {
    case '/search':
    case '/used-cars':
      return tab('Search', { ...Object.fromEntries(query), _t: Date.now() });
    case '/auctions/browse':
      // Dealers at work have a tab of their own for it, which the menu's link names.
      return isDealerWorkspace(useAuthStore.getState()) ? null : tab('Live');
    case '/contact': {
      const topic = oneOf(partnerTopics, query.get('topic'));
      return screen('Contact', topic && { topic });
    }
    case '/services/warranty':
      return screen('Warranty', { listingId });
    case '/services/finance':
    case '/finance':
      return screen('Finance', { listingId });
    case '/services/delivery':
    case '/services/delivery/new':
      return screen('CreateServiceJob', {
        serviceType: 'DELIVERY',
        kind: oneOf(deliveryKinds, kind),
        purchase: linkedVehicle(query),
      });
    case '/services/inspection':
    case '/services/inspection/new':
      return screen('CreateServiceJob', {
        serviceType: 'INSPECTION',
        kind: oneOf(inspectionKinds, kind),
        purchase: linkedVehicle(query),
      });
    default:
      return null;
  }
}

const menuPage = (path: string, query: URLSearchParams): RouteTarget | undefined =>
  menuLinks.find(
    (link) => link.path === path && link.asked.every(([name, value]) => query.get(name) === value),
  )?.target;

/** Pages whose path ends in the name of an article, a business or a vehicle. */
function namedPage(path: string): RouteTarget | null {
  const [, folder, slug = ''] = /^\/(blog|business-spotlight|buy-cars)\/(.+)$/.exec(path) ?? [];
  if (folder === 'blog') return screen('BlogArticle', { slug: decodeURIComponent(slug) });
  if (folder === 'buy-cars') return screen('VehicleDeepLink', { slug: decodeURIComponent(slug) });
  return folder ? screen('BusinessSpotlight', { slug: slug.split('/').at(-1) }) : null;
}

export function isOnWebsite({ protocol, username, password, hostname }: URL): boolean {
  const website = new URL(settings.WEBSITE_BASE_URL);
  // Both are https, but for the local marketplace.
  if (protocol !== website.protocol || username || password) return false;
  return hostname === website.hostname || hostname === website.hostname.replace(/^www\./, '');
}

/**
 * The screen that shows a page of the website, which `link` names by its address or by its path. Null for any other
 * address, and for a page that has no screen.
 */
export function nativeContentTarget(link: string): RouteTarget | null {
  try {
    const url = new URL(link, settings.WEBSITE_BASE_URL);
    if (!isOnWebsite(url)) return null;
    const path = url.pathname.replace(/\/$/, '') || '/';
    const query = url.searchParams;
    return askingPage(path, query) ?? menuPage(path, query) ?? plainPages.get(path) ?? namedPage(path);
  } catch {
    // No address at all, or a name that is encoded wrongly.
    return null;
  }
}
