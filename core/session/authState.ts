import type { User } from '@supabase/auth-js';
import type { RouteTarget } from '@/core/navigationRef';
import {
  type AccountRole,
  type AuthUser,
  hasRequiredAccountDetails,
  mapAccountRole,
  type PreviewRole,
  previewRoleForAccount,
  toAuthUser,
  type UserAccount,
} from './accountMapping';

/** What the app knows of who is signed in. */
export interface AuthState {
  /** Somebody with a confirmed address is signed in, and the profile is loaded. */
  isAuthenticated: boolean;
  /** The first restore has ended, so it's known what to show. */
  authInitialized: boolean;
  /** Somebody's session is stored here, but their profile can't be read just now. It's tried again. */
  isRestoreDue: boolean;
  /** Opened after the next sign-in. */
  postLoginRedirect: RouteTarget | null;
  /** Whose screen that is, when its user's session was over. */
  redirectOwner: string | null;
  hasCompletedOnboarding: boolean;
  hasSeenIntro: boolean;
  pendingEmailVerification: boolean;
  /** A reset link has been opened: nobody is signed in until the new password is set. */
  isRecovering: boolean;
  user: AuthUser | null;
  isLoading: boolean;
  role: PreviewRole;
  accountRole: AccountRole;
}

export const signedOutState = {
  isAuthenticated: false,
  isRestoreDue: false,
  postLoginRedirect: null,
  redirectOwner: null,
  hasCompletedOnboarding: false,
  pendingEmailVerification: false,
  isRecovering: false,
  user: null,
  isLoading: false,
  role: 'buyer',
  accountRole: 'buyer',
} as const satisfies Partial<AuthState>;

/** A failed sign-in or restore leaves the flags that aren't about the user as they were. */
export const noUserState = {
  isAuthenticated: false,
  user: null,
  role: 'buyer',
  accountRole: 'buyer',
} as const satisfies Partial<AuthState>;

export function toSignedInState(account: UserAccount) {
  const accountRole = mapAccountRole(account.role);
  return {
    isAuthenticated: true,
    pendingEmailVerification: false,
    hasCompletedOnboarding: hasRequiredAccountDetails(account),
    accountRole,
    role: previewRoleForAccount(accountRole),
    user: toAuthUser(account),
  } satisfies Partial<AuthState>;
}

/** The id of whoever is signed in. */
export const selectCurrentUserId = ({ isAuthenticated, user }: AuthState): string | undefined =>
  isAuthenticated ? user?.id : undefined;

/** Whether somebody acts for a dealership, whichever view of the app they have chosen. */
export const isDealerMember = ({ accountRole, user }: Pick<AuthState, 'accountRole' | 'user'>): boolean =>
  accountRole === 'dealer' || Boolean(user?.isDealerStaff);

/** Somebody who must follow the link in the confirmation e-mail first. */
export function toUnconfirmedState(email: string, user?: User) {
  return {
    isAuthenticated: false,
    pendingEmailVerification: true,
    user: {
      id: user?.id ?? '',
      email,
      firstName: user?.user_metadata.first_name || null,
      lastName: user?.user_metadata.last_name || null,
    },
  } satisfies Partial<AuthState>;
}
