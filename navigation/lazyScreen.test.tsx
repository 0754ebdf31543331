/*
 * Tests a screen whose file is downloaded when it first renders, with the download under the
 * test's control. `./areas` is mocked, so `loadScreen` returns a promise that stays pending until
 * a test calls `download.succeed` or `download.fail`. Each test opens `Offers` through the
 * navigation ref, settles the download and checks what is shown. Wrapping these steps in `act`
 * lets the resulting state updates render before the next check.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '@/core/navigationRef';
import { reloadApp } from '@/platform/reloadApp';
import { getLoadedScreen, loadScreen, type ScreenComponent } from './areas';
import { lazyScreen } from './lazyScreen';

jest.mock('./areas');
jest.mock('@/platform/reloadApp');

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Offers: ScreenComponent = (props) => (
  <Text>{`Offers for ${(props as { route: { params: { of: string } } }).route.params.of}`}</Text>
);

/** Completes or fails the download of the screen's file. */
let download: { succeed: () => void; fail: () => void };
beforeEach(() => {
  // Makes each test start with the file not loaded. `lazyScreen` keeps its component between
  // tests, but a new mount asks `getLoadedScreen` again.
  jest.mocked(getLoadedScreen).mockReturnValue(undefined);
  jest.mocked(loadScreen).mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        const succeed = () => {
          // Must come before `resolve`: when the promise settles, the lazy screen calls
          // `getLoadedScreen` again, and undefined would keep the loader in place.
          jest.mocked(getLoadedScreen).mockReturnValue(Offers);
          resolve();
        };
        // Replaced at each `loadScreen` call, so after Try again it controls the new attempt.
        download = { succeed, fail: () => reject(new Error('Loading module failed')) };
      }),
  );
});

async function openOffers() {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Home">{() => <Text>Home</Text>}</Stack.Screen>
        <Stack.Screen name="Offers" component={lazyScreen('offers/SellerOffersScreen')} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The param shows up in the text of `Offers`, which proves that the lazy wrapper hands its props
  // on to the loaded screen.
  await act(async () => navigationRef.navigate('Offers', { of: 'a Mazda' }));
}

const tryAgain = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Try again' })));

test('shows a Back button and a skeleton while the screen’s file is loading', async () => {
  await openOffers();
  screen.getByRole('button', { name: 'Go back' });
  screen.getByLabelText('Loading');
  await act(async () => download.succeed());
  screen.getByText('Offers for a Mazda');
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('shows an error if the file can’t be loaded, and tries again', async () => {
  await openOffers();
  await act(async () => download.fail());
  screen.getByText('This page didn’t load');
  await tryAgain();
  screen.getByLabelText('Loading');
  await act(async () => download.succeed());
  screen.getByText('Offers for a Mazda');
});

test('reloads the app if the file can’t be loaded the second time either', async () => {
  await openOffers();
  await act(async () => download.fail());
  await tryAgain();
  await act(async () => download.fail());
  // Two downloads have failed by now, but the reload waits for the next press of the button.
  expect(reloadApp).not.toHaveBeenCalled();
  await tryAgain();
  expect(reloadApp).toHaveBeenCalledTimes(1);
});
