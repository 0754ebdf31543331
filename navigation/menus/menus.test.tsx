/*
 * Mounts the real drawer, hamburger button and top bar inside navigators whose screens are stubs,
 * then presses controls by label or text and reads the resulting route from `navigationRef`.
 * `openApp` puts the session into the auth store before it renders, so the first render already
 * sees the right user and view. `press` drives the controls and lets promises and timers settle
 * before a test makes its checks. The confirmation dialog and `logout` are mocks shared by the
 * tests, and `beforeEach` resets them together with the store.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import type { AccountRole, PreviewRole } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { logoWidth, WebsiteTopBar } from '@/navigation/layouts/WebsiteTopBar';
import { MAIN_ROUTES } from '@/navigation/mainRoutes';
import { TAB_ITEMS } from '@/navigation/tabs/tabItems';
import { getAvatarLetter } from './AccountMenu';
import { DrawerProvider } from './DrawerProvider';
import { GlobalDrawer } from './GlobalDrawer';
import { HamburgerButton } from './HamburgerButton';

/**
 * Jest hoists `jest.mock` above these declarations and accepts outer variables in its factory only
 * if their names start with "mock". The arrow function in the factory reads `mockConfirm` when
 * `confirm` is called, not while the module loads.
 */
const mockConfirm = jest.fn();
jest.mock('@/platform/dialog', () => ({ confirm: (question: object) => mockConfirm(question) }));
const logout = jest.fn(async () => {});

beforeEach(() => {
  jest.useFakeTimers();
  // A reset also drops answers queued with `mockResolvedValueOnce`, so an unused one can't reach
  // the next test. `logout` is only cleared, which keeps its async implementation.
  mockConfirm.mockReset();
  logout.mockClear();
  // The store outlives a test, so the initial state is written back over the role and user that an
  // earlier test set.
  useAuthStore.setState({ ...useAuthStore.getInitialState(), logout });
});

// The app's routes, with stubs in place of the screens.
const Tabs = createBottomTabNavigator();
const Main = createNativeStackNavigator();
const Auth = createNativeStackNavigator();
const Root = createNativeStackNavigator();

/**
 * With `tabBar` returning null, no tab labels are rendered, so a name such as "Home" can't match a
 * tab button.
 */
const TabsStub = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
    {Object.keys(TAB_ITEMS).map((name) => (
      <Tabs.Screen key={name} name={name} component={WebsiteTopBar} />
    ))}
  </Tabs.Navigator>
);
/**
 * Only `Tabs` gets a nested navigator. The other routes show the top bar, so both menus can be
 * opened from them.
 */
const MainStub = () => (
  <Main.Navigator screenOptions={{ headerShown: false }}>
    {Object.keys(MAIN_ROUTES).map((name) => (
      <Main.Screen key={name} name={name} component={name === 'Tabs' ? TabsStub : WebsiteTopBar} />
    ))}
  </Main.Navigator>
);
/**
 * `Terms` comes first, which makes it the initial screen, and it holds the hamburger button. The
 * other two only need to exist as destinations.
 */
const AuthStub = () => (
  <Auth.Navigator screenOptions={{ headerShown: false }}>
    <Auth.Screen name="Terms">{() => <HamburgerButton />}</Auth.Screen>
    <Auth.Screen name="Login">{() => null}</Auth.Screen>
    <Auth.Screen name="Signup">{() => null}</Auth.Screen>
  </Auth.Navigator>
);

/**
 * Without `accountRole` the store keeps its signed-out state and `role` has no effect. With
 * `hasMain` false, `Auth` is the only root screen, so the app starts on `Terms`.
 */
function openApp(accountRole?: AccountRole, role: PreviewRole = 'buyer', hasMain = true) {
  if (accountRole) {
    // The account menu test looks for this email as text.
    const user = { id: 'u1', email: 'hannah@velostra.test' };
    useAuthStore.setState({ isAuthenticated: true, accountRole, role, user });
  }
  // `SafeAreaProvider` renders its children only once it has insets, and no native measurement
  // arrives in a test, so they are given here.
  const insets = { top: 24, right: 0, bottom: 0, left: 0 };
  render(
    <SafeAreaProvider initialMetrics={{ insets, frame: { x: 0, y: 0, width: 390, height: 844 } }}>
      <NavigationContainer ref={navigationRef}>
        <DrawerProvider>
          <Root.Navigator screenOptions={{ headerShown: false }}>
            {hasMain && <Root.Screen name="Main" component={MainStub} />}
            <Root.Screen name="Auth" component={AuthStub} />
          </Root.Navigator>
          <GlobalDrawer />
        </DrawerProvider>
      </NavigationContainer>
    </SafeAreaProvider>,
  );
}

/** For each name, presses the topmost control with this label or text. */
async function press(...names: string[]) {
  // The presses run in order, each on the tree that the previous one left, so a path such as
  // "Brevanta", "Vehicle Transport" can open a group and then choose from it.
  for (const name of names) {
    // Covered screens can stay mounted, so one label may match several controls, and the last
    // match belongs to the screen or menu on top. Text is tried only if no label matches.
    // `getAllByText` throws if that fails too, so a missing control fails the test here.
    const control = screen.queryAllByLabelText(name).at(-1) ?? screen.getAllByText(name).at(-1);
    await act(async () => fireEvent.press(control as NonNullable<typeof control>));
  }
  // The clock moves once, after the last press. Timers due within 200 ms have then fired before
  // the checks run.
  await act(async () => jest.advanceTimersByTime(200));
}
const currentRoute = () => navigationRef.getCurrentRoute();
const isMenuOpen = () => screen.queryByText('Appearance') !== null;

// Each row gives the account, the view, the presses after the menu opens, and the part of the
// route that must match. The view decides the target, not the account: "Vehicle Auctions" leads a
// dealer to `Live` in buyer view, but to `DealerBuyBid` with the section "live" in dealer view.
test.each<[AccountRole | 'guest', PreviewRole, string[], object]>([
  ['guest', 'buyer', ['Compare'], { name: 'Compare' }],
  ['guest', 'buyer', ['Buy Cars', 'Live Auctions'], { name: 'Live' }],
  ['guest', 'buyer', ['Sell Cars', 'Auction Listing'], { name: 'SellLanding' }],
  ['guest', 'buyer', ['Sign In'], { name: 'Login' }],
  ['guest', 'buyer', ['Create Free Account'], { name: 'Signup' }],
  ['guest', 'buyer', ['Report a problem'], { name: 'ReportProblem' }],
  [
    'contractor',
    'buyer',
    ['Brevanta', 'Vehicle Transport'],
    { name: 'CreateServiceJob', params: { serviceType: 'DELIVERY' } },
  ],
  ['dealer', 'buyer', ['Brevanta', 'Vehicle Auctions'], { name: 'Live' }],
  [
    'dealer',
    'dealer',
    ['Brevanta', 'Vehicle Auctions'],
    { name: 'DealerBuyBid', params: { initialSection: 'live' } },
  ],
  ['dealer', 'dealer', ['Home'], { name: 'DealerHome' }],
])('the site menu leads a %s in %s view by %j to %j', async (accountRole, role, path, route) => {
  openApp(accountRole === 'guest' ? undefined : accountRole, role);
  await press('Open navigation menu', ...path);
  // `toMatchObject` ignores the generated route key and other extra fields.
  expect(currentRoute()).toMatchObject(route);
  expect(isMenuOpen()).toBe(false);
});

test('one group is open at a time, and the selected tab is marked even if another screen covers it', async () => {
  openApp();
  await act(async () => navigateToTarget({ name: 'Pricing' }));
  // "Retail Listings" belongs to Buy Cars and "Retail Listing" to Sell Cars. Text queries match
  // the full string, so the two labels tell which group is open.
  await press('Open navigation menu', 'Buy Cars', 'Sell Cars');
  expect(screen.queryByText('Retail Listings')).toBeNull();
  screen.getByText('Retail Listing');
  screen.getByRole('button', { name: 'Home', selected: true });
  await press('Sell Cars');
  expect(screen.queryByText('Retail Listing')).toBeNull();
});

test('the menu opens below the top bar, and the Back button closes it', async () => {
  openApp();
  // Climbs from the logo towards the bar. `fireEvent` then goes further up until it finds a layout
  // handler.
  const bar = screen.getByLabelText('Velostra home').parent?.parent;
  const emitLayout = (height: number) =>
    act(async () => fireEvent(bar as never, 'layout', { nativeEvent: { layout: { x: 0, y: 0, height } } }));
  await emitLayout(112);
  // Browsers report this height for a screen that another one covers.
  await emitLayout(0);
  await press('Open navigation menu');
  // The later height of 0 must not replace 112, or the area above the menu would collapse.
  expect(screen.getByLabelText('Close menu')).toHaveStyle({ height: 112 });
  // React Native calls `onRequestClose` when Android's Back button is pressed.
  await act(async () => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  expect(isMenuOpen()).toBe(false);
});

test('without a main stack, the menu on the Terms screen only opens the sign-in screens', async () => {
  openApp(undefined, 'buyer', false);
  await press('Open navigation menu', 'Close menu');
  expect(isMenuOpen()).toBe(false);
  // `Pricing` exists only in the main stack, so the route stays `Terms`, yet the menu must still
  // close.
  await press('Open navigation menu', 'Pricing');
  expect(currentRoute()?.name).toBe('Terms');
  expect(isMenuOpen()).toBe(false);
  await press('Open navigation menu', 'Create Free Account');
  expect(currentRoute()?.name).toBe('Signup');
});

// The last column tells whether the menu stays open after the user declines. The account menu
// closes, so the second attempt has to open it again first.
test.each([
  ['Site menu', 'Open navigation menu', true],
  ['Account menu', 'Account menu', false],
])('%s: signing out asks for confirmation', async (_, opener, staysOpen) => {
  openApp('buyer');
  // The answer is queued before the press, because `press` already runs the code that awaits it.
  mockConfirm.mockResolvedValueOnce(false);
  await press(opener, 'Sign Out');
  expect(mockConfirm).toHaveBeenCalledTimes(1);
  expect(logout).not.toHaveBeenCalled();
  expect(screen.queryByText('Sign Out') !== null).toBe(staysOpen);

  mockConfirm.mockResolvedValueOnce(true);
  await press(...(staysOpen ? [] : [opener]), 'Sign Out');
  expect(logout).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Sign Out')).toBeNull();
});

test.each<[AccountRole, PreviewRole, string, string[]]>([
  ['buyer', 'buyer', 'Profile', []],
  ['admin', 'buyer', 'Profile', ['Admin Control Panel']],
  ['dealer', 'buyer', 'Profile', ['Switch to dealer view']],
  ['dealer', 'dealer', 'DealerHome', ['Switch to personal view']],
])('a %s in %s view has the right account menu', async (accountRole, role, dashboard, extraItems) => {
  openApp(accountRole, role);
  await press('Account menu');
  const special = ['Admin Control Panel', 'Switch to dealer view', 'Switch to personal view'];
  // Comparing the whole filtered list catches an unexpected item as well as a missing one.
  expect(special.filter((label) => screen.queryByText(label))).toEqual(extraItems);
  screen.getByText('hannah@velostra.test');
  await press('Dashboard');
  expect(currentRoute()?.name).toBe(dashboard);

  await press('Account menu', 'Open all account settings');
  expect(currentRoute()?.name).toBe('Settings');
  await press('Go back');
  expect(currentRoute()?.name).toBe(dashboard);
  expect(screen.queryByLabelText('Go back')).toBeNull();
});

// `Settings` lies on top of the tabs, so a reset of the navigation would show up as another route
// name.
test('a dealer who switches to the personal view stays on the current screen', async () => {
  openApp('dealer', 'dealer');
  await press('Account menu', 'Open all account settings');
  await press('Account menu', 'Switch to personal view');
  expect(useAuthStore.getState().role).toBe('buyer');
  expect(currentRoute()?.name).toBe('Settings');
});

// The first name comes before the email, and leading spaces are skipped in both. The last two rows
// fall back to a letter for the role.
test.each([
  [' hannah', 'x@velostra.test', 'buyer', 'H'],
  [null, ' owen@velostra.test', 'dealer', 'O'],
  [' ', '', 'dealer', 'D'],
  [null, '', 'admin', 'C'],
] as const)('the avatar for %j, %j and the role %s is %s', (firstName, email, accountRole, letter) => {
  expect(getAvatarLetter({ firstName, email }, accountRole)).toBe(letter);
});

// The Back button takes room from the logo: a window of 320 with the button leaves 88, while a
// narrower one of 300 without it leaves 104.
test.each([
  [320, true, 88],
  [390, true, 137],
  [300, false, 104],
  [400, false, 160],
])('in a window of %i (with a Back button: %s), the logo is %i wide', (window, hasBackButton, width) => {
  expect(logoWidth(window, hasBackButton)).toBe(width);
});
