/*
 * These events can overlap. If one is interrupted, the newer event decides the state. The states are signed in
 * (`isAuthenticated`), email unconfirmed (`pendingEmailVerification`), password reset (`isRecovering`) and signed out.
 *
 * Event                  Newer events that may interrupt it      State afterwards
 * initializeAuth         any event                               depends on the stored session and the API's response
 * login, signup          any event                               signed in or email unconfirmed; signed out if it fails
 * loginByLink (sign-in)  any event                               as after initializeAuth; unchanged if the link fails
 * loginByLink (reset)    all but initializeAuth and forceLogout  password reset; unchanged if the link fails
 * endRecovery            all but initializeAuth                  signed out
 * logout                 all but initializeAuth                  signed out
 * forceLogout            all but initializeAuth                  signed out; the same user can sign in and continue
 *
 * `endRecovery` does nothing outside a password reset, and `forceLogout` nothing if no user is signed in. A password
 * reset that has begun continues after `forceLogout`. After `endRecovery` and `logout`, `initializeAuth` does nothing
 * for up to 15 seconds.
 */

import type { User } from '@supabase/auth-js';
import { create } from 'zustand';
import { getCurrentTarget, type RouteTarget, resetNavigation, toRouteTarget } from '@/core/navigationRef';
import { apiClient, isSessionEndedError } from '@/core/requests/apiClient';
import { isOnline, subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { withTimeout } from '@/core/requests/timeouts';
import { type AuthUser, hasRequiredAccountDetails, type PreviewRole, type UserRole } from './accountMapping';
import {
  getAccessToken,
  resetAuthRedirectLatch,
  setAuthRedirectHandler,
  takeStoredToken,
} from './authClient';
import { type AuthEventHandler, subscribeDeferredAuthChanges } from './authEvents';
import { type AuthState, noUserState, selectCurrentUserId, signedOutState } from './authState';
import { introSeenFlag, onboardingCompleteFlag, passwordResetPendingFlag } from './deviceFlags';
import { endSession, endSessionWithToken, revokeSession } from './endSession';
import { signInWithPassword, signUpWithPassword } from './passwordSignIn';
import { restoreSession } from './restoreSession';
import { clearSessionStores, sendSignOutRequests } from './sessionCleanup';
import {
  beginAuthChange,
  endSignOutGracePeriod,
  isInSignOutGracePeriod,
  runInSessionQueue,
  startSignOutGracePeriod,
} from './sessionQueue';

interface AuthStore extends AuthState {
  /** Restores the stored session, or reloads the profile. "DEALER" turns a private account into a dealer account. */
  initializeAuth(requestedRole?: UserRole): Promise<void>;
  login(email: string, password: string): Promise<void>;
  signup(email: string, password: string, fullName: string, role?: 'BUYER' | 'DEALER'): Promise<void>;
  /** Handles a link from the auth service. `openSession` creates the link's session, or throws. */
  loginByLink(
    openSession: () => Promise<User>,
    link: { isRecovery: boolean; role?: UserRole },
  ): Promise<void>;
  /** Cancels a password reset. */
  endRecovery(): Promise<void>;
  logout(): Promise<void>;
  /** For a session that the server has ended. */
  forceLogout(): Promise<void>;
  completeOnboarding(): Promise<void>;
  completeIntro(): Promise<void>;
  setPostLoginRedirect(target: RouteTarget | null): void;
  consumePostLoginRedirect(): RouteTarget | null;
  subscribeToAuthChanges(): () => void;
  setLoading(isLoading: boolean): void;
  setRole(role: PreviewRole): void;
  updateUser(fields: Partial<AuthUser>): void;
}

const SIGN_OUT_REQUESTS_WAIT = 3_000;
const SERVER_LOGOUT_TIMEOUT = 4_000;
const SERVER_LOGOUT_WAIT = 4_500;
const SIGN_OUT_WAIT = 9_500;
const FORCED_SIGN_OUT_WAIT = 5_000;
const RESTORE_RETRY_INTERVAL = 15_000;

export const useAuthStore = create<AuthStore>()((set, get) => {
  /** The role passed to `initializeAuth`. Stored here, because a newer call without a role may supersede that call. */
  let requestedRole: UserRole | undefined;
  let lastRestore = 0;
  let forcedLogout: Promise<void> | null = null;

  /** Clears the screens and data that were kept after `forceLogout`, if another user signs in. */
  function clearForOtherUser(change: Partial<AuthState>): Partial<AuthState> {
    const { redirectOwner } = get();
    if (!change.isAuthenticated || !redirectOwner || redirectOwner === change.user?.id) return change;
    void clearSessionStores();
    resetNavigation();
    return { ...change, postLoginRedirect: null, redirectOwner: null };
  }

  async function signIn(authenticate: () => Promise<Partial<AuthState>>) {
    if (get().isRecovering) await get().endRecovery();
    endSignOutGracePeriod();
    requestedRole = undefined;
    const isNewest = beginAuthChange();
    set({ isLoading: true });
    try {
      const change = await runInSessionQueue(authenticate);
      set({ isRestoreDue: false });
      if (change.isAuthenticated) {
        resetAuthRedirectLatch();
        await passwordResetPendingFlag.clear();
      }
      if (isNewest()) set({ ...clearForOtherUser(change), isLoading: false });
    } catch (error) {
      if (isNewest()) set({ ...noUserState, isLoading: false });
      throw error;
    }
  }

  async function signOut(notifyServer: (token: string) => Promise<unknown>) {
    startSignOutGracePeriod();
    requestedRole = undefined;
    const isNewest = beginAuthChange();
    const storesCleared = clearSessionStores(true);
    // Delete the stored session before any request. Otherwise, a user who closes the app now would still be signed in
    // at the next start.
    const storedToken = takeStoredToken();
    // Join the queue now, so that a later sign-in runs after this sign-out.
    const sessionEnd = runInSessionQueue(async () => {
      const [token] = await Promise.all([storedToken, storesCleared]);
      if (token) {
        await notifyServer(token);
        await revokeSession(token);
      }
      await endSession('local');
    });
    await storesCleared;
    // While the email address is unconfirmed, signing out leads to the sign-in form, which still needs the redirect.
    const keptRedirect = get().pendingEmailVerification ? get().postLoginRedirect : null;
    if (isNewest()) {
      set({
        ...signedOutState,
        postLoginRedirect: keptRedirect,
        redirectOwner: keptRedirect && get().redirectOwner,
      });
    }
    await passwordResetPendingFlag.clear();
    await withTimeout(SIGN_OUT_WAIT, sessionEnd).catch((error) =>
      console.warn('Sign-out is still running:', error),
    );
  }

  async function endRejectedSession(userId: string | undefined) {
    const isNewest = beginAuthChange();
    const postLoginRedirect = getCurrentTarget();
    const sessionEnd = getAccessToken().then((token) => endSessionWithToken(token, 'global'));
    await withTimeout(FORCED_SIGN_OUT_WAIT, sessionEnd).catch(() => {});
    await clearSessionStores(false);
    if (!isNewest()) return;
    // A reset link may have opened its form before this sign-out. Keep the form open.
    const { isRecovering } = get();
    set({ ...signedOutState, isRecovering, postLoginRedirect, redirectOwner: userId ?? null });
  }

  const handleAuthChange: AuthEventHandler = async (event, session) => {
    // Browser tabs share their events, but not their sessions, so check this tab's session.
    const hasSession = (await getAccessToken()) !== null;
    if (event === 'SIGNED_OUT' && !hasSession && get().isAuthenticated) await get().forceLogout();
    if (!hasSession || (event !== 'SIGNED_IN' && event !== 'TOKEN_REFRESHED')) return;
    const { isAuthenticated, isLoading, isRecovering, pendingEmailVerification } = get();
    if (isInSignOutGracePeriod() || isRecovering) return;
    resetAuthRedirectLatch();
    // While the email address is unconfirmed, `VerifyEmailScreen` handles `SIGNED_IN` itself.
    const shouldRestore = event === 'SIGNED_IN' ? !pendingEmailVerification : Boolean(session?.access_token);
    if (shouldRestore && !isAuthenticated && !isLoading) await get().initializeAuth();
  };

  return {
    ...signedOutState,
    authInitialized: false,
    hasSeenIntro: false,

    async initializeAuth(role) {
      if (isInSignOutGracePeriod()) return;
      if (forcedLogout) await forcedLogout;
      const isNewest = beginAuthChange();
      lastRestore += 1;
      const restoreId = lastRestore;
      requestedRole = role ?? requestedRole;
      set({ isLoading: true });
      const introSeen = introSeenFlag.isSet();
      let isRestoreDue = false;
      let change: Partial<AuthState> = {};
      try {
        change = await restoreSession({
          wantsDealerAccount: () => requestedRole === 'DEALER',
          isOutdated: () => !isNewest(),
        });
        if (isNewest()) requestedRole = undefined;
      } catch (error) {
        console.warn('Session restore failed:', error);
        const { isAuthenticated, pendingEmailVerification } = get();
        // If the profile can't be reloaded at the moment, keep the user signed in. `VerifyEmailScreen` still needs the
        // unconfirmed email address.
        if (!pendingEmailVerification && (!isAuthenticated || isSessionEndedError(error)))
          change = noUserState;
        isRestoreDue = !isSessionEndedError(error);
      }
      if (await introSeen) set({ hasSeenIntro: true });
      if (isNewest()) set({ ...clearForOtherUser(change), isRestoreDue, isLoading: false });
      // The splash screen waits for the last restore, even if a sign-in or sign-out has superseded it.
      if (restoreId === lastRestore) set({ authInitialized: true });
    },

    login: (email, password) => signIn(() => signInWithPassword(email, password)),

    signup: (email, password, fullName, role = 'BUYER') =>
      signIn(() => signUpWithPassword(email, password, fullName, role)),

    async loginByLink(openSession, { isRecovery, role }) {
      requestedRole = undefined;
      const wasRecovering = await passwordResetPendingFlag.isSet();
      if (isRecovery) {
        beginAuthChange();
        set({ isRecovering: true, isLoading: false });
        await passwordResetPendingFlag.set();
      }
      let newUser: User;
      try {
        newUser = await runInSessionQueue(openSession);
      } catch (error) {
        // Keep the form for the new password open if an earlier reset link has opened it.
        if (isRecovery && !wasRecovering) {
          await passwordResetPendingFlag.clear();
          set({ isRecovering: false });
          // `beginAuthChange` may have cancelled a session restore, so start it again.
          if (!get().isAuthenticated && !get().pendingEmailVerification) await get().initializeAuth();
        }
        throw error;
      }
      endSignOutGracePeriod();
      const isOtherUser = get().isAuthenticated && get().user?.id !== newUser.id;
      if (isRecovery || isOtherUser) await clearSessionStores(isOtherUser);
      if (isRecovery) {
        if (get().isRecovering) set({ ...signedOutState, isRecovering: true });
        return;
      }
      await passwordResetPendingFlag.clear();
      set({ isRecovering: false, ...(isOtherUser ? noUserState : {}) });
      await get().initializeAuth(role);
    },

    async endRecovery() {
      if (get().isRecovering) await signOut(async () => {});
    },

    logout: () =>
      signOut(async (token) => {
        const headers = { Authorization: `Bearer ${token}` };
        await withTimeout(SIGN_OUT_REQUESTS_WAIT, sendSignOutRequests(headers)).catch((error) =>
          console.warn('A sign-out request failed:', error),
        );
        const logoutRequest = apiClient('/auth/logout', {
          method: 'POST',
          headers,
          timeoutMs: SERVER_LOGOUT_TIMEOUT,
        });
        await withTimeout(SERVER_LOGOUT_WAIT, logoutRequest).catch((error) =>
          console.warn('Server logout failed:', error),
        );
      }),

    async forceLogout() {
      const { isAuthenticated, user } = get();
      if (!isAuthenticated) return;
      forcedLogout ??= endRejectedSession(user?.id).finally(() => {
        forcedLogout = null;
      });
      await forcedLogout;
    },

    async completeOnboarding() {
      if (!hasRequiredAccountDetails(get().user)) {
        throw new Error('Complete your name, phone, location and postcode before continuing.');
      }
      await onboardingCompleteFlag.set();
      set({ hasCompletedOnboarding: true });
    },

    async completeIntro() {
      await introSeenFlag.set();
      set({ hasSeenIntro: true });
    },

    setPostLoginRedirect(target) {
      set({ postLoginRedirect: target && toRouteTarget(target.name, target.params) });
    },

    consumePostLoginRedirect() {
      const { postLoginRedirect } = get();
      if (postLoginRedirect) set({ postLoginRedirect: null });
      return postLoginRedirect;
    },

    subscribeToAuthChanges() {
      const unsubscribeFromAuth = subscribeDeferredAuthChanges(handleAuthChange);
      const restoreIfDue = () => {
        const { isRestoreDue, isAuthenticated, isLoading } = get();
        if (isRestoreDue && isOnline() && !isAuthenticated && !isLoading) void get().initializeAuth();
      };
      const unsubscribeFromConnectivity = subscribeToConnectivity(restoreIfDue);
      // A server that returns errors counts as online, so also try again at intervals.
      const timer = setInterval(restoreIfDue, RESTORE_RETRY_INTERVAL);
      return () => {
        unsubscribeFromAuth();
        unsubscribeFromConnectivity();
        clearInterval(timer);
      };
    },

    setLoading: (isLoading) => set({ isLoading }),
    setRole: (role) => set({ role }),
    updateUser: (fields) => set(({ user }) => (user ? { user: { ...user, ...fields } } : {})),
  };
});

setAuthRedirectHandler(() => void useAuthStore.getState().forceLogout());

/** For event handlers and code outside components. To render, components use `useAuthStore(selectCurrentUserId)`. */
export const getCurrentUserId = () => selectCurrentUserId(useAuthStore.getState());
