import { act, renderHook } from '@testing-library/react-native';
import { navigateToTarget } from '@/core/navigationRef';
import { findListing } from '@/data/listings/listingsApi';
import { alert } from '@/platform/dialog';
import { useOpenVehicle } from './useOpenVehicle';

const mockNavigation = { isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
jest.mock('@/core/navigationRef', () => ({ navigateToTarget: jest.fn() }));
jest.mock('@/data/listings/listingsApi');
jest.mock('@/platform/dialog');

const words = { gone: 'It is gone.', title: 'Error', failure: 'Could not load it.' };
const gone = () => null;
const broken = () => Promise.reject(new Error('Server error'));

test.each([
  ['is told', gone, {}, [{ title: 'Not available', message: words.gone }]],
  ['is told', broken, {}, [{ title: 'Error', message: 'Server error' }]],
  ['is no news once another one was pressed', gone, { next: true }, []],
  ['is no news once another one was pressed', broken, { next: true }, []],
  ['is no news on another page', gone, { left: true }, []],
  ['is no news on another page', broken, { left: true }, []],
])('a vehicle that can’t be opened %s', async (_, answer, { next, left }: Meanwhile, told) => {
  jest.clearAllMocks();
  let end = () => {};
  const late = new Promise<void>((resolve) => {
    end = resolve;
  });
  jest.mocked(findListing).mockImplementation(async (id) => {
    if (id !== 'late') return { id } as never;
    await late;
    return answer();
  });
  mockNavigation.isFocused = () => !left;
  const { result } = renderHook(() => useOpenVehicle(words));
  await act(async () => result.current.open('late'));
  if (next) await act(async () => result.current.open('next'));
  await act(async () => end());
  expect(jest.mocked(alert).mock.calls.flat()).toEqual(told);
  expect(navigateToTarget).toHaveBeenCalledTimes(next ? 1 : 0);
  expect(result.current.isOpening('late')).toBe(false);
});

interface Meanwhile {
  next?: boolean;
  left?: boolean;
}
