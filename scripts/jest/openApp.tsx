import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { LocationProvider } from '@/data/location/LocationProvider';
import { loadAllAreas } from '@/navigation/areas';
import { RootNavigator } from '@/navigation/RootNavigator';
import { showDialog } from '@/platform/showDialog';
import { startTestDevServer } from './startTestDevServer';
// `BottomSheet` loads this module when the first sheet opens. With an empty cache, that takes too long for a test.
import '@/ui/BottomSheetContent';

async function start() {
  const devServer = await startTestDevServer();
  const initialState = useAuthStore.getState();
  // The app does this shortly after the start.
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
 * Starts a dev server for the test file. Call `open` in each test to render the whole app for a guest. Each test starts
 * signed out and with the original sample data. Opening the app takes 10 to 30 seconds of processor time in each test
 * file, so use this in few test files.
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

/**
 * Presses a button and declines its confirmation. Then waits until the button is enabled, in case a request was sent
 * anyway. The test file must mock `@/platform/showDialog`.
 */
export async function pressAndCancel(name: string): Promise<void> {
  jest.mocked(showDialog).mockResolvedValueOnce(false);
  await act(async () => press(name));
  await waitFor(() => expect(screen.queryByRole('button', { name, disabled: true })).toBeNull());
}
