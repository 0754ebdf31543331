/*
 * Runs one dev server for all cases and calls both postcode routes over HTTP, so routing,
 * validation and lookup are tested together.
 */
import { type DevServer, startDevServer } from '../devServer';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

// LS29 has a row of its own, while LS28 and EC1A fall back to their areas. The last three fail for
// an unknown area, a forbidden final letter and a missing second half.
test.each([
  ['ls29 9ep', { latitude: 53.93, longitude: -1.82 }],
  ['LS28 5RR', { latitude: 53.8, longitude: -1.55 }],
  ['EC1A1BB', { latitude: 51.52, longitude: -0.09 }],
  ['QQ1 1AA', undefined],
  ['LS1 1CC', undefined],
  ['LS1', undefined],
])('looks up the postcode %s', async (postcode, place) => {
  const response = await fetch(`${devServer.origin}/postcodes/${encodeURIComponent(postcode)}`);
  expect(response.status).toBe(place ? 200 : 404);
  const { result } = await response.json();
  if (place) expect(result).toMatchObject(place);
});

test.each([
  ['in Ilkley', 'lon=-1.82&lat=53.92', [{ postcode: 'LS29 1AA', admin_district: 'Ilkley' }]],
  ['out at sea', 'lon=-12&lat=50', null],
])('finds the postcode of a point %s', async (_where, query, result) => {
  const response = await fetch(`${devServer.origin}/postcodes?${query}`);
  expect(await response.json()).toEqual({ status: 200, result });
});
