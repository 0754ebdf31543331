import type { User } from '@supabase/auth-js';
import { create } from 'zustand';
import { currentTarget, type RouteTarget, startAnew, toRouteTarget } from '@/core/navigationRef';
import { apiClient, isSessionOver } from '@/core/requests/apiClient';
import { isOnline, subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { within } from '@/core/requests/within';
import { type AuthUser, hasRequiredAccountDetails, type PreviewRole, type UserRole } from './accountMapping';
import {
  getAccessToken,
  resetAuthRedirectLatch,
  setAuthRedirectHandler,
  takeStoredToken,
} from './authClient';
import { type AuthEventHandler, subscribeDeferredAuthChanges } from './authEvents';
import { type AuthState, nobody, signedInUserId, signedOut } from './authState';
import { introSeen, onboardingComplete, recoveryOpen } from './deviceFlags';
import { endSession, endSessionOf, revokeSession } from './endSession';
import { signInWithPassword, signUpWithPassword } from './passwordSignIn';
import { putAwayAll, sayFarewells } from './putAway';
import { restoreSession } from './restoreSession';
import { closeSignOutWindow, isSigningOut, openSignOutWindow, supersede, takeTurn } from './sessionOrder';

interface AuthStore extends AuthState {
  /** Restores the stored session, or loads the profile again. "DEALER" makes a private account a dealer's. */
  initializeAuth(requestedRole?: UserRole): Promise<void>;
  login(email: string, password: string): Promise<void>;
  signup(email: string, password: string, fullName: string, role?: 'BUYER' | 'DEALER'): Promise<void>;
  /** Takes over the session of a sign-in link: `open` sets it at the auth service, or raises why it can't. */
  loginByLink(open: () => Promise<User>, link: { isRecovery: boolean; role?: UserRole }): Promise<void>;
  /** Leaves the reset form without a new password. */
  endRecovery(): Promise<void>;
  logout(): Promise<void>;
  /** Ends a session that is over at the server. The open screen comes back when the same user signs in. */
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

const FAREWELL_WAIT = 3_000;
const SERVER_LOGOUT_TIMEOUT = 4_000;
const SERVER_LOGOUT_WAIT = 4_500;
const SIGN_OUT_WAIT = 9_500;
const FORCED_SIGN_OUT_WAIT = 5_000;
const RESTORE_RETRY = 15_000;

export const useAuthStore = create<AuthStore>()((set, get) => {
  /** Outlives the restore that asked for it, when a newer one overtakes that. */
  let requestedRole: UserRole | undefined;
  let lastRestore = 0;
  let forcedLogout: Promise<void> | null = null;

  /** What a person left behind when their session was over, open pages included, is for their own eyes only. */
  function forNewcomer(change: Partial<AuthState>): Partial<AuthState> {
    const { redirectOwner } = get();
    if (!change.isAuthenticated || !redirectOwner || redirectOwner === change.user?.id) return change;
    void putAwayAll();
    startAnew();
    return { ...change, postLoginRedirect: null, redirectOwner: null };
  }

  async function signIn(attempt: () => Promise<Partial<AuthState>>) {
    if (get().isRecovering) await get().endRecovery();
    closeSignOutWindow();
    requestedRole = undefined;
    const isNewest = supersede();
    set({ isLoading: true });
    try {
      const change = await takeTurn(attempt);
      set({ isRestoreDue: false });
      if (change.isAuthenticated) {
        resetAuthRedirectLatch();
        await recoveryOpen.lower();
      }
      if (isNewest()) set({ ...forNewcomer(change), isLoading: false });
    } catch (error) {
      if (isNewest()) set({ ...nobody, isLoading: false });
      throw error;
    }
  }

  async function leave(tellMarketplace: (token: string) => Promise<unknown>) {
    openSignOutWindow();
    requestedRole = undefined;
    const isNewest = supersede();
    const away = putAwayAll(true);
    // Before anybody is told: who closes the app now must not find the account open again.
    const taken = takeStoredToken();
    // The turn is taken at once: whoever signs in from now on comes after it.
    const ended = takeTurn(async () => {
      const [token] = await Promise.all([taken, away]);
      if (token) {
        await tellMarketplace(token);
        await revokeSession(token);
      }
      await endSession('local');
    });
    await away;
    // Who goes on from the confirmed address to the sign-in form still wants to see the same page.
    const kept = get().pendingEmailVerification ? get().postLoginRedirect : null;
    if (isNewest()) {
      set({ ...signedOut, postLoginRedirect: kept, redirectOwner: kept && get().redirectOwner });
    }
    await recoveryOpen.lower();
    await within(SIGN_OUT_WAIT, ended).catch((error) => console.warn('Sign-out is still running:', error));
  }

  async function endRejectedSession(userId: string | undefined) {
    const isNewest = supersede();
    const postLoginRedirect = currentTarget();
    const ended = getAccessToken().then((token) => endSessionOf(token, 'global'));
    await within(FORCED_SIGN_OUT_WAIT, ended).catch(() => {});
    await putAwayAll(false);
    if (!isNewest()) return;
    set({ ...signedOut, postLoginRedirect, redirectOwner: userId ?? null });
  }

  const handleAuthChange: AuthEventHandler = async (event, session) => {
    // A browser reports what happens in its other tabs as well, which have sessions of their own.
    const hasSession = (await getAccessToken()) !== null;
    if (event === 'SIGNED_OUT' && !hasSession && get().isAuthenticated) await get().forceLogout();
    if (!hasSession || (event !== 'SIGNED_IN' && event !== 'TOKEN_REFRESHED')) return;
    const { isAuthenticated, isLoading, isRecovering, pendingEmailVerification } = get();
    if (isSigningOut() || isRecovering) return;
    resetAuthRedirectLatch();
    // While an address awaits confirmation, the screen that waits for it restores the session.
    const isWanted = event === 'SIGNED_IN' ? !pendingEmailVerification : Boolean(session?.access_token);
    if (isWanted && !isAuthenticated && !isLoading) await get().initializeAuth();
  };

  return {
    ...signedOut,
    authInitialized: false,
    hasSeenIntro: false,

    async initializeAuth(role) {
      if (isSigningOut()) return;
      if (forcedLogout) await forcedLogout;
      const isNewest = supersede();
      lastRestore += 1;
      const mine = lastRestore;
      requestedRole = role ?? requestedRole;
      set({ isLoading: true });
      const intro = introSeen.read();
      let isRestoreDue = false;
      let change: Partial<AuthState> = {};
      try {
        change = await restoreSession({
          wantsDealerAccount: () => requestedRole === 'DEALER',
          isOvertaken: () => !isNewest(),
        });
        if (isNewest()) requestedRole = undefined;
      } catch (error) {
        console.warn('Session restore failed:', error);
        const { isAuthenticated, pendingEmailVerification } = get();
        // A profile that can't be loaded again just now is no reason to show its user out, and the page that waits for
        // an address to be confirmed still needs that address.
        if (!pendingEmailVerification && (!isAuthenticated || isSessionOver(error))) change = nobody;
        isRestoreDue = !isSessionOver(error);
      }
      if (await intro) set({ hasSeenIntro: true });
      if (isNewest()) set({ ...forNewcomer(change), isRestoreDue, isLoading: false });
      // The splash screen waits for the last restore, even for one that a sign-in or sign-out has overtaken.
      if (mine === lastRestore) set({ authInitialized: true });
    },

    login: (email, password) => signIn(() => signInWithPassword(email, password)),

    signup: (email, password, fullName, role = 'BUYER') =>
      signIn(() => signUpWithPassword(email, password, fullName, role)),

    async loginByLink(open, { isRecovery, role }) {
      requestedRole = undefined;
      const wasRecovering = await recoveryOpen.read();
      if (isRecovery) {
        supersede();
        set({ isRecovering: true, isLoading: false });
        await recoveryOpen.raise();
      }
      let newcomer: User;
      try {
        newcomer = await takeTurn(open);
      } catch (error) {
        // The form that an earlier reset link has opened stays.
        if (isRecovery && !wasRecovering) {
          await recoveryOpen.lower();
          set({ isRecovering: false });
          // The restore that the recovery has overtaken is still owed.
          if (!get().isAuthenticated && !get().pendingEmailVerification) await get().initializeAuth();
        }
        throw error;
      }
      closeSignOutWindow();
      const isSomebodyElse = get().isAuthenticated && get().user?.id !== newcomer.id;
      if (isRecovery || isSomebodyElse) await putAwayAll(isSomebodyElse);
      if (isRecovery) {
        // Unless the form has been left meanwhile.
        if (get().isRecovering) set({ ...signedOut, isRecovering: true });
        return;
      }
      await recoveryOpen.lower();
      set({ isRecovering: false, ...(isSomebodyElse ? nobody : {}) });
      await get().initializeAuth(role);
    },

    async endRecovery() {
      if (get().isRecovering) await leave(async () => {});
    },

    logout: () =>
      leave(async (token) => {
        const headers = { Authorization: `Bearer ${token}` };
        await within(FAREWELL_WAIT, sayFarewells(headers)).catch((error) =>
          console.warn('The marketplace was not told all before signing out:', error),
        );
        const told = apiClient('/auth/logout', { method: 'POST', headers, timeoutMs: SERVER_LOGOUT_TIMEOUT });
        await within(SERVER_LOGOUT_WAIT, told).catch((error) => console.warn('Server logout failed:', error));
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
      await onboardingComplete.raise();
      set({ hasCompletedOnboarding: true });
    },

    async completeIntro() {
      await introSeen.raise();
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
      const stopEvents = subscribeDeferredAuthChanges(handleAuthChange);
      const restoreIfDue = () => {
        const { isRestoreDue, isAuthenticated, isLoading } = get();
        if (isRestoreDue && isOnline() && !isAuthenticated && !isLoading) void get().initializeAuth();
      };
      const stopMonitor = subscribeToConnectivity(restoreIfDue);
      // A server that answers with errors counts as online, so no report tells when it is well again.
      const timer = setInterval(restoreIfDue, RESTORE_RETRY);
      return () => {
        stopEvents();
        stopMonitor();
        clearInterval(timer);
      };
    },

    setLoading: (isLoading) => set({ isLoading }),
    setRole: (role) => set({ role }),
    updateUser: (fields) => set(({ user }) => (user ? { user: { ...user, ...fields } } : {})),
  };
});

setAuthRedirectHandler(() => void useAuthStore.getState().forceLogout());

/** The id of whoever is signed in at this moment. Components read it with `useAuthStore(signedInUserId)`. */
export const currentUserId = () => signedInUserId(useAuthStore.getState());
