import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useEvery } from '@/core/useEvery';
import { useDealerAccess } from '@/data/dealership/dealerAccess';

const ASK_AGAIN = 5_000;

/** Somebody who looks at an auction, and their rights in any auction. */
export interface Viewer {
  /** Who bids, sells and wins: a dealership's staff do so as its owner. */
  actingUserId?: string;
  isDealerRole: boolean;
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
  const isDealerRole = useAuthStore(({ role }) => role === 'dealer') && userId !== undefined;
  const isVerifiedUser = useAuthStore(({ user }) => user?.isVerified ?? false);
  const { access, loading, isUnchecked, hasPermission, refresh } = useDealerAccess(isDealerRole);
  // An auction may be over before the person thinks of opening it anew.
  useEvery(isUnchecked ? ASK_AGAIN : undefined, () => void refresh());
  return {
    actingUserId: (isDealerRole && access?.ownerUserId) || userId,
    isDealerRole,
    isAccessLoading: loading && !isUnchecked,
    isAccessUnchecked: isUnchecked,
    isDealershipOwner: isDealerRole && (access?.isOwner ?? false),
    isVerified: isDealerRole ? (access?.isVerified ?? false) : isVerifiedUser,
    canBid: isDealerRole && hasPermission('PLACE_BID'),
    canPayBuyerFee: isDealerRole && hasPermission('PAY_AUCTION_FEE'),
    canManageInventory: isDealerRole && hasPermission('MANAGE_INVENTORY'),
  };
}
