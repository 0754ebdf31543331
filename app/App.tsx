import { NavigationContainer, type Theme } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigationRef, openTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { LocationProvider } from '@/data/location/LocationProvider';
import { GlobalToastProvider } from '@/data/notifications/GlobalToastProvider';
import { linking } from '@/navigation/links/linking';
import { DrawerProvider } from '@/navigation/menus/DrawerProvider';
import { RootNavigator } from '@/navigation/RootNavigator';
import { offerInConsole } from '@/platform/developerConsole';
import { firstWindow } from '@/platform/firstWindow';
import { GestureRoot } from '@/platform/GestureRoot';
import { isStartCovered } from '@/platform/nativeSplash';
import { PaymentRoot } from '@/platform/PaymentRoot';
import { useAppFonts } from '@/platform/useAppFonts';
import { Colors, themeMode, themeStatusBarExpoStyle } from '@/ui/colors';
import '@/ui/focusRing';
import { appFonts } from './fonts';
import { useAppServices } from './useAppServices';

offerInConsole({ navigate: (name: string, params?: object) => openTarget({ name, params }) });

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

/** Nothing floats above the first screen before it stands, so it doesn't wait for the overlays' code either. */
function LaterOverlays() {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), 0);
    return () => clearTimeout(timer);
  }, []);
  if (!isDue) return null;
  const { Overlays } = require('./Overlays') as typeof import('./Overlays');
  return <Overlays />;
}

export function App() {
  const fontsReady = useAppFonts(appFonts);
  useAppServices(fontsReady);
  const authInitialized = useAuthStore((state) => state.authInitialized);
  const isReady = fontsReady && authInitialized;
  if (!isReady) {
    if (isStartCovered) return null;
    const { SplashScreen } =
      require('@/navigation/SplashScreen') as typeof import('@/navigation/SplashScreen');
    return <SplashScreen />;
  }
  return (
    <GestureRoot style={styles.root}>
      <PaymentRoot
        publishableKey={settings.PAYMENT_PUBLISHABLE_KEY}
        merchantId={settings.PAYMENT_MERCHANT_ID}
        urlScheme="velostra"
      >
        <SafeAreaProvider initialMetrics={firstWindow}>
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
              <LaterOverlays />
            </DrawerProvider>
            <StatusBar style={themeStatusBarExpoStyle} />
          </NavigationContainer>
        </SafeAreaProvider>
      </PaymentRoot>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
