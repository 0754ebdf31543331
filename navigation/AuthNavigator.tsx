import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Platform } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { FaultFrame } from '@/navigation/frames/FaultFrame';
import { OutsidePage } from '@/navigation/frames/OutsidePage';
import { Colors } from '@/ui/colors';
import { laterScreen } from './laterScreen';
import type { AuthRoutes } from './routeParams';
import { withFoot } from './stackFoot';

const Stack = createNativeStackNavigator<AuthRoutes>();
const loginAtFoot = withFoot('Login');

export function AuthNavigator() {
  const hasSeenIntro = useAuthStore((state) => state.hasSeenIntro);
  return (
    <Stack.Navigator
      initialRouteName={hasSeenIntro ? 'Login' : 'Onboarding'}
      UNSTABLE_router={loginAtFoot}
      screenLayout={({ route, children }) => (
        <FaultFrame isOutside route={route}>
          {children}
        </FaultFrame>
      )}
      screenOptions={{
        headerShown: false,
        animation: 'fade_from_bottom',
        contentStyle: { backgroundColor: Colors.bgPrimary },
      }}
    >
      <Stack.Screen
        name="Onboarding"
        component={laterScreen('account/OnboardingScreen', OutsidePage)}
        // iOS asks the page, which stands on a dark photo. On Android this would stay for all that follow.
        options={Platform.OS === 'ios' ? { statusBarStyle: 'light' } : undefined}
      />
      <Stack.Screen name="Login" component={laterScreen('account/LoginScreen', OutsidePage)} />
      <Stack.Screen name="Signup" component={laterScreen('account/SignupScreen', OutsidePage)} />
      <Stack.Screen
        name="ForgotPassword"
        component={laterScreen('account/ForgotPasswordScreen', OutsidePage)}
      />
      <Stack.Screen
        name="ResetPassword"
        component={laterScreen('account/ResetPasswordScreen', OutsidePage)}
      />
      <Stack.Screen
        name="Terms"
        component={laterScreen('content/TermsScreen', OutsidePage)}
        options={{ animation: 'slide_from_right' }}
      />
      <Stack.Screen
        name="PrivacyPolicy"
        component={laterScreen('content/PrivacyPolicyScreen', OutsidePage)}
        options={{ animation: 'slide_from_right' }}
      />
      <Stack.Screen
        name="CookiePolicy"
        component={laterScreen('content/CookiePolicyScreen', OutsidePage)}
        options={{ animation: 'slide_from_right' }}
      />
    </Stack.Navigator>
  );
}
