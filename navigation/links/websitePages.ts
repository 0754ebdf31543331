/*
 * Maps the website's URLs to the app's screens. `WEBSITE_PAGES` is the single table, and `pages`
 * is its compiled form, built once when the module loads. `websiteTarget` walks through `pages`,
 * takes the first entry that matches path and query, and picks the target for the source of the
 * request: a link, the tour or a notification. `SCREEN_PATHS` and `WEBSITE_LINK_PATHS` are derived
 * from the same entries for React Navigation's deep links, so a change to an entry can affect both
 * ways of opening a screen.
 */
import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { menuItemTarget } from '@/navigation/dashboard/roleMenuRules';
import { DEALER_ITEMS, PERSONAL_ITEMS } from '@/navigation/dashboard/roleMenus';
import type { MainStackParamList, TabParamList } from '@/navigation/routeParams';
import { serviceJobParams } from './serviceJobParams';

interface LinkContext {
  query: URLSearchParams;
  /** The value of the placeholder in the path, still URL-encoded. */
  name: string;
  /**
   * `nativeContentTarget` passes only `dealer` or `buyer`, depending on the current view, so a
   * target for `contractor` can't be reached through it.
   */
  role: AccountRole;
}

/**
 * A plain target is built once at load. A getter runs at each request, for targets that depend on
 * the query, the placeholder or the role, and may return `null` to open nothing.
 */
type TargetOrGetter = RouteTarget | ((context: LinkContext) => RouteTarget | null);

/**
 * The fields are independent of each other. `/auctions/live/:auctionId`, for example, has just an
 * `ownScreen`: its deep link works through `SCREEN_PATHS`, while `websiteTarget` returns `null`
 * for it.
 */
interface WebsitePage {
  /** The screen that links inside the app open, for example in documents and messages. */
  linkTarget?: TargetOrGetter;
  /** The screen with this URL. Deep links open it, and browsers show the URL in the address bar. */
  ownScreen?: keyof MainStackParamList;
  /** Whether deep links open `linkTarget`. */
  handlesDeepLinks?: true;
  /** The screen for the tour, if it isn't `linkTarget`. */
  tourTarget?: TargetOrGetter;
  /** The screen for notifications. `true` stands for the tour's screen. */
  notificationTarget?: true | TargetOrGetter;
}

/**
 * The type parameter ties `params` to the screen's name, a check that is lost once the result is a
 * `RouteTarget`.
 */
const screen = <Name extends keyof MainStackParamList>(
  name: Name,
  params?: MainStackParamList[Name],
): RouteTarget => ({
  name,
  params,
});

/**
 * Tabs are nested in the `Tabs` route, so the tab's name and its params go one level down, into
 * that route's `params`.
 */
const tab = <Name extends keyof TabParamList>(name: Name, params?: TabParamList[Name]): RouteTarget => ({
  name: 'Tabs',
  params: { screen: name, params },
});

const menuItems = [...DEALER_ITEMS, ...PERSONAL_ITEMS];
/**
 * Links reuse the targets of the dashboard menu, so both open the same screen. The cast restores
 * the ids as keys, which `Object.fromEntries` widens to `string`. If an id occurred in both lists,
 * the personal item would win.
 */
const dashboardMenuConfig = Object.fromEntries(
  menuItems.map((item) => [item.id, menuItemTarget(item)]),
) as Record<(typeof menuItems)[number]['id'], RouteTarget>;

const search: WebsitePage = {
  // `_t` comes last to replace any `_t` in the link. Its new value makes the params differ even if
  // the same search link is opened twice. At time 5000, `?make=Ford&make=Fiat&_t=1` gives `{ make:
  // 'Fiat', _t: 5000 }`.
  linkTarget: ({ query }) => tab('Search', { ...Object.fromEntries(query), _t: Date.now() }),
  handlesDeepLinks: true,
  tourTarget: tab('Search'),
};

/**
 * The topics that a link may pass to `Contact`. `as const` keeps their literal types, so that the
 * value found in this list has a narrow type.
 */
const topics = ['finance-partnership', 'warranty-partnership', 'insurance-partnership'] as const;

const createListingPage = (name: 'Finance' | 'Warranty'): WebsitePage => ({
  linkTarget({ query }) {
    const listingId = query.get('listingId');
    // An empty `listingId=` counts as missing, so the screen opens without params instead of with
    // an empty id.
    return screen(name, listingId ? { listingId } : undefined);
  },
  handlesDeepLinks: true,
});

/**
 * The pages with and without `/new` share this, so both open the prefilled form.
 */
const serviceJob = (serviceType: 'DELIVERY' | 'INSPECTION'): WebsitePage => ({
  linkTarget: ({ query }) => screen('CreateServiceJob', serviceJobParams(serviceType, query)),
  handlesDeepLinks: true,
});

/**
 * Used for the tour only. A link to `/profile?section=security` opens the menu's settings target
 * and doesn't pass on the section.
 */
const settingsSections = [
  'personal',
  'business',
  'verification',
  'notifications',
  'payouts',
  'appearance',
  'security',
  'reviews',
  'account',
];

/** Returns the settings section for the tour. Service providers have their business details in `PartnerDashboard`. */
function settingsSection({ query, role }: LinkContext): RouteTarget | null {
  // A missing section becomes an empty string, which isn't in the list and so gives `null`. The
  // check for `contractor` has to come first, because `business` is in the list too.
  const section = query.get('section') ?? '';
  if (section === 'business' && role === 'contractor') {
    return screen('PartnerDashboard', { openSection: 'business' });
  }
  return settingsSections.includes(section) ? screen('Settings', { section }) : null;
}

/**
 * Returns a getter, so the role is read at each request. Every role but `dealer` gets the second
 * screen.
 */
const forDealerOrOthers = (
  dealer: keyof MainStackParamList,
  others: keyof MainStackParamList,
): TargetOrGetter => {
  return ({ role }) => screen(role === 'dealer' ? dealer : others);
};

/**
 * The website's pages with a screen in the app. `:slug` matches the rest of a path, and other placeholders match an id.
 * A page with a query takes precedence over one without.
 */
const WEBSITE_PAGES: Record<string, WebsitePage> = {
  '/': { linkTarget: tab('Home') },
  '/search': search,
  '/used-cars': search,
  '/buy-cars/:slug': {
    // `name` is still encoded: `ford%20focus` becomes `ford focus`. Malformed encoding such as
    // `%E0%A4` makes `decodeURIComponent` throw, which `nativeContentTarget` turns into `null`.
    // Other callers of `websiteTarget` get the exception.
    linkTarget: ({ name }) => screen('VehicleDeepLink', { slug: decodeURIComponent(name) }),
    ownScreen: 'VehicleDeepLink',
  },
  '/sell': { linkTarget: screen('SellLanding') },
  '/pricing': { linkTarget: screen('Pricing') },
  '/auctions': { linkTarget: screen('Services'), handlesDeepLinks: true },
  '/auctions/how-it-works': { linkTarget: screen('AuctionGuide'), handlesDeepLinks: true },
  '/auctions/browse': {
    // A getter, because a dealer can switch views while the app is running.
    linkTarget: ({ role }) => (role === 'dealer' ? dashboardMenuConfig['dealer-live'] : tab('Live')),
    handlesDeepLinks: true,
  },
  '/auctions/live/:auctionId': { ownScreen: 'AuctionDeepLink' },

  '/services': { linkTarget: screen('Services'), handlesDeepLinks: true },
  '/services/delivery': serviceJob('DELIVERY'),
  '/services/delivery/new': serviceJob('DELIVERY'),
  '/services/inspection': serviceJob('INSPECTION'),
  '/services/inspection/new': serviceJob('INSPECTION'),
  '/services/jobs': {
    linkTarget: dashboardMenuConfig['user-service-jobs'],
    ownScreen: 'CustomerServiceJobs',
    notificationTarget: true,
  },
  '/services/jobs/new': { linkTarget: screen('Services'), handlesDeepLinks: true },
  '/services/jobs/:jobId': {
    ownScreen: 'CustomerServiceJobDetail',
    // `new` would match this placeholder as well. `/services/jobs/new` gets its own entry only
    // because that is listed earlier. The id needs no decoding, since its pattern allows just word
    // characters and hyphens.
    tourTarget: ({ name }) => screen('CustomerServiceJobDetail', { jobId: name }),
    notificationTarget: true,
  },
  '/services/finance': createListingPage('Finance'),
  '/finance': createListingPage('Finance'),
  '/services/warranty': createListingPage('Warranty'),
  '/services/warranty/terms': { linkTarget: screen('WarrantyTerms'), handlesDeepLinks: true },
  '/become-a-partner': { linkTarget: screen('PartnerGuide'), handlesDeepLinks: true },

  '/about': { linkTarget: screen('About') },
  '/how-it-works': { linkTarget: screen('HowItWorks') },
  '/used-car-types': { linkTarget: screen('CarBodyGuide') },
  '/blog': { linkTarget: screen('Blog') },
  '/blog/:slug': { linkTarget: ({ name }) => screen('BlogArticle', { slug: decodeURIComponent(name) }) },
  '/business-spotlight': { linkTarget: screen('BusinessSpotlight') },
  '/business-spotlight/:slug': {
    // `:slug` also matches slashes, and only the last segment counts: `uk/a%20b` gives `a%20b`,
    // which is passed on still encoded.
    linkTarget: ({ name }) => screen('BusinessSpotlight', { slug: name.split('/').at(-1) }),
  },
  '/contact': {
    linkTarget({ query }) {
      // Returns the known topic rather than the query's string. For any other value `topic` is
      // undefined, and `Contact` opens without params.
      const topic = topics.find((known) => known === query.get('topic'));
      return screen('Contact', topic && { topic });
    },
    handlesDeepLinks: true,
  },
  '/terms': { linkTarget: screen('Terms') },
  '/privacy-policy': { linkTarget: screen('PrivacyPolicy') },
  '/cookie-policy': { linkTarget: screen('CookiePolicy') },

  '/auth/signup': { linkTarget: screen('PartnerDashboard') },
  '/auth/accept-invite': { ownScreen: 'AcceptInvite' },
  '/profile': { linkTarget: dashboardMenuConfig['user-settings'], tourTarget: settingsSection },
  '/profile?section=business': {
    linkTarget: dashboardMenuConfig['dealer-settings'],
    tourTarget: settingsSection,
  },
  '/delete-account': { linkTarget: screen('Settings') },
  '/settings': { ownScreen: 'Settings' },
  '/notifications': { ownScreen: 'Notifications' },
  '/messages': { ownScreen: 'Messages' },

  '/dashboard': { linkTarget: tab('Profile') },
  '/dashboard/user': {
    linkTarget: tab('Profile'),
    // Known tabs have their own entries, which match first, so a `tab` that arrives here is
    // unknown and the tour opens nothing. This `null` doesn't fall back to `linkTarget`.
    tourTarget: ({ query }) => (query.has('tab') ? null : screen('UnifiedDashboard')),
  },
  '/dashboard/user?tab=cars': { linkTarget: dashboardMenuConfig['user-cars'] },
  '/dashboard/user?tab=offers': { linkTarget: dashboardMenuConfig['user-incoming-offers'] },
  '/dashboard/user?tab=earnings': { linkTarget: dashboardMenuConfig['user-earnings'] },
  '/dashboard/user?tab=stats': { linkTarget: dashboardMenuConfig['user-performance'] },
  '/dashboard/user?tab=bids': { linkTarget: dashboardMenuConfig['user-sent-offers'] },
  '/dashboard/user?tab=watchlist': { linkTarget: dashboardMenuConfig['user-watchlist'] },
  '/dashboard/user?tab=purchases': { linkTarget: dashboardMenuConfig['user-purchases'] },
  '/dashboard/user?tab=messages': { linkTarget: dashboardMenuConfig['user-messages'] },
  '/dashboard/enquiries': { linkTarget: dashboardMenuConfig['user-enquiries'] },
  '/dashboard/warranties': { linkTarget: dashboardMenuConfig['user-warranties'], handlesDeepLinks: true },
  '/dashboard/cancellations': { linkTarget: dashboardMenuConfig['user-cancellations'] },
  '/dashboard/listings': { ownScreen: 'SellerListings' },
  '/dashboard/auctions': { ownScreen: 'SellerAuctions' },
  '/dashboard/offers': { ownScreen: 'BuyerOffers' },
  '/dashboard/bids': { ownScreen: 'BuyerBids' },
  '/dashboard/earnings': { ownScreen: 'Earnings' },
  '/dashboard/buyer/bids': { linkTarget: screen('BuyerBids') },
  '/dashboard/buyer/offers': {
    linkTarget: screen('BuyerOffers'),
    notificationTarget: forDealerOrOthers('DealerMyOffers', 'BuyerOffers'),
  },
  '/dashboard/buyer/delivery': { linkTarget: screen('BuyerDeliveryRequests'), notificationTarget: true },
  '/dashboard/seller/offers': { notificationTarget: forDealerOrOthers('DealerOffers', 'SellerOffers') },
  '/dashboard/seller/inventory': {
    notificationTarget: forDealerOrOthers('DealerInventory', 'SellerListings'),
  },
  '/dashboard/seller/listings': {
    notificationTarget: forDealerOrOthers('DealerInventory', 'SellerListings'),
  },

  '/dashboard/dealer': { linkTarget: tab('DealerHome') },
  '/dashboard/dealer/add-listing': { linkTarget: screen('SellCarFlow') },
  '/dashboard/dealer/inventory': {
    linkTarget: dashboardMenuConfig['dealer-stock'],
    tourTarget: screen('DealerInventory'),
    notificationTarget: true,
  },
  '/dashboard/dealer/crm': {
    linkTarget: dashboardMenuConfig['dealer-customers'],
    tourTarget: screen('DealerLeads'),
  },
  '/dashboard/dealer/auctions': { linkTarget: dashboardMenuConfig['dealer-auctions'] },
  '/dashboard/dealer/auctions/won': { notificationTarget: screen('BuyerBids') },
  '/dashboard/dealer/offers': {
    linkTarget: dashboardMenuConfig['dealer-offers'],
    ownScreen: 'DealerOffers',
    notificationTarget: true,
  },
  '/dashboard/dealer/wishlist': {
    linkTarget: dashboardMenuConfig['dealer-wishlist'],
    ownScreen: 'DealerSaved',
  },
  '/dashboard/dealer/bids': { linkTarget: dashboardMenuConfig['dealer-bids'] },
  '/dashboard/dealer/bids?tab=retail': {
    linkTarget: dashboardMenuConfig['dealer-bids'],
    tourTarget: screen('DealerMyOffers', { fromBidsOffers: true }),
  },
  '/dashboard/dealer/my-offers': {
    linkTarget: dashboardMenuConfig['dealer-offers-only'],
    notificationTarget: true,
  },
  '/dashboard/dealer/purchases': { linkTarget: dashboardMenuConfig['dealer-purchases'] },
  '/dashboard/dealer/messages': { linkTarget: dashboardMenuConfig['dealer-messages'] },
  '/dashboard/dealer/team': { linkTarget: dashboardMenuConfig['dealer-team'] },
  '/dashboard/dealer/kyc': { notificationTarget: screen('DealerKYC') },
  '/dashboard/dealer/finance': { linkTarget: screen('DealerFinance') },
  '/dashboard/dealer/analytics': { linkTarget: dashboardMenuConfig['dealer-analytics'] },
  '/dashboard/dealer/earnings': { linkTarget: dashboardMenuConfig['dealer-earnings'] },

  '/dashboard/partner': {
    linkTarget: dashboardMenuConfig['dealer-partner'],
    ownScreen: 'PartnerDashboard',
    notificationTarget: true,
  },
  '/dashboard/service': {
    ownScreen: 'ProviderOverview',
    tourTarget: screen('ProviderOverview'),
    notificationTarget: true,
  },
  '/dashboard/service/jobs': {
    linkTarget: dashboardMenuConfig['dealer-provider-dashboard'],
    ownScreen: 'ProviderJobs',
    // `?tab=mine` opens the assigned jobs. Any other value, or none, opens the list of open jobs.
    tourTarget: ({ query }) =>
      screen('ProviderJobs', { initialTab: query.get('tab') === 'mine' ? 'assigned' : 'open' }),
    notificationTarget: true,
  },
  '/dashboard/service/jobs/:jobId': {
    ownScreen: 'ProviderJobDetail',
    tourTarget: ({ name }) => screen('ProviderJobDetail', { jobId: name }),
    notificationTarget: true,
  },
  '/dashboard/service/settings': { tourTarget: screen('PartnerDashboard') },
  '/dashboard/service/capabilities': { tourTarget: screen('PartnerDashboard'), notificationTarget: true },
  '/dashboard/service/capabilities/:id/verification': {
    tourTarget: screen('PartnerDashboard', { openSection: 'business' }),
  },
  '/dashboard/service/capabilities/:id/matching': {
    tourTarget: screen('PartnerDashboard', { openSection: 'preferences' }),
  },

  '/dashboard/finance': { tourTarget: tab('Profile') },
  '/dashboard/insurance': { tourTarget: tab('Profile') },

  '/dashboard/admin': { tourTarget: screen('AdminDashboard') },
  '/dashboard/admin/listings': { tourTarget: screen('AdminListingsReview') },
  '/dashboard/admin/dealer-verification': { tourTarget: screen('AdminDealerKyc') },
  '/dashboard/admin/users': { tourTarget: screen('AdminAccounts') },
  '/dashboard/admin/transactions': { tourTarget: screen('AdminTransactions') },
  '/dashboard/admin/handovers': { tourTarget: screen('AdminHandovers') },
};

/**
 * Entries with a query have to come first, or `/dashboard/user` would also catch
 * `/dashboard/user?tab=cars`. The sort is stable, so entries with equally many query parameters
 * keep the order of the table, which decides between overlapping paths.
 */
const pages = Object.entries(WEBSITE_PAGES)
  .map(([url, page]) => {
    const [path = '', query] = url.split('?');
    // `/services/jobs/:jobId` becomes `/services/jobs/([\w-]+)`. `:slug` must be replaced first,
    // or the second call would turn it into an id. Each call replaces one match, and only the
    // first group is read later, so a path can have one placeholder. Nothing is escaped, so a path
    // must not contain characters with a meaning in regular expressions.
    const pattern = path.replace(':slug', '(.+)').replace(/:\w+/, '([\\w-]+)');
    // `path` loses its query here, so several entries can share one path. `?tab=cars` becomes
    // `[['tab', 'cars']]`, and an entry without a query gets an empty list, which any request
    // satisfies.
    return {
      ...page,
      path,
      pattern: pattern === path ? undefined : new RegExp(`^${pattern}$`),
      requiredQuery: [...new URLSearchParams(query)],
    };
  })
  .sort((one, other) => other.requiredQuery.length - one.requiredQuery.length);

/** The path of each `ownScreen`, for the `linking` config of React Navigation. */
export const SCREEN_PATHS: { [Name in keyof MainStackParamList]?: string } = Object.fromEntries(
  pages.flatMap(({ ownScreen, path }) => (ownScreen ? [[ownScreen, path.slice(1)]] : [])),
);

/** The pages whose deep links open `linkTarget`. They take precedence over `SCREEN_PATHS`. */
export const WEBSITE_LINK_PATHS: ReadonlySet<string> = new Set(
  pages.flatMap(({ handlesDeepLinks, path }) => (handlesDeepLinks ? [path] : [])),
);

/**
 * `path` must have no query and, except for `/`, no trailing slash, because fixed paths are
 * compared exactly. `nativeContentTarget` prepares it that way.
 */
interface PageRequest {
  path: string;
  query: URLSearchParams;
  role: AccountRole;
}

/** Returns the screen that a page of the website opens from a link, the tour or a notification. */
export function websiteTarget(
  { path, query, role }: PageRequest,
  source: 'link' | 'tour' | 'notification',
): RouteTarget | null {
  // The first match decides. If that entry has no target for the source, the result is `null`, and
  // later entries aren't tried.
  for (const page of pages) {
    // An empty string means that a path without a placeholder matched, and `undefined` means no
    // match, so the next line must not test for a falsy name.
    const name = page.pattern ? page.pattern.exec(path)?.[1] : page.path === path ? '' : undefined;
    // Additional parameters don't matter: `?tab=cars&sort=new` still matches `?tab=cars`. If a
    // parameter is repeated, its first value counts.
    if (name === undefined || page.requiredQuery.some(([key, value]) => query.get(key) !== value)) continue;
    // Without a `tourTarget`, the tour follows the link. A notification uses this target only if
    // the entry says `true`. Without a `notificationTarget` it opens nothing, even if the page has
    // a `linkTarget`.
    const tourOrLinkTarget = page.tourTarget ?? page.linkTarget;
    const sourceTarget = {
      link: page.linkTarget,
      tour: tourOrLinkTarget,
      notification: page.notificationTarget === true ? tourOrLinkTarget : page.notificationTarget,
    }[source];
    // Getters run only for the chosen entry and source, so an encoding error in a name can't come
    // from an entry that didn't match.
    const target = typeof sourceTarget === 'function' ? sourceTarget({ query, name, role }) : sourceTarget;
    // A copy: for tabs, React Navigation ignores a `params` object that it has already handled.
    return target ? { ...target, params: target.params && { ...target.params } } : null;
  }
  return null;
}

/**
 * Returns the path of a buyer's, seller's or dealer's dashboard page that opens from notifications, if the link
 * contains this path anywhere.
 */
export const findDashboardPath = (link: string): string | undefined =>
  pages.find(
    ({ path, notificationTarget }) =>
      notificationTarget &&
      /^\/dashboard\/(buyer|seller|dealer)\//.test(path) &&
      link.includes(path.slice(1)),
  )?.path;
