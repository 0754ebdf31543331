import type { CarListing } from '@/data/listings/carListing';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { alert } from '@/platform/dialog';

/** Whether the user sells the vehicle, or works for the dealership that does. */
export function useIsSeller({ seller }: CarListing): boolean {
  const { actingUserId } = useDealershipPermissions();
  return actingUserId !== undefined && seller?.id === actingUserId;
}

/** Sellers see the same page as buyers, but can't send themselves a message or an offer. */
export const alertOwnVehicle = () =>
  alert({
    title: 'This is your own vehicle',
    message: 'Buyers use this page to message you and make offers.',
  });
