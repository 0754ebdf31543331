import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import {
  type DealershipPermissions,
  useDealershipPermissions,
} from '@/navigation/gates/useDealershipPermissions';

/** The current user or guest, with the permissions that apply to all auctions. */
export interface Viewer
  extends Pick<
    DealershipPermissions,
    'actingUserId' | 'isDealer' | 'mayManageInventory' | 'mayBid' | 'mayPayFee'
  > {
  isAccessLoading: boolean;
  /** Whether the permissions are missing after a failed request, which is repeated every few seconds. */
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
