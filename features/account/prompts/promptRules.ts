/*
 * Works out which profile details a session lacks, so that the prompts know what to ask for.
 */
import type { AuthState } from '@/core/session/authState';

type Session = Pick<AuthState, 'isAuthenticated' | 'hasCompletedOnboarding' | 'accountRole' | 'user'>;

const isBlank = (value: string | null | undefined) => !value?.trim();

export function getMissingDetails({ isAuthenticated, hasCompletedOnboarding, accountRole, user }: Session) {
  // Guests and users still in onboarding are reported as lacking nothing, so neither prompt opens
  // for them.
  if (!isAuthenticated || !hasCompletedOnboarding || !user) {
    return { location: false, name: false, phone: false };
  }
  // One blank half is enough: a town without a postcode is a missing location. A dealer's blank
  // phone isn't reported.
  return {
    location: isBlank(user.location) || isBlank(user.postcode),
    name: isBlank(user.firstName) || isBlank(user.lastName),
    phone: accountRole !== 'dealer' && isBlank(user.phone),
  };
}
