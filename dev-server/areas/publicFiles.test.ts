/*
 * Checks over real HTTP what the marketplace serves as files and lookups: the app package, the
 * spoken tour and postcodes. A new marketplace starts before each test and closes after it, so the
 * release published in the first test can't affect the others. `digestOf` serves both to verify
 * the downloaded package and to build narration addresses.
 */
import { createHash } from 'node:crypto';
import { type Marketplace, startMarketplace } from '../marketplace';
import { callerAs, tokenOf } from '../testCaller';

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

const digestOf = (content: string | Uint8Array) => createHash('sha256').update(content).digest('hex');

test('the published package is the one that its record describes', async () => {
  const newest = async () => (await (await fetch(`${market.origin}/api/app-version`)).json()).android;
  // Read this before publishing: afterwards the record describes the new release, and the old URL
  // is needed for the last check.
  const old = await newest();
  await callerAs(market)('/dev/app-version', { body: { versionCode: 57, versionName: '2.4.1' } });
  const release = await newest();
  expect(release).toMatchObject({ versionCode: 57, versionName: '2.4.1' });
  expect(release.url).toMatch(/\/downloads\/[\w-]+-2\.4\.1-v57\.apk$/);
  const file = await fetch(release.url);
  expect(Number(file.headers.get('content-length'))).toBeGreaterThan(0);
  // The digest is computed from the downloaded bytes, so a record that describes another file
  // fails here.
  expect(digestOf(new Uint8Array(await file.arrayBuffer()))).toBe(release.sha256);
  expect((await fetch(old.url)).status).toBe(404);
});

test('the tour has a narration for the digest of a text, for signed-in people', async () => {
  const ask = (digest: string, headers = {}) =>
    fetch(`${market.origin}/ai/tour-narration/${digest}`, { headers });
  const headers = { authorization: `Bearer ${tokenOf(market, 'buyer@velostra.test')}` };
  const reply = await ask(digestOf('Appearance. Choose light or dark mode.'), headers);
  const audio = Buffer.from(await reply.arrayBuffer());
  expect([reply.headers.get('content-type'), audio.toString('latin1', 0, 4)]).toEqual(['audio/wav', 'RIFF']);
  // In a WAV file with a plain 44-byte header, the four bytes at offset 40 hold the length of the
  // audio data, little-endian.
  expect(audio.readUInt32LE(40)).toBe(audio.length - 44);
  // A signed-in caller gets 404 for something that is not a known digest. The next line sends a
  // digest without a token, which gives 401.
  expect((await ask('Appearance', headers)).status).toBe(404);
  expect((await ask(digestOf('Appearance'))).status).toBe(401);
});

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
