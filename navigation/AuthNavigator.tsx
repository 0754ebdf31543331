import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useAuthStore } from '@/core/session/authStore';
import { FaultFrame } from '@/navigation/frames/FaultFrame';
import { Colors } from '@/ui/colors';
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
        getComponent={() => require('@/features/account/OnboardingScreen').OnboardingScreen}
      />
      <Stack.Screen name="Login" getComponent={() => require('@/features/account/LoginScreen').LoginScreen} />
      <Stack.Screen
        name="Signup"
        getComponent={() => require('@/features/account/SignupScreen').SignupScreen}
      />
      <Stack.Screen
        name="ForgotPassword"
        getComponent={() => require('@/features/account/ForgotPasswordScreen').ForgotPasswordScreen}
      />
      <Stack.Screen
        name="ResetPassword"
        getComponent={() => require('@/features/account/ResetPasswordScreen').ResetPasswordScreen}
      />
      <Stack.Screen
        name="Terms"
        getComponent={() => require('@/features/content/TermsScreen').TermsScreen}
        options={{ animation: 'slide_from_right' }}
      />
      <Stack.Screen
        name="PrivacyPolicy"
        getComponent={() => require('@/features/content/PrivacyPolicyScreen').PrivacyPolicyScreen}
        options={{ animation: 'slide_from_right' }}
      />
    </Stack.Navigator>
  );
}
