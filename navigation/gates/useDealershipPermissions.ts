import { isDealerMember, selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useInterval } from '@/core/useInterval';
import { useDealerAccess } from '@/data/dealership/dealerAccess';

const RETRY_INTERVAL_MS = 5_000;

/**
 * Returns the user's permissions. `actingUserId` is the account for which the user sells and bids: for dealership
 * staff, the owner's, as soon as the permissions have loaded.
 */
export function useDealershipPermissions() {
  const userId = useAuthStore(selectCurrentUserId);
  const isDealer = useAuthStore(isDealerMember);
  const isStaff = useAuthStore(({ user }) => Boolean(user?.isDealerStaff));
  const { access, loading, needsRetry, hasPermission, refresh } = useDealerAccess(isDealer);
  useInterval(needsRetry ? RETRY_INTERVAL_MS : undefined, () => void refresh());
  return {
    actingUserId: (isDealer && access?.ownerUserId) || userId,
    isDealer,
    isStaff,
    /** Whether the permissions aren't known yet. Stays true while failed requests are retried. */
    isChecking: loading || needsRetry,
    mayManageInventory: !isDealer || hasPermission('MANAGE_INVENTORY'),
    mayManageOffers: !isDealer || hasPermission('MANAGE_OFFERS'),
    mayViewAnalytics: !isDealer || hasPermission('VIEW_ANALYTICS'),
    mayViewPurchases: isDealer && hasPermission('VIEW_PURCHASES'),
    mayBid: isDealer && hasPermission('PLACE_BID'),
    mayPayFee: !isDealer || hasPermission('PAY_AUCTION_FEE'),
  };
}

export type DealershipPermissions = ReturnType<typeof useDealershipPermissions>;
