import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { menuItemTarget } from '@/navigation/dashboard/roleMenuRules';
import { DEALER_ITEMS, USER_ITEMS } from '@/navigation/dashboard/roleMenus';
import type { MainStackParamList, TabParamList } from '@/navigation/routeParams';
import { serviceJobParams } from './serviceJobParams';

interface Asked {
  query: URLSearchParams;
  /** The end of the path where it stands for one record, still encoded. */
  name: string;
  role: AccountRole;
}

type Opens = RouteTarget | ((asked: Asked) => RouteTarget | null);

interface WebsitePage {
  /** The screen behind a link in a text. Without one, the page opens in the browser. */
  opens?: Opens;
  /** The screen whose own address this is: links from outside the app lead there, and browsers show it. */
  address?: keyof MainStackParamList;
  /** Links from outside the app open the page as links in texts do. */
  isLinked?: true;
  /** Where the tour shows something else. */
  tour?: Opens;
  /** Notifications lead here, too: where the tour does, unless they have a screen of their own. */
  news?: true | Opens;
}

const screen = <Name extends keyof MainStackParamList>(
  name: Name,
  params?: MainStackParamList[Name],
): RouteTarget => ({
  name,
  params,
});

const tab = <Name extends keyof TabParamList>(name: Name, params?: TabParamList[Name]): RouteTarget => ({
  name: 'Tabs',
  params: { screen: name, params },
});

/** The website's dashboard menus have our shortcuts. */
const menuItems = [...DEALER_ITEMS, ...USER_ITEMS];
const dashboardMenuConfig = Object.fromEntries(
  menuItems.map((item) => [item.id, menuItemTarget(item)]),
) as Record<(typeof menuItems)[number]['id'], RouteTarget>;

const search: WebsitePage = {
  opens: ({ query }) => tab('Search', { ...Object.fromEntries(query), _t: Date.now() }),
  isLinked: true,
  tour: tab('Search'),
};

const topics = ['finance-partnership', 'warranty-partnership', 'insurance-partnership'] as const;

const ofListing = (name: 'Finance' | 'Warranty'): WebsitePage => ({
  opens({ query }) {
    const listingId = query.get('listingId');
    return screen(name, listingId ? { listingId } : undefined);
  },
  isLinked: true,
});

const serviceJob = (serviceType: 'DELIVERY' | 'INSPECTION'): WebsitePage => ({
  opens: ({ query }) => screen('CreateServiceJob', serviceJobParams(serviceType, query)),
  isLinked: true,
});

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

/** The tour opens a section of the settings. Service providers have their business elsewhere. */
function settingsSection({ query, role }: Asked): RouteTarget | null {
  const section = query.get('section') ?? '';
  if (section === 'business' && role === 'contractor') {
    return screen('PartnerDashboard', { openSection: 'business' });
  }
  return settingsSections.includes(section) ? screen('Settings', { section }) : null;
}

/** A dealership finds the same among its own pages. */
const bySide = (dealer: keyof MainStackParamList, others: keyof MainStackParamList): Opens => {
  return ({ role }) => screen(role === 'dealer' ? dealer : others);
};

/**
 * The pages of the website that have a screen here. A page with a query goes before the one without. `:slug` stands for
 * the rest of a path, any other name for an id.
 */
const WEBSITE_PAGES: Record<string, WebsitePage> = {
  '/': { opens: tab('Home') },
  '/search': search,
  '/used-cars': search,
  '/buy-cars/:slug': {
    opens: ({ name }) => screen('VehicleDeepLink', { slug: decodeURIComponent(name) }),
    address: 'VehicleDeepLink',
  },
  '/sell': { opens: screen('SellLanding') },
  '/pricing': { opens: screen('Pricing') },
  '/auctions': { opens: screen('Services'), isLinked: true },
  '/auctions/how-it-works': { opens: screen('AuctionGuide'), isLinked: true },
  '/auctions/browse': {
    opens: ({ role }) => (role === 'dealer' ? dashboardMenuConfig['dealer-live'] : tab('Live')),
    isLinked: true,
  },
  '/auctions/live/:auctionId': { address: 'AuctionDeepLink' },

  '/services': { opens: screen('Services'), isLinked: true },
  '/services/delivery': serviceJob('DELIVERY'),
  '/services/delivery/new': serviceJob('DELIVERY'),
  '/services/inspection': serviceJob('INSPECTION'),
  '/services/inspection/new': serviceJob('INSPECTION'),
  '/services/jobs': {
    opens: dashboardMenuConfig['user-service-jobs'],
    address: 'CustomerServiceJobs',
    news: true,
  },
  '/services/jobs/new': { opens: screen('Services'), isLinked: true },
  '/services/jobs/:jobId': {
    address: 'CustomerServiceJobDetail',
    tour: ({ name }) => screen('CustomerServiceJobDetail', { jobId: name }),
    news: true,
  },
  '/services/finance': ofListing('Finance'),
  '/finance': ofListing('Finance'),
  '/services/warranty': ofListing('Warranty'),
  '/services/warranty/terms': { opens: screen('WarrantyTerms'), isLinked: true },
  '/become-a-partner': { opens: screen('PartnerGuide'), isLinked: true },

  '/about': { opens: screen('About') },
  '/how-it-works': { opens: screen('HowItWorks') },
  '/used-car-types': { opens: screen('CarBodyGuide') },
  '/blog': { opens: screen('Blog') },
  '/blog/:slug': { opens: ({ name }) => screen('BlogArticle', { slug: decodeURIComponent(name) }) },
  '/business-spotlight': { opens: screen('BusinessSpotlight') },
  '/business-spotlight/:slug': {
    opens: ({ name }) => screen('BusinessSpotlight', { slug: name.split('/').at(-1) }),
  },
  '/contact': {
    opens({ query }) {
      const topic = topics.find((known) => known === query.get('topic'));
      return screen('Contact', topic && { topic });
    },
    isLinked: true,
  },
  '/terms': { opens: screen('Terms') },
  '/privacy-policy': { opens: screen('PrivacyPolicy') },
  '/cookie-policy': { opens: screen('CookiePolicy') },

  '/auth/signup': { opens: screen('PartnerDashboard') },
  '/auth/accept-invite': { address: 'AcceptInvite' },
  '/profile': { opens: dashboardMenuConfig['user-settings'], tour: settingsSection },
  '/profile?section=business': { opens: dashboardMenuConfig['dealer-settings'], tour: settingsSection },
  '/delete-account': { opens: screen('Settings') },
  '/settings': { address: 'Settings' },
  '/notifications': { address: 'Notifications' },
  '/messages': { address: 'Messages' },

  '/dashboard': { opens: tab('Profile') },
  '/dashboard/user': {
    opens: tab('Profile'),
    tour: ({ query }) => (query.has('tab') ? null : screen('UnifiedDashboard')),
  },
  '/dashboard/user?tab=cars': { opens: dashboardMenuConfig['user-cars'] },
  '/dashboard/user?tab=offers': { opens: dashboardMenuConfig['user-incoming-offers'] },
  '/dashboard/user?tab=earnings': { opens: dashboardMenuConfig['user-earnings'] },
  '/dashboard/user?tab=stats': { opens: dashboardMenuConfig['user-performance'] },
  '/dashboard/user?tab=bids': { opens: dashboardMenuConfig['user-sent-offers'] },
  '/dashboard/user?tab=watchlist': { opens: dashboardMenuConfig['user-watchlist'] },
  '/dashboard/user?tab=purchases': { opens: dashboardMenuConfig['user-purchases'] },
  '/dashboard/user?tab=messages': { opens: dashboardMenuConfig['user-messages'] },
  '/dashboard/enquiries': { opens: dashboardMenuConfig['user-enquiries'] },
  '/dashboard/warranties': { opens: dashboardMenuConfig['user-warranties'], isLinked: true },
  '/dashboard/cancellations': { opens: dashboardMenuConfig['user-cancellations'] },
  '/dashboard/listings': { address: 'SellerListings' },
  '/dashboard/auctions': { address: 'SellerAuctions' },
  '/dashboard/offers': { address: 'BuyerOffers' },
  '/dashboard/bids': { address: 'BuyerBids' },
  '/dashboard/earnings': { address: 'Earnings' },
  '/dashboard/buyer/bids': { opens: screen('BuyerBids') },
  '/dashboard/buyer/offers': { opens: screen('BuyerOffers'), news: bySide('DealerMyOffers', 'BuyerOffers') },
  '/dashboard/buyer/delivery': { opens: screen('BuyerDeliveryRequests'), news: true },
  '/dashboard/seller/offers': { news: bySide('DealerOffers', 'SellerOffers') },
  '/dashboard/seller/inventory': { news: bySide('DealerInventory', 'SellerListings') },
  '/dashboard/seller/listings': { news: bySide('DealerInventory', 'SellerListings') },

  '/dashboard/dealer': { opens: tab('DealerHome') },
  '/dashboard/dealer/add-listing': { opens: screen('SellCarFlow') },
  '/dashboard/dealer/inventory': {
    opens: dashboardMenuConfig['dealer-stock'],
    tour: screen('DealerInventory'),
    news: true,
  },
  '/dashboard/dealer/crm': { opens: dashboardMenuConfig['dealer-customers'], tour: screen('DealerLeads') },
  '/dashboard/dealer/auctions': { opens: dashboardMenuConfig['dealer-auctions'] },
  '/dashboard/dealer/auctions/won': { news: screen('BuyerBids') },
  '/dashboard/dealer/offers': {
    opens: dashboardMenuConfig['dealer-offers'],
    address: 'DealerOffers',
    news: true,
  },
  '/dashboard/dealer/wishlist': { opens: dashboardMenuConfig['dealer-wishlist'], address: 'DealerSaved' },
  '/dashboard/dealer/bids': { opens: dashboardMenuConfig['dealer-bids'] },
  '/dashboard/dealer/bids?tab=retail': {
    opens: dashboardMenuConfig['dealer-bids'],
    tour: screen('DealerMyOffers', { fromBidsOffers: true }),
  },
  '/dashboard/dealer/my-offers': { opens: dashboardMenuConfig['dealer-offers-only'], news: true },
  '/dashboard/dealer/purchases': { opens: dashboardMenuConfig['dealer-purchases'] },
  '/dashboard/dealer/messages': { opens: dashboardMenuConfig['dealer-messages'] },
  '/dashboard/dealer/team': { opens: dashboardMenuConfig['dealer-team'] },
  '/dashboard/dealer/kyc': { news: screen('DealerKYC') },
  '/dashboard/dealer/finance': { opens: screen('DealerFinance') },
  '/dashboard/dealer/analytics': { opens: dashboardMenuConfig['dealer-analytics'] },
  '/dashboard/dealer/earnings': { opens: dashboardMenuConfig['dealer-earnings'] },

  '/dashboard/partner': {
    opens: dashboardMenuConfig['dealer-partner'],
    address: 'PartnerDashboard',
    news: true,
  },
  '/dashboard/service': { address: 'ProviderOverview', tour: screen('ProviderOverview'), news: true },
  '/dashboard/service/jobs': {
    opens: dashboardMenuConfig['dealer-provider-dashboard'],
    address: 'ProviderJobs',
    tour: ({ query }) =>
      screen('ProviderJobs', { initialTab: query.get('tab') === 'mine' ? 'assigned' : 'open' }),
    news: true,
  },
  '/dashboard/service/jobs/:jobId': {
    address: 'ProviderJobDetail',
    tour: ({ name }) => screen('ProviderJobDetail', { jobId: name }),
    news: true,
  },
  '/dashboard/service/settings': { tour: screen('PartnerDashboard') },
  '/dashboard/service/capabilities': { tour: screen('PartnerDashboard'), news: true },
  '/dashboard/service/capabilities/:id/verification': {
    tour: screen('PartnerDashboard', { openSection: 'business' }),
  },
  '/dashboard/service/capabilities/:id/matching': {
    tour: screen('PartnerDashboard', { openSection: 'preferences' }),
  },

  '/dashboard/finance': { tour: tab('Profile') },
  '/dashboard/insurance': { tour: tab('Profile') },

  '/dashboard/admin': { tour: screen('AdminDashboard') },
  '/dashboard/admin/listings': { tour: screen('AdminListingsReview') },
  '/dashboard/admin/dealer-verification': { tour: screen('AdminDealerKyc') },
  '/dashboard/admin/users': { tour: screen('AdminAccounts') },
  '/dashboard/admin/transactions': { tour: screen('AdminTransactions') },
  '/dashboard/admin/handovers': { tour: screen('AdminHandovers') },
};

const pages = Object.entries(WEBSITE_PAGES)
  .map(([address, page]) => {
    const [path = '', query] = address.split('?');
    const pattern = path.replace(':slug', '(.+)').replace(/:\w+/, '([\\w-]+)');
    return {
      ...page,
      path,
      pattern: pattern === path ? undefined : new RegExp(`^${pattern}$`),
      asked: [...new URLSearchParams(query)],
    };
  })
  .sort((one, other) => other.asked.length - one.asked.length);

/** The addresses of the app's own screens, as the navigation takes them. */
export const SCREEN_PATHS: { [Name in keyof MainStackParamList]?: string } = Object.fromEntries(
  pages.flatMap(({ address, path }) => (address ? [[address, path.slice(1)]] : [])),
);

/** The pages that links from outside the app open as links in texts do. They go before the addresses above. */
export const WEBSITE_LINK_PATHS: ReadonlySet<string> = new Set(
  pages.flatMap(({ isLinked, path }) => (isLinked ? [path] : [])),
);

interface PageRequest {
  path: string;
  query: URLSearchParams;
  role: AccountRole;
}

/** What a page of the website opens for whoever follows a link, the tour or a notification. */
export function websiteTarget(
  { path, query, role }: PageRequest,
  way: 'link' | 'tour' | 'news',
): RouteTarget | null {
  for (const page of pages) {
    const name = page.pattern ? page.pattern.exec(path)?.[1] : page.path === path ? '' : undefined;
    if (name === undefined || page.asked.some(([key, value]) => query.get(key) !== value)) continue;
    const shown = page.tour ?? page.opens;
    const opens = { link: page.opens, tour: shown, news: page.news === true ? shown : page.news }[way];
    const target = typeof opens === 'function' ? opens({ query, name, role }) : opens;
    // The navigation follows the same record of parameters only once.
    return target ? { ...target, params: target.params && { ...target.params } } : null;
  }
  return null;
}

/** The page of a buyer, a seller or a dealership that a link names anywhere, with whatever stands around it. */
export const findDashboardPath = (link: string): string | undefined =>
  pages.find(
    ({ path, news }) =>
      news && /^\/dashboard\/(buyer|seller|dealer)\//.test(path) && link.includes(path.slice(1)),
  )?.path;
