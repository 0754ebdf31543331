import { numberFrom } from '@/core/formats';
import { ApiError } from '@/core/requests/apiClient';
import { type NumberedPage, requestNumberedPage } from '@/core/requests/request';
import { getBidCancelDeadline } from '@/data/auctions/auctionDeadlines';
import type { Auction, AuctionStatus } from '@/data/auctions/auctionsApi';
import { auctionStatusBadge } from '@/data/auctions/auctionTexts';
import { getProvisionalOfferDeadline } from '@/data/auctions/provisionalOffer';
import type { Tone } from '@/ui/Badge';

export interface PlacedBid {
  id: string;
  amount: number | string;
  /** Whether this is the highest bid or, once there is a winner, the winner's highest bid. */
  isWinning: boolean;
  /** Whether the listing has a newer auction than the one of this bid. */
  isArchived?: boolean;
  listingId: string;
  createdAt: string;
  listing: {
    id: string;
    title?: string;
    images?: string[];
    sellerId?: string;
    auction?: (Partial<Auction> & { provisionalExpiredBidId?: string | null }) | null;
  };
}

/** Returns ten bids per page, newest first. */
export async function getMyBids(page: number): Promise<NumberedPage<PlacedBid>> {
  const response = await requestNumberedPage<PlacedBid>('/bids/my', page, 10);
  if (!response.items.every((bid) => bid?.listing)) throw new ApiError('INVALID_API_RESPONSE');
  return response;
}

export interface BuyerBidRow {
  id: string;
  amount: number;
  listingId: string;
  listing: PlacedBid['listing'];
  createdAt: string;
  cancelableUntil: number;
  /** `null` if the listing has no auction. */
  auctionId: string | null;
  auctionStatus: AuctionStatus;
  isArchived: boolean;
  isWinning: boolean;
  /**
   * Whether the viewer or their dealership has won the auction and hasn't refused the vehicle, and this is their
   * highest bid.
   */
  isWinner: boolean;
  /** Whether this is the highest bid of an auction that ended below its reserve, and the seller can still accept it. */
  isProvisional: boolean;
  isProvisionalExpired: boolean;
  buyerFeePaid: boolean;
  winningBidAmount: number | null;
  paymentDeadline: string | null;
}

/** Any other status, even an unknown one, counts as "ENDED". */
const NOT_ENDED = ['SCHEDULED', 'ACTIVE', 'CANCELLED'] as const satisfies AuctionStatus[];

/** Pass `actingUserId` as `viewerId`, since dealership staff bid with the id of the owner. */
export function mapRawBid(bid: PlacedBid, viewerId: string | undefined, now: number): BuyerBidRow {
  const { id, listing, isWinning, isArchived = false } = bid;
  const auction = listing.auction ?? {};
  const { winnerId, provisionalOfferBidId, provisionalExpiredBidId } = auction;
  const status = NOT_ENDED.find((value) => value === auction.status) ?? 'ENDED';
  const isUnsold = !isArchived && status === 'ENDED' && !winnerId;
  const isOffered = isUnsold && provisionalOfferBidId === id;
  const deadline = getProvisionalOfferDeadline(auction);
  return {
    id,
    amount: numberFrom(bid.amount) ?? 0,
    listingId: listing.id || bid.listingId,
    listing,
    createdAt: bid.createdAt,
    cancelableUntil: getBidCancelDeadline(bid.createdAt, auction.endTime),
    auctionId: auction.id ?? null,
    auctionStatus: status,
    isArchived,
    isWinning,
    isWinner:
      !isArchived &&
      status === 'ENDED' &&
      isWinning &&
      Boolean(winnerId) &&
      winnerId === viewerId &&
      !auction.buyerRefusedAt,
    isProvisional: isOffered && now < deadline,
    isProvisionalExpired: (isOffered && now >= deadline) || (isUnsold && provisionalExpiredBidId === id),
    buyerFeePaid: auction.buyerFeePaid ?? false,
    winningBidAmount: numberFrom(auction.winningBidAmount),
    paymentDeadline: auction.buyerFeeDeadlineAt ?? null,
  };
}

/** The sale price may be the Buy It Now price instead of the winner's bid. */
export const getDisplayAmount = ({ isWinner, winningBidAmount, amount }: BuyerBidRow): number =>
  (isWinner ? winningBidAmount : null) ?? amount;

export const isCancelable = (row: BuyerBidRow, now: number): boolean =>
  !row.isArchived && row.auctionStatus === 'ACTIVE' && now < row.cancelableUntil;

export function bidBadge(row: BuyerBidRow): { label: string; tone: Tone } {
  if (row.isArchived) return { label: 'PREVIOUS', tone: 'over' };
  if (row.isWinner) return { label: 'WON', tone: 'good' };
  if (row.isProvisionalExpired) return { label: 'OFFER EXPIRED', tone: 'over' };
  if (row.isProvisional) return { label: 'SELLER DECISION PENDING', tone: 'waiting' };
  if (row.auctionStatus !== 'ACTIVE') return auctionStatusBadge({ status: row.auctionStatus });
  return row.isWinning ? { label: '● WINNING', tone: 'good' } : { label: 'OUTBID', tone: 'waiting' };
}

/** Returns `null` if the row can't be opened. */
export function bidLinkLabel({ isArchived, auctionId, isWinner, auctionStatus }: BuyerBidRow): string | null {
  if (isArchived || !auctionId) return null;
  if (isWinner) return 'View result';
  return auctionStatus === 'ENDED' ? 'View ended auction' : 'View auction';
}
