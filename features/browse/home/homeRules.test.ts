import type { CarListing } from '@/data/listings/carListing';
import { getMoreCars, liveBadge } from './homeRules';

const cars = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, step) => ({ id: `${from + step}` }) as CarListing);
const ids = (listings: CarListing[]) => listings.map(({ id }) => Number(id));

test('a car stands in one rail only, and the second has eight at most', () => {
  expect(ids(getMoreCars(cars(0, 16), [...cars(2, 4), ...cars(90, 95)]))).toEqual([0, 1, 4, 5, 6, 7, 8, 9]);
  expect(getMoreCars(cars(0, 16), cars(0, 20))).toEqual([]);
});

test('only members are told how many auctions are live', () => {
  expect([liveBadge(3, true), liveBadge(3, false), liveBadge(0, true)]).toEqual([
    '3 LIVE',
    'LIVE',
    undefined,
  ]);
});
