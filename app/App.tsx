import { NavigationContainer, type Theme } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useAuthStore } from '@/core/authStore';
import { navigationRef, openTarget } from '@/core/navigationRef';
import { settings } from '@/core/settings';
import { ChatProvider } from '@/data/ChatProvider';
import { GlobalToastProvider } from '@/data/GlobalToastProvider';
import { LocationProvider } from '@/data/LocationProvider';
import { LocationPromptSheet } from '@/features/account/prompts/LocationPromptSheet';
import { ProfileCompletionPromptSheet } from '@/features/account/prompts/ProfileCompletionPromptSheet';
import { DrawerProvider } from '@/navigation/DrawerProvider';
import { GlobalDrawer } from '@/navigation/GlobalDrawer';
import { linking } from '@/navigation/linking';
import { RootNavigator } from '@/navigation/RootNavigator';
import { SplashScreen } from '@/navigation/SplashScreen';
import { offerInConsole } from '@/platform/developerConsole';
import { loadFonts } from '@/platform/fonts';
import { keepNativeSplash } from '@/platform/nativeSplash';
import { PaymentRoot } from '@/platform/PaymentRoot';
import { Colors, themeMode, themeStatusBarExpoStyle } from '@/ui/colors';
import '@/ui/focusRing';
import { appFonts } from './fonts';
import { useAppServices } from './useAppServices';

keepNativeSplash();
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

export function App() {
  const [fontsReady, setFontsReady] = useState(false);
  useEffect(() => void loadFonts(appFonts).then(() => setFontsReady(true)), []);
  useAppServices(fontsReady);
  const authInitialized = useAuthStore((state) => state.authInitialized);
  const isReady = fontsReady && authInitialized;
  useEffect(() => {
    if (isReady) performance.mark?.('velostra:usable');
  }, [isReady]);

  if (!isReady) return <SplashScreen />;
  return (
    <GestureHandlerRootView style={styles.root}>
      <PaymentRoot
        publishableKey={settings.PAYMENT_PUBLISHABLE_KEY}
        merchantId={settings.PAYMENT_MERCHANT_ID}
        urlScheme="velostra"
      >
        <SafeAreaProvider>
          <NavigationContainer
            ref={navigationRef}
            linking={linking}
            documentTitle={{ formatter: () => 'Velostra' }}
            theme={navigationTheme}
          >
            <DrawerProvider>
              <LocationProvider>
                <ChatProvider>
                  <GlobalToastProvider>
                    <RootNavigator />
                  </GlobalToastProvider>
                </ChatProvider>
              </LocationProvider>
              <GlobalDrawer />
              <LocationPromptSheet />
              <ProfileCompletionPromptSheet />
            </DrawerProvider>
            <StatusBar style={themeStatusBarExpoStyle} />
          </NavigationContainer>
        </SafeAreaProvider>
      </PaymentRoot>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
