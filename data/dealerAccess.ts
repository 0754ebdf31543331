import { signedInUserId } from '@/core/authState';
import { useAuthStore } from '@/core/authStore';
import { request } from '@/core/request';
import { useLoad } from '@/core/useLoad';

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
  const access = await request<DealerAccess>('GET', '/dealers/access');
  if (signedInUserId(useAuthStore.getState()) !== userId) {
    throw new Error('Somebody else has signed in. Please try again.');
  }
  held = { userId, access, fetchedAt: Date.now() };
  return access;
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
  const { data, error, busy, loading, reload } = useLoad(getDealerAccess, {
    key: userId,
    enabled,
    on: 'mount',
    failure: 'Unable to load dealership permissions.',
  });
  // What held before a load failed may hold no more.
  const access = error ? undefined : data;
  return {
    access,
    loading: enabled && (busy || loading),
    error: error ?? undefined,
    hasPermission: (permission) => access?.permissions?.includes(permission) ?? false,
    async refresh(force = false) {
      if (force) clearDealerAccessCache();
      await reload();
    },
  };
}
