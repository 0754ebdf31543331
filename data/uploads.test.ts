import { supabase } from '@/core/session/authClient';
import type { Marketplace } from '@/dev-server/marketplace';
import { connectToMarketplace } from '@/scripts/jest/connect';
import * as uploads from './uploads';

/** A photo that is so heavy at full quality, and lighter in proportion to it. */
const mockWeights: Record<string, number> = {};
const mockQualities: number[] = [];

jest.mock('@/platform/imageFile', () => ({
  openPicture: async (uri: string) => ({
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
  fileSize: async (uri: string) => {
    const [photo = '', quality] = uri.split('@');
    return (mockWeights[photo] ?? 0) * Number(quality);
  },
  fileBody: async () => new Uint8Array([0xff, 0xd8, 0xff, 0xd9]).buffer,
}));

let marketplace: Marketplace;
let me: string;

beforeAll(async () => {
  marketplace = await connectToMarketplace();
  const { data } = await supabase.auth.signInWithPassword({
    email: 'seller@velostra.test',
    password: 'velostra',
  });
  me = data.user?.id ?? '';
});
afterAll(() => marketplace.close());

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
  const path = `${me}/exterior/front left.jpg`;
  const address = await uploads.uploadToStorage('photo', 'listings', path);
  const stored = await fetch(address);
  expect([stored.status, stored.headers.get('content-type')]).toEqual([200, 'image/jpeg']);
  await expect(uploads.uploadToStorage('photo', 'listings', path)).rejects.toThrow(/already exists/);
  await uploads.deletePublicStorageObject(`${address}#vl-photo=cover,50,50,1.00,EXTERIOR`);
  expect((await fetch(address)).ok).toBe(false);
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
])('removes nothing at %s', async (_what, place, message) => {
  const base = `${marketplace.origin}/hosted/storage/v1/object/public/listings/`;
  const address = place.startsWith('https') ? place : base + place.replace('ME', me);
  await expect(uploads.deletePublicStorageObject(address)).rejects.toThrow(message);
});

const MB = 1024 * 1024;
const policy = { uri: 'file:///policy.pdf', name: 'policy.pdf', type: 'application/pdf', size: 10 * MB };

test.each([
  ['one of the largest size', policy, null],
  ['one of which nothing is known', { ...policy, type: '', size: undefined }, null],
  ['a larger one', { ...policy, size: 10 * MB + 1 }, 'Choose a file no larger than 10 MB.'],
  ['a film', { ...policy, type: 'video/mp4' }, 'Choose a PDF, JPEG, PNG or WebP file.'],
  ['none after all', undefined, null],
])('a document is chosen: %s', async (_which, picked, fault) => {
  mockPicked = picked;
  if (fault) await expect(uploads.chooseDocument()).rejects.toThrow(fault);
  else expect(await uploads.chooseDocument()).toBe(picked);
});

test('a large file may take longer, and one of unknown size as long as the largest', () => {
  const { sendingTime } = uploads;
  expect(sendingTime([])).toBe(30_000);
  expect(sendingTime([{}])).toBe(sendingTime([policy]));
  expect(sendingTime([{}], 25 * MB)).toBe(sendingTime([{ size: 25 * MB }]));
  expect(sendingTime([{ size: 25 * MB }])).toBeGreaterThan(120_000);
});
