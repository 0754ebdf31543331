/*
 * Opens an auction from a link. The route supplies the auction's id, `findTarget` loads the
 * auction and turns it into a route, and `DeepLinkLoader` goes there or shows the failure texts
 * given here.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { auctionTarget, getAuction } from '@/data/auctions/auctionsApi';
import type { MainStackParamList } from '@/navigation/routeParams';
import { DeepLinkLoader } from './DeepLinkLoader';

export function AuctionDeepLinkScreen() {
  const { auctionId } = useRoute<RouteProp<MainStackParamList, 'AuctionDeepLink'>>().params;
  return (
    <DeepLinkLoader
      id={auctionId}
      findTarget={async () => auctionTarget(await getAuction(auctionId))}
      loadingText="Opening auction…"
      title="Auction unavailable"
      notFoundMessage="Auction not found"
      fallbackMessage="Could not open this auction."
      backLabel="BACK TO AUCTIONS"
    />
  );
}
