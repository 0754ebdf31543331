import type { Auction, ListingParam } from '@/data/auctions/auctionsApi';

/** What is on sale, by what opened its page until the auction itself is known. */
export const lotTitle = (auction: Auction | undefined, { year, make, model }: ListingParam): string =>
  auction?.listing?.title || [year, make, model].join(' ').trim() || 'Vehicle';
