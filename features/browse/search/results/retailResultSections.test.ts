/*
 * Checks when featured cars appear, with listings reduced to one-letter ids.
 */
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { retailResultSections } from './retailResultSections';

/**
 * Each character becomes a listing with that id.
 */
const cars = (ids: string) => [...ids].map((id) => mapApiListingToCarListing({ id }));
const untouched = {
  page: 1,
  filterCount: 0,
  query: ' ',
  sortId: 'newest',
  quickFilter: 'all',
  loading: false,
  error: false,
};

function sections(changes: object) {
  const { featured, regular } = retailResultSections(cars('abcd'), cars('cxcb'), {
    ...untouched,
    ...changes,
  });
  return [featured, regular].map((part) => part.map(({ id }) => id).join(''));
}

test('shows featured cars above the results, and each car once', () => {
  // `c` is featured twice but shown once, and `b` and `c` leave the regular results.
  expect(sections({})).toEqual(['cxb', 'ad']);
});

test.each([
  { page: 2 },
  { filterCount: 1 },
  { query: 'audi' },
  { sortId: 'price_asc' },
  { quickFilter: 'electric' },
  { loading: true },
  { error: true },
])('shows no featured cars with %j', (changes) => {
  // Without the featured part, `b` and `c` must be back in the results.
  expect(sections(changes)).toEqual(['', 'abcd']);
});
