import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { OutsidePage } from '@/navigation/frames/OutsidePage';
import { useWaitingLink } from '@/navigation/links/useWaitingLink';
import { Colors } from '@/ui/colors';
import { AuthNavigator } from './AuthNavigator';
import { withBrowserBack } from './browserBack';
import { FreshStart } from './FreshStart';
import { laterScreen } from './laterScreen';
import { MainStackNavigator } from './MainStackNavigator';
import { needsAgreement, rootKey, rootScreens } from './rootRules';
import type { RootRoutes } from './routeParams';
import { withFoot } from './stackFoot';
import { usePartnerAgreement } from './usePartnerAgreement';
import { useLandingAfterSignOut, useRedirectReplay, useReturnAfterReset } from './useRootLandings';

const Stack = createNativeStackNavigator<RootRoutes>();
const mainAtFoot = withFoot('Main');
const rootRouter: typeof mainAtFoot = (router) => withBrowserBack({ ...router, ...mainAtFoot(router) });
const PartnerAgreement = laterScreen<{ onAccepted: () => void }>(
  'account/PartnerAgreementScreen',
  OutsidePage,
);

/** Counts the reset links opened, so that each starts the sign-in stack anew. */
function useRecoveryNumber(isRecovering: boolean): number {
  const [seen, setSeen] = useState({ isRecovering, number: 0 });
  if (seen.isRecovering !== isRecovering) {
    setSeen({ isRecovering, number: seen.number + (isRecovering ? 1 : 0) });
  }
  return seen.number;
}

/** Decides which part of the app exists for this person: sign-in, a gate, or the marketplace. */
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
  const recovery = useRecoveryNumber(session.isRecovering);

  useLandingAfterSignOut();
  useRedirectReplay(screens[0] === 'Main' && !isGuest);
  useReturnAfterReset(isGuest);
  useWaitingLink(screens.includes('Main'));

  return (
    <FreshStart on={rootKey(session)}>
      <Stack.Navigator
        UNSTABLE_router={rootRouter}
        screenOptions={{
          headerShown: false,
          animation: 'fade',
          contentStyle: { backgroundColor: Colors.bgPrimary },
        }}
      >
        {screens.includes('VerifyEmail') && (
          <Stack.Screen
            name="VerifyEmail"
            component={laterScreen('account/VerifyEmailScreen', OutsidePage)}
          />
        )}
        {screens.includes('Main') && <Stack.Screen name="Main" component={MainStackNavigator} />}
        {screens.includes('Auth') && (
          <Stack.Screen
            name="Auth"
            component={AuthNavigator}
            navigationKey={`${recovery}`}
            initialParams={session.isRecovering ? { screen: 'ResetPassword' } : undefined}
            options={isGuest ? { animation: 'slide_from_bottom' } : undefined}
          />
        )}
        {screens.includes('PartnerAgreement') && (
          <Stack.Screen name="PartnerAgreement">
            {() => {
              // Most partners signed long ago, and are let in without a word about it.
              if (hasAgreed === undefined) {
                const { SplashScreen } = require('./SplashScreen') as typeof import('./SplashScreen');
                return <SplashScreen isContinued />;
              }
              return <PartnerAgreement onAccepted={accept} />;
            }}
          </Stack.Screen>
        )}
        {screens.includes('PostSignupOnboarding') && (
          <Stack.Screen
            name="PostSignupOnboarding"
            component={laterScreen('account/PostSignupOnboardingScreen', OutsidePage)}
          />
        )}
      </Stack.Navigator>
    </FreshStart>
  );
}
