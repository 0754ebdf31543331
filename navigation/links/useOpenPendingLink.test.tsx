/*
 * Runs the real navigator against a local dev server and checks where links lead. `openApp`
 * renders the app with an optional starting link, `openLink` passes a link to the listeners of the
 * running app, and `currentRoute` shows the result. The tests cover links that must wait for a
 * sign-in, the intro or a dealer's agreement, and share one auth store, which is reset around each
 * test.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { navigationRef } from '@/core/navigationRef';
import { ChatProvider } from '@/data/chat/ChatProvider';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

let devServer: DevServer;
let useAuthStore: typeof import('@/core/session/authStore').useAuthStore;
let RootNavigator: typeof import('@/navigation/RootNavigator').RootNavigator;
let linking: typeof import('./linking').linking;
// The `require` calls run after the server has started, whereas static imports would be evaluated
// before this hook.
beforeAll(async () => {
  devServer = await startTestDevServer();
  ({ useAuthStore } = require('@/core/session/authStore'));
  ({ RootNavigator } = require('@/navigation/RootNavigator'));
  ({ linking } = require('./linking'));
});
afterAll(() => devServer.close());

beforeEach(() => useAuthStore.setState({ hasSeenIntro: true }));
// The store outlives the rendered app, so a user who stayed signed in would leak into the next
// test.
afterEach(() => act(() => useAuthStore.getState().logout()));

async function openApp(link: string | null = null) {
  jest.mocked(Linking.getInitialURL).mockResolvedValue(link);
  // Forgets the listeners of earlier tests, which `openLink` would otherwise call as well.
  jest.mocked(Linking.addEventListener).mockClear();
  render(
    <NavigationContainer ref={navigationRef} linking={linking}>
      <RootNavigator />
    </NavigationContainer>,
    { wrapper: ChatProvider },
  );
  // `navigationRef` has no current route to check until the container is ready.
  await waitFor(() => expect(navigationRef.isReady()).toBe(true));
}

/** Simulates a link that is opened while the app is running. */
async function openLink(link: string) {
  // The mock records the arguments of `addEventListener`, and the second one is the listener.
  for (const [, listener] of jest.mocked(Linking.addEventListener).mock.calls) {
    await act(async () => listener({ url: link }));
  }
}

const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
/**
 * Leaves out the route's generated `key`, so that `toEqual` can compare the rest.
 */
const currentRoute = () => {
  const { name, params } = navigationRef.getCurrentRoute() ?? {};
  return { name, params };
};
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test('a link that starts the app opens on top of the tabs, also after a guest has signed in', async () => {
  await openApp('velostra://services/jobs/job-1');
  screen.getByText('Sign in to continue');
  await press('Sign In');
  await signIn('buyer');
  const job = { name: 'CustomerServiceJobDetail', params: { jobId: 'job-1' } };
  await waitFor(() => expect(currentRoute()).toEqual(job));
  // Going back shows that the tabs lie beneath the linked screen.
  await act(async () => navigationRef.goBack());
  expect(currentRoute().name).toBe('Home');
});

test('a link opens a screen while the app is running, but a sign-in link doesn’t', async () => {
  await openApp();
  // The fragment must not end up in the topic.
  await openLink(`${devServer.origin}/contact?topic=warranty-partnership#form`);
  expect(currentRoute()).toEqual({ name: 'Contact', params: { topic: 'warranty-partnership' } });
  await openLink('velostra://auth/callback?code=1');
  await openLink('velostra://reset-password?code=1');
  // This path belongs to no screen, so `Contact` has to stay open.
  await openLink('velostra://nowhere');
  expect(currentRoute().name).toBe('Contact');
  await act(async () => navigationRef.goBack());
  expect(currentRoute().name).toBe('Home');
});

test('a link opens after the intro', async () => {
  useAuthStore.setState({ hasSeenIntro: false });
  await openApp('velostra://buy-cars/ford-focus');
  // The main stack doesn't exist during the intro, so the link has to be kept until
  // `completeIntro`.
  expect(currentRoute().name).toBe('Onboarding');
  await act(() => useAuthStore.getState().completeIntro());
  await waitFor(() =>
    expect(currentRoute()).toEqual({ name: 'VehicleDeepLink', params: { slug: 'ford-focus' } }),
  );
});

test('a link opens once, after the status of a dealer’s agreement has loaded', async () => {
  await signIn('dealer');
  // A delay of 20 seconds keeps the agreement's status loading while the link arrives. The call
  // without arguments below ends the delay.
  devServer.faults.set({ delayMs: 20_000 });
  await openApp('velostra://messages');
  expect(currentRoute().name).toBe('PartnerAgreement');
  devServer.faults.set();
  await waitFor(() => expect(currentRoute().name).toBe('Messages'));
  await act(() => useAuthStore.getState().logout());
  await signIn('dealer');
  await waitFor(() => expect(currentRoute().name).toBe('DealerHome'));
  // The hook opens a pending link in a timer, so a link that was still stored would need a moment
  // to replace `DealerHome`.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(currentRoute().name).toBe('DealerHome');
});
