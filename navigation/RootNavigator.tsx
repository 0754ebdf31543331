import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { BackBarPage } from '@/navigation/layouts/BackBarPage';
import { ScreenErrorBoundary } from '@/navigation/layouts/ScreenErrorBoundary';
import { useOpenPendingLink } from '@/navigation/links/useOpenPendingLink';
import { Colors } from '@/ui/colors';
import { AuthNavigator } from './AuthNavigator';
import { withBrowserBack } from './browserBack';
import { lazyScreen } from './lazyScreen';
import { MainStackNavigator } from './MainStackNavigator';
import { RemountOnChange } from './RemountOnChange';
import { getRootKey, needsAgreement, rootScreens } from './rootRules';
import type { RootStackParamList } from './routeParams';
import { withStackRoot } from './stackRoot';
import { usePartnerAgreement } from './usePartnerAgreement';
import {
  useAddMainAfterPasswordReset,
  useRedirectAfterSignIn,
  useRedirectAfterSignOut,
} from './useRootRedirects';

const Stack = createNativeStackNavigator<RootStackParamList>();
const mainRootRouter = withStackRoot('Main');
const rootRouter: typeof mainRootRouter = (router) =>
  withBrowserBack({ ...router, ...mainRootRouter(router) });
const PartnerAgreement = lazyScreen<{ onAccepted: () => void }>(
  'account/PartnerAgreementScreen',
  BackBarPage,
);

/** Counts how often `isRecovering` becomes `true`. As the `navigationKey`, a new count resets the sign-in stack. */
function useRecoveryCount(isRecovering: boolean): number {
  const [previous, setPrevious] = useState({ isRecovering, count: 0 });
  if (previous.isRecovering !== isRecovering) {
    setPrevious({ isRecovering, count: previous.count + (isRecovering ? 1 : 0) });
  }
  return previous.count;
}

/** Shows sign-in, email verification, onboarding, the partner agreement or the main stack: see `rootScreens`. */
export function RootNavigator() {
  const session = useAuthStore(
    useShallow((state) => ({
      isRecovering: state.isRecovering,
      pendingEmailVerification: state.pendingEmailVerification,
      isAuthenticated: state.isAuthenticated,
      hasSeenIntro: state.hasSeenIntro,
      hasCompletedOnboarding: state.hasCompletedOnboarding,
      accountRole: state.accountRole,
    })),
  );
  const userId = useAuthStore((state) => state.user?.id);
  const { hasAgreed, accept } = usePartnerAgreement(needsAgreement(session) ? userId : undefined);
  const screens = rootScreens(session, hasAgreed === true);
  const isGuest = screens.length > 1;
  const recoveryCount = useRecoveryCount(session.isRecovering);

  useRedirectAfterSignOut();
  useRedirectAfterSignIn(screens[0] === 'Main' && !isGuest);
  useAddMainAfterPasswordReset(isGuest);
  useOpenPendingLink(screens.includes('Main'));

  return (
    <RemountOnChange value={getRootKey(session)}>
      <Stack.Navigator
        UNSTABLE_router={rootRouter}
        screenLayout={({ route, children }) => (
          <ScreenErrorBoundary isOutsideMainStack route={route}>
            {children}
          </ScreenErrorBoundary>
        )}
        screenOptions={{
          headerShown: false,
          animation: 'fade',
          contentStyle: { backgroundColor: Colors.bgPrimary },
        }}
      >
        {screens.includes('VerifyEmail') && (
          <Stack.Screen name="VerifyEmail" component={lazyScreen('account/VerifyEmailScreen', BackBarPage)} />
        )}
        {screens.includes('Main') && <Stack.Screen name="Main" component={MainStackNavigator} />}
        {screens.includes('Auth') && (
          <Stack.Screen
            name="Auth"
            component={AuthNavigator}
            navigationKey={`${recoveryCount}`}
            initialParams={session.isRecovering ? { screen: 'ResetPassword' } : undefined}
            options={isGuest ? { animation: 'slide_from_bottom' } : undefined}
          />
        )}
        {screens.includes('PartnerAgreement') && (
          <Stack.Screen name="PartnerAgreement">
            {() => {
              // While the status is loading, don't show the agreement: most partners have already signed it.
              if (hasAgreed === undefined) {
                const { SplashScreen } = require('./SplashScreen') as typeof import('./SplashScreen');
                return <SplashScreen skipLogoAnimation />;
              }
              return <PartnerAgreement onAccepted={accept} />;
            }}
          </Stack.Screen>
        )}
        {screens.includes('PostSignupOnboarding') && (
          <Stack.Screen
            name="PostSignupOnboarding"
            component={lazyScreen('account/PostSignupOnboardingScreen', BackBarPage)}
          />
        )}
      </Stack.Navigator>
    </RemountOnChange>
  );
}
