/*
 * Renders a screen that throws inside the error boundary, retries it in vain, then repairs its
 * data and retries again. The error report goes to a local dev server, whose state the test reads
 * at the end.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { problemReportsIn } from '@/dev-server/analytics/records';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

const Stack = createNativeStackNavigator();
/**
 * While this is null, rendering `Offers` throws. The test fills it later to let a retry succeed.
 */
let offers: string[] | null = null;
/**
 * With null, `offers?.length` is undefined, so `??` calls `throwError`. An empty array would give
 * 0 and render normally.
 */
const Offers = () => <Text>{`${offers?.length ?? throwError()} offers`}</Text>;
const throwError = () => {
  throw new TypeError('offers is null');
};

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('a screen that throws shows the top bar and a Try again button, and is reported once', async () => {
  const earlierReports = problemReportsIn(devServer.state).length;
  // React logs errors caught by a boundary through `console.error`. The mock keeps them out of the
  // test output.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <NavigationContainer>
      <Stack.Navigator
        screenLayout={({ route, children }) => (
          <ScreenErrorBoundary route={route}>{children}</ScreenErrorBoundary>
        )}
      >
        <Stack.Screen name="Offers" component={Offers} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const user = userEvent.setup();
  expect(screen.getByRole('link', { name: 'Velostra home' })).toBeOnTheScreen();
  // `offers` is still null, so this retry fails too and the message must come back.
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('This page can’t be shown')).toBeOnTheScreen();

  offers = ['£4,000'];
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('1 offers')).toBeOnTheScreen();
  log.mockRestore();

  const newReports = () => problemReportsIn(devServer.state).slice(0, -earlierReports);
  const report = { screen: 'Offers', message: expect.stringContaining('offers is null') };
  // The report arrives asynchronously, hence the wait. The expected array has one element, so a
  // second report for the failed retry would not match.
  await waitFor(() => expect(newReports()).toMatchObject([{ payload: report }]));
});
