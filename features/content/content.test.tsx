/*
 * Tests the content screens in a small real navigator, with their requests answered by a local
 * test server. Each test opens just the routes that it needs, presses buttons and links by their
 * accessible names, and then checks the text on screen or the navigation state. The server is
 * shared by all tests and can be told to fail certain paths, so its faults are reset after each
 * one.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { navigationRef } from '@/core/navigationRef';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { screens } from './screens';

/**
 * The name has to begin with `mock`: Jest moves `jest.mock` above the imports and lets its factory
 * refer only to such outside variables.
 */
const mockAlert = jest.fn();
// The arrow function reads `mockAlert` only when an alert is shown. The factory can run during the
// imports, before `mockAlert` has its value.
jest.mock('@/platform/dialog', () => ({ alert: (notice: object) => mockAlert(notice) }));

let devServer: Awaited<ReturnType<typeof startTestDevServer>>;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
// Without arguments, `set` clears the faults. So a test that stops halfway can't leave `/blog`
// failing for the next one.
afterEach(() => devServer.faults.set());
afterAll(() => devServer.close());

const Stack = createNativeStackNavigator();

/** Opens a navigator that only has the given screens. */
function open(routes: Record<string, ComponentType>, params?: object) {
  // The navigator starts at its first screen, so the order of the keys in `routes` matters. The
  // same `params` become the initial params of each route.
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        {Object.entries(routes).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} initialParams={params} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

/**
 * `getByRole` throws if there is no match or more than one, so a press also asserts that exactly
 * one such button is on screen.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pressLink = (name: string) => fireEvent.press(screen.getByRole('link', { name }));
const getCurrentRoute = () => navigationRef.getCurrentRoute();

test('going back from the warranty terms returns to the open form', async () => {
  open({ Warranty: () => null, WarrantyTerms: screens.WarrantyTermsScreen() });
  // Marks the open form, so that the end of the test can tell it from a newly opened `Warranty`
  // screen.
  await act(async () => navigationRef.setParams({ listingId: 'golf' }));
  await act(async () => navigationRef.navigate('WarrantyTerms'));
  await act(async () => press('Back to warranty quotes'));
  // `toMatchObject` also compares the length of an array. The terms must therefore be gone from
  // the stack, and the one remaining route must still have its `listingId`.
  expect(navigationRef.getRootState()?.routes).toMatchObject([
    { name: 'Warranty', params: { listingId: 'golf' } },
  ]);
});

test('a link in the warranty terms keeps the form open', async () => {
  // `Contact` comes first and is thus already at the bottom of the stack when the link to it is
  // pressed.
  open({ Contact: () => null, Warranty: () => null, WarrantyTerms: screens.WarrantyTermsScreen() });
  await act(async () => navigationRef.navigate('Warranty'));
  await act(async () => navigationRef.navigate('WarrantyTerms'));
  await act(async () => press('Contact the team'));
  // The second `Contact` on top shows that the link opened a new screen. Going back to the first
  // one would have removed `Warranty`, and the form with it.
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'Contact',
    'Warranty',
    'WarrantyTerms',
    'Contact',
  ]);
});

test('keeps the page of guides if the next one fails to load, and can retry', async () => {
  open({ Blog: screens.BlogScreen() });
  await screen.findByText('Featured guide');
  screen.getByText('Page 1 of 2');

  // Set only after page 1 has loaded, so that just the request for page 2 fails.
  devServer.faults.set({ failPaths: '/blog' });
  press('Next');
  await screen.findByText('Could not load the guides. Please retry.');
  screen.getByText('Page 1 of 2');
  screen.getByText('Featured guide');
  // With the fault cleared, the same button must work again. This shows that the failure left the
  // pagination on page 1 and usable.
  devServer.faults.set();
  press('Next');
  await screen.findByText('Automotive guides — page 2');
  // The featured guide belongs to page 1 only, and page 2 of 2 offers no further page.
  expect(screen.queryByText('Featured guide')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();
});

test('opens another guide from a link, and goes back', async () => {
  const slug = 'electric-or-hybrid-which-used-car-suits-you';
  // Fails the first request on purpose, so that the test also covers the error text and the
  // “Retry” button.
  devServer.faults.set({ failPaths: '/blog' });
  open({ BlogArticle: screens.BlogArticleScreen() }, { slug });
  await screen.findByText(/^This article could not be loaded\./);
  devServer.faults.set();
  press('Retry');
  // `pressLink` throws until the article has rendered its link, and `waitFor` repeats it until it
  // succeeds.
  await waitFor(() => pressLink('viewing a used car'));
  await screen.findByText('What to check when you view a used car');
  act(() => navigationRef.goBack());
  // Both guides use the same route name, so only the slug in the params proves that the first one
  // is open again.
  await waitFor(() => expect(getCurrentRoute()?.params).toEqual({ slug }));
});

test('during sign-up, links between documents work, and others show a message', async () => {
  // Only these two documents are registered, which stands for the sign-up navigator. The link
  // between them finds its target, while “App settings” has none.
  open({
    PrivacyPolicy: screens.PrivacyPolicyScreen(),
    CookiePolicy: screens.CookiePolicyScreen(),
  });
  pressLink('cookie policy');
  await screen.findByText('Cookies and privacy');
  press('App settings');
  expect(mockAlert).toHaveBeenCalledWith({
    title: 'Link unavailable in the app',
    message: 'Contact the team for help with this page.',
  });
  // The message must not be accompanied by a navigation: the reader stays on the same document.
  expect(getCurrentRoute()?.name).toBe('CookiePolicy');
});
