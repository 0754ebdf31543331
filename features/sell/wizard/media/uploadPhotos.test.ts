/*
 * Runs `uploadPhotos` with a mocked compressor and small upload functions, so that the tests
 * exercise its queue, time limit and error handling. The first test switches on fake timers, and
 * the second relies on them still being active. Both tests also use the same module-level queue,
 * so the first one must let its stuck upload time out, or that worker would still count as busy in
 * the second.
 */
import { convertAndCompress } from '@/data/uploads';
import { uploadPhotos } from './uploadPhotos';

jest.mock('@/data/uploads');

test('a failed or stuck upload doesn’t affect the others', async () => {
  jest.useFakeTimers();
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => `${uri}.jpg`);
  const onPhotoDone = jest.fn();
  const uploadFile = async (file: string) => {
    if (file === 'broken.jpg') throw new Error('This photo is damaged.');
    return file === 'slow.jpg' ? new Promise<never>(() => {}) : `https://photos.test/${file}`;
  };
  const uploading = uploadPhotos(['front', 'slow', 'broken', 'rear', 'seats'], { uploadFile, onPhotoDone });
  // The slow upload never settles, so only the time limit of 270,000 ms ends it. Meanwhile the
  // other two workers go on to "rear" and "seats".
  await jest.advanceTimersByTimeAsync(270_000);
  expect(await uploading).toEqual([
    { uri: 'front', url: 'https://photos.test/front.jpg' },
    { uri: 'slow', error: expect.any(String) },
    { uri: 'broken', error: 'This photo is damaged.' },
    { uri: 'rear', url: 'https://photos.test/rear.jpg' },
    { uri: 'seats', url: 'https://photos.test/seats.jpg' },
  ]);
  expect(onPhotoDone).toHaveBeenCalledTimes(5);
});

test('runs at most three uploads at once, even for several calls', async () => {
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => uri);
  let activeUploads = 0;
  const uploadCounts: number[] = [];
  const uploadFile = async (file: string, index: number) => {
    activeUploads += 1;
    uploadCounts.push(activeUploads);
    await new Promise((resolve) => setTimeout(resolve, 10));
    activeUploads -= 1;
    return `${file}${index}`;
  };
  // Five uploads of 10 ms with three workers need two rounds, so 50 ms is enough. The index
  // restarts for each call, hence "d0" after "c2".
  const both = Promise.all([
    uploadPhotos(['a', 'b', 'c'], { uploadFile }),
    uploadPhotos(['d', 'e'], { uploadFile }),
  ]);
  await jest.advanceTimersByTimeAsync(50);
  expect((await both).flat().map(({ url }) => url)).toEqual(['a0', 'b1', 'c2', 'd0', 'e1']);
  expect(Math.max(...uploadCounts)).toBe(3);
});
