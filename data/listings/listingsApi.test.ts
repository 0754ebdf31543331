/*
 * Checks which search parameters reach the query string, and that an unusable id yields no
 * listing.
 */
import { buildSearchQuery, getListingById, type SearchParams } from './listingsApi';

/**
 * The whole string is compared, so the order of the parameters matters too. The cases cover values
 * that are easily lost, such as a price or longitude of 0, and which of two competing filters
 * wins.
 */
const cases: [params: SearchParams, query: string][] = [
  [{}, ''],
  [
    { search: '', minPrice: 0, ulezCompliant: false, deliveryAvailable: false },
    'minPrice=0&ulezCompliant=false',
  ],
  [{ makes: ['BMW'], make: 'Ford' }, 'makes=BMW'],
  [{ makes: [], make: 'Ford' }, 'make=Ford'],
  [{ maxDistanceMi: 20 }, ''],
  [
    { maxDistanceMi: 20, originLatitude: 51.0447, originLongitude: 0 },
    'maxDistanceMi=20&originLatitude=51.0447&originLongitude=0',
  ],
  [{ fuelTypes: ['Petrol', 'Plug-in Hybrid'], fuelType: 'Diesel' }, 'fuelTypes=PETROL%2CPLUGIN_HYBRID'],
  [{ bodyType: 'Saloon', sortBy: 'newest', strictErrors: true }, 'sortBy=newest&bodyType=SEDAN'],
];

test.each(cases)('builds the query for a search with %j', (params, query) => {
  expect(buildSearchQuery(params)).toBe(query);
});

test.each(['', '..'])('there is no listing with the id "%s"', async (id) => {
  expect(await getListingById(id)).toBeNull();
});
