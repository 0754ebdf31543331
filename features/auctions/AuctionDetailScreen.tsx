import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AuctionPage } from './detail/AuctionPage';
import { NoAuctionPage } from './detail/NoAuctionPage';

/** The `key` resets the page's state when the route changes to another auction. */
export function AuctionDetailScreen() {
  const { listing } = useRoute<RouteProp<MainStackParamList, 'LiveAuctionDetailed'>>().params;
  return listing.auctionId ? (
    <AuctionPage key={listing.auctionId} listing={listing} />
  ) : (
    <NoAuctionPage listing={listing} />
  );
}
