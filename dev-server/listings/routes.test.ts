/*
 * Tests the listing endpoints over HTTP, against a server that is started before each test and
 * closed after it. Searches are checked by filtering the full result list with a predicate and
 * comparing ids, so the tests depend on the seeded listings but not on their ids. Other tests sign
 * in as a seller, dealer or buyer and follow a listing through auction, Retail and import. Some
 * read or change `devServer.state` directly to reach situations that would take many requests.
 */
import { accountsIn } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { type Sale, salesIn } from '../sales/records';
import { accountIdOf, createApiClient } from '../testClient';
import type { Listing } from './records';

/**
 * Replaced before each test, so helpers must read it when they are called, not while the file
 * loads.
 */
let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

type ListingResult = Listing & {
  seller: { dealerProfile?: object };
  auction: { currentBid: number | null; startingBid: number } | null;
};

/**
 * The price that search filters and sorting are expected to use. An auction with a starting bid of
 * 3000 counts as 3000 until someone bids, then as the current bid, whatever its `price` says.
 */
const getCardPrice = ({ type, price, auction }: ListingResult): number | null =>
  type === 'AUCTION' && auction ? (auction.currentBid ?? auction.startingBid) : price;

/**
 * Reads two pages of 100. With more than 200 matches the length check fails, so a test can't pass
 * on a partial list. `path` must already contain a `?`, because the paging parameters are appended
 * with `&`.
 */
async function searchAll(path = '/listings?'): Promise<ListingResult[]> {
  const asGuest = createApiClient(devServer);
  const first = await asGuest(`${path}&limit=100`);
  const second = await asGuest(`${path}&limit=100&page=2`);
  const all = [...first.data, ...second.data];
  expect(all).toHaveLength(first.pagination.total);
  return all;
}
/**
 * Sorted so that comparisons ignore the order of the results.
 */
const ids = (listings: { id: string }[]) => listings.map(({ id }) => id).sort();

/**
 * Each predicate restates its query in terms of the returned fields. Missing values must not
 * match: an unknown engine size counts as 0 and fails the minimum of 1900, and unknown emissions
 * count as 999 and fail the maximum of 130. Some queries differ from the stored text on purpose,
 * such as "audi" for "Audi" and "Citroen" for "Citroën".
 */
const searches: [query: string, matches: (listing: ListingResult) => boolean][] = [
  ['makes=BMW,audi', ({ make }) => ['BMW', 'Audi'].includes(make)],
  ['make=Citroen', ({ make }) => make === 'Citroën'],
  ['fuelTypes=ELECTRIC,HYBRID', ({ fuelType }) => ['ELECTRIC', 'HYBRID'].includes(fuelType)],
  [
    'minPrice=8000&maxPrice=15000',
    (car) => (getCardPrice(car) ?? 0) >= 8000 && (getCardPrice(car) ?? 0) <= 15_000,
  ],
  [
    'exteriorGrades=1,2&conditions=GOOD',
    (car) => [1, 2].includes(car.exteriorGrade) && car.condition === 'GOOD',
  ],
  // Campervans have no grade.
  ['bodyType=CAMPERVAN', (car) => car.bodyType === 'CAMPERVAN' && car.exteriorGrade === null],
  ['ulezCompliant=false', ({ ulezCompliant }) => ulezCompliant === false],
  ['minEngine=1900&maxCo2=130', (car) => (car.engineSize ?? 0) >= 1900 && (car.co2Emissions ?? 999) <= 130],
  ['sellerType=PRIVATE', ({ seller }) => !seller.dealerProfile],
  ['listingType=AUCTION&vehicleType=CAR', ({ type }) => type === 'AUCTION'],
  [
    'features=heated%20seats,Bluetooth',
    ({ features }) => features.includes('Heated Seats') && features.includes('Bluetooth'),
  ],
  ['location=York', ({ location }) => location.startsWith('York,')],
  ['location=tyne', ({ location }) => location.startsWith('Newcastle upon Tyne,')],
  // Only the start of a word matches, so "in" doesn't find Nottingham.
  ['location=in', ({ location }) => location.startsWith('Inverness,')],
  ['location=LS8%201AA', ({ location }) => location.startsWith('Leeds')],
  ['search=%20grey%20SUV', (car) => car.bodyType === 'SUV' && car.color === 'Grey'],
  // Leeds to York is 22 miles, to Hull 50, to Manchester 36.
  [
    'maxDistanceMi=30&originLatitude=53.801&originLongitude=-1.549',
    ({ location }) => /^(Leeds|York|Harrogate|Sheffield),/.test(location),
  ],
];

// Comparing the ids finds both missing and surplus results. The check for at least one expected
// listing keeps a case from passing because two empty lists are equal.
test.each(searches)('searching for %s finds exactly the matching listings', async (query, matches) => {
  const expected = (await searchAll()).filter(matches);
  expect(expected.length).toBeGreaterThan(0);
  expect(ids(await searchAll(`/listings?${query}`))).toEqual(ids(expected));
});

test('sorts the results, and rejects unknown and incomplete parameters', async () => {
  // In the comparison below, a null price counts as `Infinity`, so 5000 against null gives
  // `-Infinity` and 5000 comes first. Two nulls give `NaN`, which `|| 0` turns into "equal".
  const prices = (await searchAll('/listings?sortBy=price_asc')).map(getCardPrice);
  // Listings without a price come last.
  expect(prices).toEqual([...prices].sort((a, b) => (a ?? Infinity) - (b ?? Infinity) || 0));
  // Proves that the data includes a listing without a price, so the rule above is really
  // exercised.
  expect(prices.at(-1)).toBeNull();
  const asGuest = createApiClient(devServer);
  // A misspelt filter must fail and be named in the message. If it were ignored, the reader would
  // get unfiltered results without noticing.
  expect(await asGuest('/listings?maxPrise=5')).toMatchObject({
    status: 400,
    message: expect.stringMatching(/maxPrise/),
  });
  // A distance means nothing without the coordinates to measure from.
  expect(await asGuest('/listings?maxDistanceMi=20')).toMatchObject({ status: 400 });
});

test("auction listings don't show the dealership's website", async () => {
  const all = (await searchAll()) as (ListingResult & {
    seller: { dealerProfile?: { website: string | null } };
  })[];
  // `?? []` makes `flatMap` drop sellers without a website, so the set holds only real values.
  const sites = (type: Listing['type']) =>
    new Set(
      all.filter((one) => one.type === type).flatMap(({ seller }) => seller.dealerProfile?.website ?? []),
    );
  // Shows that websites do appear on Retail listings. Without this, the zero for auctions could
  // just mean that no dealership has one.
  expect(sites('CLASSIFIED').size).toBeGreaterThan(3);
  expect(sites('AUCTION').size).toBe(0);
});

// `/^\w$/` accepts a single character, so a stranger may see only an initial, while `/^\w{2,}$/`
// needs a longer surname.
test.each([
  ['a stranger', 'buyer', /^\w$/, 'Leeds, LS1'],
  ['the seller', 'seller', /^\w{2,}$/, 'Leeds, LS1 1AA'],
])('only the seller sees their own full surname and postcode: %s', async (...row) => {
  const [, reader, surname, location] = row;
  // The listing must be active, or the stranger would get a 404 instead of a shortened view.
  const { id } = (await createApiClient(devServer, 'seller@velostra.test')('/listings/my')).data.find(
    ({ status }: Listing) => status === 'ACTIVE',
  );
  // Stores a full postcode, so that the stranger's "Leeds, LS1" can only result from shortening.
  const place = { method: 'PATCH', body: { location: 'Leeds, LS1 1AA' } };
  await createApiClient(devServer, 'seller@velostra.test')(`/listings/${id}`, place);
  const { data } = await createApiClient(devServer, `${reader}@velostra.test`)(`/listings/${id}`);
  expect(data.seller.lastName).toMatch(surname);
  expect(data.location).toBe(location);
  // A search doesn't match the hidden half of the postcode.
  for (const field of ['search', 'location']) expect(await searchAll(`/listings?${field}=1AA`)).toEqual([]);
});

// Opens the draft by slug as the seller and by id as a guest. The guest gets a 404, the same
// answer as for a listing that doesn't exist.
test("the seller can open a draft, but guests can't", async () => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  const { data } = await asSeller('/listings/my?limit=100&includeSold=true');
  const draft = data.find(({ status }: Listing) => status === 'DRAFT');
  expect(await asSeller(`/listings/${draft.slug}`)).toMatchObject({ status: 200, data: { id: draft.id } });
  expect(await createApiClient(devServer)(`/listings/${draft.id}`)).toMatchObject({ status: 404 });
});

/** Searches that the app's filters and Home offer. */
const offeredSearches = [
  ...['SUV', 'SEDAN', 'HATCHBACK', 'ESTATE', 'STATION_WAGON', 'COUPE', 'SPORTS_CAR', 'CONVERTIBLE'],
  ...['CROSSOVER', 'MINIVAN', 'MPV', 'VAN', 'CARAVAN', 'CAMPERVAN', 'PICKUP_TRUCK'],
]
  .map((bodyType) => `vehicleType=CAR&bodyType=${bodyType}`)
  .concat([
    ...['vehicleType=HGV', 'vehicleType=MOTORCYCLE', 'isImported=true', 'writeOffCategories=CAT_N'],
    ...['exteriorGrades=1', 'exteriorGrades=2', 'exteriorGrades=3', 'exteriorGrades=4', 'exteriorGrades=5'],
    ...['conditions=POOR', 'bodyType=HATCHBACK&search=sporty', 'transmissions=AUTOMATIC&maxPrice=5000'],
    ...['maxPrice=8000&maxEngine=1400', 'fuelTypes=HYBRID,PLUGIN_HYBRID', 'minSeats=7'],
  ]);

// One result per query is enough to tell whether it finds anything. Comparing the list of empty
// queries with `[]` makes a failure show which searches found nothing.
test('each search that the app offers has results', async () => {
  const countResults = async (query: string) =>
    (await createApiClient(devServer)(`/listings?${query}&limit=1`)).data.length;
  const counts = await Promise.all(offeredSearches.map(countResults));
  expect(offeredSearches.filter((_, index) => counts[index] === 0)).toEqual([]);
});

const settings = { reservePrice: 5000, startingBid: 3000, minIncrement: 100 };
/**
 * 86,400,000 ms is 24 hours. It is a function so that the time is worked out when a test needs it.
 */
const tomorrow = () => new Date(Date.now() + 86_400_000).toISOString();

test('a car on Retail can also go to auction, within the price limits', async () => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  const { data } = await asSeller('/listings/my?limit=100');
  // The car must not be linked yet, since a listing can have only one counterpart.
  const car = data.find(
    ({ type, status, linkedListingId }: Listing) =>
      type === 'CLASSIFIED' && status === 'ACTIVE' && !linkedListingId,
  );
  const path = `/listings/${car.id}/also-auction`;
  const body = { ...settings, startTime: tomorrow() };

  // The listing is live and so visible to the other dealer, which is why the answer is 403 and not
  // 404.
  expect(await createApiClient(devServer, 'dealer@velostra.test')(path, { body })).toMatchObject({
    status: 403,
  });
  // A starting bid as high as the Retail price is over the limit.
  const greedy = { ...body, startingBid: car.price };
  expect(await asSeller(path, { body: greedy })).toMatchObject({
    status: 400,
    message: expect.stringMatching(/at most £/),
  });

  const created = await asSeller(path, { body });
  expect(created).toMatchObject({ status: 200, data: null });
  // The first request has already created the auction listing, so repeating it is a conflict.
  expect(await asSeller(path, { body })).toMatchObject({ status: 409 });
  // The Retail listing stays live, and the auction appears under `linkedListing` with the starting
  // bid from `settings`.
  const { data: retail } = await asSeller(`/listings/${car.id}`);
  expect(retail).toMatchObject({
    status: 'ACTIVE',
    linkedListing: {
      type: 'AUCTION',
      auction: { status: 'SCHEDULED', startingBid: 3000 },
    },
  });
});

test('an auction listing can move to Retail until someone has bid', async () => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  const { data: own } = await asSeller('/auctions/my/list?limit=50');
  // Lower case checks that the lookup doesn't depend on how the registration is typed. Linked
  // listings are skipped, as their vehicle is on Retail already.
  const vrmOf = (auctionStatus: string) =>
    own.data
      .find(
        ({ status, listing }: { status: string; listing: Listing }) =>
          status === auctionStatus && !listing.linkedListingId,
      )
      .listing.vrm.toLowerCase();
  const candidateFor = async (vrm: string) =>
    (await asSeller(`/listings/retail-conversion-candidate?vrm=${encodeURIComponent(vrm)}`)).data.candidate;

  // A registration that the seller has no auction for gives no candidate, rather than an error.
  expect(await candidateFor('AB12 CDE')).toBeNull();
  expect(await candidateFor(vrmOf('ACTIVE'))).toMatchObject({
    canConvert: false,
    blockedReason: expect.stringMatching(/already bid/),
  });
  const candidate = await candidateFor(vrmOf('SCHEDULED'));
  expect(candidate).toMatchObject({ canConvert: true, auctionStatus: 'SCHEDULED' });

  // `owners` is sent as the text "5+" and must be stored as the number 5, as checked at the end.
  const wizard = {
    vehicleType: 'CAR',
    vrm: 'AB12CDE',
    make: 'Kia',
    model: 'Ceed',
    price: 9100,
    owners: '5+',
  };
  const consent = { listingType: 'CLASSIFIED', status: 'DRAFT', badgeTier: 'BASIC' };
  const path = `/listings/${candidate.listingId}/convert-to-retail`;
  // Without `confirmAuctionCancellation` the request must fail, because converting cancels the
  // auction.
  expect(await asSeller(path, { body: { ...wizard, ...consent } })).toMatchObject({ status: 400 });
  const body = { ...wizard, ...consent, confirmAuctionCancellation: true };
  expect(await asSeller(path, { body })).toMatchObject({ data: { listingId: candidate.listingId } });
  // The listing keeps its id and changes type, so its cancelled auction can still be seen on it.
  expect((await asSeller(`/listings/${candidate.listingId}`)).data).toMatchObject({
    type: 'CLASSIFIED',
    status: 'DRAFT',
    price: 9100,
    owners: 5,
    auction: { status: 'CANCELLED' },
  });
});

test('a car that was sold at auction and collected can be listed again', async () => {
  const dealer = 'dealer@velostra.test';
  // Takes any auction sale by this dealer that wasn't cancelled; its snapshot supplies the
  // registration to look up.
  const sale = [...salesIn(devServer.state).values()].find(
    ({ sellerId, channel, cancelledAt }) =>
      sellerId === accountIdOf(devServer, dealer) && channel === 'AUCTION' && !cancelledAt,
  ) as Sale;
  const asSeller = createApiClient(devServer, dealer);
  const path = `/listings/retail-conversion-candidate?vrm=${encodeURIComponent(sale.listingSnapshot.vrm)}`;
  // Sets the collection date directly in the server's state. Until the car is collected the
  // candidate exists but is blocked; afterwards there is none, so nothing stands in the way of a
  // new listing.
  sale.collectedAt = null;
  expect((await asSeller(path)).data.candidate).toMatchObject({ canConvert: false });
  sale.collectedAt = new Date().toISOString();
  expect((await asSeller(path)).data.candidate).toBeNull();
});

// The boolean says whether the waiting bid should survive. A changed mileage means that the bid
// was made on a different description of the car.
test.each([
  ['unchanged', true, {}],
  ['with another mileage', false, { mileage: 99_000 }],
])('moving a car to Retail %s keeps the offer from its auction: %s', async (_, isOfferKept, changes) => {
  const { state } = devServer;
  // Needs an auction with a waiting bid and no linked listing. It may belong to any seller, so the
  // account to sign in with is looked up from the listing.
  const auction = [...auctionsIn(state).values()].find(
    (one) => one.provisionalOfferBidId && !listingOf(state, one).linkedListingId,
  ) as Auction;
  const seller = accountsIn(state).get(listingOf(state, auction).sellerId);
  const retail = { price: 9100, listingType: 'CLASSIFIED', status: 'DRAFT', badgeTier: 'BASIC' };
  const body = { ...retail, ...changes, confirmAuctionCancellation: true };
  const asSeller = createApiClient(devServer, seller?.email);
  const path = `/listings/${auction.listingId}`;
  expect((await asSeller(`${path}/convert-to-retail`, { body })).status).toBe(200);
  expect(auction.provisionalOfferBidId !== null).toBe(isOfferKept);

  // Scheduling a new auction declines the bid below the reserve.
  listingOf(state, auction).status = 'ACTIVE';
  // The listing was made active directly in the state, without a review, so that the car can go to
  // auction again.
  const again = { ...settings, startTime: tomorrow() };
  expect((await asSeller(`${path}/also-auction`, { body: again })).status).toBe(200);
  expect(auction.provisionalOfferBidId).toBeNull();
});

test('importing from a known website creates a draft with the confirmed price', async () => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  const url = 'https://www.autotrader.co.uk/car-details/202601019876543';
  const { data: preview } = await asSeller('/listings/preview-import', { body: { url } });
  expect(preview).toMatchObject({ originalUrl: url, platform: 'AUTOTRADER', price: expect.any(Number) });
  // The price is the one that the seller confirms, and it must be stored instead of the price in
  // the preview. The make and mileage still come from the import.
  const body = { url, price: 7777, vrm: 'AB12 CDE' };
  const { data } = await asSeller('/listings/import-from-url', { body });
  expect((await asSeller(`/listings/${data.id}`)).data).toMatchObject({
    make: preview.make,
    mileage: preview.mileage,
    price: 7777,
    vrm: 'AB12 CDE',
    status: 'DRAFT',
  });
  // Imported drafts lack these details, which only the seller can declare.
  expect(await asSeller(`/listings/${data.id}/publish`, { method: 'POST' })).toMatchObject({
    status: 409,
    message: expect.stringMatching(/condition.*service history.*theft.*finance.*keeper/),
  });
  // A retry after a lost response updates the draft instead of creating another.
  const again = await asSeller('/listings/import-from-url', { body: { ...body, price: 7700 } });
  // Equal data includes the id, so both requests refer to the same draft. The next check shows
  // that the later price replaced the earlier one.
  expect(again.data).toEqual(data);
  expect((await asSeller(`/listings/${data.id}`)).data).toMatchObject({ price: 7700 });
});

// Each address contains the name of a known website but must be refused: as the beginning of
// another host name, under a scheme other than `https`, or without a scheme.
test.each([
  'https://autotrader.co.uk.example/car/1',
  'file://autotrader.co.uk/etc/passwd',
  'javascript://autotrader.co.uk/%0aalert(1)',
  'autotrader.co.uk/car/1',
])("%s can't be imported", async (url) => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  expect(await asSeller('/listings/preview-import', { body: { url } })).toMatchObject({ status: 400 });
});
