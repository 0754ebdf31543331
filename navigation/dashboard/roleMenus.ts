/*
 * Defines the shortcuts of the dealer and personal menus, and the types that tie each one to a
 * real route. An entry opens either a tab or a stack screen; `menuItemTarget` turns it into a
 * navigation target, and `isDealerItemShown` decides from its permission whether a dealership
 * member sees it. The dashboards reuse the same entries as cards, leaving out the one that opens
 * the dashboard itself. Entry order therefore matters: it is the default card order wherever the
 * user hasn't saved another.
 */
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import type { MainStackParamList, TabParamList } from '@/navigation/routeParams';
import type { IconName } from '@/ui/icons';

/**
 * Builds one object type per tab and joins them into a union by indexing with all tab names. This
 * keeps a name and its params together: `initialSection` is checked against the params of
 * 'DealerBuyBid', not those of some other tab. Params are optional for every tab.
 */
type TabShortcut = {
  [Name in keyof TabParamList]: { tabName: Name; tabParams?: TabParamList[Name] };
}[keyof TabParamList];
type StackShortcut = {
  /**
   * Params may be left out only if the route itself accepts `undefined`; otherwise forgetting them
   * is a type error. 'Settings' is of the optional kind: the personal menu opens it without
   * params, the dealer menu with a section.
   */
  [Name in keyof MainStackParamList]: undefined extends MainStackParamList[Name]
    ? { stackScreen: Name; stackParams?: MainStackParamList[Name] }
    : { stackScreen: Name; stackParams: MainStackParamList[Name] };
}[keyof MainStackParamList];

/**
 * A shortcut's common fields, combined with exactly one kind of destination per entry.
 * `menuItemTarget` tells the kinds apart by whether `tabName` is present, so an entry that had
 * both would open the tab.
 */
export type DashboardMenuItem = {
  /** Don't change an id: saved card layouts may contain it. */
  id: string;
  /**
   * Also selects the card's colour through `sectionColor`. A new section name falls back to the
   * account colour until it is added there.
   */
  section: string;
  /**
   * Not unique, even within one menu: 'Bids & Offers' occurs twice for dealers. Code that looks
   * for an entry should use its id.
   */
  label: string;
  icon: IconName;
  /** Only applies to members of a dealership. */
  requiredPermission?: DealerPermission;
} & (TabShortcut | StackShortcut);

/**
 * `satisfies` checks every entry against the type, while `as const` keeps the literal ids and
 * route names instead of widening them to strings. 'dealer-bids' and 'dealer-offers-only' are
 * alternatives: members with `VIEW_TRADE` get the first, those with only `MANAGE_OFFERS` the
 * second. `isDealerItemShown` refers to the second by its id, so the two must change together. An
 * entry without `requiredPermission` is shown to every member, even while permissions are loading.
 */
export const DEALER_ITEMS = [
  {
    id: 'dealer-home',
    section: 'Dashboard',
    label: 'Home',
    icon: 'grid-outline',
    tabName: 'DealerHome',
  },
  {
    id: 'dealer-stock',
    section: 'Sell',
    label: 'Stock',
    icon: 'car-outline',
    requiredPermission: 'VIEW_INVENTORY',
    tabName: 'DealerStock',
  },
  {
    id: 'dealer-customers',
    section: 'Sell',
    label: 'Customers',
    icon: 'people-outline',
    requiredPermission: 'MANAGE_CRM',
    tabName: 'DealerCustomers',
  },
  {
    id: 'dealer-enquiries',
    section: 'Sell',
    label: 'Guest Enquiries',
    icon: 'mail-outline',
    requiredPermission: 'MANAGE_CRM',
    stackScreen: 'GuestEnquiries',
  },
  {
    id: 'dealer-auctions',
    section: 'Sell',
    label: 'My Auctions',
    icon: 'gavel',
    requiredPermission: 'VIEW_TRADE',
    stackScreen: 'SellerAuctions',
  },
  {
    id: 'dealer-offers',
    section: 'Sell',
    label: 'Offers received',
    icon: 'pricetag-outline',
    requiredPermission: 'MANAGE_OFFERS',
    stackScreen: 'DealerOffers',
  },
  {
    id: 'dealer-live',
    section: 'Buy',
    label: 'Live Auctions',
    icon: 'gavel',
    requiredPermission: 'VIEW_TRADE',
    tabName: 'DealerBuyBid',
    tabParams: { initialSection: 'live' },
  },
  {
    id: 'dealer-wishlist',
    section: 'Buy',
    label: 'Saved',
    icon: 'heart-outline',
    stackScreen: 'DealerSaved',
  },
  {
    id: 'dealer-bids',
    section: 'Buy',
    label: 'Bids & Offers',
    icon: 'pricetag-outline',
    requiredPermission: 'VIEW_TRADE',
    tabName: 'DealerBuyBid',
    tabParams: { initialSection: 'bids' },
  },
  {
    id: 'dealer-offers-only',
    section: 'Buy',
    label: 'Bids & Offers',
    icon: 'pricetag-outline',
    requiredPermission: 'MANAGE_OFFERS',
    stackScreen: 'DealerMyOffers',
  },
  {
    id: 'dealer-purchases',
    section: 'Buy',
    label: 'Purchases',
    icon: 'bag-outline',
    requiredPermission: 'VIEW_PURCHASES',
    stackScreen: 'DealerPurchases',
  },
  {
    id: 'dealer-cancellations',
    section: 'Business',
    label: 'Cancellation requests',
    icon: 'shield-checkmark-outline',
    stackScreen: 'SaleCancellations',
  },
  {
    id: 'dealer-messages',
    section: 'Business',
    label: 'Messages',
    icon: 'chatbubble-outline',
    stackScreen: 'Messages',
  },
  {
    id: 'dealer-team',
    section: 'Business',
    label: 'Team',
    icon: 'people-outline',
    requiredPermission: 'MANAGE_TEAM',
    stackScreen: 'DealerTeam',
  },
  {
    id: 'dealer-settings',
    section: 'Business',
    label: 'Account Settings',
    icon: 'settings-outline',
    stackScreen: 'Settings',
    stackParams: { section: 'business' },
  },
  {
    id: 'dealer-analytics',
    section: 'Business',
    label: 'Analytics',
    icon: 'bar-chart-outline',
    requiredPermission: 'VIEW_ANALYTICS',
    stackScreen: 'DealerAnalytics',
  },
  {
    id: 'dealer-earnings',
    section: 'Business',
    label: 'Earnings',
    icon: 'receipt-outline',
    requiredPermission: 'VIEW_ANALYTICS',
    stackScreen: 'DealerEarnings',
  },
  {
    id: 'dealer-provider-dashboard',
    section: 'Services',
    label: 'Service work',
    icon: 'briefcase-outline',
    stackScreen: 'ProviderJobs',
  },
  {
    id: 'dealer-partner',
    section: 'Services',
    label: 'Service Setup',
    icon: 'briefcase-outline',
    requiredPermission: 'MANAGE_KYC',
    stackScreen: 'PartnerDashboard',
  },
  {
    id: 'dealer-customer-requests',
    section: 'Services',
    label: 'My Service Requests',
    icon: 'clipboard-outline',
    stackScreen: 'CustomerServiceJobs',
  },
  {
    id: 'dealer-warranties',
    section: 'Services',
    label: 'My Warranties',
    icon: 'shield-checkmark-outline',
    stackScreen: 'WarrantyOrders',
  },
] as const satisfies readonly DashboardMenuItem[];

/**
 * Two entries are singled out by id in `dashboardItems`: 'user-dashboard' is left out of the
 * cards, and 'user-cars' is placed ahead of the others. The rest become cards in this order. Ids
 * must also differ from those in the dealer menu, even where both menus open the same screen, as
 * with 'user-messages' and 'dealer-messages'. The permissions here matter to dealership members
 * who use the personal dashboard.
 */
export const PERSONAL_ITEMS = [
  {
    id: 'user-dashboard',
    section: 'Dashboard',
    label: 'Home',
    icon: 'grid-outline',
    tabName: 'Profile',
  },
  {
    id: 'user-cars',
    section: 'Selling',
    label: 'My Cars',
    icon: 'car-outline',
    stackScreen: 'MyCars',
  },
  {
    id: 'user-enquiries',
    section: 'Selling',
    label: 'Guest Enquiries',
    icon: 'mail-outline',
    requiredPermission: 'MANAGE_CRM',
    stackScreen: 'GuestEnquiries',
  },
  {
    id: 'user-incoming-offers',
    section: 'Selling',
    label: 'Offers Received',
    icon: 'pricetag-outline',
    requiredPermission: 'MANAGE_OFFERS',
    stackScreen: 'SellerOffers',
  },
  {
    id: 'user-earnings',
    section: 'Selling',
    label: 'Sales & Earnings',
    icon: 'wallet-outline',
    stackScreen: 'Earnings',
  },
  {
    id: 'user-performance',
    section: 'Selling',
    label: 'Listing Performance',
    icon: 'bar-chart-outline',
    stackScreen: 'SellerPerformance',
  },
  {
    id: 'user-sent-offers',
    section: 'Buying',
    label: 'My Offers',
    icon: 'hammer-outline',
    requiredPermission: 'MANAGE_OFFERS',
    stackScreen: 'BuyerOffers',
  },
  {
    id: 'user-watchlist',
    section: 'Buying',
    label: 'Saved Cars',
    icon: 'heart-outline',
    tabName: 'Saved',
  },
  {
    id: 'user-purchases',
    section: 'Buying',
    label: 'Purchases',
    icon: 'receipt-outline',
    stackScreen: 'BuyerPurchaseHistory',
  },
  {
    id: 'user-service-jobs',
    section: 'Services',
    label: 'My Service Requests',
    icon: 'briefcase-outline',
    stackScreen: 'CustomerServiceJobs',
  },
  {
    id: 'user-warranties',
    section: 'Services',
    label: 'My Warranties',
    icon: 'shield-checkmark-outline',
    stackScreen: 'WarrantyOrders',
  },
  {
    id: 'user-cancellations',
    section: 'Account',
    label: 'Cancellation requests',
    icon: 'shield-checkmark-outline',
    stackScreen: 'SaleCancellations',
  },
  {
    id: 'user-messages',
    section: 'Account',
    label: 'Messages',
    icon: 'chatbubbles-outline',
    stackScreen: 'Messages',
  },
  {
    id: 'user-settings',
    section: 'Account',
    label: 'Account Settings',
    icon: 'settings-outline',
    stackScreen: 'Settings',
  },
] as const satisfies readonly DashboardMenuItem[];
