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

export interface AuthState {
  /** Whether a user is signed in and their profile is loaded. */
  isAuthenticated: boolean;
  /** Whether the attempt to restore the session at startup has finished. */
  authInitialized: boolean;
  /**
   * Whether `initializeAuth` has failed for another reason than an ended session. The app tries again while no user is
   * signed in.
   */
  isRestoreDue: boolean;
  /** The screen to open after the next sign-in. */
  postLoginRedirect: RouteTarget | null;
  /** The id of the last user if the server has ended their session. Other users must not see `postLoginRedirect`. */
  redirectOwner: string | null;
  hasCompletedOnboarding: boolean;
  hasSeenIntro: boolean;
  pendingEmailVerification: boolean;
  /** Whether the user is setting a new password after opening a reset link. */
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

/** Only removes the user. Unlike `signedOutState`, it keeps `postLoginRedirect`, for example. */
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

export const selectCurrentUserId = ({ isAuthenticated, user }: AuthState): string | undefined =>
  isAuthenticated ? user?.id : undefined;

/** Whether the user acts for a dealership, whatever `role` is selected. */
export const isDealerMember = ({ accountRole, user }: Pick<AuthState, 'accountRole' | 'user'>): boolean =>
  accountRole === 'dealer' || Boolean(user?.isDealerStaff);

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
