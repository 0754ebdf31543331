import { supabase } from '@/core/session/authClient';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as uploads from './uploads';

/** A photo that is so heavy at full quality, and lighter in proportion to it. */
const mockWeights: Record<string, number> = {};
const mockQualities: number[] = [];

jest.mock('@/platform/imageFile', () => ({
  decodeImage: async (uri: string) => ({
    saveJpeg: async (quality: number) => {
      mockQualities.push(quality);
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

test.each([
  ['a light one', 900_000, [0.85]],
  ['one just at the limit', 1_258_291 / 0.7, [0.85, 0.7]],
  ['a heavy one', 4_000_000, [0.85, 0.7, 0.55, 0.4, 0.3]],
  ['one that stays heavy', 10_000_000, [0.85, 0.7, 0.55, 0.4, 0.3, 0.2, 0.1]],
])('makes a photo lighter until it may be sent: %s', async (_photo, weight, qualities) => {
  mockQualities.length = 0;
  mockWeights.photo = weight;
  expect(await uploads.convertAndCompress('photo')).toBe(`photo@${qualities.at(-1)}`);
  expect(mockQualities).toEqual(qualities);
});

test('a photo is stored once under its name, and removed by its address', async () => {
  const path = `${userId}/exterior/front left.jpg`;
  const url = await uploads.uploadToStorage('photo', 'listings', path);
  const stored = await fetch(url);
  expect([stored.status, stored.headers.get('content-type')]).toEqual([200, 'image/jpeg']);
  await expect(uploads.uploadToStorage('photo', 'listings', path)).rejects.toThrow(/already exists/);
  await uploads.deletePublicStorageObject(`${url}#vl-photo=cover,50,50,1.00,EXTERIOR`);
  expect((await fetch(url)).ok).toBe(false);
});

test.each(['a//b.jpg', 'a/./b.jpg', 'a/../b.jpg', '/b.jpg', 'a/', ''])(
  'no file goes to "%s"',
  async (path) => {
    await expect(uploads.uploadToStorage('photo', 'listings', path)).rejects.toThrow(/under that name/);
    await expect(uploads.uploadToSignedStorage('photo', 'chat', path, 'token')).rejects.toThrow(
      /under that name/,
    );
  },
);

test.each([
  ['another address', 'https://elsewhere.test/photo.jpg', /not a valid Velostra storage URL/],
  ['a way out of the folder', 'ME/vehicle/../../other/vehicle/a.jpg', /not a valid Velostra storage URL/],
  ['a hidden way out', 'ME/vehicle/%2E%2E/a.jpg', /not a valid Velostra storage URL/],
  ['a broken escape', 'ME/vehicle/%zz.jpg', /not a valid Velostra storage URL/],
  ['a photo of somebody else', 'other/vehicle/a.jpg', /Only your own vehicle photos/],
  ['a profile photo', 'ME/profile/a.jpg', /Only your own vehicle photos/],
])('removes nothing at %s', async (_what, path, message) => {
  const base = `${devServer.origin}/hosted/storage/v1/object/public/listings/`;
  const url = path.startsWith('https') ? path : base + path.replace('ME', userId);
  await expect(uploads.deletePublicStorageObject(url)).rejects.toThrow(message);
});

const MB = 1024 * 1024;
const policy = { uri: 'file:///policy.pdf', name: 'policy.pdf', type: 'application/pdf', size: 10 * MB };

test.each([
  ['one of the largest size', policy, null],
  ['one of which nothing is known', { ...policy, type: '', size: undefined }, null],
  ['a larger one', { ...policy, size: 10 * MB + 1 }, 'Choose a file no larger than 10 MB.'],
  ['a film', { ...policy, type: 'video/mp4' }, 'Choose a PDF, JPEG, PNG or WebP file.'],
  ['none after all', undefined, null],
])('a document is chosen: %s', async (_which, picked, error) => {
  mockPicked = picked;
  if (error) await expect(uploads.pickValidDocument()).rejects.toThrow(error);
  else expect(await uploads.pickValidDocument()).toBe(picked);
});

test('a large file may take longer, and one of unknown size as long as the largest', () => {
  const { getUploadTimeout } = uploads;
  expect(getUploadTimeout([])).toBe(30_000);
  expect(getUploadTimeout([{}])).toBe(getUploadTimeout([policy]));
  expect(getUploadTimeout([{}], 25 * MB)).toBe(getUploadTimeout([{ size: 25 * MB }]));
  expect(getUploadTimeout([{ size: 25 * MB }])).toBeGreaterThan(120_000);
});
