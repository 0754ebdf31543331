/*
 * Uses a counter as the key factory, so each number shows which call created a new key.
 */
import { createIdempotencyKeys } from './idempotencyKeys';

test('returns the same key until the request changes or `renew` is called', () => {
  let count = 0;
  const keys = createIdempotencyKeys(() => {
    count += 1;
    return count;
  });
  const getKey = (name: string) => keys.for({ name, extras: ['a'] });
  // Only the last request is remembered, so "Ann" after "Bob" gets 3, not 1 again.
  expect([getKey('Ann'), getKey('Ann'), getKey('Bob'), getKey('Ann')]).toEqual([1, 1, 2, 3]);
  keys.renew();
  expect([getKey('Ann'), getKey('Ann')]).toEqual([4, 4]);
});
