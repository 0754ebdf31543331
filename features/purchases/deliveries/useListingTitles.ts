import { useLoad } from '@/core/loading/useLoad';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { getRawListingById } from '@/data/listings/listingsApi';
import { listingTitle } from '@/data/listings/vehicleName';

const loadTitle = async (id: string): Promise<[string, string]> => [
  id,
  listingTitle(await getRawListingById(id), ''),
];

/**
 * Returns a function that looks up the vehicle's title for a request. Loads titles that are missing in the requests.
 */
export function useListingTitles(requests: readonly DeliveryRequest[]) {
  const untitledRequests = requests.filter(({ listing, listingId }) => listingId && !listing?.title);
  const ids = [...new Set(untitledRequests.map(({ listingId }) => listingId))];
  const { data } = useLoad(async () => Object.fromEntries(await Promise.all(ids.map(loadTitle))), {
    key: ids.join(),
    keepPreviousData: true,
    enabled: ids.length > 0,
    on: 'mount',
  });
  return ({ listing, listingId }: DeliveryRequest): string =>
    listing?.title || data?.[listingId] || 'Vehicle listing';
}
