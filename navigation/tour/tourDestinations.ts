import type { AccountRole } from '@/core/session/accountMapping';
import type { MainRoutes, TabRoutes } from '@/navigation/routeParams';

/** A screen of the main stack, or `Tabs` with the wanted tab in `params`. */
export interface TourDestination {
  screen: keyof MainRoutes;
  params?: object;
}

const screen = <Name extends keyof MainRoutes>(name: Name, params?: MainRoutes[Name]): TourDestination => ({
  screen: name,
  params,
});

const tab = <Name extends keyof TabRoutes>(name: Name, params?: TabRoutes[Name]): TourDestination => ({
  screen: 'Tabs',
  params: { screen: name, params },
});

const SECTIONS = [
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

const personalTabs = new Map([
  [null, screen('UnifiedDashboard')],
  ['watchlist', tab('Saved')],
  ['cars', screen('MyCars')],
  ['offers', screen('SellerOffers')],
  ['earnings', screen('Earnings')],
  ['stats', screen('SellerPerformance')],
  ['bids', screen('BuyerOffers')],
  ['purchases', screen('BuyerPurchaseHistory')],
  ['messages', screen('Messages')],
]);

const pages = new Map([
  ['/search', tab('Search')],
  ['/sell', screen('SellLanding')],
  ['/pricing', screen('Pricing')],
  ['/services/jobs', screen('CustomerServiceJobs')],
  ['/dashboard/warranties', screen('WarrantyOrders')],
  ['/dashboard/cancellations', screen('SaleCancellations')],
  ['/dashboard/partner', screen('PartnerDashboard')],
  ['/dashboard/service', screen('ProviderOverview')],
  ['/dashboard/service/settings', screen('PartnerDashboard')],
  ['/dashboard/service/capabilities', screen('PartnerDashboard')],
  ['/dashboard/dealer', tab('DealerHome')],
  ['/dashboard/dealer/inventory', screen('DealerInventory')],
  ['/dashboard/dealer/crm', screen('DealerLeads')],
  ['/dashboard/dealer/auctions', screen('SellerAuctions')],
  ['/dashboard/dealer/offers', screen('DealerOffers')],
  ['/dashboard/dealer/wishlist', screen('DealerSaved')],
  ['/dashboard/dealer/purchases', screen('DealerPurchases')],
  ['/dashboard/dealer/messages', screen('Messages')],
  ['/dashboard/dealer/team', screen('DealerTeam')],
  ['/dashboard/dealer/finance', screen('DealerFinance')],
  ['/dashboard/dealer/analytics', screen('DealerAnalytics')],
  ['/dashboard/dealer/earnings', screen('DealerEarnings')],
  ['/dashboard/admin', screen('AdminDashboard')],
  ['/dashboard/admin/listings', screen('AdminListingsReview')],
  ['/dashboard/admin/dealer-verification', screen('AdminDealerKyc')],
  ['/dashboard/admin/users', screen('AdminAccounts')],
  ['/dashboard/admin/transactions', screen('AdminTransactions')],
  ['/dashboard/admin/handovers', screen('AdminHandovers')],
]);

/** Pages of one job or one kind of service, whose path names it. */
function recordPage(path: string): TourDestination | null {
  const [, area, jobId] = /^\/(services|dashboard\/service)\/jobs\/([\w-]+)$/.exec(path) ?? [];
  if (jobId) return screen(area === 'services' ? 'CustomerServiceJobDetail' : 'ProviderJobDetail', { jobId });
  const part = /^\/dashboard\/service\/capabilities\/[^/]+\/(verification|matching)$/.exec(path)?.[1];
  if (!part) return null;
  return screen('PartnerDashboard', { openSection: part === 'matching' ? 'preferences' : 'business' });
}

/** The screen that shows a page of the tour, or null when the app has none. */
export function nativeTourDestination(
  href: string | undefined,
  accountRole: AccountRole,
): TourDestination | null {
  if (!href) return null;
  const [path = '', query] = href.split(/\?(.*)/s);
  const asked = new URLSearchParams(query);
  const part = asked.get('tab');
  switch (path) {
    case '/profile': {
      const section = asked.get('section') ?? '';
      if (section === 'business' && accountRole === 'contractor') {
        return screen('PartnerDashboard', { openSection: 'business' });
      }
      return SECTIONS.includes(section) ? screen('Settings', { section }) : null;
    }
    case '/dashboard/user':
      return personalTabs.get(part) ?? null;
    case '/auctions/browse':
      return accountRole === 'dealer' ? tab('DealerBuyBid', { initialSection: 'live' }) : tab('Live');
    case '/dashboard/dealer/bids':
      return part === 'retail'
        ? screen('DealerMyOffers', { fromBidsOffers: true })
        : tab('DealerBuyBid', { initialSection: 'bids' });
    case '/dashboard/service/jobs':
      return screen('ProviderJobs', { initialTab: part === 'mine' ? 'assigned' : 'open' });
    default:
      return pages.get(path) ?? recordPage(path);
  }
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
