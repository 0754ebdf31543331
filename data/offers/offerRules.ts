/*
 * Holds the rules for offers on retail listings: the allowed range, the suggested amount, and the
 * texts of the offer button and notice. A range from `getOfferRange` can be passed to `clampOffer`
 * to correct an amount or to `isInOfferRange` to test it. `validateDealerCounter` takes its lower
 * limit from the same range, so a change here also affects counters.
 */
import { formatPrice } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import { agreedPrice, getLatestPrice, type Offer, type OfferStatus } from './offer';

/** In whole pounds. */
export interface OfferRange {
  min: number;
  max: number;
}

/** Returns `count` tenths of the price. Calculates in whole pence to avoid rounding errors. */
const getTenths = (price: number, count: number) => (Math.round(price * 100) * count) / 1000;

/**
 * The range runs from 70% of the asking price to the full price. Both ends are rounded down, so
 * `max` doesn't exceed the asking price: 14,999.99 gives 10,499 to 14,999.
 */
export const getOfferRange = (price: number): OfferRange => ({
  min: Math.floor(getTenths(price, 7)),
  max: Math.floor(price),
});

/**
 * This is 90% of the asking price, rounded to the nearest pound: 14,999.99 gives 13,500.
 */
export const suggestedOffer = (price: number): number => Math.round(getTenths(price, 9));

/**
 * Expects `min` not to be greater than `max`. If it is, the result is `max`.
 */
export const clampOffer = (amount: number, { min, max }: OfferRange): number =>
  Math.min(max, Math.max(min, amount));

export const isInOfferRange = (amount: number, { min, max }: OfferRange): boolean =>
  amount >= min && amount <= max;

/** Returns whole pounds: "8500" for "£8,500.00". */
export const toOfferDigits = (input: string): string => input.replace(/\.\d\d?\s*$/, '').replace(/\D/g, '');

const unavailableLabels: Record<string, string> = {
  OFFER_ACCEPTED: 'SALE PENDING',
  DRAFT: 'PREVIEW ONLY (DRAFT)',
  PENDING_REVIEW: 'UNDER ADMIN REVIEW',
  REJECTED: 'REJECTED — NOT LISTED',
};

/** Returns the text to show instead of the offer button, or `null` if the vehicle takes offers. */
export function getNoOfferReason({
  status = 'ACTIVE',
  listingType,
  price,
}: Pick<CarListing, 'status' | 'listingType' | 'price'>): string | null {
  // The status is checked first, so a sold auction vehicle shows "SOLD". A status without a label
  // of its own is shown unchanged.
  if (status !== 'ACTIVE') return unavailableLabels[status] ?? status;
  if (listingType === 'AUCTION') return 'SOLD BY AUCTION';
  // A price of null, zero or less leaves nothing to calculate an offer range from.
  return price && price > 0 ? null : 'PRICE UNAVAILABLE';
}

/**
 * `null` means that there is no offer yet. Closed offers get the same label, because the buyer can
 * start again.
 */
export function offerButtonLabel(status: OfferStatus | null): string {
  if (status === 'PENDING') return 'EDIT MY OFFER';
  return status === 'COUNTERED' ? 'MANAGE COUNTER' : 'MAKE A PRIVATE OFFER';
}

export interface OfferNotice {
  tone: Tone;
  icon: IconName;
  text: string;
}

/** Returns `null` for a cancelled offer, and for an open one if the vehicle is no longer for sale. */
export function offerNotice(offer: Offer, isForSale = true): OfferNotice | null {
  const { status, amount, lastCounteredBy, listing } = offer;
  // If the buyer offered 8000 and later countered with 9000, this is 9000 while that counter is
  // the last one. After a seller's counter it is the original 8000.
  const price = formatPrice(lastCounteredBy === 'BUYER' ? getLatestPrice(offer).price : amount);
  const ifForSale = (invitation: string) => (isForSale ? ` ${invitation}` : '');
  // Closed offers keep their notice after the sale; `ifForSale` only leaves out the invitation to
  // make a new one.
  if (!isForSale && (status === 'PENDING' || status === 'COUNTERED')) return null;
  const waiting: OfferNotice = {
    tone: 'waiting',
    icon: 'time-outline',
    text: `Your offer of ${price} is awaiting the seller's response.`,
  };
  // After a seller's counter, `price` isn't the price that was declined.
  const declined = lastCounteredBy === 'SELLER' ? 'This offer' : `Your offer of ${price}`;
  // A cancelled offer has no entry and so ends as `null`. The accepted text uses `agreedPrice`
  // instead of `price`, since the agreed amount may be the seller's counter.
  const notices: Partial<Record<OfferStatus, OfferNotice>> = {
    PENDING: waiting,
    REJECTED: {
      tone: 'failed',
      icon: 'close-circle',
      text: `${declined} was declined.${ifForSale('You may submit a new one.')}`,
    },
    ACCEPTED: {
      tone: 'good',
      icon: 'checkmark-circle',
      text:
        listing?.status === 'SOLD'
          ? 'Purchase completed.'
          : `🎉 Your offer of ${formatPrice(agreedPrice(offer))} was accepted! Contact the seller to proceed.`,
    },
    WITHDRAWN: {
      tone: 'over',
      icon: 'close-circle',
      text: `Your previous offer of ${price} was withdrawn.${ifForSale('You can make a new offer.')}`,
    },
    COUNTERED:
      lastCounteredBy === 'BUYER'
        ? waiting
        : {
            tone: 'planned',
            icon: 'time-outline',
            text: 'The seller countered your offer. Tap to review it in your dashboard.',
          },
  };
  return notices[status] ?? null;
}
