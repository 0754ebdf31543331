/*
 * Passes the listing from the route and the signed-in user's id from the session to `VehiclePage`.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import type { MainStackParamList } from '@/navigation/routeParams';
import { VehiclePage } from './page/VehiclePage';

/** The `key` resets the page for another vehicle or user. */
export function VehicleDetailScreen() {
  const { listing, makeOffer } = useRoute<RouteProp<MainStackParamList, 'VehicleDetail'>>().params;
  // This subscribes to the store, so signing in or out while the page is open changes the key.
  const userId = useAuthStore(selectCurrentUserId);
  // A missing `makeOffer` param becomes `false`.
  return <VehiclePage key={`${listing.id} ${userId}`} listing={listing} makeOffer={makeOffer === true} />;
}
