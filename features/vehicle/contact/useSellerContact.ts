import type { CarListing } from '@/data/listings/carListing';
import { alertOwnVehicle, useIsSeller } from '@/features/vehicle/ownVehicle';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { useSheet } from '@/ui/useSheet';
import type { Availability } from './cannedChat';

/** The ways to write to the seller of the vehicle on show. */
export interface SellerContact {
  /** Opens the enquiry, or the scripted chat for a seller without an account. Guests sign in first. */
  open: () => void;
  sheet: ReturnType<typeof useSheet>;
  isAvailable: Availability;
}

/** `isCurrent`: the full record is there; until then nobody says that the vehicle is still for sale. */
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
