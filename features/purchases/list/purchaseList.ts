/*
 * Holds the rules of the purchase list apart from its display: the choices of stage and channel,
 * the filter that a link selects, and which purchases and cancellations match it. Route parameters
 * become a stage and a channel, which together with the search text decide the purchases shown;
 * cancellations go through a filter of their own. Headings, captions and the empty state are
 * derived from the same values. Inputs are never changed, and no state is kept between calls.
 */
import {
  COMPLETED_PURCHASE_STATUSES,
  isRetailPurchase,
  PURCHASE_STATUS_STYLES,
  type Purchase,
  purchaseMatchesSearch,
} from '@/data/purchases/purchase';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { EmptyStateProps } from '@/ui/EmptyState';

export const PURCHASE_STAGES = [
  { id: 'progress', label: 'In progress' },
  { id: 'completed', label: 'Completed' },
  { id: 'cancelled', label: 'Cancelled' },
] as const;

export const PURCHASE_CHANNELS = [
  { id: 'all', label: 'All' },
  { id: 'auction', label: 'Auction' },
  { id: 'retail', label: 'Retail' },
] as const;

/**
 * Derived from the array above, so a new stage there extends this type too, and stageCaptions then
 * fails to compile until it has a caption for it.
 */
type PurchaseStage = (typeof PURCHASE_STAGES)[number]['id'];
type PurchaseChannelFilter = (typeof PURCHASE_CHANNELS)[number]['id'];

interface PurchaseFilter {
  stage: PurchaseStage;
  channel: PurchaseChannelFilter;
  search: string;
}

/**
 * Returns the option's own id, which has the narrow type, instead of the unchecked text. An
 * unknown or missing value gives undefined, so the caller can supply a default with ??.
 */
const findOptionId = <Id extends string>(options: readonly { id: Id }[], requested: string | undefined) =>
  options.find(({ id }) => id === requested)?.id;

/** Ignores unknown values, which links may contain. */
export const filterFromParams = (
  params: MainStackParamList['DealerPurchases'],
): Pick<PurchaseFilter, 'stage' | 'channel'> => ({
  stage:
    findOptionId(PURCHASE_STAGES, params?.stage) ?? (params?.view === 'history' ? 'completed' : 'progress'),
  channel: findOptionId(PURCHASE_CHANNELS, params?.channel) ?? (params?.view === 'retail' ? 'retail' : 'all'),
});

/** Whether to show accepted offers, which count as Retail purchases in progress. */
export const showsPendingSales = ({ stage, channel }: Pick<PurchaseFilter, 'stage' | 'channel'>): boolean =>
  stage === 'progress' && channel !== 'auction';

/**
 * The position in COMPLETED_PURCHASE_STATUSES serves two purposes: it is the sort order, and -1
 * means that the purchase is not completed.
 */
const getStatusOrder = ({ status }: Purchase) => COMPLETED_PURCHASE_STATUSES.indexOf(status);

/** Returns the purchases that match the filter. Completed purchases are sorted by status. */
export function filterPurchases(
  purchases: readonly Purchase[],
  { stage, channel, search }: PurchaseFilter,
): Purchase[] {
  // Cancelled records are a different type and come from filterCancelled, so no purchase belongs
  // to this stage.
  if (stage === 'cancelled') return [];
  // The first condition compares two booleans. A status that is not in the list has position -1,
  // so "at least 0" is false, which matches every stage but "completed"; an unknown status thus
  // counts as in progress. The channel test works the same way: with "auction" selected, it keeps
  // purchases that are not Retail.
  const shown = purchases.filter(
    (purchase) =>
      getStatusOrder(purchase) >= 0 === (stage === 'completed') &&
      (channel === 'all' || isRetailPurchase(purchase) === (channel === 'retail')) &&
      purchaseMatchesSearch(search, [
        purchase.vehicleTitle,
        purchase.vehicleSubtitle,
        purchase.sellerName,
        purchase.id,
      ]),
  );
  // Sorting in place is fine because filter has already made a new array. Purchases with the same
  // status end up next to each other and keep their order among themselves.
  return stage === 'completed' ? shown.sort((a, b) => getStatusOrder(a) - getStatusOrder(b)) : shown;
}

/** An unknown status, which a newer server may send, has the badge of `AWAITING_CONFIRMATION`. */
export const purchaseBadge = ({ status }: Pick<Purchase, 'status'>) =>
  PURCHASE_STATUS_STYLES[status] ?? PURCHASE_STATUS_STYLES.AWAITING_CONFIRMATION;

/** Returns headings such as "PURCHASED (2)". */
export function statusHeadings(purchases: readonly Purchase[]): Map<Purchase['status'], string> {
  // Counts by raw status, not by label, so two unknown statuses get separate headings with the
  // same words. The map keeps the order in which the statuses first appear.
  const counts = new Map<Purchase['status'], number>();
  for (const { status } of purchases) counts.set(status, (counts.get(status) ?? 0) + 1);
  return new Map(
    [...counts].map(([status, count]) => [
      status,
      `${purchaseBadge({ status }).label.toUpperCase()} (${count})`,
    ]),
  );
}

/** Returns approved cancellations of the dealership's purchases, but not of its sales. */
export const filterCancelled = (
  cancellations: readonly SaleCancellation[],
  search: string,
  buyerId: string | undefined,
): SaleCancellation[] =>
  cancellations.filter(
    ({ id, status, listing, viewer, buyerId: purchaseBuyerId }) =>
      status === 'APPROVED' &&
      (viewer?.isBuyer ?? (buyerId !== undefined && purchaseBuyerId === buyerId)) &&
      purchaseMatchesSearch(search, [listing?.title, listing?.vrm, id]),
  );

export const stageCaptions: Record<PurchaseStage, string> = {
  progress: 'Purchases awaiting confirmation, inspection or payment.',
  completed:
    'Completed purchases and delivery updates. Delivery Requested remains under Completed; delivery may still be in progress.',
  cancelled: 'Approved cancelled purchases and their records.',
};

/**
 * Only an empty list in progress or completed, without a search, offers the button that calls
 * onBrowse.
 */
export function getPurchasesEmptyState(
  { stage, search }: PurchaseFilter,
  onBrowse: () => void,
): EmptyStateProps {
  const icon = 'receipt-outline';
  // Checked before the stage, since a search without results says nothing about whether the stage
  // itself is empty.
  if (search.trim()) {
    return { icon, title: 'No purchases match', subtitle: 'Try a different search or type.' };
  }
  if (stage === 'cancelled') {
    return {
      icon,
      title: 'No cancelled purchases',
      subtitle: 'Cancelled purchase records will appear here.',
    };
  }
  return {
    icon,
    ...(stage === 'completed'
      ? {
          title: 'No completed purchases yet',
          subtitle: 'Purchased, checks complete and delivery requested appear here.',
        }
      : { title: 'No purchases yet', subtitle: 'Browse live auctions to find your next vehicle.' }),
    ctaLabel: 'Browse live auctions',
    onCtaPress: onBrowse,
  };
}
