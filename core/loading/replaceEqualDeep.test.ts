/*
 * Checks by identity, not just equality, which parts of the old data survive a reload.
 */
import { replaceEqualDeep } from './replaceEqualDeep';

const ford = { id: 'ford', price: 900, photos: ['a', 'b'], seller: { name: 'Ruth' } };
const audi = { id: 'audi', price: 12_500, photos: [], seller: null };
/**
 * Clones share no references with the original, so `toBe` can only pass if the old object was
 * reused.
 */
const copy = <T>(value: T): T => structuredClone(value);

test('returns the previous object if the data is equal', () => {
  const previous = { items: [ford, audi], total: 2 };
  expect(replaceEqualDeep(previous, copy(previous))).toBe(previous);
});

test('reuses the unchanged records of a list, even in another order', () => {
  // Entries are matched by id, so Audi is found although it follows a new record.
  const result = replaceEqualDeep([ford, audi], copy([{ id: 'kia' }, audi, { ...ford, price: 950 }]));
  expect(result).toEqual([{ id: 'kia' }, audi, { ...ford, price: 950 }]);
  expect(result[1]).toBe(audi);
  expect(result[2]).not.toBe(ford);
  // The new price forces a new Ford object, but its equal `photos` array is kept.
  expect((result[2] as typeof ford).photos).toBe(ford.photos);
});

// `toStrictEqual` tells a missing field from an undefined one, which two of these cases rely on.
test.each<[string, unknown, unknown]>([
  ['a shorter list', [1, 2, 3], [1, 2]],
  ['a changed order', [ford, audi], [audi, ford]],
  ['a missing field', { a: 1, b: undefined }, { a: 1 }],
  ['another field', { a: undefined }, { b: undefined }],
  ['an object instead of an array', [], {}],
  ['another date', { at: new Date(1) }, { at: new Date(2) }],
  ['null', ford, null],
])('returns the new value for %s', (_what, previous, next) => {
  const result = replaceEqualDeep(previous, next);
  expect(result).toStrictEqual(next);
  expect(result).not.toBe(previous);
});
