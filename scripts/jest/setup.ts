// Tests use the dev server, even if the shell has the settings of a release.
process.env.EXPO_PUBLIC_RELEASE = '';

// React Native expects `prefetchImage` to return a promise, but the preset's mock doesn't.
Object.defineProperty(require('react-native').NativeModules, 'ImageLoader', {
  value: { getSize: async () => [320, 240], prefetchImage: async () => true },
});

require('react-native').AppState.currentState = 'active';

// Native modules don't exist in tests.
require('react-native-gesture-handler/jestSetup');
jest.mock('react-native-gesture-handler/lib/module/handlers/gestures/installUIRuntimeBindings', () => ({
  installUIRuntimeBindings() {},
}));

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
// Without a navigator, components count as focused. Without a `SafeAreaProvider`, they have no insets.
jest.mock('@react-navigation/native', () => {
  const navigation = jest.requireActual('@react-navigation/native');
  const returnTrue = () => true;
  const useIsFocused = () =>
    (require('react').useContext(navigation.NavigationContext) ? navigation.useIsFocused : returnTrue)();
  return { ...navigation, useIsFocused };
});
jest.mock('react-native-safe-area-context', () => {
  const safeArea = jest.requireActual('react-native-safe-area-context');
  const none = { top: 0, right: 0, bottom: 0, left: 0 };
  const useSafeAreaInsets = () => require('react').useContext(safeArea.SafeAreaInsetsContext) ?? none;
  return { ...safeArea, useSafeAreaInsets };
});
// On iOS, a modal can wait for the previous one to call `onDismiss`. In tests, modals don't call it.
jest.mock('@/ui/modalQueue', () => ({
  useModalQueue: (visible: boolean) => ({ visible }),
  NestedModals: ({ children }: { children: unknown }) => children,
}));
jest.mock('react-native-webview', () => ({ WebView: () => null }));
jest.mock('@stripe/stripe-react-native', () => ({}));
jest.mock('expo-secure-store', () => {
  const items = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => items.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void items.set(key, value),
    deleteItemAsync: async (key: string) => void items.delete(key),
  };
});

// Without this, Expo would replace `fetch` with its native one.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';
declare global {
  /** Set by `environment.ts`. */
  var nodeNetwork: { fetch(url: string, init?: RequestInit): Promise<Response> };
  /** Set by `startTestDevServer.ts`: the URL that `auth-js` has stored, and the one that it should use. */
  var signInUrlReplacement: [from: string, to: string] | undefined;
}
const { fetch, ...others } = globalThis.nodeNetwork;
Object.assign(globalThis, others, {
  fetch: (url: string | URL, init?: RequestInit) =>
    fetch(String(url).replace(...(globalThis.signInUrlReplacement ?? ['', ''])), init).catch(
      ({ name, message }: Error) => {
        // The original error comes from outside the test's realm, so `instanceof Error` would be false.
        throw Object.assign(new Error(message), { name });
      },
    ),
});

// Most tests of the whole app render Home first, which is slow. To test Home itself, call
// `jest.unmock('@/features/browse/HomeScreen')`.
jest.mock('@/features/browse/HomeScreen', () => ({ HomeScreen: () => null }));
