import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import type { CarListing } from '@/data/listings/carListing';
import { alert } from '@/platform/dialog';

/** Whether the person sells this vehicle themselves. */
export function useIsSeller({ seller }: CarListing): boolean {
  const userId = useAuthStore(signedInUserId);
  return userId !== undefined && seller?.id === userId;
}

/** Sellers see their page as buyers do, but can neither write to themselves nor make themselves an offer. */
export const tellSeller = () =>
  alert({
    title: 'This is your own vehicle',
    message: 'This is where buyers write to you and make their offers.',
  });
