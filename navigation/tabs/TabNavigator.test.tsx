/*
 * Runs the tab navigator against a local development server and checks the bar through its
 * accessible labels. `openTabs` signs a user in before it renders, so the navigator mounts with
 * that user's initial tab. The cases cover pressing an item, loading dealer permissions with and
 * without a failure, and changing a dealer's view.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { TabNavigator } from './TabNavigator';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const tabs = () => screen.getAllByRole('tab').map((tab) => tab.props.accessibilityLabel);
const currentTab = () => navigationRef.getCurrentRoute()?.name;

async function openTabs(name: string) {
  await useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
  render(
    <NavigationContainer ref={navigationRef}>
      <TabNavigator />
    </NavigationContainer>,
    { wrapper: ChatProvider },
  );
}

test('pressing an item opens and selects its tab', async () => {
  await openTabs('provider');
  expect(tabs()).toEqual(['Home', 'Buy Cars', 'Auctions', 'Saved', 'Provider Dashboard']);
  // `Buy Cars` is only the label; the route behind it is `Search`.
  await act(async () => fireEvent.press(screen.getByRole('tab', { name: 'Buy Cars' })));
  expect(currentTab()).toBe('Search');
  screen.getByRole('tab', { name: 'Buy Cars', selected: true });
  expect(screen.getByRole('tab', { name: 'Home', selected: false }).props.accessibilityHint).toBe(
    'Switches to the home tab',
  );
});

test('a dealer’s tabs are shown once the permissions have loaded, and only Dashboard if that fails', async () => {
  devServer.faults.set({ failPaths: '/dealers/access' });
  await openTabs('dealer');
  // `Dashboard` alone is also what shows before the permissions arrive, so nothing in the bar
  // marks the failure and the test waits a fixed time.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(tabs()).toEqual(['Dashboard']);
  screen.unmount();

  devServer.faults.set();
  await openTabs('dealer');
  // This item needs `MANAGE_CRM`, so it appears only after the permissions have loaded.
  await screen.findByRole('tab', { name: 'Customers' });
  expect(tabs()).toEqual(['Dashboard', 'Stock', 'Customers', 'Auctions']);
});

test('a dealer who changes the view starts at its first tab', async () => {
  await openTabs('dealer');
  const customers = await screen.findByRole('tab', { name: 'Customers' });
  await act(async () => fireEvent.press(customers));
  expect(currentTab()).toBe('DealerCustomers');
  await act(async () => useAuthStore.getState().setRole('buyer'));
  expect(currentTab()).toBe('Home');
  expect(tabs()).toEqual(['Home', 'Buy Cars', 'Auctions', 'Saved', 'Dashboard']);
  // `DealerCustomers` was open before the change, but the remount discards the old navigation
  // state, so the dealer's view starts at `DealerHome` again.
  await act(async () => useAuthStore.getState().setRole('dealer'));
  expect(currentTab()).toBe('DealerHome');
  await screen.findByRole('tab', { name: 'Stock' });
});
