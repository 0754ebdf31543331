import { useLoad } from '@/core/loading/useLoad';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { getRawListingById } from '@/data/listings/listingsApi';

async function findTitle(id: string): Promise<[string, string]> {
  const { title, year, make, model } = (await getRawListingById(id)) ?? {};
  return [id, title || [year, make, model].filter(Boolean).join(' ')];
}

/** Names the vehicles of requests that come without a name, each looked up once. */
export function useListingTitles(requests: readonly DeliveryRequest[]) {
  const nameless = requests.filter(({ listing, listingId }) => listingId && !listing?.title);
  const ids = [...new Set(nameless.map(({ listingId }) => listingId))];
  const { data } = useLoad(async () => Object.fromEntries(await Promise.all(ids.map(findTitle))), {
    key: ids.join(),
    keep: true,
    enabled: ids.length > 0,
    on: 'mount',
  });
  return ({ listing, listingId }: DeliveryRequest): string =>
    listing?.title || data?.[listingId] || 'Vehicle listing';
}
