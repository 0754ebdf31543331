import { type RouteProp, useRoute } from '@react-navigation/native';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import type { MainStackParamList } from '@/navigation/routeParams';
import { VehiclePage } from './page/VehiclePage';

/** A vehicle that is for sale at a price. Another vehicle or another person gets a page of its own. */
export function VehicleDetailScreen() {
  const { listing, makeOffer } = useRoute<RouteProp<MainStackParamList, 'VehicleDetail'>>().params;
  const userId = useAuthStore(selectCurrentUserId);
  return <VehiclePage key={`${listing.id} ${userId}`} listing={listing} makeOffer={makeOffer === true} />;
}
