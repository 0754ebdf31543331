import { act, renderHook } from '@testing-library/react-native';
import { usePages } from './usePages';

const all = ['a', 'b', 'c', 'd', 'e'].map((id) => ({ id }));
const ids = (items: { id: string }[]) => items.map(({ id }) => id).join('');

/** Serves `records`, which a test may change, in pages of two. */
function createPagedList(records = [...all]) {
  const requestedPages: number[] = [];
  const loadPage = jest.fn(async (page: number) => {
    requestedPages.push(page);
    return {
      items: records.slice((page - 1) * 2, page * 2),
      hasMore: page * 2 < records.length,
      total: records.length,
    };
  });
  return { records, requestedPages, loadPage };
}

test('adds pages without duplicates when new records have shifted the list', async () => {
  const { records, loadPage } = createPagedList();
  const { result } = renderHook(() => usePages(loadPage));
  await act(async () => {});
  expect(ids(result.current.items)).toBe('ab');
  records.unshift({ id: 'new' });
  await act(async () => result.current.loadMore());
  expect(ids(result.current.items)).toBe('abc');
  await act(async () => result.current.loadMore());
  expect(result.current).toMatchObject({ hasMore: false, total: 6 });
  await act(async () => result.current.reload());
  expect(ids(result.current.items)).toBe('newabcde');
});

test('keeps the loaded pages when the next one fails, and loads it at the next try', async () => {
  const { requestedPages, loadPage } = createPagedList();
  const { result } = renderHook(() => usePages(loadPage));
  await act(async () => {});
  loadPage.mockRejectedValueOnce(new Error('The line is busy.'));
  await act(async () => result.current.loadMore());
  expect(result.current.loadMoreError).toBe('The line is busy.');
  expect(result.current.error).toBeNull();
  expect(ids(result.current.items)).toBe('ab');
  await act(async () => result.current.loadMore());
  expect(ids(result.current.items)).toBe('abcd');
  expect(result.current.loadMoreError).toBeNull();
  expect(requestedPages).toEqual([1, 2]);
});

test('loads the next page after a reload that is still running', async () => {
  const { loadPage } = createPagedList();
  const { result } = renderHook(() => usePages(loadPage));
  await act(async () => {});
  await act(async () => {
    void result.current.reload();
    result.current.loadMore();
  });
  expect(ids(result.current.items)).toBe('abcd');
});

test('loads another page if one contains only known records', async () => {
  const { records, requestedPages, loadPage } = createPagedList();
  const { result } = renderHook(() => usePages(loadPage));
  await act(async () => {});
  records.unshift({ id: 'x' }, { id: 'y' });
  await act(async () => result.current.loadMore());
  expect(ids(result.current.items)).toBe('abcd');
  expect(requestedPages).toEqual([1, 2, 3]);
});

test('follows cursors, and updates a record in place when it is returned again', async () => {
  const pages: Record<string, { items: { id: string; price: number }[]; nextCursor: string | null }> = {
    '': {
      items: [
        { id: 'a', price: 1 },
        { id: 'b', price: 1 },
      ],
      nextCursor: 'b',
    },
    b: {
      items: [
        { id: 'a', price: 2 },
        { id: 'c', price: 2 },
      ],
      nextCursor: 'c',
    },
    c: { items: [{ id: 'd', price: 3 }], nextCursor: 'c' },
  };
  const requestedPages: string[] = [];
  const { result } = renderHook(() =>
    usePages(async (_page, cursor = '') => {
      requestedPages.push(cursor);
      return pages[cursor] ?? { items: [] };
    }),
  );
  await act(async () => {});
  expect(result.current.hasMore).toBe(true);
  await act(async () => result.current.loadMore());
  expect(result.current.items).toEqual([
    { id: 'a', price: 2 },
    { id: 'b', price: 1 },
    { id: 'c', price: 2 },
  ]);
  await act(async () => result.current.reload());
  expect(requestedPages).toEqual(['', 'b', '', 'b']);
  await act(async () => result.current.loadMore());
  expect(result.current).toMatchObject({ hasMore: false });
  expect(ids(result.current.items)).toBe('abcd');
});
