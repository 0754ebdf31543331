/*
 * Checks that the dealer tabs follow the user's permissions and that pressing one navigates. The
 * component runs in a real navigation container, with only the access hook mocked.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import { DealerPageTabs } from './DealerPageTabs';

/**
 * The `mock` prefix is required: Jest hoists `jest.mock` above the declarations and rejects other
 * outside variables in its factory.
 */
let mockAccess: { loading: boolean; permissions: DealerPermission[] };
jest.mock('@/data/dealership/dealerAccess', () => ({
  useDealerAccess: () => ({
    loading: mockAccess.loading,
    hasPermission: (permission: DealerPermission) => mockAccess.permissions.includes(permission),
  }),
}));

const Main = createNativeStackNavigator();
function open(access: typeof mockAccess) {
  mockAccess = access;
  render(
    <NavigationContainer ref={navigationRef}>
      <Main.Navigator>
        <Main.Screen name="DealerTeam" component={DealerPageTabs} />
        <Main.Screen name="Tabs">{() => null}</Main.Screen>
      </Main.Navigator>
    </NavigationContainer>,
  );
  return screen.getAllByRole('tab').map(({ props }) => props.accessibilityLabel);
}

test('shows the tabs that the user has permission for', async () => {
  // The permission is already listed, but while loading it must not add a tab.
  expect(open({ loading: true, permissions: ['VIEW_TRADE'] })).toEqual(['Dashboard']);
  // Removes the first container before the second one takes over the shared `navigationRef`.
  screen.unmount();
  expect(open({ loading: false, permissions: ['VIEW_TRADE'] })).toEqual(['Dashboard', 'Auctions']);
  await act(async () => fireEvent.press(screen.getByRole('tab', { name: 'Auctions' })));
  // `Tabs` renders nothing here, so it is itself the current route and still holds the requested
  // tab in its params.
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Tabs', params: { screen: 'DealerBuyBid' } });
});
