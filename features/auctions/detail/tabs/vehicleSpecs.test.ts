/*
 * Tests the specification groups from API listing to finished rows, so the mapper is covered along
 * with `getVehicleSpecs`.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { getVehicleSpecs } from './vehicleSpecs';

/**
 * Joins each row into one string such as "MOT Status: Valid: good"; a row without a tone ends
 * after its value.
 */
const specsOf = (listing: Partial<ApiListing>) =>
  getVehicleSpecs(mapApiListingToCarListing({ id: 'car', ...listing })).map(({ title, rows }) => [
    title,
    ...rows.map(({ label, value, tone }) => [label, value, tone].filter(Boolean).join(': ')),
  ]);

test('the specification leaves out missing facts', () => {
  expect(
    specsOf({
      make: 'Ford',
      bodyType: 'PICKUP_TRUCK',
      mileage: 0,
      isImported: true,
      engineSize: 1995,
      bhp: 0,
      combinedMpg: 44.1,
      extraUrbanMpg: null,
      motStatus: 'Valid',
      taxStatus: 'SORN',
    }),
  ).toEqual([
    ['Overview', 'Make: Ford', 'Body Type: PICKUP TRUCK', 'Vehicle origin: Imported vehicle'],
    ['Performance', 'Engine: 2.0L (1995cc)', 'Fuel Economy: 44.1 mpg combined'],
    ['MOT & Tax', 'MOT Status: Valid: good', 'Tax Status: SORN'],
  ]);
  // The valid MOT is ignored for a caravan, and the empty Performance group disappears as well.
  expect(specsOf({ make: 'Swift', bodyType: 'CARAVAN', motStatus: 'Valid' })).toEqual([
    ['Overview', 'Make: Swift', 'Body Type: CARAVAN'],
  ]);
});
