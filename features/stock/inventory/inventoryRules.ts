/*
 * Decides which stock items the list shows, in what order, and which actions each one offers.
 * `STATUS_FILTERS` serves both the menu and the filtering, so the counts and the list follow the
 * same test. The functions keep no state and leave their arguments unchanged, so components can
 * call them while rendering.
 */
import { vehicleMatchesSearch } from '@/core/searchText';
import type { InventoryItem, InventoryStatus } from './inventoryItem';

interface StatusFilter {
  /** Also the value of the route's `status` param. */
  label: string;
  status?: InventoryStatus;
}

/**
 * The menu keeps this order. Only "All" has no `status`, and `filterByStatus` takes that as no
 * restriction.
 */
const STATUS_FILTERS: readonly StatusFilter[] = [
  { label: 'All' },
  { label: 'Live', status: 'LIVE' },
  { label: 'Under Review', status: 'REVIEW' },
  { label: 'Rejected', status: 'REJECTED' },
  { label: 'Draft', status: 'DRAFT' },
  { label: 'Sold', status: 'SOLD' },
  { label: 'Sale pending', status: 'SALE_PENDING' },
  { label: 'Withdrawn', status: 'WITHDRAWN' },
  { label: 'Other', status: 'OTHER' },
];

const findStatusFilter = (label: string): StatusFilter =>
  STATUS_FILTERS.find((filter) => filter.label === label) ?? { label: 'All' };

const filterByStatus = (items: readonly InventoryItem[], { status }: StatusFilter) =>
  status ? items.filter((item) => item.status === status) : items;

/**
 * `count` is undefined until the stock has loaded. The label tests `items` rather than `count`, so
 * a status without vehicles still reads "Sold (0)".
 */
export const getStatusOptions = (items: readonly InventoryItem[] | undefined) =>
  STATUS_FILTERS.map((filter) => {
    const count = items && filterByStatus(items, filter).length;
    const label = filter.status ? filter.label : 'All statuses';
    return { value: filter.label, count, label: items ? `${label} (${count})` : label };
  });

type InventorySort = 'newest' | 'price-high' | 'price-low';

export const SORT_OPTIONS: readonly { value: InventorySort; label: string }[] = [
  { value: 'newest', label: 'Newest first' },
  { value: 'price-high', label: 'Price: high to low' },
  { value: 'price-low', label: 'Price: low to high' },
];

const comparators: Record<InventorySort, (a: InventoryItem, b: InventoryItem) => number> = {
  // Fewer days listed means newer. Vehicles listed for the same number of days keep their order
  // from the input, as the sort is stable.
  newest: (a, b) => a.daysListed - b.daysListed,
  'price-high': (a, b) => b.rawPrice - a.rawPrice,
  'price-low': (a, b) => a.rawPrice - b.rawPrice,
};

export interface InventoryView {
  /** The label of a status filter. Any other text shows all statuses. */
  filter: string;
  search: string;
  sort: InventorySort;
}

/**
 * `sort` changes its array in place. The search filter before it always makes a new array, which
 * protects the caller's `items`, since `filterByStatus` returns that same array for "All".
 */
export function getVisibleItems(
  items: readonly InventoryItem[],
  { filter, search, sort }: InventoryView,
): InventoryItem[] {
  return filterByStatus(items, findStatusFilter(filter))
    .filter(({ title, registration, make, transmission, price, visibility }) =>
      vehicleMatchesSearch(registration, [title, make, transmission, price, visibility], search),
    )
    .sort(comparators[sort]);
}

export type StockCardAction =
  | 'publish'
  | 'edit'
  | 'view'
  | 'sold'
  | 'manageAuction'
  | 'boost'
  | 'cancelSale'
  | 'putOnAuction'
  | 'alsoRetail'
  | 'linkedRetail'
  | 'delete';

/**
 * The status is checked before `isLot`, so an auction draft gives `publish` and a sold lot gives
 * `cancelSale`.
 */
export function getPrimaryAction({ status, isLot }: InventoryItem): StockCardAction {
  if (status === 'DRAFT') return 'publish';
  if (status === 'SOLD') return 'cancelSale';
  // The server itself records the sale of an auction listing.
  return isLot ? 'manageAuction' : 'sold';
}

export function getSecondaryActions(item: InventoryItem, canManage: boolean): StockCardAction[] {
  const { status, isLot, isFeatured, slug, linkedListingId, linkedListing } = item;
  const isLive = status === 'LIVE';
  // The order here is the order on the list card. A LIVE lot without a linked listing gets
  // `alsoRetail`; if the linked listing is a DRAFT, it gets `linkedRetail` instead, and with any
  // other linked status it gets neither.
  const actions: [StockCardAction, boolean][] = [
    ['view', slug !== null],
    // Don't offer a boost for auctions: `GET /listings/featured` only returns retail listings.
    ['boost', canManage && isLive && !isLot && !isFeatured],
    ['putOnAuction', canManage && isLive && !isLot && !linkedListingId],
    ['alsoRetail', canManage && isLive && isLot && !linkedListing],
    ['linkedRetail', canManage && isLive && isLot && linkedListing?.status === 'DRAFT'],
    ['delete', canManage],
  ];
  return actions.flatMap(([action, isAvailable]) => (isAvailable ? action : []));
}
