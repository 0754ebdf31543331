import { useEffect } from 'react';
import { create } from 'zustand';
import { resetNavigation } from '@/core/navigationRef';
import { ApiError, isSessionEndedError } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { request } from '@/core/requests/request';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { isDealerMember, selectCurrentUserId } from '@/core/session/authState';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';

export type DealerPermission =
  | 'VIEW_INVENTORY'
  | 'MANAGE_INVENTORY'
  | 'MANAGE_CRM'
  | 'VIEW_TRADE'
  | 'PLACE_BID'
  | 'PAY_AUCTION_FEE'
  | 'MANAGE_OFFERS'
  | 'VIEW_PURCHASES'
  | 'MANAGE_TEAM'
  | 'VIEW_ANALYTICS'
  | 'MANAGE_KYC';

export interface DealerAccess {
  /** The server decides which permissions a role has. */
  permissions: DealerPermission[];
  isOwner: boolean;
  /** Whether the dealership has passed business verification. If this is missing, `user.isVerified` stays as it is. */
  isVerified?: boolean | null;
  role: string;
  /** Staff sell, bid and buy with this user id. */
  ownerUserId: string;
}

const CACHE_TIME_MS = 30_000;

interface AccessState {
  access?: DealerAccess;
  fetchedAt: number;
  /** Why `access` is missing. */
  error?: string;
  /**
   * Whether to request the missing `access` again: after an error that isn't a denial, or after the first denial to a
   * user who had access.
   */
  needsRetry?: boolean;
  request?: Promise<DealerAccess>;
  /** Incremented to discard the responses to earlier requests. */
  version: number;
}

const useAccessStore = create<AccessState>(() => ({ fetchedAt: 0, version: 0 }));

/**
 * Call this after a change of verification or membership. For a dealership member whose permissions were loaded before,
 * this loads them again, even while no component uses them.
 */
export function clearDealerAccessCache(): void {
  useAccessStore.setState(({ version }) => ({ fetchedAt: 0, request: undefined, version: version + 1 }));
  const wasGranted = useAccessStore.getState().access !== undefined;
  if (wasGranted && isDealerMember(useAuthStore.getState())) getDealerAccess().catch(() => {});
}

useAuthStore.subscribe((state, previousState) => {
  if (selectCurrentUserId(state) === selectCurrentUserId(previousState)) return;
  useAccessStore.setState({ access: undefined, error: undefined, needsRetry: false });
  clearDealerAccessCache();
});

/** Whether the server denied access. After any other error, the user may still have it. */
const isDenied = (error: unknown) => error instanceof ApiError && [401, 403, 404].includes(error.status ?? 0);

/** The verification may have been decided since the user's profile was loaded. */
function updateUserVerification({ isOwner, isVerified }: DealerAccess): void {
  const { user, updateUser } = useAuthStore.getState();
  if (isOwner && typeof isVerified === 'boolean' && user?.isVerified !== isVerified)
    updateUser({ isVerified });
}

/**
 * Reloads the account, then closes all screens if it couldn't be loaded or no longer belongs to a dealership. Doesn't
 * close them if the session has ended.
 */
async function handleLostAccess(error: unknown): Promise<void> {
  const memberId = getCurrentUserId();
  await useAuthStore.getState().initializeAuth();
  // If only the session has ended, the open screen must come back after the next sign-in.
  if (isSessionEndedError(error) || getCurrentUserId() !== memberId) return;
  // Keep the screens if the reloaded account still belongs to a dealership: the denial may have been a server error.
  const session = useAuthStore.getState();
  if (session.isRestoreDue || !isDealerMember(session)) resetNavigation();
}

async function fetchDealerAccess(): Promise<DealerAccess> {
  const { version } = useAccessStore.getState();
  const requestUserId = getCurrentUserId();
  const isCurrent = () => useAccessStore.getState().version === version;
  try {
    const access = await request<DealerAccess>('GET', '/dealers/access');
    if (!isCurrent()) {
      if (getCurrentUserId() === requestUserId) return getDealerAccess();
      throw new Error('Your access has just changed. Please try again.');
    }
    useAccessStore.setState({ access, fetchedAt: Date.now(), request: undefined, needsRetry: false });
    updateUserVerification(access);
    return access;
  } catch (error) {
    if (isCurrent()) {
      const { access } = useAccessStore.getState();
      const failedState = {
        access: undefined,
        error: getErrorMessage(error, 'Unable to load dealership permissions.'),
        // If the user had access, the denial may be a server error: request the permissions again, and accept a second
        // denial.
        needsRetry: !isDenied(error) || access !== undefined,
      };
      useAccessStore.setState({ request: undefined, ...(access && !isDenied(error) ? {} : failedState) });
      if (access && isDenied(error)) void handleLostAccess(error);
    }
    throw error;
  }
}

/** Returns the cached permissions for 30 seconds, unless `force` is set. Concurrent calls share one request. */
export function getDealerAccess(force = false): Promise<DealerAccess> {
  const { access, fetchedAt, request: pendingRequest } = useAccessStore.getState();
  if (!force && access && Date.now() - fetchedAt < CACHE_TIME_MS) return Promise.resolve(access);
  if (pendingRequest) return pendingRequest;
  const newRequest = fetchDealerAccess();
  useAccessStore.setState({ request: newRequest, error: undefined });
  return newRequest;
}

export interface UseDealerAccessResult {
  access?: DealerAccess;
  /** Whether `access` is missing and being loaded. Earlier `access` stays during a reload. */
  loading: boolean;
  error?: string;
  /** Whether to call `refresh` again, because `access` is missing but the server may still grant it. */
  needsRetry: boolean;
  hasPermission: (permission: DealerPermission) => boolean;
  /** Loads the permissions, unless they are still cached. `force` ignores the cache. */
  refresh: (force?: boolean) => Promise<void>;
}

export function useDealerAccess(enabled = true): UseDealerAccessResult {
  const access = useAccessStore((state) => state.access);
  const error = useAccessStore((state) => (enabled ? state.error : undefined));
  const isUnchecked = useAccessStore((state) => enabled && state.needsRetry === true);
  const version = useAccessStore((state) => state.version);

  async function refresh(force = false) {
    // `fetchDealerAccess` handles errors.
    await getDealerAccess(force).catch(() => {});
  }
  useEffect(() => {
    if (enabled) getDealerAccess().catch(() => {});
  }, [enabled, version]);
  useOnReconnect(error !== undefined, () => void refresh());

  return {
    access,
    loading: enabled && !access && !error,
    error,
    needsRetry: isUnchecked,
    hasPermission: (permission) => access?.permissions?.includes(permission) ?? false,
    refresh,
  };
}
