import type { CarListing } from '@/data/listings/carListing';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { alert } from '@/platform/dialog';

/** Also returns `true` for staff of the dealership that sells the vehicle, once their permissions have loaded. */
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
