/*
 * Checks that a search filter means the same everywhere: in a link, in the app's state, in the
 * count of active filters, in the request and in the vehicles that come back. The tables hold the
 * cases, and the tests merge a row into `NO_FILTERS`, so a row states only what differs.
 * `applySearchParams` leads from a link to filters, and `buildParams` from filters to a request.
 * One development server is started for the whole file and closed at the end.
 */
import type { CarListing } from '@/data/listings/carListing';
import * as api from '@/data/listings/listingsApi';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { applySearchParams } from './applySearchParams';
import {
  activeFilterCount,
  buildParams,
  moreFiltersCount,
  NO_FILTERS,
  type SearchFilterState,
} from './searchFilters';
import { formatResultRange } from './searchRules';

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
// Returns the result of `close`, so Jest waits for it if it is a promise.
afterAll(() => devServer.close());

/**
 * The user's position in these tests. It reaches the query only together with `maxDistanceMi`.
 */
const leeds = { latitude: 53.797, longitude: -1.5536 };
/**
 * The values arrive as plain strings, so `makes=BMW,Ford` is still one text that
 * `applySearchParams` has to split.
 */
const fromLink = (query: string) => applySearchParams(Object.fromEntries(new URLSearchParams(query)));
/** Returns the query of the filters, without the parameters that every search has. */
function getQuery(filters: SearchFilterState) {
  // These three are taken out by name, so another parameter that every search has would show up in
  // all expected queries until it is listed here. `vehicleType` stays, since it is a filter too.
  const { limit, page, sortBy, ...params } = buildParams(filters, leeds);
  // Spaces arrive as `+`, which `decodeURIComponent` leaves alone. The replacement comes first,
  // because a real plus sign is still written `%2B` at that point and survives.
  return decodeURIComponent(api.buildSearchQuery(params).replaceAll('+', ' '));
}

/** The price that the card shows. */
const getShownPrice = ({ listingType, price, auction }: CarListing) =>
  Number(listingType === 'AUCTION' ? (auction?.currentBid ?? auction?.startingBid) : price);

/** Each filter as a link, in the app's state and in the request, and a check for the vehicles found. */
const everyFilter: [
  link: string,
  set: Partial<SearchFilterState>,
  sent: string,
  fits: (listing: CarListing) => boolean,
][] = [
  ['search=golf', { searchText: 'golf' }, 'search=golf', ({ model }) => model === 'Golf'],
  ['make=BMW', { makes: ['BMW'] }, 'make=BMW', ({ make }) => make === 'BMW'],
  ['makes=BMW,Ford', { makes: ['BMW', 'Ford'] }, 'makes=BMW,Ford', ({ make }) => /BMW|Ford/.test(make)],
  ['model=Golf', { model: 'Golf' }, 'model=Golf', ({ model }) => model.includes('Golf')],
  ['variant=TDI', { variant: 'TDI' }, 'variant=TDI', ({ variant }) => variant.includes('TDI')],
  ['minPrice=20000', { minPrice: 20_000 }, 'minPrice=20000', (car) => getShownPrice(car) >= 20_000],
  [
    'maxPrice=9000',
    { maxPrice: 9000 },
    'maxPrice=9000',
    (car) => getShownPrice(car) > 0 && getShownPrice(car) <= 9000,
  ],
  ['bodyType=SUV', { bodyType: 'SUV' }, 'bodyType=SUV', ({ bodyTypeRaw }) => bodyTypeRaw === 'SUV'],
  [
    'fuelTypes=ELECTRIC,PLUGIN_HYBRID',
    { fuelLabels: ['Electric', 'Plug-in Hybrid'] },
    'fuelTypes=ELECTRIC,PLUGIN_HYBRID',
    ({ fuelTypeRaw }) => /^(ELECTRIC|PLUGIN_HYBRID)$/.test(`${fuelTypeRaw}`),
  ],
  ['minYear=2021', { minYear: '2021' }, 'minYear=2021', ({ year }) => Number(year) >= 2021],
  ['maxYear=2015', { maxYear: '2015' }, 'maxYear=2015', ({ year }) => Number(year) <= 2015],
  [
    'minMileage=60000',
    { minMileage: '60000' },
    'minMileage=60000',
    ({ mileage }) => Number(mileage) >= 60_000,
  ],
  [
    'maxMileage=20000',
    { maxMileage: '20000' },
    'maxMileage=20000',
    ({ mileage }) => Number(mileage) <= 20_000,
  ],
  [
    'transmissions=AUTOMATIC',
    { transmissions: ['AUTOMATIC'] },
    'transmissions=AUTOMATIC',
    ({ transmissionRaw }) => transmissionRaw === 'AUTOMATIC',
  ],
  [
    'exteriorGrades=1,2',
    { exteriorGrades: [1, 2] },
    'exteriorGrades=1,2',
    ({ exteriorGrade }) => [1, 2].includes(Number(exteriorGrade)),
  ],
  [
    'conditions=GOOD,FAIR',
    { conditions: ['GOOD', 'FAIR'] },
    'conditions=GOOD,FAIR',
    ({ conditionRaw }) => /GOOD|FAIR/.test(`${conditionRaw}`),
  ],
  [
    'writeOffCategories=CAT_N,CAT_S',
    { writeOffCategories: ['CAT_N', 'CAT_S'] },
    'writeOffCategories=CAT_N,CAT_S',
    ({ writeOffCategory }) => /CAT_[NS]/.test(`${writeOffCategory}`),
  ],
  ['minBhp=200', { minBhp: '200' }, 'minBhp=200', ({ bhp }) => bhp >= 200],
  ['maxBhp=100', { maxBhp: '100' }, 'maxBhp=100', ({ bhp }) => bhp <= 100],
  ['minEngine=2500', { minEngine: '2500' }, 'minEngine=2500', ({ engineSize }) => Number(engineSize) >= 2500],
  ['maxEngine=1200', { maxEngine: '1200' }, 'maxEngine=1200', ({ engineSize }) => Number(engineSize) <= 1200],
  ['maxCo2=110', { maxCo2: '110' }, 'maxCo2=110', ({ co2Emissions }) => Number(co2Emissions) <= 110],
  [
    'minCombinedMpg=55.5',
    { minCombinedMpg: '55.5' },
    'minCombinedMpg=55.5',
    ({ combinedMpg }) => Number(combinedMpg) >= 55.5,
  ],
  [
    'maxZeroTo60Mph=6.5',
    { maxZeroTo60Mph: '6.5' },
    'maxZeroTo60Mph=6.5',
    ({ zeroToSixty }) => zeroToSixty <= 6.5,
  ],
  ['driveType=RWD', { driveType: 'RWD' }, 'driveType=RWD', ({ driveType }) => driveType === 'RWD'],
  ['color=Blue', { color: 'Blue' }, 'color=Blue', ({ colour }) => colour.includes('Blue')],
  ['minDoors=5', { minDoors: '5' }, 'minDoors=5', ({ doors }) => Number(doors) >= 5],
  ['minSeats=7', { minSeats: '7' }, 'minSeats=7', ({ seats }) => Number(seats) >= 7],
  [
    'motValid=true',
    { motValid: true },
    'motValid=true',
    ({ motExpiry }) => Date.parse(`${motExpiry}`) > Date.now(),
  ],
  ['taxedOnly=yes', { taxedOnly: true }, 'taxedOnly=true', ({ taxStatus }) => taxStatus === 'Taxed'],
  [
    'serviceHistories=PARTIAL',
    { serviceHistories: ['PARTIAL'] },
    'serviceHistories=PARTIAL',
    ({ serviceHistory }) => serviceHistory === 'PARTIAL',
  ],
  ['maxOwners=1', { maxOwners: 1 }, 'maxOwners=1', ({ owners }) => Number(owners) <= 1],
  [
    'euroStandard=EURO_5',
    { euroStandard: 'EURO_5' },
    'euroStandard=EURO_5',
    ({ euroStandard }) => euroStandard === 'EURO_5',
  ],
  [
    'features=Heated Seats,Bluetooth',
    { features: ['Heated Seats', 'Bluetooth'] },
    'features=Heated Seats,Bluetooth',
    ({ features = [] }) => features.includes('Heated Seats') && features.includes('Bluetooth'),
  ],
  ['location=Leeds', { location: 'Leeds' }, 'location=Leeds', ({ location }) => location.includes('Leeds')],
  [
    'sellerType=PRIVATE',
    { sellerType: 'PRIVATE' },
    'sellerType=PRIVATE',
    ({ seller }) => !seller?.companyName,
  ],
  [
    'ulezCompliant=false',
    { ulezCompliant: 'no' },
    'ulezCompliant=false',
    ({ ulezCompliant }) => ulezCompliant === false,
  ],
  [
    'deliveryAvailable=true',
    { deliveryAvailable: true },
    'deliveryAvailable=true',
    ({ deliveryAvailable }) => deliveryAvailable,
  ],
  ['isImported=yes', { isImported: 'yes' }, 'isImported=true', ({ isImported }) => isImported],
];

// One row in `everyFilter` takes a filter through all the steps. Link, state and request can
// differ in spelling: `taxedOnly=yes` is read as `true` and sent as `taxedOnly=true`, while
// `ulezCompliant=false` is `no` in the state.
test.each(everyFilter)(
  '%s: the link, the count, the request and the results agree',
  async (link, set, sent, fits) => {
    const filters = { ...NO_FILTERS, ...set };
    // Filters that come from a link are marked `custom`, whichever they are.
    expect(fromLink(link)).toEqual({ ...filters, quickFilter: 'custom' });
    // A list such as two makes counts as one filter, not as one per value.
    expect(activeFilterCount(filters)).toBe(1);
    // Both sides are sorted because the order of the parameters doesn't matter here. The rows of
    // `sets` are compared in their exact order.
    expect(getQuery(filters).split('&').sort()).toEqual([sent, 'vehicleType=CAR'].sort());

    // The number of all cars, as a yardstick. One listing is enough, since only `total` is read.
    const everything = await api.searchListings({ vehicleType: 'CAR', limit: 1, strictErrors: true });
    // `limit` comes after the spread so that it replaces the one from `buildParams`, and up to 100
    // vehicles are checked.
    const { listings, total } = await api.searchListings({
      ...buildParams(filters, leeds),
      limit: 100,
      strictErrors: true,
    });
    // With no vehicles, the last check would pass without testing anything.
    expect(total).toBeGreaterThan(0);
    // If the filter were ignored, the total would be that of all cars, so an equal number fails.
    expect(total).toBeLessThan(everything.total);
    // Comparing the misfits with an empty list makes a failure show the vehicles concerned.
    expect(listings.filter((listing) => !fits(listing))).toEqual([]);
  },
);

/** Each row contains filters, their `activeFilterCount` and `moreFiltersCount`, and the query that is sent. */
const sets: [Partial<SearchFilterState>, count: number, more: number, sent: string][] = [
  [{}, 0, 0, 'vehicleType=CAR'],
  [{ vehicleType: '' }, 1, 1, ''],
  [{ vehicleType: 'MOTORCYCLE' }, 1, 1, 'vehicleType=MOTORCYCLE'],
  [{ searchText: '  ', model: ' A3 ' }, 1, 0, 'model=A3&vehicleType=CAR'],
  [{ minPrice: 500, maxPrice: 0 }, 1, 0, 'vehicleType=CAR&minPrice=500&maxPrice=0'],
  [{ minYear: '20', maxYear: '2020' }, 2, 0, 'vehicleType=CAR&maxYear=2020'],
  [{ maxMileage: '10k' }, 1, 0, 'vehicleType=CAR&maxMileage=10000'],
  [{ minBhp: 'fast', maxBhp: '150ish' }, 1, 1, 'vehicleType=CAR&maxBhp=150'],
  [{ minCombinedMpg: '50', driveType: 'AWD' }, 1, 1, 'vehicleType=CAR&minCombinedMpg=50&driveType=AWD'],
  [{ fuelLabels: ['Petrol', 'toString'] }, 1, 0, 'vehicleType=CAR&fuelTypes=PETROL,TOSTRING'],
  [
    { maxDistanceMi: 25 },
    1,
    1,
    `maxDistanceMi=25&originLatitude=${leeds.latitude}&originLongitude=${leeds.longitude}&vehicleType=CAR`,
  ],
];

// The counts don't always match the parameters sent. A `minYear` of `20` counts but isn't sent,
// and a price range counts once while two years count twice. Text is cleaned on the way: ` A3 `
// loses its spaces, `10k` becomes 10000, `150ish` becomes 150 and `fast` is dropped. The label
// `toString` must be sent in capitals like other unknown labels, and not find the inherited method
// of that name.
test.each(sets)('counts and sends the filters %j', (set, count, more, sent) => {
  const filters = { ...NO_FILTERS, ...set };
  // `moreFiltersCount` leaves out some filters that `activeFilterCount` includes, such as model,
  // price, year and mileage.
  expect([activeFilterCount(filters), moreFiltersCount(filters)]).toEqual([count, more]);
  expect(getQuery(filters)).toBe(sent);
});

test('leaves out the distance if the user’s position is unknown', () => {
  const filters = { ...NO_FILTERS, maxDistanceMi: 25 };
  // No trace of the 25 miles may remain, as a distance means nothing without an origin. The third
  // argument becomes `page`.
  expect(buildParams(filters, { latitude: null, longitude: null }, 3)).toEqual({
    vehicleType: 'CAR',
    sortBy: 'newest',
    page: 3,
    limit: 10,
  });
});

// Page 121 starts at 120 × 10 + 1 = 1201 and would end at 1210, but stops at the total of 1204.
// Without results, the range starts at 0 instead of 1.
test.each([
  [1, 0, 'Showing 0–0 of 0 vehicles'],
  [1, 10, 'Showing 1–10 of 10 vehicles'],
  [121, 1204, 'Showing 1201–1204 of 1,204 vehicles'],
])('page %d of %d results', (page, total, line) => expect(formatResultRange(page, total)).toBe(line));

/** Parameters as links, the assistant and other screens spell them, and the resulting filters. */
const spellings: [rawParams: object, set: Partial<SearchFilterState>][] = [
  [{ _t: 5, page: 4, maxDistanceMi: 10, listingType: 'AUCTION' }, {}],
  [
    { maxPrice: 'abc', minPrice: Number.NaN, minYear: 'new', maxMileage: '', minBhp: null, maxOwners: 'few' },
    {},
  ],
  [
    { maxPrice: '£15,000', minPrice: '5k', maxMileage: '60,000 miles' },
    { maxPrice: 15_000, minPrice: 5000, maxMileage: '60000' },
  ],
  [
    { minMileage: 0, maxPrice: 0, minYear: 2018, minSeats: 7 },
    { minMileage: '0', maxPrice: 0, minYear: '2018', minSeats: '7' },
  ],
  [{ fuelTypes: 'Electric,Hybrid' }, { fuelLabels: ['Electric', 'Hybrid'] }],
  [
    { fuelType: 'plugin hybrid', transmission: 'semi auto' },
    { fuelLabels: ['Plug-in Hybrid'], transmissions: ['SEMI_AUTOMATIC'] },
  ],
  [
    { bodyType: 'Saloon', driveType: '4wd', sortBy: 'PRICE_ASC' },
    { bodyType: 'SEDAN', driveType: '4WD', sortBy: 'price_asc' },
  ],
  [{ make: 'Ford', makes: ['mercedes', 'BMW'] }, { makes: ['Mercedes-Benz', 'BMW'] }],
  [{ make: 'audi' }, { makes: ['Audi'] }],
  [{ vehicleType: 'LEISURE' }, { bodyType: 'CARAVAN' }],
  [{ vehicleType: 'Caravan / Campervan', bodyType: 'Campervan' }, { bodyType: 'CAMPERVAN' }],
  [
    { features: 'ABS, Alarm,', sellerType: 'Dealer', vehicleType: 'All' },
    { features: ['ABS', 'Alarm'], sellerType: 'DEALER', vehicleType: '' },
  ],
  [{ ulezCompliant: true, isImported: 'maybe', motValid: 'no' }, { ulezCompliant: 'yes' }],
  [{ ulezCompliant: 'constructor', fuelType: 'constructor' }, { fuelLabels: ['constructor'] }],
  [
    { vehicleType: 'TRAM', sortBy: 'distance', sellerType: 'trade', features: { not: 'a list' } },
    { vehicleType: 'TRAM' },
  ],
  [{ search: 'golf '.repeat(50) }, { searchText: 'golf '.repeat(40) }],
];

// Values that can't be read are dropped one by one, without losing the other parameters. Where two
// compete, `makes` wins over `make`, and a given `bodyType` wins over the `CARAVAN` that the
// vehicle type would set. Prices become numbers, but mileages, years and seats become text. A
// search is cut after 200 characters: 50 times `golf ` is 250 long, so 40 repeats remain.
test.each(spellings)('reads the parameters %j', (rawParams, set) => {
  expect(applySearchParams({ ...rawParams })).toEqual({ ...NO_FILTERS, quickFilter: 'custom', ...set });
});
