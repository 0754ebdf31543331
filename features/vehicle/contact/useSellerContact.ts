import type { CarListing } from '@/data/listings/carListing';
import { alertOwnVehicle, useIsSeller } from '@/features/vehicle/ownVehicle';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { useSheet } from '@/ui/useSheet';
import type { Availability } from './automatedChat';

export interface SellerContact {
  /**
   * Opens the enquiry form, or the automated chat if the seller has no account. Asks guests to sign in, and tells
   * sellers and their staff that the vehicle is their own.
   */
  open: () => void;
  sheet: ReturnType<typeof useSheet>;
  isAvailable: Availability;
}

/** `isCurrent`: whether the full listing has loaded. Until then, `vehicle.status` may be outdated. */
export function useSellerContact(vehicle: CarListing, isCurrent: boolean): SellerContact {
  const isSeller = useIsSeller(vehicle);
  const sheet = useSheet();
  return {
    open() {
      if (isSeller) void alertOwnVehicle();
      else if (requireAccount()) sheet.open();
    },
    sheet,
    isAvailable: isCurrent ? (vehicle.status ?? 'ACTIVE') === 'ACTIVE' : null,
  };
}
