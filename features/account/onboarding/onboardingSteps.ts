/*
 * Works out which onboarding steps a user still needs, in the order they are shown.
 */
import type { AuthUser } from '@/core/session/accountMapping';

type OnboardingStep = 'name' | 'email' | 'contact' | 'guide';

export function getOnboardingSteps(user: AuthUser | null): OnboardingStep[] {
  // A missing user counts as unnamed and unverified, so null gives all four steps.
  const needsName = !user?.firstName?.trim() || !user.lastName?.trim();
  const needsEmail = user?.isEmailVerified !== true;
  return [
    ...(needsName ? ['name' as const] : []),
    ...(needsEmail ? ['email' as const] : []),
    'contact',
    'guide',
  ];
}
