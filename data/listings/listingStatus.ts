/*
 * Decides from a listing's status, kind and auction which badge it shows and which actions its
 * menu offers. The status is normalised first. Auction listings then follow their own rules,
 * active retail listings get the full menu less what is already done, and the rest get a list
 * fixed by status. Each path ends in `createActions`, which turns keys into menu items in the
 * order given. Nothing here performs an action or changes a listing.
 */
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import type { ApiListing, ListingStatus } from './apiListing';

type OwnListing = Pick<
  ApiListing,
  'status' | 'type' | 'listingType' | 'auction' | 'linkedListing' | 'isFeatured'
>;

const badges: Record<ListingStatus, { label: string; tone: Tone }> = {
  ACTIVE: { label: '• LIVE', tone: 'good' },
  DRAFT: { label: 'DRAFT', tone: 'waiting' },
  PENDING_REVIEW: { label: 'UNDER REVIEW', tone: 'waiting' },
  REJECTED: { label: 'REJECTED', tone: 'failed' },
  OFFER_ACCEPTED: { label: 'OFFER ACCEPTED', tone: 'good' },
  SOLD: { label: 'SOLD', tone: 'over' },
  WITHDRAWN: { label: 'WITHDRAWN', tone: 'over' },
};

/**
 * A missing or empty status counts as a draft, and "active" becomes "ACTIVE". The cast checks
 * nothing, so an unknown status passes through and the code that uses it needs a fallback.
 */
const getStatus = ({ status }: Pick<ApiListing, 'status'>) =>
  (status?.toUpperCase() || 'DRAFT') as ListingStatus;

export const listingStatusBadge = (listing: Pick<ApiListing, 'status'>): { label: string; tone: Tone } =>
  badges[getStatus(listing)] ?? badges.DRAFT;

export type ListingActionKey =
  'boost' | 'edit' | 'also_auction' | 'withdraw' | 'mark_sold' | 'delete' | 'publish' | 'relist';

interface ListingAction {
  key: ListingActionKey;
  icon: IconName;
  label: string;
  isDestructive: boolean;
}

const actionItems: Record<ListingActionKey, [icon: IconName, label: string]> = {
  boost: ['flash-outline', 'Boost listing'],
  edit: ['pencil-outline', 'Edit listing'],
  also_auction: ['hammer-outline', 'Also Put in Auction'],
  withdraw: ['arrow-undo-outline', 'Withdraw'],
  mark_sold: ['checkmark-circle-outline', 'Mark as Sold'],
  delete: ['trash-outline', 'Delete'],
  publish: ['rocket-outline', 'Publish'],
  relist: ['refresh-outline', 'Relist'],
};

function createActions(
  keys: readonly ListingActionKey[],
  labelOverrides: Partial<Record<ListingActionKey, string>> = {},
) {
  // An override replaces only the label. The key and icon stay the same, so "Fix listing" still
  // triggers `edit`.
  return keys.map((key): ListingAction => {
    const [icon, label] = actionItems[key];
    return { key, icon, label: labelOverrides[key] ?? label, isDestructive: key === 'delete' };
  });
}

/** For a listing that isn't active. */
function getActionsForStatus(status: ApiListing['status']): ListingAction[] {
  switch (getStatus({ status })) {
    case 'DRAFT':
      return createActions(['edit', 'publish', 'delete']);
    case 'PENDING_REVIEW':
      return createActions(['edit']);
    case 'REJECTED':
      return createActions(['edit', 'publish', 'delete'], {
        edit: 'Fix listing',
        publish: 'Resubmit for review',
      });
    // The vehicle is reserved for a buyer.
    case 'OFFER_ACCEPTED':
      return createActions(['mark_sold']);
    // Covers sold and withdrawn listings, and also a status that isn't listed above.
    default:
      return createActions(['relist', 'delete']);
  }
}

/**
 * `type` wins if both are set. `listingType` counts only when `type` is null or undefined.
 */
export const isAuctionListing = ({ type, listingType }: Pick<ApiListing, 'type' | 'listingType'>) =>
  (type ?? listingType) === 'AUCTION';
const isAuctionOpen = (auction: ApiListing['auction']) =>
  auction?.status === 'SCHEDULED' || auction?.status === 'ACTIVE';

export const isInAuction = (listing: OwnListing): boolean =>
  isAuctionListing(listing) && isAuctionOpen(listing.auction);

function getAuctionListingActions(listing: OwnListing): ListingAction[] {
  const status = getStatus(listing);
  // A sold or reserved auction listing has an empty menu, whereas a retail listing with an
  // accepted offer can still be marked as sold.
  if (status === 'SOLD' || status === 'OFFER_ACCEPTED') return [];
  if (status === 'ACTIVE' || status === 'WITHDRAWN') {
    // Deleting is offered only while no auction is scheduled or running. With a cancelled auction
    // the menu is `edit` and `delete`, with a scheduled one just `edit`.
    return createActions(isInAuction(listing) ? ['edit'] : ['edit', 'delete']);
  }
  // A draft without a scheduled auction keeps `edit` and `delete` but loses `publish`.
  return getActionsForStatus(status).filter(
    ({ key }) => key !== 'publish' || listing.auction?.status === 'SCHEDULED',
  );
}

/** Returns the actions in menu order. */
export function getActionsForListing(listing: OwnListing): ListingAction[] {
  if (isAuctionListing(listing)) return getAuctionListingActions(listing);
  if (getStatus(listing) !== 'ACTIVE') return getActionsForStatus(listing.status);
  const keys: ListingActionKey[] = ['boost', 'edit', 'also_auction', 'withdraw', 'mark_sold', 'delete'];
  // Boosting is left out for a featured listing, and `also_auction` while the linked auction is
  // scheduled or active. Once that auction has ended, the action is offered again.
  const isAlreadyDone = (key: ListingActionKey) =>
    key === 'boost'
      ? listing.isFeatured
      : key === 'also_auction' && isAuctionOpen(listing.linkedListing?.auction);
  return createActions(keys.filter((key) => !isAlreadyDone(key)));
}
