import { isDealerMember, selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useInterval } from '@/core/useInterval';
import { useDealerAccess } from '@/data/dealership/dealerAccess';

const RETRY_INTERVAL_MS = 5_000;

/** In whose name the person sells, bids and wins, and what a dealership lets them do there. */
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
    /** What the dealership lets them do isn't known yet. */
    isChecking: loading || needsRetry,
    /** Private people do as they like with what is theirs. */
    mayManageInventory: !isDealer || hasPermission('MANAGE_INVENTORY'),
    mayManageOffers: !isDealer || hasPermission('MANAGE_OFFERS'),
    mayViewAnalytics: !isDealer || hasPermission('VIEW_ANALYTICS'),
    mayViewPurchases: isDealer && hasPermission('VIEW_PURCHASES'),
    mayBid: isDealer && hasPermission('PLACE_BID'),
    mayPayFee: !isDealer || hasPermission('PAY_AUCTION_FEE'),
  };
}

export type DealershipPermissions = ReturnType<typeof useDealershipPermissions>;
