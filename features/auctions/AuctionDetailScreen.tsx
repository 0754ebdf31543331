/*
 * Opens the auction page for a listing that has an auction, and a substitute page for one that
 * doesn't. The key gives each auction a fresh page, without state from the one before.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AuctionPage } from './detail/AuctionPage';
import { NoAuctionPage } from './detail/NoAuctionPage';

export function AuctionDetailScreen() {
  const { listing } = useRoute<RouteProp<MainStackParamList, 'LiveAuctionDetailed'>>().params;
  return listing.auctionId ? (
    <AuctionPage key={listing.auctionId} listing={listing} />
  ) : (
    <NoAuctionPage listing={listing} />
  );
}
