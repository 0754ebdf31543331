/*
 * Checks that a vehicle which is missing or fails to load is reported only while the user still
 * waits for it. Each case opens "late", whose response is held back, may then press another
 * vehicle or leave the page, and only afterwards releases the response.
 */
import { act, renderHook } from '@testing-library/react-native';
import { navigateToTarget } from '@/core/navigationRef';
import { findListing } from '@/data/listings/listingsApi';
import { alert } from '@/platform/dialog';
import { useOpenVehicle } from './useOpenVehicle';

/**
 * The name starts with `mock` because Jest moves `jest.mock` calls to the top and lets their
 * factories use only such outer variables. Each case replaces `isFocused` on this one object.
 */
const mockNavigation = { isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
jest.mock('@/core/navigationRef', () => ({ navigateToTarget: jest.fn() }));
jest.mock('@/data/listings/listingsApi');
jest.mock('@/platform/dialog');

const messages = { notFound: 'It is gone.', title: 'Error', fallbackMessage: 'Could not load it.' };
const returnNull = () => null;
const rejectWithError = () => Promise.reject(new Error('Server error'));

test.each([
  ['shows a message', returnNull, {}, [{ title: 'Not available', message: messages.notFound }]],
  ['shows a message', rejectWithError, {}, [{ title: 'Error', message: 'Server error' }]],
  ['shows no message after another one was pressed', returnNull, { next: true }, []],
  ['shows no message after another one was pressed', rejectWithError, { next: true }, []],
  ['shows no message on another page', returnNull, { left: true }, []],
  ['shows no message on another page', rejectWithError, { left: true }, []],
])('a vehicle that can’t be opened %s', async (_, respond, { next, left }: UserAction, expectedAlerts) => {
  jest.clearAllMocks();
  let finishLoading = () => {};
  const loading = new Promise<void>((resolve) => {
    finishLoading = resolve;
  });
  // Other ids resolve at once, so "next" can navigate while "late" is still pending.
  jest.mocked(findListing).mockImplementation(async (id) => {
    if (id !== 'late') return { id } as never;
    await loading;
    return respond();
  });
  mockNavigation.isFocused = () => !left;
  const { result } = renderHook(() => useOpenVehicle(messages));
  await act(async () => result.current.open('late'));
  if (next) await act(async () => result.current.open('next'));
  await act(async () => finishLoading());
  expect(jest.mocked(alert).mock.calls.flat()).toEqual(expectedAlerts);
  // The one navigation belongs to "next", as "late" never yields a page to open.
  expect(navigateToTarget).toHaveBeenCalledTimes(next ? 1 : 0);
  // A result that is no longer wanted must still end the busy state.
  expect(result.current.isOpening('late')).toBe(false);
});

interface UserAction {
  next?: boolean;
  left?: boolean;
}
