/*
 * Works out what opening a saved listing leads to: a route, or the text of an alert. Auctions need
 * a dealer account and an auction ID, while other listings are fetched again by their ID, so the
 * detail screen gets the fetched listing instead of the saved one.
 */
import type { RouteTarget } from '@/core/navigationRef';
import type { AccountRole } from '@/core/session/accountMapping';
import { getListingById } from '@/data/listings/listingsApi';
import { getSavedAuctionIdForListing } from '@/data/watchlist/watchlistApi';
import type { SavedListing } from '@/data/watchlist/watchlistStore';

interface AlertText {
  title: string;
  message: string;
}

async function getAuctionTarget(
  { id, auction }: SavedListing,
  role: AccountRole,
): Promise<RouteTarget | AlertText> {
  // Checked first, so other roles cause no request.
  if (role !== 'dealer') {
    return {
      title: 'Dealer account required',
      message: 'Only verified motor traders can open trade auctions.',
    };
  }
  try {
    // The lookup runs only if the saved listing has no auction ID. Awaiting it inside `try` turns
    // a failed request into the alert below.
    const auctionId = auction?.id ?? (await getSavedAuctionIdForListing(id));
    if (auctionId) return { name: 'AuctionDeepLink', params: { auctionId } };
  } catch {
    return {
      title: 'Unable to open auction',
      message: 'Check your connection and dealer verification, then try again.',
    };
  }
  // Reached when the lookup succeeded but found no auction.
  return {
    title: 'Auction unavailable',
    message: 'This saved auction is no longer available. Check Live Auctions.',
  };
}

/** Returns the screen to open, or an alert that says why it can't be opened. */
export async function loadSavedTarget(
  listing: SavedListing,
  { role, makeOffer }: { role: AccountRole; makeOffer: boolean },
): Promise<RouteTarget | AlertText> {
  if (listing.listingType === 'AUCTION') return getAuctionTarget(listing, role);
  const latest = await getListingById(listing.id);
  return latest
    ? { name: 'VehicleDetail', params: { listing: latest, makeOffer } }
    : {
        title: 'Vehicle unavailable',
        message: 'Could not load this vehicle. Check your connection and try again.',
      };
}
