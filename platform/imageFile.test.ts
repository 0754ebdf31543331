import { decodeImage } from './imageFile';

const mockRender = jest.fn();
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: { manipulate: (uri: string) => ({ renderAsync: () => mockRender(uri), release() {} }) },
}));

test('decodes one photo at a time, and continues after a damaged one', async () => {
  mockRender.mockImplementation(async (uri) => {
    if (uri === 'damaged') throw new Error('No picture');
    return { release() {} };
  });
  const first = await decodeImage('first');
  const damaged = decodeImage('damaged');
  const third = decodeImage('third');
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(mockRender.mock.calls).toEqual([['first']]);
  first.release();
  await expect(damaged).rejects.toThrow('No picture');
  (await third).release();
  expect(mockRender).toHaveBeenCalledTimes(3);
});
