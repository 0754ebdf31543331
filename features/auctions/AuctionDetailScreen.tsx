import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainRoutes } from '@/navigation/routeParams';
import { AuctionPage } from './detail/AuctionPage';
import { LotPage } from './detail/LotPage';

/** One auction, followed live. Another auction gets a page of its own. */
export function AuctionDetailScreen() {
  const { listing } = useRoute<RouteProp<MainRoutes, 'LiveAuctionDetailed'>>().params;
  return listing.auctionId ? (
    <AuctionPage key={listing.auctionId} listing={listing} />
  ) : (
    <LotPage listing={listing} />
  );
}
