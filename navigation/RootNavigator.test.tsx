import { NavigationContainer, StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget, navigationRef, type RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { clearDealerAccessCache, getDealerAccess } from '@/data/dealership/dealerAccess';
import type { DevServer } from '@/dev-server/devServer';
import { createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { RootNavigator } from './RootNavigator';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

beforeEach(() => useAuthStore.setState({ hasSeenIntro: true }));
afterEach(async () => {
  devServer.faults.set();
  await act(() => useAuthStore.getState().logout());
  devServer.reset();
});

function openApp() {
  render(
    <NavigationContainer ref={navigationRef}>
      <RootNavigator />
    </NavigationContainer>,
    { wrapper: ChatProvider },
  );
}

const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
const open = (name: RouteTarget['name'], params?: object) =>
  act(async () => navigateToTarget({ name, params }));
const rootRoutes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
const mainRoutes = () => navigationRef.getRootState()?.routes[0]?.state?.routes.map(({ name }) => name);
const currentRoute = () => navigationRef.getCurrentRoute()?.name;
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test('a guest is asked to sign in, and then sees the requested screen with its params', async () => {
  openApp();
  await open('DealerPurchaseDetail', { saleId: 'sale-1' });
  screen.getByText('Sign in to continue');
  screen.getByRole('button', { name: 'Go back' });
  await press('Create Free Account');
  expect(currentRoute()).toBe('Signup');

  await signIn('buyer');
  expect(rootRoutes()).toEqual(['Main']);
  await waitFor(() => expect(useAuthStore.getState().postLoginRedirect).toBeNull());
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'DealerPurchaseDetail',
    params: { saleId: 'sale-1' },
  });
  expect(mainRoutes()).toEqual(['Tabs', 'DealerPurchaseDetail']);
  screen.getByText('Dealer Account Required');
});

test('a guest who signs in from a tab returns to it', async () => {
  openApp();
  await open('Tabs', { screen: 'Saved' });
  screen.getByText('Sign in to see your saved cars');
  expect(screen.queryByRole('button', { name: 'Go back' })).toBeNull();
  await press('Sign In');
  expect(currentRoute()).toBe('Login');
  expect(useAuthStore.getState().postLoginRedirect).toEqual({ name: 'Tabs', params: { screen: 'Saved' } });

  await signIn('buyer');
  await waitFor(() => expect(useAuthStore.getState().postLoginRedirect).toBeNull());
  expect(currentRoute()).toBe('Saved');
  expect(mainRoutes()).toEqual(['Tabs']);
});

test.each<[RouteTarget['name'], string]>([
  ['DealerTeam', 'Dealer Account Required'],
  ['AdminAccounts', 'Admin access required'],
])('a buyer who opens %s sees why access is denied', async (name, title) => {
  openApp();
  await signIn('buyer');
  await open(name);
  screen.getByText(title);
});

test('signing out opens the first screen, but a rejected session keeps the current one', async () => {
  openApp();
  await signIn('buyer');
  await open('Settings');
  await act(() => useAuthStore.getState().forceLogout());
  // `useRedirectAfterSignOut` waits for a timer.
  await act(() => new Promise((resolve) => setTimeout(resolve, 10)));
  expect(currentRoute()).toBe('Settings');
  screen.getByText('Sign in to continue');

  await signIn('buyer');
  await act(() => useAuthStore.getState().logout());
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  expect(mainRoutes()).toEqual(['Tabs']);
});

test('a service job opens on top of other open jobs', async () => {
  openApp();
  await signIn('buyer');
  for (const jobId of ['one', 'two', 'two', 'one']) await open('CustomerServiceJobDetail', { jobId });
  const pages = navigationRef.getRootState()?.routes[0]?.state?.routes.slice(1);
  expect(pages?.map(({ params }) => params)).toEqual([{ jobId: 'one' }, { jobId: 'two' }, { jobId: 'one' }]);
});

test('the browser’s Back button doesn’t restore a form that was replaced below another screen', async () => {
  openApp();
  await signIn('buyer');
  await open('CreateServiceJob', { serviceType: 'DELIVERY' });
  const stateWithForm = navigationRef.getRootState();
  const main = stateWithForm?.routes[0]?.state;
  await open('Notifications');
  const replaceForm = {
    ...StackActions.replace('CustomerServiceJobs'),
    source: main?.routes[1]?.key,
    target: main?.key,
  };
  await act(async () => navigationRef.dispatch(replaceForm));
  expect(mainRoutes()).toEqual(['Tabs', 'CustomerServiceJobs', 'Notifications']);

  await act(async () => navigationRef.resetRoot(stateWithForm));
  expect(mainRoutes()).toEqual(['Tabs', 'CustomerServiceJobs']);
});

test('the browser’s Back button doesn’t restore the previous user’s screens', async () => {
  openApp();
  await signIn('buyer');
  await open('Warranty');
  const buyerState = navigationRef.getRootState();
  await act(() => useAuthStore.getState().logout());
  await signIn('seller');
  await act(async () => navigationRef.resetRoot(buyerState));
  expect(mainRoutes()).toEqual(['Tabs']);
});

test('going back in the browser to a screen from before the sign-in opens the tabs', async () => {
  openApp();
  await open('Pricing');
  const guestState = navigationRef.getRootState();
  await open('About');
  await open('Messages');
  const messagesState = navigationRef.getRootState();
  await signIn('buyer');
  // React Navigation reports that it refuses this state.
  jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  // A slow browser may report only now that the current screen has opened.
  await act(async () => navigationRef.resetRoot(messagesState));
  expect(mainRoutes()).toEqual(['Tabs', 'Pricing', 'About', 'Messages']);
  // This second Pricing screen isn't the one in the browser's history.
  await open('Pricing');
  await act(async () => navigationRef.resetRoot(guestState));
  expect(mainRoutes()).toEqual(['Tabs']);
});

test('the browser’s Back button opens the tabs if a reload has cleared the navigation state', async () => {
  openApp();
  await signIn('buyer');
  await open('Messages');
  await open('Warranty');
  await act(async () => navigationRef.resetRoot(undefined));
  expect(mainRoutes()).toEqual(['Tabs']);
});

test('a dealership’s screens close when the user is removed from its team', async () => {
  openApp();
  await signIn('staff');
  await act(() => getDealerAccess());
  // Staff may keep the account role that they had before they joined.
  act(() => useAuthStore.setState({ accountRole: 'buyer' }));
  await open('GuestEnquiries');
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const { active } = (await owner('/dealers/staff')).data;
  const { id } = active.find(({ user }: { user: { email: string } }) => user.email === 'staff@velostra.test');
  await owner(`/dealers/staff/${id}`, { method: 'DELETE' });
  await act(async () => clearDealerAccessCache());
  await waitFor(() => expect(mainRoutes()).toEqual(['Tabs']));
});

test('a 404 for a dealer’s permissions doesn’t close the open screens', async () => {
  openApp();
  await signIn('dealer');
  await act(() => getDealerAccess());
  await open('ReportProblem');
  devServer.faults.set({ failPaths: '/dealers/access', status: 404 });
  const restored = new Promise<void>((resolve) => {
    useAuthStore.subscribe((now, before) => before.isLoading && !now.isLoading && resolve());
  });
  await act(async () => {
    clearDealerAccessCache();
    await restored;
  });
  expect(mainRoutes()).toEqual(['Tabs', 'ReportProblem']);
});

test('another user who signs in after a rejected session doesn’t see its screens', async () => {
  openApp();
  await signIn('buyer');
  await open('Warranty');
  await open('Settings');
  await act(() => useAuthStore.getState().forceLogout());
  await press('Sign In');
  await signIn('seller');
  await waitFor(() => expect(mainRoutes()).toEqual(['Tabs']));
  expect(useAuthStore.getState().postLoginRedirect).toBeNull();
});

test('the partner agreement is shown if its status can’t be loaded, but not while it is loading', async () => {
  openApp();
  devServer.faults.set({ failPaths: '/legal/partner-agreement/status' });
  await signIn('dealer');
  await screen.findByText('Master Business Partner Agreement');
  expect(rootRoutes()).toEqual(['PartnerAgreement']);

  devServer.faults.set();
  await act(() => useAuthStore.getState().logout());
  const stopWaiting = useAuthStore.subscribe(
    ({ isAuthenticated }) => isAuthenticated && devServer.faults.set({ delayMs: 20_000 }),
  );
  await signIn('dealer');
  stopWaiting();
  expect(rootRoutes()).toEqual(['PartnerAgreement']);
  expect(screen.queryByText('Master Business Partner Agreement')).toBeNull();
  devServer.faults.set();
  await waitFor(() => expect(rootRoutes()).toEqual(['Main']));
  expect(currentRoute()).toBe('DealerHome');
});

test('a password reset link opens its form for guests and signed-in users, and “Back to sign in” adds Main below', async () => {
  openApp();
  await act(async () => navigationRef.navigate('Auth', { screen: 'ForgotPassword' }));
  await act(async () => useAuthStore.setState({ isRecovering: true }));
  expect(currentRoute()).toBe('ResetPassword');
  expect(rootRoutes()).toEqual(['Auth']);
  await act(async () => fireEvent.press(screen.getByText('Back to sign in')));
  await waitFor(() => expect(rootRoutes()).toEqual(['Main', 'Auth']));
  expect(currentRoute()).toBe('Login');

  await signIn('buyer');
  await open('Settings');
  await act(async () => useAuthStore.setState({ isRecovering: true }));
  expect(currentRoute()).toBe('ResetPassword');
  await act(() => useAuthStore.getState().logout());
  expect(currentRoute()).toBe('ResetPassword');
});

test('completing the intro opens Home', async () => {
  useAuthStore.setState({ hasSeenIntro: false });
  openApp();
  expect(currentRoute()).toBe('Onboarding');
  await act(async () => navigationRef.navigate('Login'));
  await act(() => useAuthStore.getState().completeIntro());
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  expect(rootRoutes()).toEqual(['Main']);
});

test('a screen outside the main stack that fails to render leaves a way to try again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const renderScreen = jest
    .spyOn(require('@/features/account/VerifyEmailScreen'), 'VerifyEmailScreen')
    .mockImplementation(() => {
      throw new Error('The screen has failed.');
    });
  openApp();
  act(() => useAuthStore.setState({ pendingEmailVerification: true }));
  await screen.findByText('This page can’t be shown');
  renderScreen.mockImplementation(() => null);
  await press('Try again');
  expect(screen.queryByText('This page can’t be shown')).toBeNull();
});
