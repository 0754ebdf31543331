import { type Marketplace, startMarketplace } from '../marketplace';

let market: Marketplace;
beforeAll(async () => {
  market = await startMarketplace();
});
afterAll(() => market.close());

test.each([
  ['ls29 9ep', { latitude: 53.93, longitude: -1.82 }],
  ['LS28 5RR', { latitude: 53.8, longitude: -1.55 }],
  ['EC1A1BB', { latitude: 51.52, longitude: -0.09 }],
  ['QQ1 1AA', undefined],
  ['LS1 1CC', undefined],
  ['LS1', undefined],
])('looks up the postcode %s', async (postcode, place) => {
  const reply = await fetch(`${market.origin}/postcodes/${encodeURIComponent(postcode)}`);
  expect(reply.status).toBe(place ? 200 : 404);
  const { result } = await reply.json();
  if (place) expect(result).toMatchObject(place);
});

test.each([
  ['in Ilkley', 'lon=-1.82&lat=53.92', [{ postcode: 'LS29 1AA', admin_district: 'Ilkley' }]],
  ['out at sea', 'lon=-12&lat=50', null],
])('finds the postcode of a point %s', async (_where, query, result) => {
  const reply = await fetch(`${market.origin}/postcodes?${query}`);
  expect(await reply.json()).toEqual({ status: 200, result });
});
