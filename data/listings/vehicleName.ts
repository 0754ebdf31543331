import { ifSpecified } from './vehicleCodes';

interface NamedVehicle {
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
}

/** "2019 Ford Focus", as far as it's known. */
export const vehicleName = (vehicle: NamedVehicle | null | undefined): string =>
  [vehicle?.year, vehicle?.make, vehicle?.model].filter(Boolean).join(' ');

/** The name that stands over a vehicle. Sellers of caravans may leave make and model to the title. */
export const vehicleDisplayName = (vehicle: NamedVehicle & { title?: string | null }): string =>
  (!(ifSpecified(vehicle.make) && ifSpecified(vehicle.model)) && vehicle.title) || vehicleName(vehicle);

/** What a listing is called: its own title, or what stands for sale. */
export const listingTitle = (
  listing: (NamedVehicle & { title?: string | null }) | null | undefined,
  fallback = 'Untitled',
): string => listing?.title || vehicleName(listing) || fallback;

/** A registration as the official registers write it. */
export const normalizeVrm = (input: string | null | undefined): string =>
  (input ?? '').replace(/\s/g, '').toUpperCase();
