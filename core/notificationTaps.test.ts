import { type PushTap, watchPushTaps } from '@/platform/push';
import { navigationRef, openTarget } from './navigationRef';
import { watchNotificationTaps } from './notificationTaps';
import { useAuthStore } from './session/authStore';

jest.mock('@/platform/push', () => ({ watchPushTaps: jest.fn() }));
jest.mock('./navigationRef', () => ({ navigationRef: { isReady: jest.fn() }, openTarget: jest.fn() }));

const isReady = jest.mocked(navigationRef.isReady);
const resolveTarget = jest.fn();
const markRead = jest.fn();
let tap: (tap: PushTap) => void;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  isReady.mockReturnValue(true);
  resolveTarget.mockResolvedValue({ screen: 'ChatScreen', params: { threadId: 't1' } });
  markRead.mockRejectedValue(new Error('OFFLINE'));
  useAuthStore.setState({ authInitialized: true, isAuthenticated: true, accountRole: 'seller' });
  jest.mocked(watchPushTaps).mockImplementation((listener) => {
    tap = listener;
    return () => {};
  });
  watchNotificationTaps({ resolveTarget, markRead });
});

afterEach(() => jest.useRealTimers());

const pass = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

test('a tap opens its subject once, however often it is reported', async () => {
  tap({ id: 'tap-1', data: { notifId: 'n1' } });
  tap({ id: 'tap-1', data: { notifId: 'n1' } });
  await pass();
  expect(resolveTarget).toHaveBeenCalledWith({ notifId: 'n1' }, 'seller');
  expect(markRead).toHaveBeenCalledWith('n1');
  expect(jest.mocked(openTarget).mock.calls).toEqual([[{ name: 'ChatScreen', params: { threadId: 't1' } }]]);
});

test('a tap that launches the app waits for it, but not for ever', async () => {
  isReady.mockReturnValue(false);
  tap({ id: 'tap-2', data: {} });
  await pass(11_000);
  isReady.mockReturnValue(true);
  await pass(100);
  expect(openTarget).toHaveBeenCalledTimes(1);

  isReady.mockReturnValue(false);
  tap({ id: 'tap-3', data: {} });
  await pass(12_100);
  isReady.mockReturnValue(true);
  await pass(1_000);
  expect(openTarget).toHaveBeenCalledTimes(1);
});

test('a subject that can’t be found opens the notifications; a guest stays where they are', async () => {
  resolveTarget.mockRejectedValue(new Error('gone'));
  tap({ id: 'tap-4', data: {} });
  await pass();
  expect(openTarget).toHaveBeenLastCalledWith({ name: 'Notifications' });

  useAuthStore.setState({ isAuthenticated: false });
  tap({ id: 'tap-5', data: {} });
  await pass();
  expect(openTarget).toHaveBeenCalledTimes(1);
});
