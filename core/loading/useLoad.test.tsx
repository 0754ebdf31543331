import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { act, renderHook } from '@testing-library/react-native';
import { useLoad } from './useLoad';

let mockFocused = true;
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockFocused }));

/** Returns a `load` function whose requests a test can resolve in any order. */
function requests() {
  const replies: { resolve: (value: string) => void; reject: (error: Error) => void }[] = [];
  const load = () => new Promise<string>((resolve, reject) => replies.push({ resolve, reject }));
  return { replies, load };
}

beforeEach(() => {
  mockFocused = true;
});

test('shows the data of the latest load, whatever order the responses arrive in', async () => {
  const { replies, load } = requests();
  const { result } = renderHook(() => useLoad(load));
  expect(result.current).toMatchObject({ loading: true, refreshing: false });
  act(() => void result.current.refresh());
  await act(async () => replies[1]?.resolve('newer'));
  await act(async () => replies[0]?.resolve('older'));
  expect(result.current).toMatchObject({ data: 'newer', loading: false, refreshing: false });
});

test('waits for the newer load if it supersedes a reload', async () => {
  const { replies, load } = requests();
  const { result } = renderHook(() => useLoad(load));
  await act(async () => replies[0]?.resolve('first'));
  const onLoaded = jest.fn();
  act(() => void result.current.reload().then(() => onLoaded(replies.length)));
  act(() => void result.current.reload());
  await act(async () => replies[1]?.resolve('older'));
  expect(onLoaded).not.toHaveBeenCalled();
  await act(async () => replies[2]?.resolve('newer'));
  expect(onLoaded).toHaveBeenCalled();
  expect(result.current.data).toBe('newer');
});

test('keeps the data and shows the error when a later load fails', async () => {
  const { replies, load } = requests();
  const { result } = renderHook(() => useLoad(load));
  await act(async () => replies[0]?.resolve('cars'));
  act(() => void result.current.refresh());
  expect(result.current.refreshing).toBe(true);
  await act(async () => replies[1]?.reject(new Error('The list is closed today.')));
  expect(result.current).toMatchObject({
    data: 'cars',
    error: 'The list is closed today.',
    refreshing: false,
  });
});

test('treats an empty response as an error', async () => {
  const { result } = renderHook(() =>
    useLoad(async () => undefined, { fallbackMessage: 'The list is unavailable.' }),
  );
  await act(async () => {});
  expect(result.current).toMatchObject({ loading: false, busy: false, error: 'The list is unavailable.' });
});

test('ignores a response for the previous key', async () => {
  const { replies, load } = requests();
  const { result, rerender } = renderHook(({ key }: { key: string }) => useLoad(load, { key }), {
    initialProps: { key: 'ford' },
  });
  rerender({ key: 'audi' });
  await act(async () => replies[0]?.resolve('Fords'));
  expect(result.current).toMatchObject({ data: undefined, loading: true });
  await act(async () => replies[1]?.resolve('Audis'));
  expect(result.current.data).toBe('Audis');
});

test('loads again when the screen is shown again', async () => {
  const { replies, load } = requests();
  const { result, rerender } = renderHook(() => useLoad(load));
  mockFocused = false;
  rerender({});
  await act(async () => replies[0]?.resolve('unseen'));
  expect(result.current.data).toBeUndefined();
  mockFocused = true;
  rerender({});
  await act(async () => replies[1]?.resolve('seen'));
  expect(result.current.data).toBe('seen');
});

test('reloads after an error when the connection is back', async () => {
  const listeners = new Set<(state: NetInfoState) => void>();
  jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  });
  const { replies, load } = requests();
  const { result } = renderHook(() => useLoad(load));
  await act(async () => replies[0]?.reject(new Error('OFFLINE')));
  const report = (isConnected: boolean) =>
    act(async () => {
      for (const listen of listeners) listen({ isConnected } as NetInfoState);
    });
  await report(true);
  expect(replies).toHaveLength(1);
  await report(false);
  await report(true);
  await act(async () => replies[1]?.resolve('cars'));
  expect(result.current).toMatchObject({ data: 'cars', error: null });
});

test('keeps the previous key’s data until the new key has loaded, even after an error', async () => {
  const { replies, load } = requests();
  const { result, rerender } = renderHook(
    ({ key }: { key: string }) => useLoad(load, { key, keepPreviousData: true }),
    {
      initialProps: { key: 'ford' },
    },
  );
  await act(async () => replies[0]?.resolve('Fords'));
  rerender({ key: 'audi' });
  expect(result.current).toMatchObject({ data: 'Fords', isPreviousData: true, loading: false, busy: true });
  await act(async () => replies[1]?.resolve('Audis'));
  expect(result.current).toMatchObject({ data: 'Audis', isPreviousData: false });
  rerender({ key: 'saab' });
  await act(async () => replies[2]?.reject(new Error('No Saabs today.')));
  expect(result.current).toMatchObject({ data: 'Audis', isPreviousData: true, error: 'No Saabs today.' });
  await act(() => result.current.updateOptimistically((audis) => `${audis}, one fewer`));
  expect(result.current).toMatchObject({ data: 'Audis, one fewer', isPreviousData: true });
});

test('keeps a pending optimistic update while another key is shown', async () => {
  const { replies, load } = requests();
  const { result, rerender } = renderHook(({ key }: { key: string }) => useLoad(load, { key }), {
    initialProps: { key: 'ford' },
  });
  await act(async () => replies[0]?.resolve('unread'));
  act(
    () =>
      void result.current.updateOptimistically(
        () => 'read',
        () => new Promise(() => {}),
      ),
  );
  rerender({ key: 'audi' });
  await act(async () => replies[1]?.resolve('unread'));
  expect(result.current.data).toBe('unread');
  rerender({ key: 'ford' });
  await act(async () => replies[2]?.resolve('unread'));
  expect(result.current.data).toBe('read');
});

describe('an optimistic update', () => {
  async function start() {
    const { replies, load } = requests();
    const { result } = renderHook(() => useLoad(load));
    await act(async () => replies[0]?.resolve('unread'));
    const outcome = { succeed: () => {}, fail: (_: Error) => {} };
    const action = () =>
      new Promise<void>((resolve, reject) => {
        outcome.succeed = resolve;
        outcome.fail = reject;
      });
    return { replies, result, outcome, action };
  }

  test('survives a load that started before the action succeeded, but not a later one', async () => {
    const { replies, result, outcome, action } = await start();
    act(() => void result.current.reload());
    act(() => void result.current.updateOptimistically(() => 'read', action));
    expect(result.current.data).toBe('read');
    await act(async () => outcome.succeed());
    await act(async () => replies[1]?.resolve('unread'));
    expect(result.current.data).toBe('read');
    act(() => void result.current.reload());
    await act(async () => replies[2]?.resolve('unread again'));
    expect(result.current.data).toBe('unread again');
  });

  test('is undone when the action fails', async () => {
    const { result, outcome, action } = await start();
    const onError = jest.fn();
    act(() => void result.current.updateOptimistically(() => 'read', action).catch(onError));
    await act(async () => outcome.fail(new Error('Not yours.')));
    expect(result.current.data).toBe('unread');
    expect(onError).toHaveBeenCalledWith(new Error('Not yours.'));
  });
});
