/*
 * Runs the greeting hook on fake timers, with the app always active, and follows its visibility
 * through the 20-second cycle, a dismissal and a failed read. Storage is the shared module, so
 * each test uses user ids of its own.
 */
import { act, renderHook } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { useGreeting } from './useGreeting';

jest.mock('@/core/useAppActive', () => ({ useAppActive: () => true }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The async variant also lets pending promises settle between timers, which the storage calls
 * need.
 */
const advanceSeconds = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
async function renderGreeting(userId: string) {
  const { result } = renderHook(() => useGreeting(userId));
  // Advancing by zero lets the storage read finish, before which the greeting is hidden.
  await advanceSeconds(0);
  return result;
}

test('appears and disappears every 20 seconds, until the user dismisses it', async () => {
  const greeting = await renderGreeting('u1');
  const visibility = [greeting.current.isVisible];
  // These steps look at 19, 21 and 41 seconds, just before and after the change at 20 and after
  // the one at 40.
  for (const seconds of [19, 2, 20]) {
    await advanceSeconds(seconds);
    visibility.push(greeting.current.isVisible);
  }
  expect(visibility).toEqual([true, true, false, true]);

  act(() => greeting.current.dismissGreeting());
  await advanceSeconds(20);
  expect(greeting.current.isVisible).toBe(false);
  // A new hook for the same user reads the stored dismissal, while another user has a key of their
  // own.
  expect((await renderGreeting('u1')).current.isVisible).toBe(false);
  expect((await renderGreeting('u2')).current.isVisible).toBe(true);
});

test('stays hidden if storage can’t be read', async () => {
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  expect((await renderGreeting('u3')).current.isVisible).toBe(false);
});
