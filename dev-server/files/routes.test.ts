/*
 * Runs the real Supabase storage client against the development server, to prove that the imitated
 * storage routes answer in the form that the client expects. Uploads, downloads and removals go
 * over HTTP, while the test reads or writes the state directly where no route would allow it. The
 * checks cover ownership, file types, photos in use and upload tokens.
 */
import { createClient } from '@supabase/supabase-js';
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { accountIdOf, createAccessToken } from '../testClient';
import { createUploadToken, getFile, saveFile } from './records';

let devServer: DevServer;
// One server serves all tests in this file, so files and used paths remain from one test to the
// next.
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const picture = Uint8Array.from([0xff, 0xd8, 0xff, 0x0d, 0x0a, 0x2d, 0x2d, 0xd9]);
const jpeg = { contentType: 'image/jpeg' };

async function createStorageClient(email: string) {
  // The client sends the account's session token with its requests, which is how the routes
  // recognise the owner of a folder.
  const client = createClient(`${devServer.origin}/hosted`, 'public-key', {
    accessToken: async () => createAccessToken(devServer, email),
  });
  return {
    id: accountIdOf(devServer, email),
    listings: client.storage.from('listings'),
    chat: client.storage.from('chat'),
    documents: client.storage.from('dealer-documents'),
  };
}

test.each([
  ['raw bytes (phones)', () => picture],
  ['a form (browsers)', () => new Blob([picture], { type: 'image/jpeg' })],
])('a picture sent as %s can be loaded, and only its owner can remove it', async (_, content) => {
  const { id, listings } = await createStorageClient('seller@velostra.test');
  // The random number gives both runs their own path on the shared server. The space and the `é`
  // check that paths survive URL encoding.
  const path = `${id}/profile/${Math.random()} é.jpg`;
  expect((await listings.upload(path, content(), jpeg)).error).toBeNull();
  expect((await listings.upload(path, content(), jpeg)).error?.message).toBe('The resource already exists');

  const { publicUrl } = listings.getPublicUrl(path).data;
  const shown = await fetch(publicUrl);
  expect(shown.headers.get('content-type')).toBe('image/jpeg');
  expect(new Uint8Array(await shown.arrayBuffer())).toEqual(picture);

  const stranger = await createStorageClient('buyer@velostra.test');
  // A refused removal is no error: the reply lists only what was removed, so the stranger gets an
  // empty list.
  expect((await stranger.listings.remove([path])).data).toEqual([]);
  expect((await listings.remove([path])).data).toHaveLength(1);
  // The storage routes send their 404 as HTTP status 400, with the real number in the body.
  expect((await fetch(publicUrl)).status).toBe(400);
  const other = { ...jpeg, upsert: true };
  // A removed file keeps its path occupied, and even `upsert` doesn't free it.
  expect((await listings.upload(path, content(), other)).error?.message).toBe('The resource already exists');
});

test("rejects uploads to another user's folder, and file types that may contain scripts", async () => {
  const { id, listings } = await createStorageClient('seller@velostra.test');
  const stranger = await createStorageClient('buyer@velostra.test');
  expect((await stranger.listings.upload(`${id}/profile/1.jpg`, picture, jpeg)).error?.message).toMatch(
    /row-level security/,
  );
  // The capitals in the second type check that a different spelling doesn't get past the list, and
  // that the message repeats the type as it was sent.
  for (const contentType of ['text/html', 'image/SVG+xml']) {
    const { error } = await listings.upload(`${id}/profile/1.html`, picture, { contentType });
    expect(error?.message).toContain(contentType);
  }
});

test("users can't remove dealer documents, nor photos that a listing shows", async () => {
  const { id, documents, listings } = await createStorageClient('dealer@velostra.test');
  const path = `${id}/photoId.jpg`;
  // Saved directly, because the upload route accepts no bucket but `listings`.
  saveFile(devServer.state, 'dealer-documents', path, { type: 'image/jpeg', bytes: Buffer.from(picture) });
  expect((await documents.remove([path])).data).toEqual([]);
  expect(getFile(devServer.state, 'dealer-documents', path)).toBeDefined();

  const photo = `${id}/exterior/1.jpg`;
  await listings.upload(photo, picture, jpeg);
  const { publicUrl } = listings.getPublicUrl(photo).data;
  const own = [...listingsIn(devServer.state).values()].find(({ sellerId }) => sellerId === id);
  // Listings keep framing details after the `#`. The photo must still be recognised as in use,
  // although this text differs from its plain URL.
  own?.images.push(`${publicUrl}#vl-photo=cover,50,50,1.00,EXTERIOR`);
  expect((await listings.remove([photo])).data).toEqual([]);
  expect((await fetch(publicUrl)).status).toBe(200);
});

test('an upload token works once', async () => {
  const { path, token } = createUploadToken(devServer.state, 'chat', 'room/photo.jpg');
  const { chat } = await createStorageClient('buyer@velostra.test');
  expect((await chat.uploadToSignedUrl(path, token, picture, jpeg)).error).toBeNull();
  // The first upload used up the token, so the refusal is about the signature and not about the
  // existing file.
  expect((await chat.uploadToSignedUrl(path, token, picture, jpeg)).error?.message).toBe('Invalid signature');
});
