import { request } from '@/core/requests/request';
import { selectAutomaticVehicleCover } from './coverPhoto';

jest.mock('@/core/requests/request');

const mark = '#vl-photo=cover,50,50,1.00,EXTERIOR';
const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => `https://p.test/${index}.jpg${mark}`);
const unclear = /^No clear front photo/;

test.each([
  ['the front', { recommendedIndex: 2, confidence: 0.6, view: 'front' }, 2, /^Front photo selected/],
  ['an angle', { recommendedIndex: 1, confidence: 0.9, view: 'front-left' }, 1, /^Best front-angle photo/],
  ['the first already', { recommendedIndex: 0, confidence: 0.9, view: 'front' }, 0, /already the best/],
  ['a doubt', { recommendedIndex: 2, confidence: 0.59, view: 'front' }, 0, unclear],
  ['no confidence', { recommendedIndex: 2 }, 0, unclear],
  ['no index', { confidence: 1 }, 0, unclear],
  ['half a photo', { recommendedIndex: 1.5, confidence: 1 }, 0, unclear],
  ['a negative one', { recommendedIndex: -1, confidence: 1 }, 0, unclear],
  ['a photo that was not sent', { recommendedIndex: 30, confidence: 1 }, 0, unclear],
  ['a failure', new Error('OFFLINE'), 0, /^Photos uploaded/],
])('with %s the cover is the right photo', async (_, answer, cover, pattern) => {
  jest.mocked(request).mockImplementation(async () => {
    if (answer instanceof Error) throw answer;
    return answer;
  });
  const before = photos(45);
  const { images, message } = await selectAutomaticVehicleCover(before);
  expect(images).toEqual([before[cover], ...before.filter((_photo, index) => index !== cover)]);
  expect(message).toMatch(pattern);
  expect(jest.mocked(request).mock.lastCall?.[2]).toEqual({
    imageUrls: before.slice(0, 30).map((photo) => photo.replace(mark, '')),
  });
});

test('a single photo is the cover by itself', async () => {
  jest.mocked(request).mockClear();
  expect(await selectAutomaticVehicleCover(photos(1))).toEqual({ images: photos(1), message: '' });
  expect(request).not.toHaveBeenCalled();
});
