/*
 * Turns the price fields of a listing into the texts that a card shows. Anything but an auction
 * gets its plain price and no further labels. An auction shows its current bid or, before the
 * first one, its starting bid.
 */
import { formatPrice, numberFrom } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';

/** The price of a card, and what stands beneath it. */
export interface NativeListingPrice {
  amount: string;
  label: string;
  /**
   * `null` means there is nothing to show; the same goes for `buyItNowLabel`.
   */
  reserveLabel: string | null;
  buyItNowLabel: string | null;
}

/**
 * Zero counts as no amount, just like `null`.
 */
const isPositive = (amount: number | null): amount is number => amount !== null && amount > 0;

export function getNativeListingPrice({
  listingType,
  price,
  auction,
}: Pick<CarListing, 'listingType' | 'price' | 'auction'>): NativeListingPrice {
  if (listingType !== 'AUCTION') {
    return {
      amount: formatPrice(price),
      label: 'Retail asking price',
      reserveLabel: null,
      buyItNowLabel: null,
    };
  }
  const hasBids = auction?.hasBids === true;
  const bid = numberFrom(hasBids ? auction.currentBid : auction?.startingBid);
  // `!= null` lets `false` through, since "Reserve not met" is an answer too, while `null` and
  // `undefined` leave the label out. A reserve is never mentioned without an amount to go with it.
  const isReserveKnown = isPositive(bid) && auction?.reserveMet != null;
  // The Buy It Now price counts only while the auction is ACTIVE. In any other status it is
  // dropped, even if the listing still carries one.
  const buyItNow = auction?.status === 'ACTIVE' ? numberFrom(auction.buyItNowPrice) : null;
  return {
    amount: isPositive(bid) ? formatPrice(bid) : 'View auction',
    label: hasBids ? 'Current bid' : 'Starting bid',
    reserveLabel: isReserveKnown ? `Reserve ${auction.reserveMet ? '' : 'not '}met` : null,
    buyItNowLabel: isPositive(buyItNow) ? `Buy It Now ${formatPrice(buyItNow)}` : null,
  };
}
