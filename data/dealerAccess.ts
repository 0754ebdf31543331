import { useEffect, useRef, useState } from 'react';
import { type ApiEnvelope, apiClient } from '@/core/apiClient';
import type { AuthState } from '@/core/authState';
import { useAuthStore } from '@/core/authStore';
import { errorText } from '@/core/errorText';
import { useReconnect } from '@/core/useReconnect';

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
  permissions: DealerPermission[];
  isOwner: boolean;
  /** The dealership has passed business verification. */
  isVerified: boolean;
  role: string;
  /** Staff sell, bid and buy under this id. */
  ownerUserId: string;
}

const KEPT_FOR = 30_000;

let held: { userId?: string; access: DealerAccess; fetchedAt: number } | undefined;

const signedInUserId = ({ isAuthenticated, user }: AuthState) => (isAuthenticated ? user?.id : undefined);

/** The next reader asks the server. Call it after a change of verification or membership. */
export function clearDealerAccessCache(): void {
  held = undefined;
}

useAuthStore.subscribe((now, before) => {
  if (signedInUserId(now) !== signedInUserId(before)) clearDealerAccessCache();
});

export async function getDealerAccess(force = false): Promise<DealerAccess> {
  const userId = signedInUserId(useAuthStore.getState());
  if (!force && held?.access && held.userId === userId && Date.now() - held.fetchedAt < KEPT_FOR) {
    return held.access;
  }
  const { data } = await apiClient<ApiEnvelope<DealerAccess>>('/dealers/access');
  if (signedInUserId(useAuthStore.getState()) !== userId) {
    throw new Error('Somebody else has signed in. Please try again.');
  }
  held = { userId, access: data, fetchedAt: Date.now() };
  return data;
}

interface Load {
  userId?: string;
  isSettled: boolean;
  access?: DealerAccess;
  error?: string;
}

export interface DealerAccessLoad {
  access?: DealerAccess;
  loading: boolean;
  error?: string;
  hasPermission: (permission: DealerPermission) => boolean;
  /** Loads again; `force` passes by what is held from the last seconds. */
  refresh: (force?: boolean) => Promise<void>;
}

export function useDealerAccess(enabled = true): DealerAccessLoad {
  const userId = useAuthStore(signedInUserId);
  const [load, setLoad] = useState<Load>({ userId, isSettled: false });
  const newest = useRef(0);

  async function refresh(force = false) {
    newest.current += 1;
    const number = newest.current;
    const settle = (outcome: Partial<Load>) => {
      if (newest.current === number) setLoad({ userId, isSettled: true, ...outcome });
    };
    setLoad((old) => ({ userId, isSettled: false, access: old.userId === userId ? old.access : undefined }));
    await getDealerAccess(force).then(
      (access) => settle({ access }),
      (error) => settle({ error: errorText(error, 'Unable to load dealership permissions.') }),
    );
  }

  useEffect(() => {
    if (!enabled) return;
    void refresh();
    return () => {
      newest.current += 1;
    };
  }, [enabled, userId]);

  const { isSettled, access, error } = load.userId === userId ? load : ({ isSettled: false } as Load);
  useReconnect(enabled && error !== undefined, refresh);
  return {
    access,
    loading: enabled && !isSettled,
    error,
    hasPermission: (permission) => access?.permissions?.includes(permission) ?? false,
    refresh,
  };
}
