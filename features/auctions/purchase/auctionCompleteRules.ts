/*
 * Pure rules behind the auction-complete page: they turn route parameters into a `Win`, and
 * compute the animated price, the time left, the pay button and the comment error. They hold no
 * state, and callers pass in the time.
 */
import { formatPounds, joinFacts, numberFrom, pluralize } from '@/core/formats';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { WonLot } from './feePayment';

type AuctionCompleteParams = MainStackParamList['AuctionComplete'];

/** What `AuctionCompleteScreen` needs from the route's parameters. */
export interface Win extends WonLot {
  title: string;
  image?: string;
  hammerPrice: number;
  /** "12 bids · LOT 7", without the missing parts. */
  facts: string;
}

function bidsText(count: number | undefined): string | null {
  return count === undefined ? null : pluralize(count, 'bid');
}

/**
 * The ids default to an empty string, which other code treats as "no id". The title uses `||`, so
 * an empty one is replaced too.
 */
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

/** Returns the price to show during the count-up animation, which slows down towards the end. */
export function getCountUpValue(price: number, elapsedMs: number): number {
  // The share of the animation that remains, from 1 to 0. At 700 ms it's 0.5, so 1 − 0.5² = 75% of
  // the price is shown.
  const left = 1 - Math.min(elapsedMs / COUNT_UP_MS, 1);
  // The last value is the exact price, since rounding would change one with pence.
  return left === 0 ? price : Math.round(price * (1 - left ** 2));
}

/** Returns `null` without a valid deadline. */
export function secondsLeft(deadline: string | null | undefined, now: number): number | null {
  // A missing deadline becomes an empty string, which parses to `NaN` like any invalid date.
  const left = Date.parse(deadline ?? '') - now;
  return Number.isNaN(left) ? null : Math.max(0, Math.ceil(left / 1000));
}

const HOUR = 3600;

export const isUrgent = (seconds: number): boolean => seconds < HOUR;

interface PayState {
  isChecking: boolean;
  mayPay: boolean;
  isAwaitingConfirmation: boolean;
  isPastDeadline: boolean;
}

/** A payment that awaits its confirmation can be checked even after the deadline. */
export function getPayButton({ isChecking, mayPay, isAwaitingConfirmation, isPastDeadline }: PayState) {
  // The order matters: until the permission is known, `mayPay` must not decide the label.
  if (isChecking) return { label: 'CHECKING PAYMENT PERMISSION…', disabled: true };
  if (!mayPay) return { label: 'OWNER / ADMIN / FINANCE TO PAY', disabled: true };
  if (isAwaitingConfirmation) return { label: 'CONFIRM PAYMENT STATUS', disabled: false };
  return { label: `COMPLETE PAYMENT · ${formatPounds(BUYER_FEE)}`, disabled: isPastDeadline };
}

const MIN_COMMENT_LENGTH = 10;

export function commentError(comment: string): string | null {
  // Blanks at the ends don't count: " 123456789 " has 9 characters and is too short.
  const { length } = comment.trim();
  if (length === 0 || length >= MIN_COMMENT_LENGTH) return null;
  return `Write at least ${MIN_COMMENT_LENGTH} characters, or leave this blank.`;
}
