import { ukDay } from '@/core/formats';
import type { Auction } from '@/data/auctions/auctionsApi';
import { vehicleName } from '@/data/listings/vehicleName';
import type { TabRoutes } from '@/navigation/routeParams';
import type { Tone } from '@/ui/Badge';

export type DealerHubSection = NonNullable<NonNullable<TabRoutes['DealerBuyBid']>['initialSection']>;

const sections: readonly { id: DealerHubSection; label: string }[] = [
  { id: 'live', label: 'Live' },
  { id: 'shortlisted', label: 'Shortlist' },
  { id: 'bids', label: 'Bids' },
  { id: 'mine', label: 'My auctions' },
];

/** The tabs of the hub. Own auctions are for those who may manage them. */
export const hubTabs = (mayManage: boolean) => sections.filter(({ id }) => mayManage || id !== 'mine');

/** The section to show for what the route asks. */
export const hubSection = (asked: string | undefined, mayManage: boolean): DealerHubSection =>
  hubTabs(mayManage).find(({ id }) => id === asked)?.id ?? 'live';

const states: Record<string, { label: string; tone: Tone }> = {
  ACTIVE: { label: 'Live', tone: 'good' },
  SCHEDULED: { label: 'Scheduled', tone: 'planned' },
  ENDED: { label: 'Ended', tone: 'over' },
  CANCELLED: { label: 'Cancelled', tone: 'over' },
};

export const auctionState = ({ status }: Auction) => states[status] ?? { label: status, tone: 'over' };

/** A sale that its seller may have to take further. */
export const needsNextStep = (auction: Auction): boolean =>
  auction.status === 'ENDED' &&
  Boolean(auction.winnerId) &&
  !auction.buyerRefusedAt &&
  !auction.sellerBonusReleased &&
  (!auction.sellerFundsConfirmedAt || !auction.handoverSubmittedAt || Boolean(auction.handoverRejectedAt));

/** How far a sold auction has come; null for others. */
export function saleProgress({ status, winnerId, sellerBonusReleased }: Auction): string | null {
  if (status !== 'ENDED' || !winnerId) return null;
  return sellerBonusReleased ? 'Handover complete' : 'Check next handover step';
}

export const auctionTitle = ({ listing }: Auction): string =>
  listing?.title || vehicleName(listing) || 'Vehicle auction';

export const auctionDate = ({ status, startTime, endTime }: Auction): string =>
  status === 'SCHEDULED'
    ? `Starts ${ukDay(startTime, 'Not provided')}`
    : `Ends ${ukDay(endTime, 'Not provided')}`;
