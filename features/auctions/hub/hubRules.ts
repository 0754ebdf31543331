import { formatDate } from '@/core/formats';
import type { Auction } from '@/data/auctions/auctionsApi';
import { getStartBlocker } from '@/data/auctions/auctionTexts';
import type { TabParamList } from '@/navigation/routeParams';

export type DealerHubSection = NonNullable<NonNullable<TabParamList['DealerBuyBid']>['initialSection']>;

const sections: readonly { id: DealerHubSection; label: string }[] = [
  { id: 'live', label: 'Live' },
  { id: 'shortlisted', label: 'Shortlist' },
  { id: 'bids', label: 'Bids' },
  { id: 'mine', label: 'My auctions' },
];

export const getHubTabs = (mayManageInventory: boolean) =>
  sections.filter(({ id }) => mayManageInventory || id !== 'mine');

/** Returns the requested section, or "live" if it's missing, unknown or not allowed. */
export const resolveHubSection = (
  requested: string | undefined,
  mayManageInventory: boolean,
): DealerHubSection => getHubTabs(mayManageInventory).find(({ id }) => id === requested)?.id ?? 'live';

/** Whether the seller may have to do something to complete the sale. */
export const needsNextStep = (auction: Auction): boolean =>
  auction.status === 'ENDED' &&
  Boolean(auction.winnerId) &&
  !auction.buyerRefusedAt &&
  !auction.sellerBonusReleased &&
  (!auction.sellerFundsConfirmedAt || !auction.handoverSubmittedAt || Boolean(auction.handoverRejectedAt));

export function saleProgress({
  status,
  winnerId,
  buyerRefusedAt,
  sellerBonusReleased,
}: Auction): string | null {
  if (status !== 'ENDED' || !winnerId || buyerRefusedAt) return null;
  return sellerBonusReleased ? 'Handover complete' : 'Check next handover step';
}

const statusNames: Partial<Record<string, string>> = {
  ACTIVE: 'Live',
  SCHEDULED: 'Scheduled',
  ENDED: 'Ended',
  CANCELLED: 'Cancelled',
};

export const statusName = ({ status }: Auction): string => statusNames[status] ?? status;

export function auctionDateText(auction: Auction, now: number): string {
  const { status, startTime, endTime } = auction;
  if (status !== 'SCHEDULED') return `Ends ${formatDate(endTime, 'Not provided')}`;
  return getStartBlocker(auction, now) ?? `Starts ${formatDate(startTime, 'Not provided')}`;
}
