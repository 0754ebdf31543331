/*
 * Gives the distance in miles between the user and a listing, or null if a coordinate is unknown.
 */
import type { CarListing } from '@/data/listings/carListing';
import { haversineDistanceMiles } from '@/data/location/distance';
import { useLocation } from '@/data/location/LocationProvider';

export function useMilesAway({ latitude, longitude }: Pick<CarListing, 'latitude' | 'longitude'>) {
  const userLocation = useLocation();
  // Compares with null because 0 is a valid latitude and longitude.
  if (
    userLocation.latitude === null ||
    userLocation.longitude === null ||
    latitude === null ||
    longitude === null
  )
    return null;
  return haversineDistanceMiles(userLocation.latitude, userLocation.longitude, latitude, longitude);
}
