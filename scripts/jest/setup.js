// Tests talk to the local marketplace, also where the shell is set for a release.
process.env.EXPO_PUBLIC_RELEASE = '';

// The preset's own loader answers in the way of older releases.
Object.defineProperty(require('react-native').NativeModules, 'ImageLoader', {
  value: { getSize: async () => [320, 240], prefetchImage: async () => true },
});

// The app is in front.
require('react-native').AppState.currentState = 'active';

// The device's own modules have no native side in tests.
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
// A part of the app that is drawn alone is in front, and has the whole window.
jest.mock('@react-navigation/native', () => {
  const navigation = jest.requireActual('@react-navigation/native');
  const isInFront = () => true;
  const useIsFocused = () =>
    (require('react').useContext(navigation.NavigationContext) ? navigation.useIsFocused : isInFront)();
  return { ...navigation, useIsFocused };
});
jest.mock('react-native-safe-area-context', () => {
  const safeArea = jest.requireActual('react-native-safe-area-context');
  const none = { top: 0, right: 0, bottom: 0, left: 0 };
  const useSafeAreaInsets = () => require('react').useContext(safeArea.SafeAreaInsetsContext) ?? none;
  return { ...safeArea, useSafeAreaInsets };
});
// Layers don't tell here when they have gone, for which others would wait.
jest.mock('@/ui/layerTurn', () => ({
  useLayerTurn: (visible) => ({ visible }),
  InnerLayers: ({ children }) => children,
}));
jest.mock('react-native-webview', () => ({ WebView: () => null }));
jest.mock('@stripe/stripe-react-native', () => ({}));
jest.mock('expo-secure-store', () => {
  const kept = new Map();
  return {
    getItemAsync: async (key) => kept.get(key) ?? null,
    setItemAsync: async (key, value) => void kept.set(key, value),
    deleteItemAsync: async (key) => void kept.delete(key),
  };
});

// Requests go out by Node.js. Its failures come from outside the test's realm, where `instanceof Error` is false.
// Expo would put its own in their place whenever a mock is made from a module of the device.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';
const { fetch, ...companions } = globalThis.nodeNetwork;
Object.assign(globalThis, companions, {
  // The sign-in client keeps the address that it read before the marketplace had started.
  fetch: (address, ...options) =>
    fetch(String(address).replace(...(globalThis.movedSignIn ?? ['', ''])), ...options).catch(
      ({ name, message }) => {
        throw Object.assign(new Error(message), { name });
      },
    ),
});

// Every test of the whole app begins on the home screen, which takes long to draw. Its own test has
// `jest.unmock('@/features/browse/HomeScreen')`.
jest.mock('@/features/browse/HomeScreen', () => ({ HomeScreen: () => null }));
