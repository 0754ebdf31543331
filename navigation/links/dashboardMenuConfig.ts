/*
 * Maps each link of the personal and dealer dashboard menus to a screen of the app. Entries made
 * by `tab` name a route of the tabs and those made by `stack` a route of the main stack, so code
 * that reads them can tell the two apart by `tabName` or `stackScreen`. Two links can lead to one
 * screen: `dealer-live` and `dealer-bids` both open `DealerBuyBid`, with a different
 * `initialSection`. An `href` such as `/dashboard/enquiries` occurs in both menus, so use `id` to
 * identify an entry.
 */
import type { MainRoutes, TabRoutes } from '@/navigation/routeParams';

/**
 * `Name` is inferred from `tabName`, so the compiler accepts only params that belong to that same
 * route. Without params, the entry still has a `tabParams` key, set to undefined.
 */
const tab = <Name extends keyof TabRoutes>(
  id: string,
  href: string,
  tabName: Name,
  tabParams?: TabRoutes[Name],
) => ({ id, href, tabName, tabParams });

/**
 * Does the same for routes of the main stack. The query in `href` isn't parsed here, so whatever
 * the screen needs from it must be repeated in `stackParams`, as `dealer-settings` does with
 * `section` for `/profile?section=business`.
 */
const stack = <Name extends keyof MainRoutes>(
  id: string,
  href: string,
  stackScreen: Name,
  stackParams?: MainRoutes[Name],
) => ({ id, href, stackScreen, stackParams });

/** The links of the website's dashboard menus, with the screens that show the same here. */
export const dashboardMenuConfig = {
  personal: [
    stack('sell-car', '/sell', 'SellLanding'),
    tab('browse-cars', '/search', 'Search'),
    stack('user-cars', '/dashboard/user?tab=cars', 'MyCars'),
    stack('user-enquiries', '/dashboard/enquiries', 'GuestEnquiries'),
    stack('user-incoming-offers', '/dashboard/user?tab=offers', 'SellerOffers'),
    stack('user-earnings', '/dashboard/user?tab=earnings', 'Earnings'),
    stack('user-performance', '/dashboard/user?tab=stats', 'SellerPerformance'),
    stack('user-sent-offers', '/dashboard/user?tab=bids', 'BuyerOffers'),
    tab('user-watchlist', '/dashboard/user?tab=watchlist', 'Saved'),
    stack('user-purchases', '/dashboard/user?tab=purchases', 'BuyerPurchaseHistory'),
    stack('user-service-jobs', '/services/jobs', 'CustomerServiceJobs'),
    stack('user-warranties', '/dashboard/warranties', 'WarrantyOrders'),
    stack('user-cancellations', '/dashboard/cancellations', 'SaleCancellations'),
    stack('user-messages', '/dashboard/user?tab=messages', 'Messages'),
    stack('user-settings', '/profile', 'Settings'),
  ],
  dealer: [
    stack('add-vehicle', '/dashboard/dealer/add-listing', 'SellCarFlow'),
    tab('dealer-stock', '/dashboard/dealer/inventory', 'DealerStock'),
    tab('dealer-customers', '/dashboard/dealer/crm', 'DealerCustomers'),
    stack('dealer-enquiries', '/dashboard/enquiries', 'GuestEnquiries'),
    stack('dealer-auctions', '/dashboard/dealer/auctions', 'SellerAuctions'),
    stack('dealer-offers', '/dashboard/dealer/offers', 'DealerOffers'),
    tab('dealer-live', '/auctions/browse', 'DealerBuyBid', { initialSection: 'live' }),
    stack('dealer-wishlist', '/dashboard/dealer/wishlist', 'DealerSaved'),
    tab('dealer-bids', '/dashboard/dealer/bids', 'DealerBuyBid', { initialSection: 'bids' }),
    stack('dealer-offers-only', '/dashboard/dealer/my-offers', 'DealerMyOffers'),
    stack('dealer-purchases', '/dashboard/dealer/purchases', 'DealerPurchases'),
    stack('dealer-cancellations', '/dashboard/cancellations', 'SaleCancellations'),
    stack('dealer-messages', '/dashboard/dealer/messages', 'Messages'),
    stack('dealer-team', '/dashboard/dealer/team', 'DealerTeam'),
    stack('dealer-settings', '/profile?section=business', 'Settings', { section: 'business' }),
    stack('dealer-analytics', '/dashboard/dealer/analytics', 'DealerAnalytics'),
    stack('dealer-earnings', '/dashboard/dealer/earnings', 'DealerEarnings'),
    stack('dealer-provider-dashboard', '/dashboard/service/jobs', 'ProviderJobs'),
    stack('dealer-partner', '/dashboard/partner', 'PartnerDashboard'),
    stack('dealer-customer-requests', '/services/jobs', 'CustomerServiceJobs'),
    stack('dealer-warranties', '/dashboard/warranties', 'WarrantyOrders'),
  ],
};
