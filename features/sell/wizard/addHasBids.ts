import { getAuction } from '@/data/auctions/auctionsApi';
import type { ApiListing } from '@/data/listings/apiListing';

/** `GET /listings/:id` doesn't return `hasBids`, so this also loads the auction if it is active or has ended. */
export async function addHasBids(listing: ApiListing): Promise<ApiListing> {
  const { auction } = listing;
  if (auction?.status !== 'ACTIVE' && auction?.status !== 'ENDED') return listing;
  const { listing: lot } = await getAuction(auction.id);
  return { ...listing, auction: { ...auction, hasBids: Boolean(lot?.bids?.length) } };
}
