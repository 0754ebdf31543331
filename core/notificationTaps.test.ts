/*
 * Simulates taps on push notifications and checks which screen opens, if any. `beforeEach`
 * replaces `watchPushTaps` with a mock that hands over the listener, so a test calls `tap` as the
 * platform would and then moves fake time forward. The auth store is real, while navigation is
 * mocked. The repeat guard and the tap counter live as long as the module, so every test needs tap
 * ids that no other test uses.
 */
import { type PushTap, watchPushTaps } from '@/platform/push';
import {
  getCurrentTarget,
  hasMainStack,
  navigateToTarget,
  navigationRef,
  type RouteTarget,
} from './navigationRef';
import { openTappedNotifications } from './notificationTaps';
import { useAuthStore } from './session/authStore';

jest.mock('@/platform/push', () => ({ watchPushTaps: jest.fn() }));
jest.mock('./navigationRef', () => ({
  navigationRef: { isReady: jest.fn(), getCurrentRoute: jest.fn() },
  getCurrentTarget: jest.fn(),
  hasMainStack: jest.fn(),
  navigateToTarget: jest.fn(),
}));

const isReady = jest.mocked(navigationRef.isReady);
const resolveTarget = jest.fn();
const markRead = jest.fn();
let tap: (tap: PushTap) => void;

beforeEach(() => {
  jest.useFakeTimers();
  // This clears calls but keeps implementations, so the defaults below must be set again after a
  // test changes them.
  jest.clearAllMocks();
  isReady.mockReturnValue(true);
  jest.mocked(hasMainStack).mockReturnValue(true);
  resolveTarget.mockResolvedValue({ screen: 'ChatScreen', params: { threadId: 't1' } });
  // A failed `markRead` must not keep the screen from opening.
  markRead.mockRejectedValue(new Error('OFFLINE'));
  useAuthStore.setState({ authInitialized: true, isAuthenticated: true, accountRole: 'seller' });
  jest.mocked(watchPushTaps).mockImplementation((listener) => {
    tap = listener;
    return () => {};
  });
  openTappedNotifications({ resolveTarget, markRead });
});

afterEach(() => jest.useRealTimers());

/**
 * Even 0 milliseconds let pending promises continue, which is enough if the app is ready.
 */
const advanceTime = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

test('opens the screen once, even if the tap is reported twice', async () => {
  tap({ id: 'tap-1', data: { notifId: 'n1' } });
  tap({ id: 'tap-1', data: { notifId: 'n1' } });
  await advanceTime();
  expect(resolveTarget).toHaveBeenCalledWith({ notifId: 'n1' }, 'seller');
  expect(markRead).toHaveBeenCalledWith('n1');
  expect(jest.mocked(navigateToTarget).mock.calls).toEqual([
    [{ name: 'ChatScreen', params: { threadId: 't1' } }],
  ]);
});

// 120 attempts at 100 ms make 12 seconds. The first tap finds the app ready at the next check
// after 11 seconds. The second has given up by 12.1 seconds, so the call count stays 1.
test('waits up to 12 seconds for the app to start', async () => {
  isReady.mockReturnValue(false);
  tap({ id: 'tap-2', data: {} });
  await advanceTime(11_000);
  isReady.mockReturnValue(true);
  await advanceTime(100);
  expect(navigateToTarget).toHaveBeenCalledTimes(1);

  isReady.mockReturnValue(false);
  tap({ id: 'tap-3', data: {} });
  await advanceTime(12_100);
  isReady.mockReturnValue(true);
  await advanceTime(1_000);
  expect(navigateToTarget).toHaveBeenCalledTimes(1);
});

test('opens the notifications if the target isn’t found, and nothing for a guest', async () => {
  resolveTarget.mockRejectedValue(new Error('gone'));
  tap({ id: 'tap-4', data: {} });
  await advanceTime();
  expect(navigateToTarget).toHaveBeenLastCalledWith({ name: 'Notifications' });

  // A guest's tap ends before `resolveTarget`, so it doesn't reach the fallback either.
  useAuthStore.setState({ isAuthenticated: false });
  tap({ id: 'tap-5', data: {} });
  await advanceTime();
  expect(navigateToTarget).toHaveBeenCalledTimes(1);
});

test('waits until the main stack exists, unless the user signs out', async () => {
  jest.mocked(hasMainStack).mockReturnValue(false);
  tap({ id: 'tap-6', data: {} });
  await advanceTime(60_000);
  expect(navigateToTarget).not.toHaveBeenCalled();
  jest.mocked(hasMainStack).mockReturnValue(true);
  await advanceTime(100);
  expect(navigateToTarget).toHaveBeenCalledTimes(1);

  jest.mocked(hasMainStack).mockReturnValue(false);
  tap({ id: 'tap-7', data: {} });
  // The tap is now waiting for the main stack. The sign-out must last until the next check, 100 ms
  // later. That ends the wait for good, and signing in again doesn't revive the tap.
  await advanceTime();
  useAuthStore.setState({ isAuthenticated: false });
  await advanceTime(100);
  useAuthStore.setState({ isAuthenticated: true });
  jest.mocked(hasMainStack).mockReturnValue(true);
  await advanceTime(1_000);
  expect(navigateToTarget).toHaveBeenCalledTimes(1);
});

test('ignores an older tap whose target loads slowly', async () => {
  resolveTarget.mockImplementation(async ({ screen }) => {
    if (screen === 'Auction') await new Promise((resolve) => setTimeout(resolve, 3_000));
    return { screen };
  });
  tap({ id: 'tap-8', data: { screen: 'Auction' } });
  tap({ id: 'tap-9', data: { screen: 'Messages' } });
  // Longer than the 3 seconds of the slow target, so that a late navigation to it would show up
  // here.
  await advanceTime(5_000);
  expect(jest.mocked(navigateToTarget).mock.calls).toEqual([[{ name: 'Messages' }]]);
});

test.each<{ page: RouteTarget['name']; opens: number }>([
  { page: 'ChatScreen', opens: 0 },
  { page: 'Tabs', opens: 1 },
])('opens the target $opens times if the user has opened $page meanwhile', async ({ page, opens }) => {
  // `openTap` reads the route before and after it resolves the target. The keys differ here, so
  // the name from `getCurrentTarget` decides.
  jest.mocked(navigationRef.getCurrentRoute).mockReturnValueOnce({ key: 'home', name: 'Home' });
  jest.mocked(navigationRef.getCurrentRoute).mockReturnValueOnce({ key: 'other', name: page });
  jest.mocked(getCurrentTarget).mockReturnValue({ name: page });
  tap({ id: `tap-over-${page}`, data: {} });
  await advanceTime();
  expect(navigateToTarget).toHaveBeenCalledTimes(opens);
});
