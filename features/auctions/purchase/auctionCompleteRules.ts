import { formatPounds, joinFacts, numberFrom, pluralize } from '@/core/formats';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { WonLot } from './feePayment';

type AuctionCompleteParams = MainStackParamList['AuctionComplete'];

/** What was won, as whoever opened the page knows it. */
export interface Win extends WonLot {
  title: string;
  image?: string;
  hammerPrice: number;
  /** "12 bids · LOT 7", as far as it's known. */
  facts: string;
}

function bidsText(count: number | undefined): string | null {
  return count === undefined ? null : pluralize(count, 'bid');
}

export function parseWin(params: AuctionCompleteParams | undefined): Win {
  const { listingId = '', auctionId = '', listingTitle, listingImage, bidCount, lotNumber } = params ?? {};
  return {
    listingId,
    auctionId,
    title: listingTitle || 'Vehicle',
    image: listingImage,
    hammerPrice: numberFrom(params?.hammerPrice) ?? 0,
    facts: joinFacts([bidsText(bidCount), lotNumber && `LOT ${lotNumber}`]),
  };
}

const COUNT_UP_MS = 1400;

/** The price on its way up, fast at first. */
export function getCountUpValue(price: number, elapsedMs: number): number {
  const left = 1 - Math.min(elapsedMs / COUNT_UP_MS, 1);
  return left === 0 ? price : Math.round(price * (1 - left ** 2));
}

/** The whole seconds until the deadline, the one under way too. Null where none is known. */
export function secondsLeft(deadline: string | null | undefined, now: number): number | null {
  const left = Date.parse(deadline ?? '') - now;
  return Number.isNaN(left) ? null : Math.max(0, Math.ceil(left / 1000));
}

const HOUR = 3600;

export const isUrgent = (seconds: number): boolean => seconds < HOUR;

interface PayState {
  isChecking: boolean;
  mayPay: boolean;
  isAwaitingConfirmation: boolean;
  /** The time in which the fee could be paid has passed. */
  isPastDeadline: boolean;
}

/** What the pay button says and whether it can be pressed. Who has paid in time may ask about it later, too. */
export function getPayButton({ isChecking, mayPay, isAwaitingConfirmation, isPastDeadline }: PayState) {
  if (isChecking) return { label: 'CHECKING PAYMENT PERMISSION…', disabled: true };
  if (!mayPay) return { label: 'OWNER / ADMIN / FINANCE TO PAY', disabled: true };
  if (isAwaitingConfirmation) return { label: 'CONFIRM PAYMENT STATUS', disabled: false };
  return { label: `COMPLETE PAYMENT · ${formatPounds(BUYER_FEE)}`, disabled: isPastDeadline };
}

const MIN_COMMENT_LENGTH = 10;

/** What is wrong with the comment of a review, which may be left out. */
export function commentError(comment: string): string | null {
  const { length } = comment.trim();
  if (length === 0 || length >= MIN_COMMENT_LENGTH) return null;
  return `Write at least ${MIN_COMMENT_LENGTH} characters, or leave this blank.`;
}
