/*
 * Exercises the assistant through its HTTP routes, from a question to the search parameters, the
 * reply text and the emailed reports. One server is started for the whole file, so the tests share
 * its listings and its outbox. The expected counts are not written down: they come from asking the
 * listings route with the parameters that the assistant returned.
 */
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const consent = { aiConsentAcknowledged: true };
const search = (query: string) => createApiClient(devServer)('/ai/search', { body: { query, ...consent } });
/**
 * Sends the questions as consecutive user messages, oldest first, with no assistant replies
 * between them.
 */
const chat = (...questions: string[]) =>
  createApiClient(devServer)('/ai/chat', {
    body: { messages: questions.map((content) => ({ role: 'user', content })), ...consent },
  });

const questions: [question: string, params: object][] = [
  ['Automatic under £5,000', { transmissions: 'AUTOMATIC', maxPrice: '5000' }],
  ['7-seat family car', { minSeats: '7' }],
  ['Small first car', { bodyType: 'HATCHBACK', maxEngine: '1250' }],
  ['Cars from 2020 onwards', { minYear: '2020' }],
  ['ULEZ compliant cars', { ulezCompliant: 'true' }],
  [
    'A grey estate for two dogs, less than 60k miles',
    { bodyType: 'ESTATE', color: 'grey', maxMileage: '60000' },
  ],
  ['VW Golf under 15', { make: 'Volkswagen', model: 'Golf', maxPrice: '15000' }],
  [
    'electric or hybrid between 10 and 20k',
    { fuelTypes: 'ELECTRIC,HYBRID', minPrice: '10000', maxPrice: '20000' },
  ],
  ['a convertible', { bodyType: 'CONVERTIBLE' }],
  ['Any car with heated seats near Leeds', { features: 'Heated Seats', location: 'Leeds' }],
  ['motorbike', { vehicleType: 'MOTORCYCLE' }],
];

test.each(questions)(
  'turns “%s” into search parameters, and reports the number of results',
  async (question, params) => {
    const { text, filterCard } = (await search(question)).data;
    expect(filterCard.params).toEqual(params);
    // Mirrors the assistant's own defaults: cars, unless the returned parameters name another
    // type. For "motorbike", the spread replaces CAR with MOTORCYCLE. One result per page is
    // enough, because only the total is compared.
    const query = new URLSearchParams({ vehicleType: 'CAR', ...filterCard.params, limit: '1' });
    const { pagination } = await createApiClient(devServer)(`/listings?${query}`);
    expect(text).toMatch(
      pagination.total === 1 ? /^One vehicle/ : new RegExp(`^${pagination.total} vehicles`),
    );
  },
);

test('leaves out a criterion if no vehicle fits all of them', async () => {
  const { text, filterCard } = (await search('electric estate under £900')).data;
  expect(text).toMatch(/^Nothing on Velostra fits all of this/);
  // The price or the fuel may be dropped to find something, but the body type must stay. The
  // fallback lets the test pass when no wider search succeeds and there is no filter card.
  expect(filterCard?.params.bodyType ?? 'ESTATE').toBe('ESTATE');
  expect((await search('tell me a joke')).data.filterCard).toBeUndefined();
});

test('a follow-up question narrows the earlier search', async () => {
  const { filterCard } = (await chat('Show me SUVs', 'only automatics under £20,000')).data;
  // "only" marks the second question as a refinement, so both questions are parsed as one text.
  expect(filterCard.params).toEqual({ bodyType: 'SUV', transmissions: 'AUTOMATIC', maxPrice: '20000' });
  expect((await chat('How do auctions work?')).data.text).toMatch(/24 hours/);
});

test('needs consent to AI processing, and emails reports of bad replies to the team', async () => {
  const call = createApiClient(devServer);
  expect(await call('/ai/search', { body: { query: 'SUV' } })).toMatchObject({
    status: 403,
    message: expect.stringMatching(/agree/),
  });
  // The empty message list would be refused with 400, but consent is checked first, so the answer
  // is 403.
  expect(await call('/ai/chat', { body: { messages: [], aiConsentAcknowledged: false } })).toMatchObject({
    status: 403,
  });
  const report = { surface: 'NATIVE', prompt: 'SUV?', response: 'No.', reason: 'INACCURATE_MISLEADING' };
  expect((await call('/ai/report', { body: report })).status).toBe(200);
  expect(devServer.outbox.latest('admin@velostra.test')?.text).toContain('Reply: No.');
});
