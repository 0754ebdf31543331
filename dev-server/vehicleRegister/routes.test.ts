/*
 * Tests the lookup, valuation, cover photo and description routes through requests to a
 * development server. One server is started for the whole file, so its state carries over from
 * test to test: a vehicle that one test looks up is still in the register for the next. Requests
 * go through a client made for this server, with an email address where the route needs a user.
 */
import { type DevServer, startDevServer } from '../devServer';
import { pictureUrl } from '../files/pictures';
import { listingsIn } from '../listings/records';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const lookUp = (vrm: string, rest = {}) =>
  createApiClient(devServer)('/dvla/lookup', { body: { vrm, ...rest } });

// The two digits give the expected year, as in 71 - 50 = 21 for 2021, and certain endings choose
// the kind of vehicle. A1 VLO shows no age, so no year is expected.
test.each([
  ['ab12cde', { year: 2012, make: expect.any(String), motHistory: expect.any(Array) }],
  ['LK71 VAN', { year: 2021, bodyType: 'VAN' }],
  ['LK19 BKE', { year: 2019, typeApproval: 'L3' }],
  ['LK18 HGV', { bodyType: expect.stringMatching(/^HGV_/) }],
  ['LK20 CMP', { bodyType: 'CAMPERVAN' }],
  ['A1 VLO', { make: expect.any(String) }],
])('looking up %s always returns the same vehicle', async (vrm, vehicle) => {
  const first = await lookUp(vrm);
  expect(first).toMatchObject({ status: 200, ...vehicle });
  // Without the space, the registration must still lead to the same entry in the register.
  expect(await lookUp(vrm.replace(' ', ''))).toEqual(first);
});

test('a lookup ignores what the seller has changed in the listing', async () => {
  const listing = [...listingsIn(devServer.state).values()].find(({ vrm }) => vrm);
  // The make is read before the listing is changed, so it holds the original that the register
  // must return.
  const { vrm = '', make } = listing ?? {};
  Object.assign(listing ?? {}, { make: 'Rolls-Royce' });
  expect(await lookUp(vrm)).toMatchObject({ make });
});

// The empty text fails validation with 400. X and HELLO12 match no format, and AB99 CDE stands for
// September 2049, so these give 404.
test.each(['', 'X', 'HELLO12', 'AB99 CDE'])('rejects the registration "%s"', async (vrm) => {
  expect((await lookUp(vrm)).status).toBe(vrm ? 404 : 400);
});

test("only uses AI with the user's consent", async () => {
  expect(await lookUp('AB12 CDE')).not.toHaveProperty('variant');
  expect(await lookUp('AB12 CDE', { allowAiEnrichment: true })).toHaveProperty('variant');
  const generateDescription = (facts: object, email = 'seller@velostra.test') =>
    createApiClient(devServer, email)('/ai/generate-description', {
      body: { make: 'Kia', model: 'Ceed', ...facts },
    });
  // A missing consent counts as a refusal, just like false.
  expect((await generateDescription({})).status).toBe(403);
  expect((await generateDescription({ aiConsentAcknowledged: false })).status).toBe(403);
  const facts = {
    ...{ mileage: '45000', owners: '1', condition: 'EXCELLENT', serviceHistory: 'FULL', motStatus: 'Valid' },
    features: ['Tow Bar', 'Sunroof'],
    aiConsentAcknowledged: true,
  };
  const { text } = (await generateDescription(facts)).data;
  // The s flag lets the dot match the line breaks between paragraphs.
  expect(text).toMatch(/Kia Ceed.*Tow Bar and Sunroof/s);
  // The text leaves out details that the seller may still correct.
  expect(text).not.toMatch(/45,?000|owner|excellent|full|valid/i);
  // A dealer's text is longer because a paragraph about the dealership follows the facts.
  expect((await generateDescription(facts, 'dealer@velostra.test')).data.text.length).toBeGreaterThan(
    text.length,
  );
});

test('the drive type of a motorcycle is empty', async () => {
  expect(await lookUp('LK19 BKE', { allowAiEnrichment: true })).toHaveProperty('driveType', '');
});

test('a valuation depends on make, model, age and mileage', async () => {
  const valuation = async (query: string) =>
    (await createApiClient(devServer)(`/listings/valuation?${query}`)).data;
  const golf = await valuation('make=Volkswagen&model=Golf&year=2021&mileage=40000');
  const { low, auction, retail } = golf;
  expect(auction).toMatchObject({ marketValue: low, reserveHigh: low });
  expect(auction.openingBid).toBeCloseTo(low * 0.7, 2);
  expect(retail.suggestedAsking).toBe(Math.round(low * 1.2));
  // Each query changes one thing that lowers the value: more miles, an older car or another model.
  // The first also shows that capitals in names don't matter.
  const less = [
    'make=VOLKSWAGEN&model=golf&year=2021&mileage=90000',
    'make=Volkswagen&model=Golf&year=2016&mileage=40000',
    'make=Volkswagen&model=Polo&year=2021&mileage=40000',
  ];
  for (const query of less) expect((await valuation(query)).low).toBeLessThan(low);
  expect(await valuation('make=Nobody&model=Knows&year=2015&mileage=1')).toMatchObject({ confidence: 'LOW' });
});

test('recommends a photo of the front as the cover, if one is known', async () => {
  const [front = '', rear = '', elsewhere] = [
    pictureUrl(devServer.state, 'hatchback-blue-1.jpg'),
    pictureUrl(devServer.state, 'hatchback-blue-2.jpg'),
    'https://elsewhere.example/1.jpg',
  ];
  const recommend = (...imageUrls: unknown[]) =>
    createApiClient(devServer, 'seller@velostra.test')('/listings/photo-cover-recommendation', {
      body: { imageUrls },
    });
  expect((await recommend(rear, front)).data).toMatchObject({ recommendedIndex: 1, view: 'front' });
  // Without a front view there is still an answer, but with no confidence.
  expect((await recommend(rear, rear)).data.confidence).toBe(0);
  expect((await recommend(elsewhere)).status).toBe(400);
});
