import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useEvery } from '@/core/useEvery';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { isDealerMember } from '@/navigation/gates/dealerGateRules';

const ASK_AGAIN = 5_000;

/** Somebody who looks at an auction, and their rights in any auction. */
export interface Viewer {
  /** Who bids, sells and wins: a dealership's staff do so as its owner. */
  actingUserId?: string;
  /** Acts for a dealership, whichever view of the app they have chosen. */
  isDealer: boolean;
  /** What the dealership lets them do isn't known yet. */
  isAccessLoading: boolean;
  /** The marketplace failed to say it, and is asked again and again. */
  isAccessUnchecked: boolean;
  isDealershipOwner: boolean;
  isVerified: boolean;
  canBid: boolean;
  canPayBuyerFee: boolean;
  canManageInventory: boolean;
}

export function useViewer(): Viewer {
  const userId = useAuthStore(signedInUserId);
  const isDealer = useAuthStore(isDealerMember);
  const isVerifiedUser = useAuthStore(({ user }) => user?.isVerified ?? false);
  const { access, loading, isUnchecked, hasPermission, refresh } = useDealerAccess(isDealer);
  // An auction may be over before the person thinks of opening it anew.
  useEvery(isUnchecked ? ASK_AGAIN : undefined, () => void refresh());
  return {
    actingUserId: (isDealer && access?.ownerUserId) || userId,
    isDealer,
    isAccessLoading: loading && !isUnchecked,
    isAccessUnchecked: isUnchecked,
    isDealershipOwner: isDealer && (access?.isOwner ?? false),
    isVerified: isDealer && !access?.isOwner ? (access?.isVerified ?? false) : isVerifiedUser,
    canBid: isDealer && hasPermission('PLACE_BID'),
    canPayBuyerFee: isDealer && hasPermission('PAY_AUCTION_FEE'),
    canManageInventory: isDealer && hasPermission('MANAGE_INVENTORY'),
  };
}
