/*
 * Checks how raw listings become `CarListing` objects and how vehicle codes turn into labels and
 * back. Most cases send a small listing with one kind of gap or wrong type and compare only the
 * fields concerned, because `toMatchObject` ignores the others. Casts through `unknown` let the
 * tests send values that the types forbid but that can occur at run time.
 */
import type { ApiListing } from './apiListing';
import { mapApiListingToCarListing } from './carListing';
import {
  BODY_TYPE_LABELS,
  FUEL_TYPE_LABELS,
  formatTransmission,
  mapCategory,
  mapFuelType,
  toBackendBodyType,
  toBackendFuelType,
} from './vehicleCodes';

test('uses neutral values for all missing fields', () => {
  expect(mapApiListingToCarListing({ id: 'a' })).toMatchObject({
    make: 'Unknown',
    variant: '',
    year: null,
    price: null,
    mileage: null,
    fuelType: 'Not specified',
    category: 'Not specified',
    images: [],
    seller: undefined,
    dealer: 'Private Seller',
    isSellerVerified: false,
    motHistory: null,
    owners: null,
  });
});

// "5+" must give 5, which a plain `Number("5+")` would not, as that is `NaN`. The empty object for
// `motHistory` checks that only arrays are kept.
test('reads numbers sent as text, and prefers `type` to `listingType`', () => {
  const sent: ApiListing = {
    id: 'a',
    price: '12495.50',
    deliveryPricePerMile: '1.25' as unknown as number,
    owners: '5+',
    type: 'AUCTION',
    listingType: 'CLASSIFIED',
    motHistory: {},
  };
  expect(mapApiListingToCarListing(sent)).toMatchObject({
    price: 12495.5,
    deliveryPricePerMile: 1.25,
    owners: 5,
    listingType: 'AUCTION',
    motHistory: null,
  });
});

// An empty company name must fall through to the personal name, and a `null` last name must not
// leave a trailing space or the word "null".
test.each([
  [{ dealerProfile: { companyName: 'Harbour Cars' }, firstName: 'Jo' }, 'Harbour Cars'],
  [{ dealerProfile: { companyName: '' }, firstName: 'Jo', lastName: null }, 'Jo'],
  [{ firstName: 'Jo', lastName: 'Marsh' }, 'Jo Marsh'],
  [null, 'Private Seller'],
])('names the seller %j', (seller, name) => {
  // None of these sellers has an `id`, so this also shows that the name doesn't depend on the
  // mapped `seller` object.
  expect(mapApiListingToCarListing({ id: 'a', seller }).dealer).toBe(name);
});

test('a seller is only verified if `isVerified` is `true`, not "true"', () => {
  // The `id` is needed here. Without it `seller` would be `undefined`, and the second value would
  // be `undefined` instead of `false`.
  const unverifiedSeller = { id: 's', dealerProfile: { isVerified: 'true' as unknown as boolean } };
  const { isSellerVerified, seller } = mapApiListingToCarListing({ id: 'a', seller: unverifiedSeller });
  expect([isSellerVerified, seller?.isVerifiedDealer]).toEqual([false, false]);
});

test('treats values of the wrong type as missing', () => {
  const sent = {
    id: 'a',
    title: 9,
    make: 7,
    writeOffCategory: 2,
    fuelType: 3,
    bodyType: 5,
    serviceHistory: {},
    images: [null, 'front.jpg'],
  };
  // `null` is dropped from `images` while the valid entry stays, so one bad entry doesn't cost the
  // whole list.
  expect(mapApiListingToCarListing(sent as unknown as ApiListing)).toMatchObject({
    title: undefined,
    make: 'Unknown',
    writeOffCategory: null,
    fuelType: 'Not specified',
    category: 'Not specified',
    bodyTypeRaw: null,
    serviceHistory: null,
    images: ['front.jpg'],
  });
});

test('converts codes to labels and back', () => {
  // The category and the label come from separate mappings: a station wagon has the label "Wagon"
  // but no category of its own.
  expect([mapCategory('HGV_TIPPER'), mapCategory('STATION_WAGON'), BODY_TYPE_LABELS.STATION_WAGON]).toEqual([
    'HGV',
    'Not specified',
    'Wagon',
  ]);
  expect([mapFuelType('PLUGIN_HYBRID'), mapFuelType('  ')]).toEqual(['Plug-in Hybrid', 'Not specified']);
  // Codes such as "PLUGIN_HYBRID" contain underscores, so one in the result would mean that a code
  // was shown in place of its label.
  expect(Object.keys(FUEL_TYPE_LABELS).map(mapFuelType).join()).not.toContain('_');
  // Case, outer spaces and the separator between the two words must make no difference.
  expect([' semi auto ', 'Semi-Auto', 'SEMIAUTOMATIC', null].map(formatTransmission)).toEqual([
    'Semi-Automatic',
    'Semi-Automatic',
    'Semi-Automatic',
    'Not specified',
  ]);
  expect([toBackendFuelType('Plug-in Hybrid'), toBackendFuelType('')]).toEqual(['PLUGIN_HYBRID', undefined]);
  // A value that is already a code must come back unchanged, so callers may pass either form.
  expect([toBackendBodyType('Coupe'), toBackendBodyType('PICKUP_TRUCK')]).toEqual(['COUPE', 'PICKUP_TRUCK']);
});
