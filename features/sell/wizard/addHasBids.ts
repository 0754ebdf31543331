import { getAuction } from '@/data/auctions/auctionsApi';
import type { ApiListing } from '@/data/listings/apiListing';

/** Only search results say whether there are bids. For any other record, its auction does, once it has begun. */
export async function addHasBids(listing: ApiListing): Promise<ApiListing> {
  const { auction } = listing;
  if (auction?.status !== 'ACTIVE' && auction?.status !== 'ENDED') return listing;
  const { listing: lot } = await getAuction(auction.id);
  return { ...listing, auction: { ...auction, hasBids: Boolean(lot?.bids?.length) } };
}
