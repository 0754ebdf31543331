/*
 * Checks how the server's recommendation changes the order of the photos and which message the
 * seller gets. The request is mocked, so each row of the table supplies an answer or an error, the
 * index of the expected cover and a pattern for the message.
 */
import { request } from '@/core/requests/request';
import { selectAutomaticVehicleCover } from './coverPhoto';

jest.mock('@/core/requests/request');

/**
 * Stands in the stored photo strings but must not reach the server, as the check of the request
 * body shows.
 */
const EXTERIOR_SUFFIX = '#vl-photo=cover,50,50,1.00,EXTERIOR';
const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => `https://p.test/${index}.jpg${EXTERIOR_SUFFIX}`);
const noFrontPhotoFound = /^No clear front photo/;

// 0.6 is just enough confidence and 0.59 is not. Index 30 does exist among the 45 photos, but only
// 30 are sent, so the answer can't refer to it.
test.each([
  ['a front photo', { recommendedIndex: 2, confidence: 0.6, view: 'front' }, 2, /^Front photo selected/],
  [
    'a front-angle photo',
    { recommendedIndex: 1, confidence: 0.9, view: 'front-left' },
    1,
    /^Best front-angle photo/,
  ],
  ['the current cover', { recommendedIndex: 0, confidence: 0.9, view: 'front' }, 0, /already the best/],
  ['a low confidence', { recommendedIndex: 2, confidence: 0.59, view: 'front' }, 0, noFrontPhotoFound],
  ['no confidence', { recommendedIndex: 2 }, 0, noFrontPhotoFound],
  ['no index', { confidence: 1 }, 0, noFrontPhotoFound],
  ['a fractional index', { recommendedIndex: 1.5, confidence: 1 }, 0, noFrontPhotoFound],
  ['a negative index', { recommendedIndex: -1, confidence: 1 }, 0, noFrontPhotoFound],
  ['an index beyond the sent photos', { recommendedIndex: 30, confidence: 1 }, 0, noFrontPhotoFound],
  ['an error', new Error('OFFLINE'), 0, /^Photos uploaded/],
])('sets the right cover if the server returns %s', async (_, response, cover, pattern) => {
  jest.mocked(request).mockImplementation(async () => {
    if (response instanceof Error) throw response;
    return response;
  });
  const before = photos(45);
  const { images, message } = await selectAutomaticVehicleCover(before);
  // The other photos must keep their order behind the cover.
  expect(images).toEqual([before[cover], ...before.filter((_photo, index) => index !== cover)]);
  expect(message).toMatch(pattern);
  expect(jest.mocked(request).mock.lastCall?.[2]).toEqual({
    imageUrls: before.slice(0, 30).map((photo) => photo.replace(EXTERIOR_SUFFIX, '')),
  });
});

test('sends no request for a single photo', async () => {
  // The tests above use the same mock, and their calls would count here.
  jest.mocked(request).mockClear();
  expect(await selectAutomaticVehicleCover(photos(1))).toEqual({ images: photos(1), message: '' });
  expect(request).not.toHaveBeenCalled();
});
