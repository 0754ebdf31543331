import { act, renderHook } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { useGreeting } from './useGreeting';

jest.mock('@/core/useAppActive', () => ({ useAppActive: () => true }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
async function greet(userId: string) {
  const { result } = renderHook(() => useGreeting(userId));
  await pass(0);
  return result;
}

test('comes and goes every 20 seconds, until this person has dismissed it for good', async () => {
  const greeting = await greet('u1');
  const seen = [greeting.current.isDue];
  for (const seconds of [19, 2, 20]) {
    await pass(seconds);
    seen.push(greeting.current.isDue);
  }
  expect(seen).toEqual([true, true, false, true]);

  act(() => greeting.current.dismissGreeting());
  await pass(20);
  expect(greeting.current.isDue).toBe(false);
  expect((await greet('u1')).current.isDue).toBe(false);
  expect((await greet('u2')).current.isDue).toBe(true);
});

test('nobody is greeted whose answer can’t be read', async () => {
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  expect((await greet('u3')).current.isDue).toBe(false);
});
