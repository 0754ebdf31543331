import { NavigationContainer } from '@react-navigation/native';
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { connectToMarketplace } from './connect';

// Room for a busy machine: these tests wait for real answers.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

/** For tests: the whole app for a guest, with a marketplace of its own. */
export async function startApp() {
  const marketplace = await connectToMarketplace();
  // These read the marketplace's address when they load.
  const { useAuthStore }: typeof import('@/core/authStore') = require('@/core/authStore');
  const {
    RootNavigator,
  }: typeof import('@/navigation/RootNavigator') = require('@/navigation/RootNavigator');
  const untouched = useAuthStore.getState();

  return {
    marketplace,
    useAuthStore,
    async open(route?: 'Login' | 'Signup' | 'ForgotPassword') {
      useAuthStore.setState({ ...untouched, authInitialized: true, hasSeenIntro: route !== undefined });
      render(
        <NavigationContainer ref={navigationRef}>
          <RootNavigator />
        </NavigationContainer>,
      );
      if (route) await act(async () => navigationRef.navigate('Auth', { screen: route }));
    },
    goBack: () => navigationRef.goBack(),
    /** Between tests: all is well with the marketplace again, and nobody is signed in. */
    async tidy() {
      marketplace.faults.set();
      await act(() => useAuthStore.getState().logout());
    },
  };
}

export const currentRoute = () => navigationRef.getCurrentRoute()?.name;
export const field = (label: string) => screen.getByLabelText(label);
export const type = (label: string, text: string) => fireEvent.changeText(field(label), text);
export const pressEnter = (label: string) => fireEvent(field(label), 'submitEditing');
export const button = (name: string) => screen.getByRole('button', { name });
export const press = (name: string) => fireEvent.press(button(name));
export const follow = (name: string) => fireEvent.press(screen.getByRole('link', { name }));
