import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import type { Tone } from '@/ui/Badge';

type Listing = WatchlistItem['listing'];

export const getAuctionEndTime = (listing: Listing): number => Date.parse(listing?.auction?.endTime ?? '');

/** Also checks the end time, because the loaded status stays "ACTIVE" when the auction ends. */
export function shortlistBadge(listing: Listing, now: number): { label: string; tone: Tone } {
  const status = listing?.auction?.status ?? 'ENDED';
  if (status === 'ACTIVE' && listing?.status === 'ACTIVE' && getAuctionEndTime(listing) > now) {
    return { label: 'LIVE', tone: 'good' };
  }
  return status === 'SCHEDULED' ? { label: 'UPCOMING', tone: 'planned' } : { label: status, tone: 'over' };
}

const MINUTE = 60_000;

/** Returns "5m left", "3h 20m left" or "2d 4h left", or `null` if the time has passed or is missing. */
export function timeLeft(target: string | undefined, now: number): string | null {
  const minutes = Math.ceil((Date.parse(target ?? '') - now) / MINUTE);
  if (!(minutes > 0)) return null;
  const hours = Math.floor(minutes / 60);
  if (hours < 1) return `${minutes}m left`;
  return hours < 24 ? `${hours}h ${minutes % 60}m left` : `${Math.floor(hours / 24)}d ${hours % 24}h left`;
}

export function auctionTimeText(listing: Listing, now: number): string | null {
  const auction = listing?.auction;
  if (!auction) return null;
  const { label } = shortlistBadge(listing, now);
  const toTimeText = (target: string | undefined, verb: string, soon: string) => {
    const left = timeLeft(target, now);
    return left ? `${verb} ${left}` : soon;
  };
  if (label === 'LIVE') return toTimeText(auction.endTime, 'Ends', 'Ending');
  if (label === 'UPCOMING') return toTimeText(auction.startTime, 'Starts', 'Starting');
  return `Auction ${label.toLowerCase()}`;
}
