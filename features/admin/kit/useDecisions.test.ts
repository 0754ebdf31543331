/*
 * Tests useDecisionActions against a pretend server, whose pending records are the `onServer`
 * array. Each test stages a case through that array and through `send`, then checks the alerts,
 * the requests or the state of the hook. The confirmation is answered with yes, so decisions get
 * as far as the check for changes.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import * as dialog from '@/platform/dialog';
import { useDecisionActions } from './useDecisions';

interface Item {
  id: string;
  price: number;
}

jest.mock('@/platform/dialog');
const { alert, confirm } = jest.mocked(dialog);
const confirmation = { title: 'Sure?', action: 'Yes' };

/**
 * `load` returns the very array it was given, so a test can change the server's state later by
 * mutating it. `updateOptimistically` only records its call and doesn't apply the update.
 */
function renderDecisions(onServer: Item[]) {
  const updateOptimistically = jest.fn(async (update: (items: Item[]) => Item[]) => void update);
  const list = { refresh: jest.fn(), updateOptimistically } as unknown as UseLoadResult<Item[]>;
  const { result } = renderHook(() =>
    useDecisionActions<Item>({
      load: async () => onServer,
      list,
      // Only the price is compared, so a different price is what counts as a change.
      getSeenValues: ({ price }) => price,
      approval: { title: 'Could not approve', fallbackMessage: '' },
      rejection: { title: 'Could not reject', fallbackMessage: '' },
    }),
  );
  return { list, result };
}

// mockReset also removes the answers, so they have to be set again before each test.
beforeEach(() => {
  confirm.mockReset().mockResolvedValue(true);
  alert.mockReset().mockResolvedValue();
});

const a = { id: 'a', price: 100 };

// The decision is made on `a` with a price of 100. The server has it at 90 in the first case and
// no longer lists it in the second.
test.each<[string, Item[], RegExp]>([
  ['has changed', [{ id: 'a', price: 90 }], /has changed/],
  ['is no longer pending', [], /no longer needs a decision/],
])('sends no approval for a record that %s', async (_, onServer, message) => {
  const send = jest.fn();
  const { result, list } = renderDecisions(onServer);
  await act(() => result.current.approve(a, { confirmation, send }));
  expect(send).not.toHaveBeenCalled();
  expect(alert).toHaveBeenCalledWith({ title: 'Could not approve', message: expect.stringMatching(message) });
  expect(list.refresh).toHaveBeenCalled();
});

test.each([
  ['it had succeeded', [], 'Decision recorded'],
  ['it had failed', [a], 'Could not approve'],
])('after a request without a response, finds out that %s', async (_, remaining, title) => {
  const onServer = [a];
  const { result } = renderDecisions(onServer);
  const send = async () => {
    // Changes the array in place before failing. Empty means that the decision got through, and
    // `[a]` that the record is still pending.
    onServer.splice(0, 1, ...remaining);
    throw new Error('OFFLINE');
  };
  await act(() => result.current.approve(a, { confirmation, send, successAlert: { title: 'Approved' } }));
  // Exactly one alert may appear. After a lost response, "Decision recorded" takes the place of
  // "Approved".
  expect(alert.mock.calls).toEqual([[expect.objectContaining({ title })]]);
});

test('allows decisions on different records at once, and sends each only once', async () => {
  const b = { id: 'b', price: 5 };
  const { result } = renderDecisions([a, b]);
  let finish = () => {};
  const sendSlowly = jest.fn(
    () =>
      new Promise<void>((done) => {
        finish = done;
      }),
  );
  // The approval isn't awaited, because it can't end before `finish` is called and the test would
  // hang.
  await act(async () => void result.current.approve(a, { confirmation, send: sendSlowly }));
  await act(() => result.current.approve(b, { confirmation, send: async () => {} }));
  expect([result.current.isApproving('a'), result.current.isApproving('b')]).toEqual([true, false]);
  // The first approval of `a` is still running, so this one must end without a second request.
  await act(() => result.current.approve(a, { confirmation, send: sendSlowly }));
  expect(sendSlowly).toHaveBeenCalledTimes(1);
  await act(async () => finish());
  expect(result.current.isApproving('a')).toBe(false);
});

test('keeps the reason until it has been sent', async () => {
  const { result } = renderDecisions([a]);
  act(() => result.current.setDraft('a', 'The plate cannot be read.'));
  act(() => result.current.setOpenReasonId('a'));
  // A failed rejection makes `decide` return false, so the draft and the open form stay for
  // another attempt.
  await act(() => result.current.reject(a, { confirmation, send: () => Promise.reject(new Error('No.')) }));
  expect([result.current.getDraft('a'), result.current.openReasonId]).toEqual([
    'The plate cannot be read.',
    'a',
  ]);
  await act(() => result.current.reject(a, { confirmation, send: async () => {} }));
  expect([result.current.getDraft('a'), result.current.openReasonId]).toEqual(['', undefined]);
});
