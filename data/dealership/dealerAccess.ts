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

const KEPT_FOR = 30_000;

/** What everybody who asks for the access shares. */
interface AccessRecord {
  access?: DealerAccess;
  fetchedAt: number;
  /** Why nothing is known. */
  error?: string;
  /** Whether to send the request again: it failed, or was refused for the first time since it succeeded. */
  isUnchecked?: boolean;
  request?: Promise<DealerAccess>;
  /** Rises whenever what was asked for earlier counts no more. */
  age: number;
}

const useAccessRecord = create<AccessRecord>(() => ({ fetchedAt: 0, age: 0 }));

/** The server is asked again, also where no page on show would. Call it after a change of verification or membership. */
export function clearDealerAccessCache(): void {
  useAccessRecord.setState(({ age }) => ({ fetchedAt: 0, request: undefined, age: age + 1 }));
  const wasGranted = useAccessRecord.getState().access !== undefined;
  if (wasGranted && isDealerMember(useAuthStore.getState())) getDealerAccess().catch(() => {});
}

useAuthStore.subscribe((now, before) => {
  if (selectCurrentUserId(now) === selectCurrentUserId(before)) return;
  useAccessRecord.setState({ access: undefined, error: undefined, isUnchecked: false });
  clearDealerAccessCache();
});

/** Whether the server itself said no. Anything else says nothing about what was granted before. */
const isDenied = (error: unknown) => error instanceof ApiError && [401, 403, 404].includes(error.status ?? 0);

/** What the session knows of its own business is as old as the sign-in. A verification may have been decided since. */
function followVerification({ isOwner, isVerified }: DealerAccess): void {
  const { user, updateUser } = useAuthStore.getState();
  if (isOwner && typeof isVerified === 'boolean' && user?.isVerified !== isVerified)
    updateUser({ isVerified });
}

/** Whoever has left the dealership has a private account again, and none of its pages stays open. */
async function leaveDealership(refusal: unknown): Promise<void> {
  const memberId = getCurrentUserId();
  await useAuthStore.getState().initializeAuth();
  // Where only the session is over, people come back to their pages after signing in.
  if (isSessionEndedError(refusal) || getCurrentUserId() !== memberId) return;
  // One refusal may be a fault of the marketplace's.
  const session = useAuthStore.getState();
  if (session.isRestoreDue || !isDealerMember(session)) resetNavigation();
}

async function askServer(): Promise<DealerAccess> {
  const { age } = useAccessRecord.getState();
  const askedBy = getCurrentUserId();
  const isCurrent = () => useAccessRecord.getState().age === age;
  try {
    const access = await request<DealerAccess>('GET', '/dealers/access');
    if (!isCurrent()) {
      if (getCurrentUserId() === askedBy) return getDealerAccess();
      throw new Error('Your access has just changed. Please try again.');
    }
    useAccessRecord.setState({ access, fetchedAt: Date.now(), request: undefined, isUnchecked: false });
    followVerification(access);
    return access;
  } catch (error) {
    if (isCurrent()) {
      const { access } = useAccessRecord.getState();
      const failure = {
        access: undefined,
        error: getErrorMessage(error, 'Unable to load dealership permissions.'),
        // One refusal may be a mistake: the request is sent again, and the next refusal counts.
        isUnchecked: !isDenied(error) || access !== undefined,
      };
      useAccessRecord.setState({ request: undefined, ...(access && !isDenied(error) ? {} : failure) });
      if (access && isDenied(error)) void leaveDealership(error);
    }
    throw error;
  }
}

/** Asks the server at most once at a time, and unless forced, once in 30 seconds. */
export function getDealerAccess(force = false): Promise<DealerAccess> {
  const { access, fetchedAt, request: asked } = useAccessRecord.getState();
  if (!force && access && Date.now() - fetchedAt < KEPT_FOR) return Promise.resolve(access);
  if (asked) return asked;
  const answer = askServer();
  useAccessRecord.setState({ request: answer, error: undefined });
  return answer;
}

export interface UseDealerAccessResult {
  access?: DealerAccess;
  /** Nothing is known yet. What is known stands while it's asked for again. */
  loading: boolean;
  error?: string;
  /** Whether to call `refresh` again: the request failed, or was refused for the first time since it succeeded. */
  isUnchecked: boolean;
  hasPermission: (permission: DealerPermission) => boolean;
  /** Loads again; `force` passes by what is held from the last seconds. */
  refresh: (force?: boolean) => Promise<void>;
}

export function useDealerAccess(enabled = true): UseDealerAccessResult {
  const access = useAccessRecord((record) => record.access);
  const error = useAccessRecord((record) => (enabled ? record.error : undefined));
  const isUnchecked = useAccessRecord((record) => enabled && record.isUnchecked === true);
  const age = useAccessRecord((record) => record.age);

  async function refresh(force = false) {
    // The record tells of a failure.
    await getDealerAccess(force).catch(() => {});
  }
  useEffect(() => {
    if (enabled) getDealerAccess().catch(() => {});
  }, [enabled, age]);
  useOnReconnect(error !== undefined, () => void refresh());

  return {
    access,
    loading: enabled && !access && !error,
    error,
    isUnchecked,
    hasPermission: (permission) => access?.permissions?.includes(permission) ?? false,
    refresh,
  };
}
