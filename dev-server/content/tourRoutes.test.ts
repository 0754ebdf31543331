/*
 * Tests the narration route with real HTTP requests: a signed-in user gets a WAV file for the
 * digest of a text, a malformed digest gives 404, and a request without a token gives 401.
 */
import { createHash } from 'node:crypto';
import { type DevServer, startDevServer } from '../devServer';
import { createAccessToken } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

/**
 * Gives 64 lower-case hexadecimal digits, the form that the route accepts.
 */
const digestOf = (content: string) => createHash('sha256').update(content).digest('hex');

test('returns a narration for the digest of a text, and only to signed-in users', async () => {
  // Uses fetch directly, because the test needs the raw bytes and headers of the reply.
  const requestNarration = (digest: string, headers = {}) =>
    fetch(`${devServer.origin}/ai/tour-narration/${digest}`, { headers });
  const headers = { authorization: `Bearer ${createAccessToken(devServer, 'buyer@velostra.test')}` };
  // The text is a title and a description from the tour, joined by a full stop and a space.
  const response = await requestNarration(digestOf('Appearance. Choose light or dark mode.'), headers);
  const audio = Buffer.from(await response.arrayBuffer());
  expect([response.headers.get('content-type'), audio.toString('latin1', 0, 4)]).toEqual([
    'audio/wav',
    'RIFF',
  ]);
  // In a WAV file with a plain 44-byte header, the number at byte 40 is the size of the sound
  // data. A file of 1,044 bytes must say 1,000 there.
  expect(audio.readUInt32LE(40)).toBe(audio.length - 44);
  // The title itself is not a digest, so the signed-in user gets 404.
  expect((await requestNarration('Appearance', headers)).status).toBe(404);
  // The digest is well-formed here, so only the missing token can cause the refusal.
  expect((await requestNarration(digestOf('Appearance'))).status).toBe(401);
});
