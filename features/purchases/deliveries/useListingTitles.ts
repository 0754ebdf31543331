import { useLoad } from '@/core/loading/useLoad';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { getRawListingById } from '@/data/listings/listingsApi';
import { listingTitle } from '@/data/listings/vehicleName';

const findTitle = async (id: string): Promise<[string, string]> => [
  id,
  listingTitle(await getRawListingById(id), ''),
];

/** Names the vehicles of requests that come without a name, each looked up once. */
export function useListingTitles(requests: readonly DeliveryRequest[]) {
  const nameless = requests.filter(({ listing, listingId }) => listingId && !listing?.title);
  const ids = [...new Set(nameless.map(({ listingId }) => listingId))];
  const { data } = useLoad(async () => Object.fromEntries(await Promise.all(ids.map(findTitle))), {
    key: ids.join(),
    keepPreviousData: true,
    enabled: ids.length > 0,
    on: 'mount',
  });
  return ({ listing, listingId }: DeliveryRequest): string =>
    listing?.title || data?.[listingId] || 'Vehicle listing';
}
