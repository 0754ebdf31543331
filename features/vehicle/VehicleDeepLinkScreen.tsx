/*
 * Opens a vehicle from a link that contains its slug. `DeepLinkLoader` calls `findVehicle` and
 * then opens the route it returns, or shows the texts given here.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import type { MainStackParamList } from '@/navigation/routeParams';
import { DeepLinkLoader } from './DeepLinkLoader';
import { getVehicle } from './page/vehicleApi';
import { vehicleTarget } from './shared/vehicleTarget';

/**
 * The server's listing is mapped first, and the route is built from the mapped form. Errors aren't
 * caught here, because `DeepLinkLoader` must tell a 404 from other failures.
 */
const findVehicle = async (slug: string) => vehicleTarget(mapApiListingToCarListing(await getVehicle(slug)));

export function VehicleDeepLinkScreen() {
  const { slug } = useRoute<RouteProp<MainStackParamList, 'VehicleDeepLink'>>().params;
  return (
    <DeepLinkLoader
      id={slug}
      findTarget={() => findVehicle(slug)}
      loadingText="Opening vehicle…"
      title="Vehicle unavailable"
      notFoundMessage="Vehicle not found"
      fallbackMessage="Could not open this vehicle."
      backLabel="BACK TO CARS"
    />
  );
}
