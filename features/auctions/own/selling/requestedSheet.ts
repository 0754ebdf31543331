/*
 * Decides which sheet the auctions page should open for its route parameters. The checks run in a
 * fixed order and the first match wins: Retail, creating for a given listing, creating in general,
 * and finally focusing on an auction.
 */
import type { Auction } from '@/data/auctions/auctionsApi';
import type { MainStackParamList } from '@/navigation/routeParams';
import { isPlannedOrLive } from './sellingRules';

type SellerAuctionsParams = MainStackParamList['SellerAuctions'];

/** The sheet that the route's parameters ask for. */
type RequestedSheet =
  | { kind: 'create'; listingId?: string }
  | { kind: 'results' | 'menu'; auction: Auction }
  | { kind: 'retail'; auction?: Auction; price?: string; tier?: string };

/** Returns `null` if there is no sheet to open. */
export function getRequestedSheet(
  params: SellerAuctionsParams,
  auctions: readonly Auction[],
): RequestedSheet | null {
  const { openCreate, preselectListingId, focusAuctionId, focusListingId, alsoRetailListingId } =
    params ?? {};
  const getAuctionsOf = (id: string) => auctions.filter(({ listingId }) => listingId === id);
  // The sheet opens even if the vehicle has no planned or live auction; `auction` is then
  // undefined.
  if (alsoRetailListingId) {
    return {
      kind: 'retail',
      auction: getAuctionsOf(alsoRetailListingId).find(isPlannedOrLive),
      price: params?.alsoRetailPrice,
      tier: params?.alsoRetailTier,
    };
  }
  if (preselectListingId) return { kind: 'create', listingId: preselectListingId };
  // Links pass `openCreate` as a string.
  if (String(openCreate) === 'true') return { kind: 'create' };
  // An id selects exactly that auction, so a cancelled one leads to no sheet. A search by listing
  // skips cancelled auctions and can find an ended one behind them.
  const auction = focusAuctionId
    ? auctions.find(({ id }) => id === focusAuctionId)
    : getAuctionsOf(focusListingId ?? '').find(({ status }) => status !== 'CANCELLED');
  if (auction?.status === 'ENDED') return { kind: 'results', auction };
  return auction && isPlannedOrLive(auction) ? { kind: 'menu', auction } : null;
}
