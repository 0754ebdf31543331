/*
 * Runs the whole app with the guided tour against a local development server. The cases follow a
 * new user through the tour, open it over the dashboard after a redirected sign-in, and skip it
 * while the server fails. Each test opens the app and then signs in, and the user's choice is read
 * back from storage.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import type { DevServer } from '@/dev-server/devServer';
import { RootNavigator } from '@/navigation/RootNavigator';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { useGuidedTourStore } from './guidedTourStore';
import { NativeGuidedTour } from './NativeGuidedTour';

jest.mock('@/platform/audio', () => ({ useSound: () => ({ isLoaded: false, isPlaying: false }) }));
/**
 * Jest moves `jest.mock` above the imports and lets its factory refer to this variable because the
 * name begins with `mock`. The arrow function reads it only when `alert` is called, after it has
 * been assigned.
 */
const mockAlert = jest.fn();
jest.mock('@/platform/dialog', () => ({ alert: async (notice: object) => mockAlert(notice) }));

let devServer: DevServer;
let openApp: () => void;
beforeAll(async () => {
  devServer = await startTestDevServer();
  openApp = () =>
    render(
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <NavigationContainer ref={navigationRef}>
          <RootNavigator />
          <NativeGuidedTour />
        </NavigationContainer>
      </SafeAreaInsetsContext>,
      { wrapper: ChatProvider },
    );
});
afterAll(() => devServer.close());

beforeEach(() => {
  mockAlert.mockClear();
  useAuthStore.setState({ hasSeenIntro: true });
});
// The faults and the session outlive a test, so both are reset here.
afterEach(async () => {
  devServer.faults.set();
  await act(() => useAuthStore.getState().logout());
});

const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const userId = () => useAuthStore.getState().user?.id ?? '';
const choice = () => storage.getItem(`velostra:native-guided-tour:v3:${userId()}`);
/**
 * Lists the screens inside the root's first route, which is where a pile-up would show.
 */
const stack = () => navigationRef.getRootState()?.routes[0]?.state?.routes.map(({ name }) => name);

test('a new user is led from screen to screen, and the screens don’t pile up in the stack', async () => {
  openApp();
  await signIn('buyer');
  await screen.findByText('Let’s explore Velostra');
  await press('Start tour');
  expect(navigationRef.getCurrentRoute()?.name).toBe('UnifiedDashboard');
  screen.getByText('Website tour · 2 of 24');
  await press('Jump to a topic');
  await press('5. Listing packages');
  await press('Next');
  // The dashboard opened in step 2 is gone: `MyCars` took its place instead of being pushed on
  // top.
  expect(stack()).toEqual(['Tabs', 'MyCars']);

  // Leaving the tour's page by other means keeps the tour open, with a notice and a button that
  // returns to the page.
  await act(async () => navigationRef.navigate('Main', { screen: 'Settings' }));
  screen.getByText(/^The requested page is not in view yet/);
  await press('Retry page');
  expect(screen.queryByText(/not in view/)).toBeNull();

  for (const topic of ['3. Find a vehicle', '11. Saved cars', '3. Find a vehicle']) {
    await press('Jump to a topic');
    await press(topic);
  }
  expect(navigationRef.getCurrentRoute()?.name).toBe('Search');

  await press('Jump to a topic');
  await press('24. You’re ready to explore');
  await press('Finish tour');
  expect(screen.queryByText('Skip tour')).toBeNull();
  expect(await choice()).toBe('completed');
  expect(mockAlert).not.toHaveBeenCalled();
});

test('the tour starts on the dashboard if the user has signed in from there', async () => {
  openApp();
  // Set before the sign-in, because the redirect is followed once that succeeds.
  act(() => useAuthStore.getState().setPostLoginRedirect({ name: 'Tabs', params: { screen: 'Profile' } }));
  await signIn('provider');
  await screen.findByText('Let’s explore Velostra');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Profile');
});

test('a skipped tour only opens again when the user replays it', async () => {
  openApp();
  await signIn('seller');
  await screen.findByText('Let’s explore Velostra');
  // Only saving to the server fails. The choice still reaches storage, and a card offers to retry.
  devServer.faults.set({ failPaths: '/users/me/introduction' });
  await press('Skip tour');
  expect(await choice()).toBe('skipped');
  expect(mockAlert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Tour skipped' }));

  await screen.findByText(/^We could not save your tour choice/);
  devServer.faults.set();
  await press('Retry saving');
  await waitFor(() => expect(screen.queryByText(/^We could not save/)).toBeNull());

  screen.unmount();
  openApp();
  // The tour's absence can't be awaited, so the test gives it time to open by mistake.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(screen.queryByText('Skip tour')).toBeNull();
  act(() => useGuidedTourStore.getState().replay(userId()));
  screen.getByText('Website tour · 1 of 24');
  // Signing out while the tour is open also closes it in the store.
  await act(() => useAuthStore.getState().logout());
  expect(useGuidedTourStore.getState().openFor).toBeNull();
});
