/*
 * Checks which listings reach the body type guide, how its browse buttons are worded and which
 * facts a car shows. Each case starts from one CLASSIFIED, ACTIVE car with a price and changes
 * just the fields under test, so a failing row points to that field. The label test runs on the
 * real guide entries, not on samples.
 */
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';
import { bodyGuidePreview, browseLabel, getCarFacts } from './bodyGuideRules';
import { nativeBodyTypes } from './nativeBodyTypes';

/**
 * The change is spread last, so it wins over the title and year set here as well as over the
 * mapped fields.
 */
const car = (change: Partial<CarListing> = {}): CarListing => ({
  ...mapApiListingToCarListing({ id: 'a', type: 'CLASSIFIED', status: 'ACTIVE', price: '4500' }),
  title: 'Ardent Vale',
  year: 2019,
  ...change,
});

// The price row with null matters because Number(null) is 0, which fails the same check as a price
// of 0.
test.each<[Partial<CarListing>, boolean]>([
  [{}, true],
  [{ listingType: 'AUCTION' }, false],
  [{ status: 'SOLD' }, false],
  [{ title: '' }, false],
  [{ price: 0 }, false],
  [{ price: null }, false],
])('whether a car with %j is shown: %s', (change, isShown) => {
  expect(bodyGuidePreview([car(change)])).toHaveLength(isShown ? 1 : 0);
});

test('shows the first eight cars in their order', () => {
  // The car at index 0 has price 0 and is dropped, so the result runs from 1 to 8. Cutting to
  // eight before filtering would give seven cars.
  const cars = Array.from({ length: 12 }, (_, index) => car({ id: String(index), price: index }));
  expect(bodyGuidePreview(cars).map(({ id }) => id)).toEqual(['1', '2', '3', '4', '5', '6', '7', '8']);
});

test('each body type has its own button label', () => {
  // The order counts too: adding, renaming or moving a guide entry means changing this list.
  expect(nativeBodyTypes.map(({ key, name }) => `${key}: ${browseLabel(name)}`)).toEqual([
    'HATCHBACK: Browse used hatchbacks',
    'SUV: Browse used SUVs',
    'ESTATE: Browse used estate cars',
    'SEDAN: Browse used saloons',
    'COUPE: Browse used coupés',
    'CONVERTIBLE: Browse used convertibles',
    'MPV: Browse used MPVs and people carriers',
    'PICKUP_TRUCK: Browse used pickup trucks',
  ]);
});

// The second row has no year because the title already contains 2019, and shows STEAM as it is
// because that code has no label.
test.each<[Partial<CarListing>, string]>([
  [{ fuelTypeRaw: 'PLUGIN_HYBRID', transmissionRaw: 'CVT' }, '2019 · Plug-in · CVT'],
  [{ title: '2019 Ardent Vale', fuelTypeRaw: 'STEAM' }, 'STEAM · Not specified'],
  [{ year: null }, 'Not specified · Not specified'],
])('the facts of a car with %j: %s', (change, line) => {
  expect(getCarFacts(car(change)).filter(Boolean).join(' · ')).toBe(line);
});
