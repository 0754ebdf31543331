import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { LocationProvider } from '@/data/location/LocationProvider';
import { loadAllAreas } from '@/navigation/areas';
import { RootNavigator } from '@/navigation/RootNavigator';
import { startTestDevServer } from './startTestDevServer';
// The app reads it when the first sheet opens. With an empty cache that takes half a minute, and no test has so long.
import '@/ui/BottomSheetContent';

async function start() {
  const devServer = await startTestDevServer();
  const initialState = useAuthStore.getState();
  // Screens then open at once, as they do a moment after the start.
  await loadAllAreas();

  return {
    devServer: devServer,
    async open(route?: 'Login' | 'Signup' | 'ForgotPassword') {
      useAuthStore.setState({ ...initialState, authInitialized: true, hasSeenIntro: route !== undefined });
      render(
        <NavigationContainer ref={navigationRef}>
          <LocationProvider>
            <ChatProvider>
              <RootNavigator />
            </ChatProvider>
          </LocationProvider>
        </NavigationContainer>,
      );
      if (route) await act(async () => navigationRef.navigate('Auth', { screen: route }));
    },
    goBack: () => navigationRef.goBack(),
  };
}

/**
 * For a test file, one in an area, since it costs as much as fifty others: the whole app for a guest, with a marketplace of its own. Each test begins signed out, with the
 * sample data as they were.
 */
export function setUpApp() {
  const app = {} as Awaited<ReturnType<typeof start>>;
  beforeAll(async () => void Object.assign(app, await start()));
  afterEach(async () => {
    app.devServer.faults.set();
    await act(() => useAuthStore.getState().logout());
    app.devServer.reset();
  });
  afterAll(() => app.devServer.close());
  return app;
}

export const getCurrentRouteName = () => navigationRef.getCurrentRoute()?.name;
export const field = (label: string) => screen.getByLabelText(label);
export const type = (label: string, text: string) => fireEvent.changeText(field(label), text);
export const pressEnter = (label: string) => fireEvent(field(label), 'submitEditing');
export const button = (name: string) => screen.getByRole('button', { name });
export const press = (name: string) => fireEvent.press(button(name));
export const pressLink = (name: string) => fireEvent.press(screen.getByRole('link', { name }));
