import { useAction } from '@/core/loading/useAction';
import { findListing } from '@/data/listings/listingsApi';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { alert } from '@/platform/dialog';
import { vehicleTarget } from './vehicleTarget';

interface Messages {
  /** For a vehicle that is on offer no more. */
  notFound: string;
  /** For one that could not be loaded. */
  title: string;
  fallbackMessage: string;
}

/** Opens the vehicle behind an offer or a payment, which may be gone. */
export function useOpenVehicle({ notFound, ...actionTexts }: Messages) {
  const opening = useAction(actionTexts);
  const openAfterLoading = useAsyncNavigation();

  async function find(listingId: string, isCurrent: () => boolean) {
    const vehicle = await findListing(listingId);
    if (vehicle) return vehicleTarget(vehicle);
    if (isCurrent()) void alert({ title: 'Not available', message: notFound });
    return null;
  }
  return {
    open: (listingId: string) =>
      void opening.run(() => openAfterLoading((isCurrent) => find(listingId, isCurrent)), listingId),
    /** Whether this vehicle has been pressed and is on its way. */
    isOpening: opening.isBusy,
  };
}
