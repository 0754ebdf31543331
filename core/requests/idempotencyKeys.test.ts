import { createIdempotencyKeys } from './idempotencyKeys';

test('the same request keeps what was made for it, until it changes or is to be a new one', () => {
  let count = 0;
  const ids = createIdempotencyKeys(() => {
    count += 1;
    return count;
  });
  const ask = (name: string) => ids.for({ name, extras: ['a'] });
  expect([ask('Ann'), ask('Ann'), ask('Bob'), ask('Ann')]).toEqual([1, 1, 2, 3]);
  ids.renew();
  expect([ask('Ann'), ask('Ann')]).toEqual([4, 4]);
});
