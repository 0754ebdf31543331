/*
 * Tests that `sendPhotos` returns a result for each photo in the given order, whatever happens to
 * the others, and that separate calls share one limit on simultaneous uploads. Compression is
 * mocked, and each test passes its own `store`.
 */
import { convertAndCompress } from '@/data/uploads';
import { sendPhotos } from './sendPhotos';

jest.mock('@/data/uploads');

test('a photo that fails or hangs takes none of the others with it', async () => {
  jest.useFakeTimers();
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => `${uri}.jpg`);
  const onSent = jest.fn();
  const store = async (file: string) => {
    if (file === 'broken.jpg') throw new Error('This photo is damaged.');
    return file === 'slow.jpg' ? new Promise<never>(() => {}) : `https://photos.test/${file}`;
  };
  const sending = sendPhotos(['front', 'slow', 'broken', 'rear', 'seats'], { store, onSent });
  // "slow" is among the first three and starts at 0, so it reaches its limit exactly here.
  // Meanwhile "rear" and "seats" use the places that the others free.
  await jest.advanceTimersByTimeAsync(270_000);
  expect(await sending).toEqual([
    { uri: 'front', url: 'https://photos.test/front.jpg' },
    { uri: 'slow', error: expect.any(String) },
    { uri: 'broken', error: 'This photo is damaged.' },
    { uri: 'rear', url: 'https://photos.test/rear.jpg' },
    { uri: 'seats', url: 'https://photos.test/seats.jpg' },
  ]);
  expect(onSent).toHaveBeenCalledTimes(5);
});

test('no more than three are sent at once, however many times photos are added', async () => {
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => uri);
  let now = 0;
  const busiest: number[] = [];
  const store = async (file: string, index: number) => {
    now += 1;
    busiest.push(now);
    await new Promise((done) => setTimeout(done, 10));
    now -= 1;
    return `${file}${index}`;
  };
  // The clock is still the fake one from the test above. "a", "b" and "c" take the three places,
  // and "d" and "e" follow after 10 ms, so 50 ms is enough for both calls.
  const both = Promise.all([sendPhotos(['a', 'b', 'c'], { store }), sendPhotos(['d', 'e'], { store })]);
  await jest.advanceTimersByTimeAsync(50);
  expect((await both).flat().map(({ url }) => url)).toEqual(['a0', 'b1', 'c2', 'd0', 'e1']);
  expect(Math.max(...busiest)).toBe(3);
});
