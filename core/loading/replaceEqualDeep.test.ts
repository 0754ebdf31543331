import { replaceEqualDeep } from './replaceEqualDeep';

const ford = { id: 'ford', price: 900, photos: ['a', 'b'], seller: { name: 'Ruth' } };
const audi = { id: 'audi', price: 12_500, photos: [], seller: null };
const copy = <T>(value: T): T => structuredClone(value);

test('equal data stay what they were', () => {
  const older = { items: [ford, audi], total: 2 };
  expect(replaceEqualDeep(older, copy(older))).toBe(older);
});

test('of a list only what has changed is new, wherever its records stand now', () => {
  const kept = replaceEqualDeep([ford, audi], copy([{ id: 'kia' }, audi, { ...ford, price: 950 }]));
  expect(kept).toEqual([{ id: 'kia' }, audi, { ...ford, price: 950 }]);
  expect(kept[1]).toBe(audi);
  expect(kept[2]).not.toBe(ford);
  expect((kept[2] as typeof ford).photos).toBe(ford.photos);
});

test.each<[string, unknown, unknown]>([
  ['a shorter list', [1, 2, 3], [1, 2]],
  ['another order', [ford, audi], [audi, ford]],
  ['a field less', { a: 1, b: undefined }, { a: 1 }],
  ['another field', { a: undefined }, { b: undefined }],
  ['a record in place of a list', [], {}],
  ['another moment', { at: new Date(1) }, { at: new Date(2) }],
  ['nothing', ford, null],
])('%s is not the same', (_what, older, newer) => {
  const kept = replaceEqualDeep(older, newer);
  expect(kept).toStrictEqual(newer);
  expect(kept).not.toBe(older);
});
