/*
 * Opens each retired route in a real navigator and checks that the dashboard takes its place with
 * the right section. The target is an empty screen, since only the navigation state matters.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, waitFor } from '@testing-library/react-native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { LegacyProviderRouteRedirectScreen } from './LegacyProviderRouteRedirectScreen';

// Each route starts with `cap-1`, but the first must drop it: the list of services isn't about a
// single one.
test.each([
  ['ProviderCapabilities', 'services', undefined],
  ['ProviderVerification', 'business', 'cap-1'],
  ['ProviderMatching', 'preferences', 'cap-1'],
] as const)('%s is replaced by the section "%s"', async (name, openSection, capabilityId) => {
  const Stack = createNativeStackNavigator<MainStackParamList>();
  const ref = createNavigationContainerRef<MainStackParamList>();
  render(
    <NavigationContainer ref={ref}>
      <Stack.Navigator>
        <Stack.Screen
          name={name}
          initialParams={{ capabilityId: 'cap-1' }}
          component={LegacyProviderRouteRedirectScreen}
        />
        <Stack.Screen name="PartnerDashboard">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The redirect runs in an effect, so the state changes only after rendering. Matching an array
  // also compares its length, which proves that the old route is gone and not merely covered.
  await waitFor(() =>
    expect(ref.getRootState()?.routes).toMatchObject([
      { name: 'PartnerDashboard', params: { openSection, capabilityId } },
    ]),
  );
});
