/*
 * Resumes a dealer's sign-up when the screen mounts and decides where the user goes.
 * `resumeDealerOnboarding` returns the saved state: with a `nextStep`, an effect switches the role
 * to dealer and navigates away, and without one the business form opens with the saved details.
 * Loading and failure share one view, which offers a retry.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { BusinessForm } from './onboarding/BusinessForm';
import { OnboardingLoading } from './onboarding/OnboardingLoading';
import { resumeDealerOnboarding } from './onboarding/resumeDealerOnboarding';

/** The first of two steps to become a dealer. The second is `DealerKYCScreen`. */
export function DealerOnboardingScreen() {
  const navigation = useNavigation();
  const { showToast } = use(GlobalToastContext);
  // Keep the values from the first render, because `resumeDealerOnboarding` may reload the account.
  const [{ userId, isVerified }] = useState(() => {
    // Reads the store without subscribing to it, so later account changes don't alter the key or
    // the texts.
    const { user } = useAuthStore.getState();
    return { userId: user?.id, isVerified: user?.isVerified === true };
  });
  const { data, error, refresh } = useLoad(
    async () => {
      const state = await resumeDealerOnboarding();
      // Comes after the await, so a failed resume shows its error without a welcome first.
      if (isVerified) showToast('Welcome back — your dealer account is already verified', 'success');
      return state;
    },
    {
      on: 'mount',
      key: userId,
      fallbackMessage: isVerified
        ? 'Could not switch to dealer mode. Please try again.'
        : 'Could not check your saved business registration.',
    },
  );
  const nextStep = data?.nextStep;

  useEffect(() => {
    // Empty both while loading and when the business form is to be shown; neither may switch the
    // role.
    if (!nextStep) return;
    // Set before navigating, so that the target screen already finds the dealer role.
    useAuthStore.getState().setRole('dealer');
    // Replaces this screen, so going back from verification doesn't return here and redirect
    // again.
    if (nextStep === 'verification') navigation.dispatch(StackActions.replace('DealerKYC'));
    else if (navigation.canGoBack()) navigation.goBack();
    else navigation.navigate('Tabs', { screen: 'DealerHome' });
  }, [nextStep, navigation]);

  // With a `nextStep` the loading view stays up until the effect has navigated away.
  if (data && !nextStep) return <BusinessForm savedDetails={data} />;
  return (
    <OnboardingLoading
      text={
        isVerified
          ? 'Your dealer account is already verified — switching you over…'
          : 'Checking your existing business registration...'
      }
      error={error}
      onRetry={refresh}
    />
  );
}
