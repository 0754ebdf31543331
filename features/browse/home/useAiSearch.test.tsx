/*
 * Runs `useAiSearch` and the consent check against a local dev server, with only the dialog and
 * the navigation replaced. Consent lives in `storage`, so what one test accepts would carry over
 * to the next if it weren't removed after each.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { ensureAiSearchConsent } from '@/data/assistant/aiConsent';
import type { DevServer } from '@/dev-server/devServer';
import { showDialog } from '@/platform/showDialog';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { useAiSearch } from './useAiSearch';

/**
 * Jest lifts `jest.mock` above the imports, and lets its factory use an outer variable only if the
 * name begins with `mock`.
 */
const mockNavigation = { navigate: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // A function, so `mockNavigation` is read when the hook runs and not while the mocks are being
  // set up.
  useNavigation: () => mockNavigation,
}));
jest.mock('@/platform/showDialog');
const dialog = jest.mocked(showDialog);

/**
 * The key under which consent is kept while nobody is signed in.
 */
const GUEST = 'quillo_ai_consent_v1:anonymous';
let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterEach(async () => {
  devServer.faults.set();
  // Gives back the real `fetch` and `storage` methods that tests spy on.
  jest.restoreAllMocks();
  dialog.mockReset();
  mockNavigation.navigate.mockClear();
  useAuthStore.setState({ user: null });
  await storage.removeItem(GUEST);
});
afterAll(() => devServer.close());

const start = () => renderHook(() => useAiSearch()).result;
/**
 * Takes the holder and not its `current`, because each render puts a new value there.
 */
const settle = (search: { current: ReturnType<typeof useAiSearch> }) =>
  act(async () => {
    while (search.current.busy) await new Promise((resolve) => setTimeout(resolve, 5));
  });

test('asks for consent once, and runs one search at a time', async () => {
  // Keeps the dialog open until the test answers it, so the second search comes while the first is
  // still waiting.
  let answerDialog = (_: unknown) => {};
  dialog.mockReturnValue(new Promise((resolve) => (answerDialog = resolve)));
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  const search = start();
  const other = start();
  await act(async () => {
    search.current.search(' automatic under £8,000 ');
    search.current.search('something else');
    // A separate hook, which isn't busy: its search is dropped for being blank.
    other.current.search('  ');
  });
  expect(dialog).toHaveBeenCalledTimes(1);
  expect(fetchSpy).not.toHaveBeenCalled();

  await act(async () => answerDialog('consent'));
  await settle(search);
  expect(fetchSpy).toHaveBeenCalledTimes(1);
  expect(search.current.reply).toMatchObject({
    text: expect.any(String),
    filterCard: { params: { transmissions: 'AUTOMATIC', maxPrice: '8000' } },
  });

  act(() => search.current.search('a red convertible'));
  await settle(search);
  expect(dialog).toHaveBeenCalledTimes(1);
  expect(search.current.reply?.filterCard?.params).toMatchObject({ bodyType: 'CONVERTIBLE' });
});

test.each(['cancel', 'read'])(
  '"%s" sends nothing, and the next search asks for consent again',
  async (answer) => {
    dialog.mockResolvedValue(answer);
    const search = start();
    // The dialog count goes from 1 to 2, which shows that a refusal isn't remembered.
    for (const times of [1, 2]) {
      act(() => search.current.search('small first car'));
      await settle(search);
      expect(dialog).toHaveBeenCalledTimes(times);
    }
    expect(search.current).toMatchObject({ reply: undefined, error: null });
    expect(mockNavigation.navigate.mock.calls).toEqual(
      answer === 'read' ? [['PrivacyPolicy'], ['PrivacyPolicy']] : [],
    );
    expect(await storage.getItem(GUEST)).toBeNull();
  },
);

test('each account gives its own consent, and a storage error counts as none', async () => {
  dialog.mockResolvedValue('consent');
  expect(await ensureAiSearchConsent(mockNavigation)).toBe(true);
  // The guest's consent above must not count for this account.
  useAuthStore.setState({ user: { id: 'u1' } as never });
  dialog.mockResolvedValue('cancel');
  expect(await ensureAiSearchConsent(mockNavigation)).toBe(false);

  // The guest has already consented, so only the failed read can make this false.
  useAuthStore.setState({ user: null });
  jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('locked'));
  expect(await ensureAiSearchConsent(mockNavigation)).toBe(false);
  dialog.mockResolvedValue('consent');
  // Even a yes in the dialog doesn't count if it can't be stored.
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  expect(await ensureAiSearchConsent(mockNavigation)).toBe(false);
});

test('shows why a search failed, until it is cleared', async () => {
  // Consent is stored beforehand, so the search goes straight to the server.
  await storage.setItem(GUEST, 'accepted');
  devServer.faults.set({ failPaths: '/ai/search' });
  const search = start();
  act(() => search.current.search('small first car'));
  await settle(search);
  expect(search.current.error).toBe('The dev server was asked to fail here.');
  act(() => search.current.clear());
  expect(search.current.error).toBeNull();
});
