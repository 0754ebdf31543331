import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Platform } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { BackBarPage } from '@/navigation/layouts/BackBarPage';
import { ScreenErrorBoundary } from '@/navigation/layouts/ScreenErrorBoundary';
import { Colors } from '@/ui/colors';
import { lazyScreen } from './lazyScreen';
import type { AuthStackParamList } from './routeParams';
import { withStackRoot } from './stackRoot';

const Stack = createNativeStackNavigator<AuthStackParamList>();
const loginRootRouter = withStackRoot('Login');

export function AuthNavigator() {
  const hasSeenIntro = useAuthStore((state) => state.hasSeenIntro);
  return (
    <Stack.Navigator
      initialRouteName={hasSeenIntro ? 'Login' : 'Onboarding'}
      UNSTABLE_router={loginRootRouter}
      screenLayout={({ route, children }) => (
        <ScreenErrorBoundary isOutsideMainStack route={route}>
          {children}
        </ScreenErrorBoundary>
      )}
      screenOptions={{
        headerShown: false,
        animation: 'fade_from_bottom',
        contentStyle: { backgroundColor: Colors.bgPrimary },
      }}
    >
      <Stack.Screen
        name="Onboarding"
        component={lazyScreen('account/OnboardingScreen', BackBarPage)}
        // Light, because the photo behind the status bar is dark. On Android, later screens would keep this style.
        options={Platform.OS === 'ios' ? { statusBarStyle: 'light' } : undefined}
      />
      <Stack.Screen name="Login" component={lazyScreen('account/LoginScreen', BackBarPage)} />
      <Stack.Screen name="Signup" component={lazyScreen('account/SignupScreen', BackBarPage)} />
      <Stack.Screen
        name="ForgotPassword"
        component={lazyScreen('account/ForgotPasswordScreen', BackBarPage)}
      />
      <Stack.Screen name="ResetPassword" component={lazyScreen('account/ResetPasswordScreen', BackBarPage)} />
      <Stack.Screen
        name="Terms"
        component={lazyScreen('content/TermsScreen', BackBarPage)}
        options={{ animation: 'slide_from_right' }}
      />
      <Stack.Screen
        name="PrivacyPolicy"
        component={lazyScreen('content/PrivacyPolicyScreen', BackBarPage)}
        options={{ animation: 'slide_from_right' }}
      />
      <Stack.Screen
        name="CookiePolicy"
        component={lazyScreen('content/CookiePolicyScreen', BackBarPage)}
        options={{ animation: 'slide_from_right' }}
      />
    </Stack.Navigator>
  );
}
