import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import {
  type DealershipPermissions,
  useDealershipPermissions,
} from '@/navigation/gates/useDealershipPermissions';

/** Somebody who looks at an auction, and their rights in any auction. */
export interface Viewer
  extends Pick<
    DealershipPermissions,
    'actingUserId' | 'isDealer' | 'mayManageInventory' | 'mayBid' | 'mayPayFee'
  > {
  /** What the dealership lets them do isn't known yet. */
  isAccessLoading: boolean;
  /** The permissions couldn't be loaded, and are requested again every few seconds. */
  isAccessRetrying: boolean;
  isDealershipOwner: boolean;
  isVerified: boolean;
}

export function useViewer(): Viewer {
  const permissions = useDealershipPermissions();
  const { isDealer } = permissions;
  const { access, loading, needsRetry } = useDealerAccess(isDealer);
  const isVerifiedUser = useAuthStore(({ user }) => user?.isVerified ?? false);
  const isDealershipOwner = isDealer && (access?.isOwner ?? false);
  return {
    ...permissions,
    isAccessLoading: loading && !needsRetry,
    isAccessRetrying: needsRetry,
    isDealershipOwner,
    isVerified: isDealer && !isDealershipOwner ? (access?.isVerified ?? false) : isVerifiedUser,
  };
}
