import { type RouteProp, useRoute } from '@react-navigation/native';
import { countOf } from '@/core/formats';
import { usePages } from '@/core/loading/usePages';
import { openTarget } from '@/core/navigationRef';
import { VehicleCard } from '@/features/vehicle/offered/cards/VehicleCard';
import { vehicleTarget } from '@/features/vehicle/offered/vehicleTarget';
import { ListPage } from '@/navigation/frames/ListPage';
import type { MainRoutes } from '@/navigation/routeParams';
import { getSellerListings } from './sellerApi';

/** Everything that one seller has on offer. */
export function SellerAllListingsScreen() {
  const { sellerId, sellerName } = useRoute<RouteProp<MainRoutes, 'SellerAllListings'>>().params;
  const { total, ...list } = usePages((page) => getSellerListings(sellerId, page), {
    key: sellerId,
    failure: 'Could not load this seller’s listings.',
  });
  return (
    <ListPage
      cards
      title={sellerName || 'Seller'}
      subtitle={total === undefined ? 'Active listings' : countOf(total, 'active listing')}
      load={list}
      items={list.items}
      keyOf={({ id }) => id}
      renderRow={(listing) => (
        <VehicleCard listing={listing} onPress={() => openTarget(vehicleTarget(listing))} />
      )}
      empty={{
        icon: 'car-outline',
        title: 'No active listings',
        subtitle: 'This seller has no cars for sale right now.',
      }}
    />
  );
}
