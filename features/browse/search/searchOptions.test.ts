/*
 * Checks how spellings of makes, models and variants are matched, and how the catalogue is joined
 * with live listings. The first tests cover the make helpers, on which the later ones rely to find
 * records spelled in another way. The tests of the three search functions compare results with the
 * catalogue itself, so what remains is what the listings added. Their fixed lengths depend on the
 * catalogue's size and must be updated with it.
 */
import { CAR_MAKES, getModelsForMake } from '@/data/listings/catalogue/carModels';
import { getVariantsForModel } from '@/data/listings/catalogue/carVariants';
import { canonicalMake, sameMake } from '@/data/listings/catalogue/makeNames';
import { mergeSearchOptions, searchMakes, searchModels, searchVariants } from './searchOptions';

// Case, accents and outer spaces don't prevent a match here, but a doubled space or an unlisted
// form such as "Dodge-(USA)" does. A make without a match comes back merely trimmed, so " bmw "
// gives "bmw".
test.each([
  ['mercedes', 'Mercedes-Benz'],
  [' MERCEDES BENZ ', 'Mercedes-Benz'],
  ['mercedesbenz', 'Mercedes-Benz'],
  ['Mercedes  Benz', 'Mercedes  Benz'],
  ['Mercedes-Benz Vans', 'Mercedes-Benz Vans'],
  ['dodge', 'Dodge'],
  ['DodgeUSA', 'Dodge'],
  ['Dodge-usa', 'Dodge'],
  ['DODGE (USA)', 'Dodge'],
  ['Dodge(USA)', 'Dodge'],
  ['Dodge-(USA)', 'Dodge-(USA)'],
  ['CITROEN', 'Citroën'],
  ['CITROËN', 'Citroën'],
  ['ŠKODA', 'Skoda'],
  [' bmw ', 'bmw'],
])('spells the make %p as %p', (make, spelling) => {
  expect(canonicalMake(make)).toBe(spelling);
});

test("leaves the catalogue's own makes as they are", () => {
  // If a catalogue name were respelled, `searchModels` would look up its models under the wrong
  // name.
  expect(CAR_MAKES.map(canonicalMake)).toEqual(CAR_MAKES);
});

// Accents are ignored for Citroën but not in general, as the last row shows.
test.each([
  ['Citroen', 'citroën', true],
  ['BMW', ' bmw', true],
  ['Land-Rover', 'Land Rover', false],
  ['Mini', 'Míni', false],
])('whether %p and %p are the same make: %p', (a, b, same) => {
  expect(sameMake(a, b)).toBe(same);
});

test('keeps the first spelling of each option, and sorts numbers as text', () => {
  const spellings = [' Golf ', 'golf', null, '  ', '80'];
  // "golf" and "GOLF" share a key with " Golf ", and "eclair" with "Éclair", so the earlier
  // spelling stays. "100" precedes "80" because "1" sorts before "8".
  expect(mergeSearchOptions(spellings, ['GOLF', 'Éclair', undefined, '100'], ['eclair', 'Fox'])).toEqual([
    '100',
    '80',
    'Éclair',
    'Fox',
    'Golf',
  ]);
  // The input list must keep its `null` and blank entries, as merging may not change it.
  expect(spellings).toHaveLength(5);
});

/**
 * Compares exactly, so a second spelling of a known option would show up as added.
 */
const getAdded = (options: string[], existing: readonly string[]) =>
  options.filter((option) => !existing.includes(option));

test.each([
  ['nothing for other spellings', ['MERCEDES BENZ', 'Dodge (USA)', 'bmw', 'Škoda', 'citroen'], '', []],
  ['a spelling that no other make has', ['Land-Rover'], '', ['Land-Rover']],
  ['the first spelling of a new make', [' Bailey ', 'BAILEY'], '', ['Bailey']],
  ['a new make of the chosen type', ['Bailey'], 'CAR', ['Bailey']],
  ['no make of another type', ['Bailey'], 'MOTORCYCLE', []],
])('adds to the makes %s', (_, makes, vehicleType, expected) => {
  // All records are cars, which is why choosing 'MOTORCYCLE' adds nothing.
  const records = makes.map((make) => ({ make, vehicleType: 'CAR' }));
  const options = searchMakes(records, vehicleType);
  expect(getAdded(options, CAR_MAKES)).toEqual(expected);
  // 193 is the number of makes from the catalogue alone. This also catches a catalogue make that
  // gets lost.
  expect(options).toHaveLength(193 + expected.length);
});

test('joins the models of a make with those of live listings', () => {
  const records = [
    { make: 'MERCEDES', model: 'a-class', vehicleType: 'CAR' },
    { make: 'mercedes benz', model: 'Sprinter Camper', vehicleType: 'VAN' },
    { make: 'Mercedes-Benz' },
    { make: 'Porsche', model: 'Cayenne Coupe' },
    { make: 'Bailey', model: 'Unicorn' },
  ];
  const models = getModelsForMake('Mercedes-Benz');
  // "a-class" merges into the catalogue's entry and the record without a model is skipped, which
  // leaves one addition.
  expect(getAdded(searchModels(records, 'Mercedes'), models)).toEqual(['Sprinter Camper']);
  // The type 'CAR' excludes the van, so just the catalogue's 73 models remain.
  expect(searchModels(records, 'Mercedes', 'CAR')).toHaveLength(73);
  expect(searchModels(records, 'porsche')).toContain('Cayenne Coupé');
  expect(searchModels(records, 'Porsche')).not.toContain('Cayenne Coupe');
  // The catalogue has no models for this make, so the list comes from the listings alone.
  expect(searchModels(records, 'bailey')).toEqual(['Unicorn']);
  expect(searchModels([], 'Audi').slice(0, 4)).toEqual(['100', '200', '80', '90']);
});

test('joins the variants of a model with those of live listings', () => {
  const records = [
    { make: 'CITROEN', model: 'C3', variant: 'Red Block', vehicleType: 'CAR' },
    { make: 'Citroën', model: ' c3 ', variant: 'vtr+' },
    { make: 'Citroën', model: 'C4', variant: 'Other' },
    { make: 'Citroën', variant: 'No model' },
    { make: 'Citroën', model: 'C3' },
  ];
  const variants = getVariantsForModel('Citroën', 'C3');
  const options = searchVariants(records, 'Citroen', 'c3');
  // "vtr+" is already known in another case, "Other" belongs to the C4, and the last two records
  // lack a model or a variant.
  expect(getAdded(options, variants)).toEqual(['Red Block']);
  expect(options).toHaveLength(18);
  // Neither the car nor the records without a type pass as 'VAN', so 17 of the 18 remain.
  expect(searchVariants(records, 'Citroen', 'c3', 'VAN')).toHaveLength(17);
});
