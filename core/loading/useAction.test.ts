/*
 * Runs the hook with actions that the test settles by hand, so that it can look at the state while
 * they are pending. The dialog module is mocked, and its calls show which errors open a dialog and
 * which stay in `error`. Tests that open a dialog clear those calls afterwards, because later
 * tests compare the whole list.
 */
import { act, renderHook } from '@testing-library/react-native';
import { apiClient } from '@/core/requests/apiClient';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { useAction } from './useAction';

jest.mock('@/platform/dialog');

/** Returns an action that runs until the test calls `outcome.succeed` or `outcome.fail`. */
function createPendingAction() {
  const outcome = { succeed: () => {}, fail: (_: Error) => {} };
  const action = jest.fn(
    () =>
      new Promise<void>((resolve, reject) => {
        // These replace the placeholders only once the action has been called. Callers therefore
        // keep the `outcome` object, as a function taken from it earlier would do nothing.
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
  // The second run for a busy record returns at once, without calling the action.
  expect(await result.current.run(accept.action, 'offer-1')).toBe(false);
  act(() => void result.current.run(decline.action, 'offer-2'));
  expect(accept.action).toHaveBeenCalledTimes(1);
  expect([result.current.isBusy('offer-1'), result.current.isBusy('offer-2')]).toEqual([true, true]);

  await act(async () => accept.outcome.succeed());
  // `busy` stays true until the last record has finished.
  expect([result.current.isBusy('offer-1'), result.current.busy]).toEqual([false, true]);
  await act(async () => decline.outcome.succeed());
  expect(result.current.busy).toBe(false);
  // One reload for each action that ran, and none for the refused one.
  expect(reload).toHaveBeenCalledTimes(2);
});

test.each([
  ['in a dialog with the screen’s title', { title: 'Offers' }, null],
  ['in the form', {}, 'This offer has expired.'],
])('shows an error %s', async (_, options, error) => {
  const { result } = renderHook(() => useAction(options));
  const { action, outcome } = createPendingAction();
  let hasSucceeded: Promise<boolean> | undefined;
  // The promise is stored, not returned: `act` would otherwise wait for an action that only
  // settles further down.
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

  // Starting another run clears the previous error, even while the action is still pending.
  act(() => void result.current.run(action));
  expect(result.current.error).toBeNull();
});

// A lost write may have reached the server, so the data loads before the dialog and again after
// it. A lost read changes nothing, so it keeps the screen's title and loads once.
test.each([
  ['a write request', 'POST', 'Connection problem', /^This may have gone through\./, 2],
  ['a read request', 'GET', 'Offers', /^Can’t reach Velostra\./, 1],
])('reports a lost connection during %s', async (_, method, title, message, loads) => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  const reload = jest.fn();
  const { result } = renderHook(() => useAction({ title: 'Offers', reload }));
  // Proves the order: the first reload has already started when the dialog opens. A failed
  // expectation here rejects `run` and so fails the test.
  jest.mocked(alert).mockImplementationOnce(async () => expect(reload).toHaveBeenCalledTimes(1));
  await act(() => result.current.run(() => apiClient('/users/sync', { method })));
  expect(jest.mocked(alert).mock.calls).toEqual([[{ title, message: expect.stringMatching(message) }]]);
  expect(reload).toHaveBeenCalledTimes(loads);
  jest.mocked(alert).mockClear();
});

test('shows the end of the session in a dialog, because the form may be closed by then', async () => {
  const { result } = renderHook(() => useAction());
  // With neither `title` nor `onError`, other errors would go to `error`.
  await act(() => result.current.run(() => Promise.reject(new Error('AUTH_REDIRECT'))));
  expect(jest.mocked(alert).mock.calls).toEqual([
    [{ title: 'Signed out', message: 'Your session has ended. Please sign in again.' }],
  ]);
  jest.mocked(alert).mockClear();
});

test('hides the error if another user has signed in meanwhile', async () => {
  const signIn = (id: string) =>
    useAuthStore.setState({ isAuthenticated: true, user: { id, email: `${id}@velostra.test` } });
  // Someone must be signed in before the run starts, because without a user id at that point the
  // result counts as the same user's.
  signIn('hannah');
  const { result } = renderHook(() => useAction({ title: 'Offers' }));
  const { action, outcome } = createPendingAction();
  let hasSucceeded: Promise<boolean> | undefined;
  act(() => {
    hasSucceeded = result.current.run(action);
  });
  // The user changes while the action is pending, so the ids from before and after it differ.
  act(() => signIn('omar'));
  await act(async () => outcome.fail(new Error('This offer has expired.')));
  expect(await hasSucceeded).toBe(false);
  expect(alert).not.toHaveBeenCalled();
});
