import { createClient } from '@supabase/supabase-js';
import { type Marketplace, startMarketplace } from '../marketplace';
import { idOf, tokenOf } from '../testCaller';
import { reserveUpload } from './records';

let market: Marketplace;
beforeAll(async () => {
  market = await startMarketplace();
});
afterAll(() => market.close());

const picture = Uint8Array.from([0xff, 0xd8, 0xff, 0x0d, 0x0a, 0x2d, 0x2d, 0xd9]);
const jpeg = { contentType: 'image/jpeg' };

async function filesOf(email: string) {
  const client = createClient(`${market.origin}/hosted`, 'public-key', {
    accessToken: async () => tokenOf(market, email),
  });
  return {
    id: idOf(market, email),
    listings: client.storage.from('listings'),
    chat: client.storage.from('chat'),
  };
}

test.each([
  ['bare bytes, as phones send them', () => picture],
  ['a form, as browsers send it', () => new Blob([picture], { type: 'image/jpeg' })],
])('a picture comes back as it was sent: %s', async (_, content) => {
  const { id, listings } = await filesOf('seller@velostra.test');
  const path = `${id}/profile/${Math.random()} é.jpg`;
  expect((await listings.upload(path, content(), jpeg)).error).toBeNull();
  expect((await listings.upload(path, content(), jpeg)).error?.message).toBe('The resource already exists');

  const { publicUrl } = listings.getPublicUrl(path).data;
  const shown = await fetch(publicUrl);
  expect(shown.headers.get('content-type')).toBe('image/jpeg');
  expect(new Uint8Array(await shown.arrayBuffer())).toEqual(picture);

  const stranger = await filesOf('buyer@velostra.test');
  expect((await stranger.listings.remove([path])).data).toEqual([]);
  expect((await listings.remove([path])).data).toHaveLength(1);
  expect((await fetch(publicUrl)).status).toBe(400);
});

test("nobody writes into another's folder, and no web pages anywhere", async () => {
  const { id, listings } = await filesOf('seller@velostra.test');
  const stranger = await filesOf('buyer@velostra.test');
  expect((await stranger.listings.upload(`${id}/profile/1.jpg`, picture, jpeg)).error?.message).toMatch(
    /row-level security/,
  );
  const page = { contentType: 'text/html' };
  expect((await listings.upload(`${id}/profile/1.html`, picture, page)).error?.message).toMatch(/text\/html/);
});

test('a reserved place takes one file', async () => {
  const { path, token } = reserveUpload(market.world, 'chat', 'room/photo.jpg');
  const { chat } = await filesOf('buyer@velostra.test');
  expect((await chat.uploadToSignedUrl(path, token, picture, jpeg)).error).toBeNull();
  expect((await chat.uploadToSignedUrl(path, token, picture, jpeg)).error?.message).toBe('Invalid signature');
});
