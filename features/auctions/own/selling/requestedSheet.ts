import type { Auction } from '@/data/auctions/auctionsApi';
import type { MainStackParamList } from '@/navigation/routeParams';
import { isPlannedOrLive } from './sellingRules';

type SellerAuctionsParams = MainStackParamList['SellerAuctions'];

/** What the page that leads here wants to see open. */
type RequestedSheet =
  | { kind: 'create'; listingId?: string }
  | { kind: 'results' | 'menu'; auction: Auction }
  | { kind: 'retail'; auction?: Auction; price?: string; tier?: string };

/** Nothing where nothing is wanted, or what is wanted isn't in the list yet. */
export function getRequestedSheet(
  params: SellerAuctionsParams,
  auctions: readonly Auction[],
): RequestedSheet | null {
  const { openCreate, preselectListingId, focusAuctionId, focusListingId, alsoRetailListingId } =
    params ?? {};
  const getAuctionsOf = (id: string) => auctions.filter(({ listingId }) => listingId === id);
  if (alsoRetailListingId) {
    return {
      kind: 'retail',
      auction: getAuctionsOf(alsoRetailListingId).find(isPlannedOrLive),
      price: params?.alsoRetailPrice,
      tier: params?.alsoRetailTier,
    };
  }
  if (preselectListingId) return { kind: 'create', listingId: preselectListingId };
  // A link brings it as a text.
  if (String(openCreate) === 'true') return { kind: 'create' };
  const auction = focusAuctionId
    ? auctions.find(({ id }) => id === focusAuctionId)
    : getAuctionsOf(focusListingId ?? '').find(({ status }) => status !== 'CANCELLED');
  if (auction?.status === 'ENDED') return { kind: 'results', auction };
  return auction && isPlannedOrLive(auction) ? { kind: 'menu', auction } : null;
}
