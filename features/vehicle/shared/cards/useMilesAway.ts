import type { CarListing } from '@/data/listings/carListing';
import { haversineDistanceMiles } from '@/data/location/distance';
import { useLocation } from '@/data/location/LocationProvider';

/** How far a vehicle stands from the person; null unless both places are known. */
export function useMilesAway({ latitude, longitude }: Pick<CarListing, 'latitude' | 'longitude'>) {
  const here = useLocation();
  if (here.latitude === null || here.longitude === null || latitude === null || longitude === null)
    return null;
  return haversineDistanceMiles(here.latitude, here.longitude, latitude, longitude);
}
