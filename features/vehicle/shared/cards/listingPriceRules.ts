/*
 * Turns a listing's price or auction into the texts to display. `shownPrice` picks the number, and
 * `getNativeListingPrice` formats it and adds the labels.
 */
import { formatPrice, numberFrom } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';

interface NativeListingPrice {
  amount: string;
  label: string;
  reserveLabel: string | null;
  buyItNowLabel: string | null;
}

const isPositive = (amount: number | null): amount is number => amount !== null && amount > 0;

type Priced = Pick<CarListing, 'listingType' | 'price' | 'auction'>;

/**
 * An auction with bids uses only its current bid, without falling back to the starting bid.
 * Missing, zero or negative bids give null.
 */
export function shownPrice({ listingType, price, auction }: Priced): number | null {
  if (listingType !== 'AUCTION') return price;
  const bid = numberFrom(auction?.hasBids === true ? auction.currentBid : auction?.startingBid);
  return isPositive(bid) ? bid : null;
}

export function getNativeListingPrice(listing: Priced): NativeListingPrice {
  const { listingType, auction } = listing;
  const amount = shownPrice(listing);
  if (listingType !== 'AUCTION') {
    return {
      amount: formatPrice(amount),
      label: 'Retail asking price',
      reserveLabel: null,
      buyItNowLabel: null,
    };
  }
  // Without an amount, the reserve isn't mentioned: a starting bid of 0 gives no label even if
  // `reserveMet` is true.
  const isReserveKnown = amount !== null && auction?.reserveMet != null;
  // Only active auctions offer Buy It Now; a scheduled one with a price of 2000 gets no label.
  const buyItNow = auction?.status === 'ACTIVE' ? numberFrom(auction.buyItNowPrice) : null;
  return {
    amount: amount === null ? 'View auction' : formatPrice(amount),
    label: auction?.hasBids === true ? 'Current bid' : 'Starting bid',
    reserveLabel: isReserveKnown ? `Reserve ${auction.reserveMet ? '' : 'not '}met` : null,
    buyItNowLabel: isPositive(buyItNow) ? `Buy It Now ${formatPrice(buyItNow)}` : null,
  };
}
