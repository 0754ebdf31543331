/*
 * Lists one seller's active listings page by page, with each card opening its vehicle. The route
 * supplies the seller's id for the requests and the name for the title, so the title doesn't wait
 * for loading.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { pluralize } from '@/core/formats';
import { usePages } from '@/core/loading/usePages';
import { navigateToTarget } from '@/core/navigationRef';
import { VehicleCard } from '@/features/vehicle/shared/cards/VehicleCard';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { getSellerListings } from './sellerApi';

export function SellerAllListingsScreen() {
  const { sellerId, sellerName } = useRoute<RouteProp<MainStackParamList, 'SellerAllListings'>>().params;
  // `total` is taken out for the subtitle, and the rest goes to `ListPage` as its loading state.
  const { total, ...list } = usePages((page) => getSellerListings(sellerId, page), {
    key: sellerId,
    fallbackMessage: 'Could not load this seller’s listings.',
  });
  // An empty name falls back to 'Seller'. The subtitle compares with `undefined`, so a total of 0
  // is still shown as a count.
  return (
    <ListPage
      cards
      title={sellerName || 'Seller'}
      subtitle={total === undefined ? 'Active listings' : pluralize(total, 'active listing')}
      load={list}
      items={list.items}
      keyExtractor={({ id }) => id}
      renderRow={(listing) => (
        <VehicleCard listing={listing} onPress={() => navigateToTarget(vehicleTarget(listing))} />
      )}
      empty={{
        icon: 'car-outline',
        title: 'No active listings',
        subtitle: 'This seller has no cars for sale right now.',
      }}
    />
  );
}
