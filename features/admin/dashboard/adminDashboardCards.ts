/*
 * Holds the catalogue of dashboard cards and the rules for choosing them and filling in their
 * values. The type of a card id is derived from the catalogue, and `normalizeAdminCardIds` checks
 * a stored selection against the same list. The resulting ids can go to `getAdminCardValue`, which
 * combines the statistics with a separately loaded count of handovers. A destination is either a
 * route of the app or a website path, and the types don't allow both.
 */
import { formatCount, formatPounds } from '@/core/formats';
import type { AdminStats } from '@/features/admin/adminApi';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { IconName } from '@/ui/icons';

/** A screen of the app, or a page of the website's admin area. */
export type AdminDestination =
  | { route: keyof MainStackParamList & (`Admin${string}` | 'SellLanding'); webPath?: undefined }
  | { webPath: `/dashboard/admin/${string}`; route?: undefined };

export type AdminCardCategory = 'blue' | 'green' | 'amber' | 'violet' | 'red';

/**
 * The catalogue is checked against this type with `satisfies`, which reports a bad entry but keeps
 * the literal ids that `AdminCardId` is made from. A plain type annotation would widen them to
 * `string`.
 */
type CatalogueCard = AdminDestination & {
  id: string;
  label: string;
  icon: IconName;
  category: AdminCardCategory;
};

/** Don't change the ids: the ids of the selected cards are stored in the account, and the website uses them too. */
export const ADMIN_DASHBOARD_CARDS = [
  { id: 'users', label: 'Users', icon: 'people-outline', category: 'blue', route: 'AdminAccounts' },
  { id: 'listings', label: 'Listings', icon: 'car-outline', category: 'green', route: 'AdminListingsReview' },
  {
    id: 'activeListings',
    label: 'Active listings',
    icon: 'car-sport-outline',
    category: 'blue',
    route: 'AdminListingsReview',
  },
  {
    id: 'sold',
    label: 'Sold',
    icon: 'checkmark-done-outline',
    category: 'amber',
    route: 'AdminListingsReview',
  },
  { id: 'auctions', label: 'Auctions', icon: 'hammer-outline', category: 'violet', route: 'AdminAuctions' },
  {
    id: 'activeAuctions',
    label: 'Active auctions',
    icon: 'timer-outline',
    category: 'blue',
    route: 'AdminAuctions',
  },
  {
    id: 'endedAuctions',
    label: 'Ended auctions',
    icon: 'archive-outline',
    category: 'violet',
    route: 'AdminAuctions',
  },
  { id: 'bids', label: 'Bids', icon: 'trending-up-outline', category: 'violet', route: 'AdminAuctions' },
  { id: 'revenue', label: 'Revenue', icon: 'cash-outline', category: 'amber', route: 'AdminTransactions' },
  {
    id: 'pendingHandovers',
    label: 'Pending handovers',
    icon: 'hand-left-outline',
    category: 'amber',
    route: 'AdminHandovers',
  },
  {
    id: 'transactions',
    label: 'Transactions',
    icon: 'receipt-outline',
    category: 'green',
    route: 'AdminTransactions',
  },
  {
    id: 'hpi',
    label: 'Vehicle history',
    icon: 'shield-checkmark-outline',
    category: 'violet',
    webPath: '/dashboard/admin/hpi',
  },
  { id: 'dealerKyc', label: 'Dealer KYC', icon: 'shield-outline', category: 'blue', route: 'AdminDealerKyc' },
  {
    id: 'messages',
    label: 'Messages',
    icon: 'chatbubbles-outline',
    category: 'violet',
    webPath: '/dashboard/admin/messages',
  },
  {
    id: 'analytics',
    label: 'Analytics',
    icon: 'analytics-outline',
    category: 'green',
    webPath: '/dashboard/admin/analytics',
  },
  {
    id: 'services',
    label: 'Trade services',
    icon: 'briefcase-outline',
    category: 'blue',
    webPath: '/dashboard/admin/services',
  },
  {
    id: 'cancellations',
    label: 'Sale cancellations',
    icon: 'close-circle-outline',
    category: 'red',
    webPath: '/dashboard/admin/cancellations',
  },
  {
    id: 'blog',
    label: 'Blog',
    icon: 'newspaper-outline',
    category: 'amber',
    webPath: '/dashboard/admin/blog',
  },
] as const satisfies CatalogueCard[];

/**
 * Keeps `route` and `webPath` readable on a card of either kind, which the narrower literal types
 * of the catalogue entries don't.
 */
export type AdminDashboardCard = CatalogueCard & { id: AdminCardId };
/**
 * Follows the catalogue: a card added there becomes a valid id here without another edit.
 */
export type AdminCardId = (typeof ADMIN_DASHBOARD_CARDS)[number]['id'];

/**
 * These ids are shared by the whole module, so they are read-only and callers are given a copy.
 */
export const DEFAULT_ADMIN_CARD_IDS: readonly AdminCardId[] = [
  'users',
  'listings',
  'sold',
  'auctions',
  'bids',
  'revenue',
];

/** Other cards have no number, except for `pendingHandovers`, whose number is loaded separately. */
const ADMIN_CARD_STAT_FIELDS: Partial<Record<AdminCardId, keyof AdminStats>> = {
  users: 'totalUsers',
  listings: 'totalListings',
  activeListings: 'activeListings',
  sold: 'soldListings',
  auctions: 'totalAuctions',
  activeAuctions: 'activeAuctions',
  endedAuctions: 'endedAuctions',
  bids: 'totalBids',
  revenue: 'totalRevenue',
};

/**
 * Compares by strict equality, so a value of another type, such as 5, is simply not an id and
 * causes no error.
 */
const isCardId = (value: unknown): value is AdminCardId =>
  ADMIN_DASHBOARD_CARDS.some(({ id }) => id === value);

/** Drops unknown and repeated ids. Returns the default cards if no selection is stored. */
export function normalizeAdminCardIds(value: unknown): AdminCardId[] {
  // An empty array passes this check, so an account with no cards selected doesn't get the
  // defaults back.
  if (!Array.isArray(value)) return [...DEFAULT_ADMIN_CARD_IDS];
  // A `Set` keeps the order of first appearance. For example, `['revenue', 5, 'bids', 'revenue',
  // 'retired']` is filtered to `['revenue', 'bids', 'revenue']` and ends as `['revenue', 'bids']`.
  return [...new Set(value.filter(isCardId))];
}

/**
 * Returns the text for a card's value. The order of the checks matters, as a card can depend on
 * the handover count, on the statistics or on neither.
 */
export function getAdminCardValue(
  id: AdminCardId,
  stats: Partial<AdminStats> | null | undefined,
  pendingHandovers: number | null | undefined,
): string {
  // Comes before the check of `stats`, so this count shows even when the statistics are missing:
  // null statistics and a count of 0 give "0".
  if (id === 'pendingHandovers') return formatCount(pendingHandovers);
  // Applies to cards without a number too: `hpi` shows a dash until there are statistics, then
  // "Open".
  if (!stats) return '—';
  const field = ADMIN_CARD_STAT_FIELDS[id];
  if (!field) return 'Open';
  // Revenue is money and keeps its pence, so 0 gives "£0.00", while 1500 users give "1,500". A
  // field missing from `stats` gives a dash.
  return id === 'revenue' ? formatPounds(stats[field], 'always') : formatCount(stats[field]);
}
