import { type RouteProp, useRoute } from '@react-navigation/native';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import type { MainRoutes } from '@/navigation/routeParams';
import { LinkLanding } from './landing/LinkLanding';
import { vehicleTarget } from './offered/vehicleTarget';
import { getVehicle } from './page/vehicleApi';

const findVehicle = async (slug: string) => vehicleTarget(mapApiListingToCarListing(await getVehicle(slug)));

/** Follows a link to a vehicle. */
export function VehicleDeepLinkScreen() {
  const { slug } = useRoute<RouteProp<MainRoutes, 'VehicleDeepLink'>>().params;
  return (
    <LinkLanding
      id={slug}
      find={() => findVehicle(slug)}
      opening="Opening vehicle…"
      title="Vehicle unavailable"
      missing="Vehicle not found"
      failure="Could not open this vehicle."
      back="BACK TO CARS"
    />
  );
}
