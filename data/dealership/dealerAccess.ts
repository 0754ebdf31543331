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

/** What a dealership lets the signed-in member do. */
export interface DealerAccess {
  /** The server decides which of them a role has. */
  permissions: DealerPermission[];
  isOwner: boolean;
  /** The dealership has passed business verification. Where this is missing, its owner's profile tells. */
  isVerified?: boolean | null;
  role: string;
  /** Staff sell, bid and buy under this id. */
  ownerUserId: string;
}

const CACHE_TIME_MS = 30_000;

/** What everybody who asks for the access shares. */
interface AccessState {
  access?: DealerAccess;
  fetchedAt: number;
  /** Why nothing is known. */
  error?: string;
  /** Whether to send the request again: it failed, or was refused for the first time since it succeeded. */
  needsRetry?: boolean;
  request?: Promise<DealerAccess>;
  /** Rises whenever what was asked for earlier counts no more. */
  version: number;
}

const useAccessStore = create<AccessState>(() => ({ fetchedAt: 0, version: 0 }));

/** The server is asked again, also where no page on show would. Call it after a change of verification or membership. */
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

/** Whether the server itself said no. Anything else says nothing about what was granted before. */
const isDenied = (error: unknown) => error instanceof ApiError && [401, 403, 404].includes(error.status ?? 0);

/** What the session knows of its own business is as old as the sign-in. A verification may have been decided since. */
function updateUserVerification({ isOwner, isVerified }: DealerAccess): void {
  const { user, updateUser } = useAuthStore.getState();
  if (isOwner && typeof isVerified === 'boolean' && user?.isVerified !== isVerified)
    updateUser({ isVerified });
}

/** Whoever has left the dealership has a private account again, and none of its pages stays open. */
async function handleLostAccess(error: unknown): Promise<void> {
  const memberId = getCurrentUserId();
  await useAuthStore.getState().initializeAuth();
  // Where only the session is over, people come back to their pages after signing in.
  if (isSessionEndedError(error) || getCurrentUserId() !== memberId) return;
  // One refusal may be a fault of the marketplace's.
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
        // One refusal may be a mistake: the request is sent again, and the next refusal counts.
        needsRetry: !isDenied(error) || access !== undefined,
      };
      useAccessStore.setState({ request: undefined, ...(access && !isDenied(error) ? {} : failedState) });
      if (access && isDenied(error)) void handleLostAccess(error);
    }
    throw error;
  }
}

/** Asks the server at most once at a time, and unless forced, once in 30 seconds. */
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
  /** Nothing is known yet. What is known stands while it's asked for again. */
  loading: boolean;
  error?: string;
  /** Whether to call `refresh` again: the request failed, or was refused for the first time since it succeeded. */
  needsRetry: boolean;
  hasPermission: (permission: DealerPermission) => boolean;
  /** Loads again; `force` passes by what is held from the last seconds. */
  refresh: (force?: boolean) => Promise<void>;
}

export function useDealerAccess(enabled = true): UseDealerAccessResult {
  const access = useAccessStore((state) => state.access);
  const error = useAccessStore((state) => (enabled ? state.error : undefined));
  const isUnchecked = useAccessStore((state) => enabled && state.needsRetry === true);
  const version = useAccessStore((state) => state.version);

  async function refresh(force = false) {
    // The record tells of a failure.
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
