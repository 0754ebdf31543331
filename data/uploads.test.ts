/*
 * Runs the upload helpers against a real dev server, which starts once for all tests and has
 * `seller` signed in. Photos, the document picker and local files are mocked: a photo's file size
 * is computed from its URI, so no image is ever decoded. Storage requests do reach the server, and
 * the tests fetch the resulting URLs to see what is stored.
 */
import { supabase } from '@/core/session/authClient';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as uploads from './uploads';

/** Each photo's size in bytes at full quality. A lower quality reduces it proportionally. */
const mockWeights: Record<string, number> = {};
/**
 * Jest moves `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with `mock`.
 */
const mockQualities: number[] = [];

jest.mock('@/platform/imageFile', () => ({
  decodeImage: async (uri: string) => ({
    saveJpeg: async (quality: number) => {
      mockQualities.push(quality);
      // The URI carries the quality, so that `getFileSize` can work out the size from the URI
      // alone.
      return `${uri}@${quality}`;
    },
    release() {},
  }),
}));
let mockPicked: object | undefined;
jest.mock('@/platform/documentPicker', () => ({ pickDocument: async () => mockPicked }));
jest.mock('@/platform/localFile', () => ({
  getFileSize: async (uri: string) => {
    const [photo = '', quality] = uri.split('@');
    return (mockWeights[photo] ?? 0) * Number(quality);
  },
  readFileBody: async () => new Uint8Array([0xff, 0xd8, 0xff, 0xd9]).buffer,
}));

let devServer: DevServer;
let userId: string;

beforeAll(async () => {
  devServer = await startTestDevServer();
  const { data } = await supabase.auth.signInWithPassword({
    email: 'seller@velostra.test',
    password: 'velostra',
  });
  userId = data.user?.id ?? '';
});
afterAll(() => devServer.close());

// The limit is 1,258,291.2 bytes. The second photo has about 1,527,925 bytes at 0.85 and 1,258,291
// at 0.7, so it just fits. The third still has 1,600,000 at 0.4, and fits with 1,200,000 at 0.3.
test.each([
  ['a small photo', 900_000, [0.85]],
  ['a photo just at the limit', 1_258_291 / 0.7, [0.85, 0.7]],
  ['a large photo', 4_000_000, [0.85, 0.7, 0.55, 0.4, 0.3]],
  ['a very large photo', 10_000_000, [0.85, 0.7, 0.55, 0.4, 0.3, 0.2, 0.1]],
])('lowers the quality until the file is small enough: %s', async (_photo, weight, qualities) => {
  mockQualities.length = 0;
  mockWeights.photo = weight;
  expect(await uploads.convertAndCompress('photo')).toBe(`photo@${qualities.at(-1)}`);
  expect(mockQualities).toEqual(qualities);
});

test('stores a photo without overwriting another, and deletes it by its URL', async () => {
  // The space must survive the conversion to a public URL and back to a path.
  const path = `${userId}/exterior/front left.jpg`;
  const url = await uploads.uploadToStorage('photo', 'listings', path);
  const stored = await fetch(url);
  expect([stored.status, stored.headers.get('content-type')]).toEqual([200, 'image/jpeg']);
  await expect(uploads.uploadToStorage('photo', 'listings', path)).rejects.toThrow(/already exists/);
  // The part after `#` isn't in the stored path, so it must be cut off before the deletion.
  await uploads.deletePublicStorageObject(`${url}#vl-photo=cover,50,50,1.00,EXTERIOR`);
  expect((await fetch(url)).ok).toBe(false);
});

test.each(['a//b.jpg', 'a/./b.jpg', 'a/../b.jpg', '/b.jpg', 'a/', ''])(
  'rejects the path "%s"',
  async (path) => {
    await expect(uploads.uploadToStorage('photo', 'listings', path)).rejects.toThrow(/under that name/);
    await expect(uploads.uploadToSignedStorage('photo', 'chat', path, 'token')).rejects.toThrow(
      /under that name/,
    );
  },
);

test.each([
  ['a URL of another site', 'https://elsewhere.test/photo.jpg', /not a valid Velostra storage URL/],
  ['a path with ".."', 'ME/vehicle/../../other/vehicle/a.jpg', /not a valid Velostra storage URL/],
  ['a path with an encoded ".."', 'ME/vehicle/%2E%2E/a.jpg', /not a valid Velostra storage URL/],
  ['a URL with malformed encoding', 'ME/vehicle/%zz.jpg', /not a valid Velostra storage URL/],
  ['another user’s photo', 'other/vehicle/a.jpg', /Only your own vehicle photos/],
  ['a profile photo', 'ME/profile/a.jpg', /Only your own vehicle photos/],
])('refuses to delete %s', async (_what, path, message) => {
  const base = `${devServer.origin}/hosted/storage/v1/object/public/listings/`;
  // The table is built before `beforeAll` has run, so `ME` stands in for the user's id until here.
  const url = path.startsWith('https') ? path : base + path.replace('ME', userId);
  await expect(uploads.deletePublicStorageObject(url)).rejects.toThrow(message);
});

const MB = 1024 * 1024;
const policy = { uri: 'file:///policy.pdf', name: 'policy.pdf', type: 'application/pdf', size: 10 * MB };

// The limit is inclusive: exactly 10 MB passes, and one more byte fails.
test.each([
  ['the maximum size', policy, null],
  ['unknown type and size', { ...policy, type: '', size: undefined }, null],
  ['too large', { ...policy, size: 10 * MB + 1 }, 'Choose a file no larger than 10 MB.'],
  ['a video', { ...policy, type: 'video/mp4' }, 'Choose a PDF, JPEG, PNG or WebP file.'],
  ['nothing chosen', undefined, null],
])('validates the chosen document: %s', async (_which, picked, error) => {
  mockPicked = picked;
  if (error) await expect(uploads.pickValidDocument()).rejects.toThrow(error);
  else expect(await uploads.pickValidDocument()).toBe(picked);
});

// Each MB adds 8 seconds to the basic 30. A file of unknown size counts as 10 MB, which gives
// 110,000 ms, and 25 MB gives 230,000 ms.
test('allows more time for larger files, and the maximum for files of unknown size', () => {
  const { getUploadTimeout } = uploads;
  expect(getUploadTimeout([])).toBe(30_000);
  expect(getUploadTimeout([{}])).toBe(getUploadTimeout([policy]));
  expect(getUploadTimeout([{}], 25 * MB)).toBe(getUploadTimeout([{ size: 25 * MB }]));
  expect(getUploadTimeout([{ size: 25 * MB }])).toBeGreaterThan(120_000);
});
