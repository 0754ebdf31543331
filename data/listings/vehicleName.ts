import { ifSpecified } from './vehicleCodes';

interface NamedVehicle {
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
}

/** "2019 Ford Focus" */
export const vehicleName = (vehicle: NamedVehicle | null | undefined): string =>
  [vehicle?.year, vehicle?.make, vehicle?.model].filter(Boolean).join(' ');

/** Returns "2019 Ford Focus", or the title if the make or model isn't specified and there is a title. */
export const vehicleDisplayName = (vehicle: NamedVehicle & { title?: string | null }): string =>
  (!(ifSpecified(vehicle.make) && ifSpecified(vehicle.model)) && vehicle.title) || vehicleName(vehicle);

export const listingTitle = (
  listing: (NamedVehicle & { title?: string | null }) | null | undefined,
  fallback = 'Untitled',
): string => listing?.title || vehicleName(listing) || fallback;

/** Returns "AB12CDE" for "ab12 cde". */
export const normalizeVrm = (input: string | null | undefined): string =>
  (input ?? '').replace(/\s/g, '').toUpperCase();
