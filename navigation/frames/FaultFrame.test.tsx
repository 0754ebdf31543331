/*
 * Checks that `FaultFrame` contains an error thrown while a screen renders, recovers on a retry
 * and reports the fault to the development server. The test controls the fault through a module
 * variable that the screen reads on each render.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { problemReportsIn } from '@/dev-server/analytics/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { FaultFrame } from './FaultFrame';

const Stack = createNativeStackNavigator();
let offers: string[] | null = null;
/**
 * Throws only while `offers` is null; an empty list would show '0 offers', because `??` keeps
 * zero.
 */
const Offers = () => <Text>{`${offers?.length ?? fail()} offers`}</Text>;
const fail = () => {
  throw new TypeError('offers is null');
};

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
});
afterAll(() => marketplace.close());

test('a screen that throws leaves the top bar and a way to try again, and is reported once', async () => {
  const earlierReports = problemReportsIn(marketplace.world).length;
  // React logs errors caught by a boundary, which would clutter the test output.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <NavigationContainer>
      <Stack.Navigator
        screenLayout={({ route, children }) => <FaultFrame route={route}>{children}</FaultFrame>}
      >
        <Stack.Screen name="Offers" component={Offers} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const user = userEvent.setup();
  expect(screen.getByRole('link', { name: 'Velostra home' })).toBeOnTheScreen();
  // `offers` is still null, so this retry fails again and the message must stay.
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('This page can’t be shown')).toBeOnTheScreen();

  // Changing the variable renders nothing by itself; the next retry has to render the screen anew.
  offers = ['£4,000'];
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('1 offers')).toBeOnTheScreen();
  log.mockRestore();

  const newReports = () => problemReportsIn(marketplace.world).slice(0, -earlierReports);
  const report = { screen: 'Offers', message: expect.stringContaining('offers is null') };
  // The screen failed more than once, but the array must match in length too, so a second report
  // would fail the test.
  await waitFor(() => expect(newReports()).toMatchObject([{ payload: report }]));
});
