import { type RouteProp, useRoute } from '@react-navigation/native';
import { auctionTarget, getAuction } from '@/data/auctions/auctionsApi';
import type { MainStackParamList } from '@/navigation/routeParams';
import { DeepLinkLoader } from './landing/DeepLinkLoader';

/** Follows a link to an auction. */
export function AuctionDeepLinkScreen() {
  const { auctionId } = useRoute<RouteProp<MainStackParamList, 'AuctionDeepLink'>>().params;
  return (
    <DeepLinkLoader
      id={auctionId}
      find={async () => auctionTarget(await getAuction(auctionId))}
      opening="Opening auction…"
      title="Auction unavailable"
      missing="Auction not found"
      failure="Could not open this auction."
      back="BACK TO AUCTIONS"
    />
  );
}
