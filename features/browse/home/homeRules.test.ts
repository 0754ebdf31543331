/*
 * Checks which cars fill the second rail and what the live badge says.
 */
import type { CarListing } from '@/data/listings/carListing';
import { getMoreCars, liveBadge } from './homeRules';

/**
 * `to` is exclusive: `cars(2, 4)` has the ids 2 and 3. Only `id` is set, because `getMoreCars`
 * reads nothing else.
 */
const cars = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, step) => ({ id: `${from + step}` }) as CarListing);
const ids = (listings: CarListing[]) => listings.map(({ id }) => Number(id));

test('shows up to eight new cars that aren’t featured', () => {
  expect(ids(getMoreCars(cars(0, 16), [...cars(2, 4), ...cars(90, 95)]))).toEqual([0, 1, 4, 5, 6, 7, 8, 9]);
  expect(getMoreCars(cars(0, 16), cars(0, 20))).toEqual([]);
});

test('only signed-in users see how many auctions are live', () => {
  expect([liveBadge(3, true), liveBadge(3, false), liveBadge(0, true)]).toEqual([
    '3 LIVE',
    'LIVE',
    undefined,
  ]);
});
