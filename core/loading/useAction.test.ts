import { act, renderHook } from '@testing-library/react-native';
import { apiClient } from '@/core/requests/apiClient';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { useAction } from './useAction';

jest.mock('@/platform/dialog');

/** An action that ends when the test says so. */
function createPendingAction() {
  const outcome = { succeed: () => {}, fail: (_: Error) => {} };
  const action = jest.fn(
    () =>
      new Promise<void>((resolve, reject) => {
        outcome.succeed = resolve;
        outcome.fail = reject;
      }),
  );
  return { action, outcome };
}

test('runs one action at a time for each record', async () => {
  const reload = jest.fn();
  const { result } = renderHook(() => useAction({ reload }));
  const accept = createPendingAction();
  const decline = createPendingAction();
  act(() => void result.current.run(accept.action, 'offer-1'));
  expect(await result.current.run(accept.action, 'offer-1')).toBe(false);
  act(() => void result.current.run(decline.action, 'offer-2'));
  expect(accept.action).toHaveBeenCalledTimes(1);
  expect([result.current.isBusy('offer-1'), result.current.isBusy('offer-2')]).toEqual([true, true]);

  await act(async () => accept.outcome.succeed());
  expect([result.current.isBusy('offer-1'), result.current.busy]).toEqual([false, true]);
  await act(async () => decline.outcome.succeed());
  expect(result.current.busy).toBe(false);
  expect(reload).toHaveBeenCalledTimes(2);
});

test.each([
  ['in a dialog under the screen’s title', { title: 'Offers' }, null],
  ['in the form itself', {}, 'This offer has expired.'],
])('tells a failure %s', async (_, options, error) => {
  const { result } = renderHook(() => useAction(options));
  const { action, outcome } = createPendingAction();
  let hasSucceeded: Promise<boolean> | undefined;
  act(() => {
    hasSucceeded = result.current.run(action);
  });
  await act(async () => outcome.fail(new Error('This offer has expired.')));
  expect(await hasSucceeded).toBe(false);
  expect(result.current).toMatchObject({ busy: false, error });
  expect(jest.mocked(alert).mock.calls).toEqual(
    error ? [] : [[{ title: 'Offers', message: 'This offer has expired.' }]],
  );
  jest.mocked(alert).mockClear();

  act(() => void result.current.run(action));
  expect(result.current.error).toBeNull();
});

test.each([
  ['sent something', 'POST', 'Connection problem', /^This may have gone through\./, 2],
  ['only read', 'GET', 'Offers', /^Can’t reach Velostra\./, 1],
])('an action that has %s and got no answer', async (_, method, title, message, loads) => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  const reload = jest.fn();
  const { result } = renderHook(() => useAction({ title: 'Offers', reload }));
  jest.mocked(alert).mockImplementationOnce(async () => expect(reload).toHaveBeenCalledTimes(1));
  await act(() => result.current.run(() => apiClient('/users/sync', { method })));
  expect(jest.mocked(alert).mock.calls).toEqual([[{ title, message: expect.stringMatching(message) }]]);
  expect(reload).toHaveBeenCalledTimes(loads);
  jest.mocked(alert).mockClear();
});

test('the end of the session is told in a dialog: the form may be gone by then', async () => {
  const { result } = renderHook(() => useAction());
  await act(() => result.current.run(() => Promise.reject(new Error('AUTH_REDIRECT'))));
  expect(jest.mocked(alert).mock.calls).toEqual([
    [{ title: 'Signed out', message: 'Your session has ended. Please sign in again.' }],
  ]);
  jest.mocked(alert).mockClear();
});

test('what comes after somebody else has signed in is told to nobody', async () => {
  const signIn = (id: string) =>
    useAuthStore.setState({ isAuthenticated: true, user: { id, email: `${id}@velostra.test` } });
  signIn('hannah');
  const { result } = renderHook(() => useAction({ title: 'Offers' }));
  const { action, outcome } = createPendingAction();
  let hasSucceeded: Promise<boolean> | undefined;
  act(() => {
    hasSucceeded = result.current.run(action);
  });
  act(() => signIn('omar'));
  await act(async () => outcome.fail(new Error('This offer has expired.')));
  expect(await hasSucceeded).toBe(false);
  expect(alert).not.toHaveBeenCalled();
});
