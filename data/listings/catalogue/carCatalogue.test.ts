/*
 * Guards the hand-kept tables of makes, models and variants, and the two functions that search
 * them. The first tests look at the data itself: repeats, stray separators, order, and keys in the
 * variants table that must point to a listed make and model. Exact counts make an accidental loss
 * visible, so a deliberate change to the tables needs new numbers here. The last tests cover how
 * forgiving the searches are.
 */
import { CAR_MAKES, getModelsForMake, MODELS_BY_MAKE } from './carModels';
import { getVariantsForModel, VARIANTS_BY_MODEL } from './carVariants';

/**
 * NFD splits "ë" into "e" and a separate mark, which the next step removes, so the order matters.
 * "Citroën" and "Citroen" both become "citroen" and count as the same name.
 */
const normalize = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();
/**
 * Returns the second and later occurrences, since `findIndex` gives the position of the first. An
 * empty result means that there are no repeats.
 */
const findRepeated = (names: readonly string[]) =>
  names.filter((name, index) => names.findIndex((other) => normalize(other) === normalize(name)) !== index);
/**
 * Rejects empty names, outer spaces, and the characters "|" and ",". The comma separates entries
 * in the table, and "|" joins make and model in the variant keys.
 */
const findMalformed = (names: readonly string[]) =>
  names.filter((name) => !/^[^\s|,][^|,]*$/.test(name) || /\s$/.test(name));
/**
 * A name that isn't in the table gives `undefined`, so the comparison fails with a readable list
 * instead of throwing.
 */
const getSizes = (table: Readonly<Record<string, readonly string[]>>, names: string[]) =>
  names.map((name) => table[name]?.length);

test('has 193 different makes in alphabetical order', () => {
  expect(CAR_MAKES).toHaveLength(193);
  expect(findRepeated(CAR_MAKES)).toEqual([]);
  expect(findMalformed(CAR_MAKES)).toEqual([]);
  expect(CAR_MAKES).toEqual([...CAR_MAKES].sort(new Intl.Collator('en-GB').compare));
});

test('lists the models of each make once, in natural order', () => {
  // With `numeric`, digits compare as whole numbers, so "8C" comes before "33". Plain text order
  // would put "33" first.
  const { compare } = new Intl.Collator('en-GB', { numeric: true });
  for (const [make, models] of Object.entries(MODELS_BY_MAKE)) {
    // The make is part of both arrays so that a failure shows which make has the bad entries.
    expect([make, ...findRepeated(models), ...findMalformed(models)]).toEqual([make]);
    // Sorts a copy, because `sort` changes the array it is called on and the table is shared by
    // the tests.
    expect(models).toEqual([...models].sort(compare));
  }
  expect(getSizes(MODELS_BY_MAKE, ['Mercedes-Benz', 'Audi', 'BMW', 'Vauxhall', 'Ford'])).toEqual([
    73, 71, 71, 67, 65,
  ]);
  expect(Object.values(MODELS_BY_MAKE).filter((models) => models.length === 1)).toHaveLength(19);
});

test('has variants for 318 models of 38 makes', () => {
  const keys = Object.keys(VARIANTS_BY_MODEL);
  const unknownKeys = keys.filter((key) => {
    // Keys look like "Ford|Fiesta". The defaults keep both parts as strings, so a key without "|"
    // is reported as unknown.
    const [make = '', model = ''] = key.split('|');
    return !MODELS_BY_MAKE[make]?.includes(model);
  });
  expect(unknownKeys).toEqual([]);
  expect(keys).toHaveLength(318);
  expect(new Set(keys.map((key) => key.split('|')[0])).size).toBe(38);
  for (const [key, variants] of Object.entries(VARIANTS_BY_MODEL)) {
    expect([key, ...findRepeated(variants), ...findMalformed(variants)]).toEqual([key]);
    // A list with a single variant would offer no choice, so a model has at least two variants or
    // no entry at all.
    expect(variants.length).toBeGreaterThan(1);
  }
  expect(getSizes(VARIANTS_BY_MODEL, ['Ford|Fiesta', 'Ford|Focus', 'Volkswagen|Golf'])).toEqual([39, 36, 35]);
});

test.each([
  [' land rover ', 24, 'Defender'],
  ['CITROËN', 50, '2CV'],
  ['zeekr', 4, '001'],
  ['Citroen', 0, undefined],
  ['Mercedes', 0, undefined],
  ['constructor', 0, undefined],
  ['  ', 0, undefined],
  [undefined, 0, undefined],
])('finds the models of %p', (make, count, first) => {
  // "constructor" is a property that plain objects inherit, so it checks that only real makes are
  // found. "Citroen" without its accent must find nothing, although the test for repeats ignores
  // accents.
  const models = getModelsForMake(make);
  expect([models.length, models[0]]).toEqual([count, first]);
});

test.each([
  ['ford', ' FIESTA ', 39],
  ['citroën', 'c3', 17],
  ['Smart', '#1', 5],
  ['Citroen', 'C3', 0],
  ['Ford', 'Fiesta ST', 0],
  ['Alpine', 'A110', 0],
  ['Ford', '', 0],
  [undefined, undefined, 0],
])('finds the variants of %p %p', (make, model, count) => {
  // "A110" is a listed Alpine model without variants, and gives the same empty list as an unknown
  // name. "Fiesta ST" shows that a longer name doesn't match the model it begins with.
  expect(getVariantsForModel(make, model)).toHaveLength(count);
});
