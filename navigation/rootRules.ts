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

export const needsAgreement = ({ isAuthenticated, hasCompletedOnboarding, accountRole }: Session): boolean =>
  isAuthenticated && hasCompletedOnboarding && (accountRole === 'dealer' || accountRole === 'contractor');

/** Returns the screens of the root navigator. The first one is the initial screen. */
export function rootScreens(session: Session, hasAgreed: boolean): (keyof RootStackParamList)[] {
  if (session.isRecovering) return ['Auth'];
  if (session.pendingEmailVerification) return ['VerifyEmail'];
  if (!session.isAuthenticated) return session.hasSeenIntro ? ['Main', 'Auth'] : ['Auth'];
  if (!session.hasCompletedOnboarding) return ['PostSignupOnboarding'];
  if (needsAgreement(session) && !hasAgreed) return ['PartnerAgreement'];
  return ['Main'];
}

/** The root navigator is remounted when this key changes, which resets it after the intro. */
export const getRootKey = ({ isAuthenticated, hasSeenIntro, pendingEmailVerification }: Session) =>
  isAuthenticated || hasSeenIntro || pendingEmailVerification ? 'app' : 'intro';
