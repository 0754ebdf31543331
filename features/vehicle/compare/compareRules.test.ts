import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { COMPARE_SECTIONS, getBadges, getBestIndex, getPhoto, type Slot } from './compareRules';

const car = (fields: Partial<ApiListing>) => mapApiListingToCarListing({ id: 'car', ...fields });

const rows = COMPARE_SECTIONS.flatMap((section) => section.rows);
/** Returns the row's text for each slot. An asterisk marks the best value. */
const formatRow = (label: string, slots: Slot[]) => {
  const { format, best } = rows.find((row) => row.label === label) as (typeof rows)[number];
  const bestIndex = best && getBestIndex(slots, best.getValue, best.mode);
  return slots.map((vehicle, index) => (vehicle ? format(vehicle) : '') + (index === bestIndex ? '*' : ''));
};

test.each([
  [[3, 1, 2], 'lowest', 1],
  [[3, 1, 3], 'highest', 0],
  [[null, 5, 5], 'lowest', 1],
  [[null, Number.NaN, null], 'lowest', null],
  [[0, 4, null], 'lowest', 0],
] as const)('among the mileages %j, the %s is at index %p', (mileages, mode, bestIndex) => {
  const slots = mileages.map((mileage) => car({ mileage }));
  expect(getBestIndex([...slots, null], ({ mileage }) => mileage, mode)).toBe(bestIndex);
});

test('unknown figures aren’t shown and are never the best', () => {
  const unknownFigures = car({ price: 0, bhp: 0 });
  const slots = [
    unknownFigures,
    null,
    car({ price: 9500.5, mileage: 0, bhp: 90, year: 2019, fuelType: 'PLUGIN_HYBRID' }),
  ];
  expect(formatRow('Price', slots)).toEqual(['—', '', '£9,500.5*']);
  expect(formatRow('Mileage', slots)).toEqual(['—', '', '0 mi*']);
  expect(formatRow('Power (BHP)', slots)).toEqual(['—', '', '90 bhp*']);
  expect(formatRow('Fuel Type', slots)).toEqual(['—', '', 'Plug-in']);
  expect(formatRow('Colour', slots)).toEqual(['—', '', '—']);
  expect(getBadges(slots, 0)).toEqual([]);
  expect(getBadges(slots, 2)).toEqual(['Best Price', 'Lowest Miles', 'Most Power', 'Newest']);
});

test('a current bid is never the best price', () => {
  const auction = { id: 'a', status: 'ACTIVE', hasBids: true, currentBid: '4200', startingBid: 4000 };
  const slots = [car({ price: 9000 }), car({ type: 'AUCTION', price: 8000, auction })];
  expect(formatRow('Price', slots)).toEqual(['£9,000*', 'Current bid £4,200']);
});

test('skips placeholder images', () => {
  expect(getPhoto(car({ images: ['https://placehold.co/600', 'https://files.example/1.jpg'] }))).toMatch(
    /1\.jpg/,
  );
});
