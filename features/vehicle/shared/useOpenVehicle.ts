/*
 * Loads a vehicle by its id and then opens its page or live auction. `useAction` tracks which id
 * is busy and takes the texts for failed loads, while `useAsyncNavigation` receives the target and
 * supplies `isCurrent`. A vehicle that isn't found is no failure here: it gets its own message and
 * `null` as the target.
 */
import { useAction } from '@/core/loading/useAction';
import { findListing } from '@/data/listings/listingsApi';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { alert } from '@/platform/dialog';
import { vehicleTarget } from './vehicleTarget';

interface Messages {
  /** Shown if the server returns 404. */
  notFound: string;
  /** Shown after other errors. */
  title: string;
  fallbackMessage: string;
}

export function useOpenVehicle({ notFound, ...actionTexts }: Messages) {
  const opening = useAction(actionTexts);
  const openAfterLoading = useAsyncNavigation();

  async function find(listingId: string, isCurrent: () => boolean) {
    const vehicle = await findListing(listingId);
    if (vehicle) return vehicleTarget(vehicle);
    // During the load, the user may have pressed another vehicle or left the page, and a message
    // would then be out of place.
    if (isCurrent()) void alert({ title: 'Not available', message: notFound });
    return null;
  }
  return {
    open: (listingId: string) =>
      void opening.run(() => openAfterLoading((isCurrent) => find(listingId, isCurrent)), listingId),
    /** Whether the vehicle with this id was pressed and is loading. */
    isOpening: opening.isBusy,
  };
}
