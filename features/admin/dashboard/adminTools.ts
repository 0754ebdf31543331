/*
 * Lists the admin area's shortcuts and its grouped tools as plain data. An item pairs a label and
 * an icon with one destination, which is either a screen of the app or a page of the website.
 * Since `openItem` understands both kinds, adding a tool takes a new entry here and no new code
 * for opening it.
 */
import type { IconName } from '@/ui/icons';
import type { AdminDestination } from './adminDashboardCards';

/**
 * Because of the union in `AdminDestination`, the compiler refuses an item that has both a `route`
 * and a `webPath`, or neither.
 */
export type AdminToolItem = AdminDestination & { label: string; icon: IconName };

/**
 * These destinations also occur in `ADMIN_TOOL_GROUPS` under their own labels: "Review listings"
 * and "Listings" both open `AdminListingsReview`. If a route or path changes, change it in both
 * places and in the dashboard cards.
 */
export const ADMIN_QUICK_ACTIONS: readonly AdminToolItem[] = [
  { label: 'Review listings', icon: 'car-outline', route: 'AdminListingsReview' },
  { label: 'Vehicle history reports', icon: 'document-text-outline', webPath: '/dashboard/admin/hpi' },
  { label: 'Dealer verification', icon: 'shield-outline', route: 'AdminDealerKyc' },
  { label: 'Pending handovers', icon: 'hand-left-outline', route: 'AdminHandovers' },
];

/**
 * The fields have the same names as the props of `ToolRows`, so a group can be spread into that
 * component as it is.
 */
interface AdminToolGroup {
  section: string;
  subtitle: string;
  items: readonly AdminToolItem[];
}

/**
 * Rows appear in the order of `items`. A new route must start with `Admin` and a new path with
 * `/dashboard/admin/`, or the type check fails. `SellLanding` is the one exception, which
 * `AdminDestination` allows by name.
 */
export const ADMIN_TOOL_GROUPS: readonly AdminToolGroup[] = [
  {
    section: 'Workspace',
    subtitle: 'Conversations and admin priorities',
    items: [{ label: 'Messages', icon: 'chatbubbles-outline', webPath: '/dashboard/admin/messages' }],
  },
  {
    section: 'Marketplace',
    subtitle: 'Listings, auctions, handovers and cancellations',
    items: [
      { label: 'Create Listing', icon: 'add-circle-outline', route: 'SellLanding' },
      { label: 'Listings', icon: 'car-outline', route: 'AdminListingsReview' },
      { label: 'Auctions', icon: 'hammer-outline', route: 'AdminAuctions' },
      { label: 'Handovers', icon: 'hand-left-outline', route: 'AdminHandovers' },
      {
        label: 'Sale Cancellations',
        icon: 'shield-checkmark-outline',
        webPath: '/dashboard/admin/cancellations',
      },
    ],
  },
  {
    section: 'Payments & reports',
    subtitle: 'Review platform charges and documents',
    items: [
      { label: 'Transactions', icon: 'receipt-outline', route: 'AdminTransactions' },
      {
        label: 'Warranty Orders',
        icon: 'shield-checkmark-outline',
        webPath: '/dashboard/admin/warranty-orders',
      },
      { label: 'Vehicle History Reports', icon: 'document-text-outline', webPath: '/dashboard/admin/hpi' },
      { label: 'Free Listing Grants', icon: 'gift-outline', webPath: '/dashboard/admin/free-listings' },
    ],
  },
  {
    section: 'Accounts & partners',
    subtitle: 'Accounts, dealer KYC and service providers',
    items: [
      { label: 'Accounts', icon: 'people-outline', route: 'AdminAccounts' },
      { label: 'All Dealers', icon: 'business-outline', webPath: '/dashboard/admin/dealers' },
      { label: 'Dealer KYC', icon: 'shield-outline', route: 'AdminDealerKyc' },
      { label: 'Trade Services', icon: 'briefcase-outline', webPath: '/dashboard/admin/services' },
      { label: 'Finance Providers', icon: 'card-outline', webPath: '/dashboard/admin/finance-providers' },
    ],
  },
  {
    section: 'Content & insights',
    subtitle: 'Performance and website content',
    items: [
      { label: 'Online, App & Reports', icon: 'pulse-outline', route: 'AdminAppInsights' },
      { label: 'Analytics', icon: 'trending-up-outline', webPath: '/dashboard/admin/analytics' },
      { label: 'AI Reports', icon: 'sparkles-outline', webPath: '/dashboard/admin/ai-reports' },
      { label: 'Marketing Popup', icon: 'megaphone-outline', webPath: '/dashboard/admin/marketing-popup' },
      { label: 'Blog', icon: 'newspaper-outline', webPath: '/dashboard/admin/blog' },
    ],
  },
];
