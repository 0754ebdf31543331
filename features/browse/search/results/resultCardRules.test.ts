/*
 * Checks the texts, letters and colours of result cards without rendering any.
 */
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import {
  distanceText,
  getResultFacts,
  mainButtonLabel,
  ribbonColor,
  writeOffLetter,
} from './resultCardRules';

const leeds = { location: 'Leeds, West Yorkshire' };

// A mileage of 0 is a known fact, so it stays.
test('lists the facts of a result, and leaves out unknown ones', () => {
  const car = { id: 'a', year: 2019, mileage: 0, transmission: 'MANUAL', bodyType: 'SEDAN', ...leeds };
  const facts = (changes: object, miles: number | null = null) =>
    getResultFacts(mapApiListingToCarListing({ ...car, ...changes }), miles);
  expect(facts({ fuelType: 'PLUGIN_HYBRID' }, 12.4)).toEqual([
    '2019',
    '0 mi',
    'Plug-in',
    'Manual',
    'Sedan',
    '12 mi away',
  ]);
  // `STEAM` has no label, so it is dropped like the facts that are `null`, and only the town
  // remains.
  expect(facts({ year: null, mileage: null, fuelType: 'STEAM', transmission: null, bodyType: null })).toEqual(
    ['Leeds'],
  );
});

test.each([
  [0.4, '< 1 mi away'],
  [1.5, '2 mi away'],
  [null, 'Leeds'],
])('%s miles away is shown as "%s"', (miles, text) => {
  expect(distanceText(leeds, miles)).toBe(text);
});

// The write-off category comes first and may be in lower case. `NONE` falls back to the condition,
// which must be in capitals.
test.each([
  ['cat_n', null, 'N'],
  ['CAT_C', null, null],
  ['NONE', 'CAT_S', 'S'],
  [null, 'CAT_D', null],
  [null, 'cat_s', null],
  [null, null, null],
])('a write-off %s in condition %s has the letter %s', (writeOffCategory, conditionRaw, letter) => {
  expect(writeOffLetter({ writeOffCategory: writeOffCategory as 'CAT_N', conditionRaw })).toBe(letter);
});

// Sold wins over auction, and auction wins over an accepted offer.
test.each([
  ['SOLD', 'AUCTION', 'View Sold Vehicle'],
  ['OFFER_ACCEPTED', 'AUCTION', 'View auction'],
  ['OFFER_ACCEPTED', 'CLASSIFIED', 'View Sale Pending'],
  ['ACTIVE', null, 'View Details'],
] as const)('the button for status %s and type %s says "%s"', (status, listingType, label) => {
  expect(mainButtonLabel({ status, listingType })).toBe(label);
});

// Plain objects inherit `constructor`, so a bare lookup would return a function instead of a
// colour.
test('a ribbon has the colour of its label, or the brand’s colour for unknown labels', () => {
  expect([ribbonColor('Weekend Deal'), ribbonColor('constructor')]).toEqual(['#7c3aed', '#C91620']);
});
