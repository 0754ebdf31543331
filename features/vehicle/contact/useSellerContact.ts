import type { CarListing } from '@/data/listings/carListing';
import { alertOwnVehicle, useIsSeller } from '@/features/vehicle/ownVehicle';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { useSheet } from '@/ui/useSheet';
import type { Availability } from './automatedChat';

export interface SellerContact {
  /**
   * Opens the enquiry form, or the automated chat if the seller has no account. Instead, it may ask the user to sign
   * in, or say that the vehicle is the user's own.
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
