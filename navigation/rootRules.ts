import type { AuthState } from '@/core/session/authState';
import type { RootStackParamList } from './routeParams';

type Session = Pick<
  AuthState,
  | 'isRecovering'
  | 'pendingEmailVerification'
  | 'isAuthenticated'
  | 'hasSeenIntro'
  | 'hasCompletedOnboarding'
  | 'accountRole'
>;

/** Dealers and service providers sign the partner agreement before they trade. */
export const needsAgreement = ({ isAuthenticated, hasCompletedOnboarding, accountRole }: Session): boolean =>
  isAuthenticated && hasCompletedOnboarding && (accountRole === 'dealer' || accountRole === 'contractor');

/** The screens that exist at the root. The first of them is where a person starts. */
export function rootScreens(session: Session, hasAgreed: boolean): (keyof RootStackParamList)[] {
  if (session.isRecovering) return ['Auth'];
  if (session.pendingEmailVerification) return ['VerifyEmail'];
  if (!session.isAuthenticated) return session.hasSeenIntro ? ['Main', 'Auth'] : ['Auth'];
  if (!session.hasCompletedOnboarding) return ['PostSignupOnboarding'];
  if (needsAgreement(session) && !hasAgreed) return ['PartnerAgreement'];
  return ['Main'];
}

/** A change of key starts the navigation afresh, as when the intro gives way to the marketplace. */
export const getRootKey = ({ isAuthenticated, hasSeenIntro, pendingEmailVerification }: Session) =>
  isAuthenticated || hasSeenIntro || pendingEmailVerification ? 'app' : 'intro';
