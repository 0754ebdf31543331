import { useAction } from '@/core/loading/useAction';
import { findListing } from '@/data/listings/listingsApi';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { alert } from '@/platform/dialog';
import { vehicleTarget } from './vehicleTarget';

interface Words {
  /** For a vehicle that is on offer no more. */
  gone: string;
  /** For one that could not be loaded. */
  title: string;
  failure: string;
}

/** Opens the vehicle behind an offer or a payment, which may be gone. */
export function useOpenVehicle({ gone, ...failed }: Words) {
  const opening = useAction(failed);
  const openLater = useAsyncNavigation();

  async function find(listingId: string, isCurrent: () => boolean) {
    const vehicle = await findListing(listingId);
    if (vehicle) return vehicleTarget(vehicle);
    if (isCurrent()) void alert({ title: 'Not available', message: gone });
    return null;
  }
  return {
    open: (listingId: string) =>
      void opening.run(() => openLater((isCurrent) => find(listingId, isCurrent)), listingId),
    /** Whether this vehicle has been pressed and is on its way. */
    isOpening: opening.isBusy,
  };
}
