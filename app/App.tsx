/*
 * Shows a splash until the fonts and the first screen are ready, then mounts the providers, the
 * navigator and the overlays. `useAppServices` already runs behind the splash, because it restores
 * the session that the first screen waits for. The overlays follow in a separate import, inside
 * boundaries of their own, so a crash in one doesn't take the navigator down.
 */
import { NavigationContainer, type Theme } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { navigateToTarget, navigationRef, type RouteTarget } from '@/core/navigationRef';
import { settings } from '@/core/settings';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { LocationProvider } from '@/data/location/LocationProvider';
import { GlobalToastProvider } from '@/data/notifications/GlobalToastProvider';
import { linking } from '@/navigation/links/linking';
import { DrawerProvider } from '@/navigation/menus/DrawerProvider';
import { OfflineBanner } from '@/navigation/OfflineBanner';
import { RootNavigator } from '@/navigation/RootNavigator';
import { useIsFirstScreenReady } from '@/navigation/useIsFirstScreenReady';
import { exposeInConsole } from '@/platform/developerConsole';
import { GestureRoot } from '@/platform/GestureRoot';
import { initialWindow } from '@/platform/initialWindow';
import { hideNativeSplash, isNativeSplashEnough } from '@/platform/nativeSplash';
import { PaymentProvider } from '@/platform/PaymentProvider';
import { useAppFonts } from '@/platform/useAppFonts';
import { Colors, themeMode, themeStatusBarExpoStyle } from '@/ui/colors';
import '@/ui/focusRing';
// This module adds a `popstate` listener that must run before React Navigation's.
import '@/platform/browserBackButton';
import { appFonts } from './fonts';
import { OverlayErrorBoundary } from './OverlayErrorBoundary';
import { useAppServices } from './useAppServices';

// `params` is a plain object here, so the compiler doesn't check that it suits the screen called
// `name`.
exposeInConsole({
  navigate: (name: RouteTarget['name'], params?: object) => navigateToTarget({ name, params }),
});

/**
 * Built once, at import, so the theme must be settled before this module loads. `Root` sees to
 * that by requiring `./App` late; a static import there would fix the wrong colours here.
 */
const navigationTheme: Theme = {
  dark: themeMode === 'dark',
  colors: {
    primary: Colors.accent,
    background: Colors.bgPrimary,
    card: Colors.bgSecondary,
    text: Colors.textPrimary,
    border: Colors.glassBorder,
    notification: Colors.accent,
  },
  fonts: {
    regular: { fontFamily: 'System', fontWeight: 'normal' },
    medium: { fontFamily: 'System', fontWeight: '500' },
    bold: { fontFamily: 'System', fontWeight: 'bold' },
    heavy: { fontFamily: 'System', fontWeight: '900' },
  },
};

/** Gives the first screen time to load its data. */
const OVERLAYS_DELAY = 500;

async function importOverlays() {
  // The wait comes before `import()`, so that loading and running the code is put off too, not
  // just rendering. If the import then takes 200 ms, the overlays appear after about 700 ms.
  await new Promise((resolve) => setTimeout(resolve, OVERLAYS_DELAY));
  return import('./Overlays');
}

/** The first screen doesn't need the overlays, so their code is loaded later. */
function DeferredOverlays() {
  // `importOverlays` is declared outside the component, so the hook gets the same function on each
  // render.
  const overlays = useDeferredImport(importOverlays);
  return overlays ? <overlays.Overlays /> : null;
}

export function App() {
  const fontsReady = useAppFonts(appFonts);
  // Must stay above the early return: without it `authInitialized` wouldn't be set, and the splash
  // would wait for a session restore that doesn't start.
  useAppServices(fontsReady);
  // The hook is on the left of `&&` on purpose. On the right, it would be skipped while the fonts
  // load, and React requires the same hooks on each render.
  const isReady = useIsFirstScreenReady() && fontsReady;
  useEffect(() => {
    if (isReady) hideNativeSplash();
  }, [isReady]);
  if (!isReady) {
    if (isNativeSplashEnough) return null;
    // Required here rather than imported at the top, so that the module loads only if this splash
    // is needed.
    const { SplashScreen } =
      require('@/navigation/SplashScreen') as typeof import('@/navigation/SplashScreen');
    return <SplashScreen />;
  }
  // Order matters: the overlays are inside `NavigationContainer` and `DrawerProvider`, but beside
  // `LocationProvider`, so they get no context from it or from the providers within it.
  return (
    <GestureRoot style={styles.root}>
      <PaymentProvider
        publishableKey={settings.PAYMENT_PUBLISHABLE_KEY}
        merchantId={settings.PAYMENT_MERCHANT_ID}
        urlScheme="velostra"
      >
        <SafeAreaProvider initialMetrics={initialWindow}>
          <NavigationContainer
            ref={navigationRef}
            linking={linking}
            documentTitle={{ formatter: () => 'Velostra' }}
            theme={navigationTheme}
            onReady={() => performance.mark?.('velostra:usable')}
          >
            <DrawerProvider>
              <LocationProvider>
                <ChatProvider>
                  <GlobalToastProvider>
                    <RootNavigator />
                  </GlobalToastProvider>
                </ChatProvider>
              </LocationProvider>
              <OverlayErrorBoundary name="Overlays">
                <DeferredOverlays />
              </OverlayErrorBoundary>
              {/* Not part of `Overlays`, whose code may fail to load without a connection. */}
              <OverlayErrorBoundary name="OfflineBanner">
                <OfflineBanner />
              </OverlayErrorBoundary>
            </DrawerProvider>
            <StatusBar style={themeStatusBarExpoStyle} />
          </NavigationContainer>
        </SafeAreaProvider>
      </PaymentProvider>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
