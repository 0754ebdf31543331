/*
 * Chooses between two links for a seller's listing: one focuses the auction it is linked to, the
 * other preselects it for a new auction. The linked auction comes first, whatever the listing's
 * own status is; the allowed actions count only without one.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { getActionsForListing } from '@/data/listings/listingStatus';
import type { MainStackParamList } from '@/navigation/routeParams';

interface AuctionChip {
  text: string;
  label: string;
  params: MainStackParamList['SellerAuctions'];
}

/** Returns a link to the linked auction, or to the form for creating one. `null` if neither is possible. */
export function getAuctionChip(listing: ApiListing): AuctionChip | null {
  const { id, linkedListingId, linkedListing } = listing;
  const status = linkedListing?.auction?.status;
  // The id alone isn't enough, because an auction can be linked to its classified listing. The
  // type or an auction status must show that the other side is the auction.
  if (linkedListingId && (linkedListing?.type === 'AUCTION' || status)) {
    return {
      text: status ? `Linked auction — ${status === 'ACTIVE' ? 'LIVE' : status}` : 'Linked auction',
      label: 'Open linked auction',
      params: { focusListingId: linkedListingId },
    };
  }
  if (!getActionsForListing(listing).some(({ key }) => key === 'also_auction')) return null;
  return {
    text: 'Also list on auction',
    label: 'Also list this vehicle on auction',
    params: { preselectListingId: id },
  };
}
