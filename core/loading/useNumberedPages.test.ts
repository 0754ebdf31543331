import { act, renderHook } from '@testing-library/react-native';
import { useNumberedPages } from './useNumberedPages';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

test('keeps the current page if the next one fails to load', async () => {
  const loadPage = async (page: number) => {
    if (page > 1) throw new Error('Closed today.');
    return { items: ['car'], total: 2, page, pages: 2 };
  };
  const { result } = renderHook(() => useNumberedPages(loadPage, null, {}));
  await act(async () => {});
  act(() => result.current.goToPage(2));
  expect(result.current.isChangingPage).toBe(true);
  await act(async () => {});
  expect(result.current).toMatchObject({ items: ['car'], page: 1 });
  expect(result.current.isChangingPage).toBe(false);

  act(() => void result.current.load.reload());
  expect(result.current.load.busy).toBe(true);
  expect(result.current.isChangingPage).toBe(false);
  await act(async () => {});
});
