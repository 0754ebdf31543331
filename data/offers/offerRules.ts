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

/** So many tenths of a price, counted in pence, which have no fractions to go wrong. */
const getTenths = (price: number, count: number) => (Math.round(price * 100) * count) / 1000;

/** From 70% of the asking price up to all of it. */
export const getOfferRange = (price: number): OfferRange => ({
  min: Math.floor(getTenths(price, 7)),
  max: Math.floor(price),
});

/** What the field suggests at first. */
export const suggestedOffer = (price: number): number => Math.round(getTenths(price, 9));

export const clampOffer = (amount: number, { min, max }: OfferRange): number =>
  Math.min(max, Math.max(min, amount));

export const isInOfferRange = (amount: number, { min, max }: OfferRange): boolean =>
  amount >= min && amount <= max;

/** What stays in the field of what is typed or pasted: whole pounds. */
export const toOfferDigits = (input: string): string => input.replace(/\.\d\d?\s*$/, '').replace(/\D/g, '');

const unavailableLabels: Record<string, string> = {
  OFFER_ACCEPTED: 'SALE PENDING',
  DRAFT: 'PREVIEW ONLY (DRAFT)',
  PENDING_REVIEW: 'UNDER ADMIN REVIEW',
  REJECTED: 'REJECTED — NOT LISTED',
};

/** What stands in the place of the page's main button where no offer can be made. */
export function getNoOfferReason({
  status = 'ACTIVE',
  listingType,
  price,
}: Pick<CarListing, 'status' | 'listingType' | 'price'>): string | null {
  if (status !== 'ACTIVE') return unavailableLabels[status] ?? status;
  if (listingType === 'AUCTION') return 'SOLD BY AUCTION';
  return price && price > 0 ? null : 'PRICE UNAVAILABLE';
}

export function offerButtonLabel(status: OfferStatus | null): string {
  if (status === 'PENDING') return 'EDIT MY OFFER';
  return status === 'COUNTERED' ? 'MANAGE COUNTER' : 'MAKE A PRIVATE OFFER';
}

/** How an offer stands, as a `StatusNote` shows it. */
export interface OfferNotice {
  tone: Tone;
  icon: IconName;
  text: string;
}

/**
 * How the own offer stands. A cancelled one is nothing to tell of; nor is one that awaits an answer, once the vehicle
 * isn't for sale any more.
 */
export function offerNotice(offer: Offer, isForSale = true): OfferNotice | null {
  const { status, amount, lastCounteredBy, listing } = offer;
  const price = formatPrice(lastCounteredBy === 'BUYER' ? getLatestPrice(offer).price : amount);
  const ifForSale = (invitation: string) => (isForSale ? ` ${invitation}` : '');
  if (!isForSale && (status === 'PENDING' || status === 'COUNTERED')) return null;
  const waiting: OfferNotice = {
    tone: 'waiting',
    icon: 'time-outline',
    text: `Your offer of ${price} is awaiting the seller's response.`,
  };
  // Only the buyer can decline what the seller has named last.
  const declined = lastCounteredBy === 'SELLER' ? 'This offer' : `Your offer of ${price}`;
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
