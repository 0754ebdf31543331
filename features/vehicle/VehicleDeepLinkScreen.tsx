import { type RouteProp, useRoute } from '@react-navigation/native';
import { ApiError } from '@/core/requests/apiClient';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import type { MainRoutes } from '@/navigation/routeParams';
import { LinkLanding } from './landing/LinkLanding';
import { vehicleTarget } from './offered/vehicleTarget';
import { getVehicle } from './page/vehicleApi';

const findVehicle = (slug: string) =>
  getVehicle(slug).then(
    (listing) => vehicleTarget(mapApiListingToCarListing(listing)),
    // Only the server can say that there is no such vehicle.
    (error) =>
      Promise.reject(
        error instanceof ApiError && error.status === 404 ? new Error('Vehicle not found') : error,
      ),
  );

/** Follows a link to a vehicle. */
export function VehicleDeepLinkScreen() {
  const { slug } = useRoute<RouteProp<MainRoutes, 'VehicleDeepLink'>>().params;
  return (
    <LinkLanding
      id={slug}
      find={() => findVehicle(slug)}
      opening="Opening vehicle…"
      title="Vehicle unavailable"
      failure="Could not open this vehicle."
      back="BACK TO CARS"
    />
  );
}
