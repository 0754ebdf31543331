import { send } from '@/core/requests/request';
import { serverNow } from '@/core/requests/serverClock';
import { settleAll, useAccountCheck } from '@/core/session/useAccountCheck';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useUnreadMessageCount } from '@/data/chat/ChatProvider';
import { buildAttentionItems } from '@/data/dashboard/attentionItems';
import { readCount } from '@/data/dashboard/dashboardApi';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { getMySaleCancellations } from '@/data/sales/saleCancellationApi';

interface Permissions {
  canManageInventory: boolean;
  canManageOffers: boolean;
  canViewPurchases: boolean;
}

/** Asks only for what the member may see. */
async function checkDealership(permissions: Permissions) {
  const { results, failed } = await settleAll({
    // Without it the page just says nothing of the verification.
    summary: send<{ isVerified?: boolean }>('GET', '/dashboard/dealer').catch(() => undefined),
    pendingOffers: permissions.canManageOffers ? readCount('/offers/pending-count') : 0,
    wonAuctions: permissions.canViewPurchases ? fetchAllMyAuctions('won') : [],
    myAuctions: permissions.canManageInventory ? fetchAllMyAuctions('list') : [],
    cancellations: getMySaleCancellations(),
    unreadMessages: readCount('/chat/unread'),
  });
  return { failed, ...results };
}

/** What waits for a member of a dealership. */
export function useDealerAttention() {
  const { access, loading, error, hasPermission, refresh } = useDealerAccess();
  const permissions: Permissions = {
    canManageInventory: hasPermission('MANAGE_INVENTORY'),
    canManageOffers: hasPermission('MANAGE_OFFERS'),
    canViewPurchases: hasPermission('VIEW_PURCHASES'),
  };
  const { result, recheck } = useAccountCheck(() => checkDealership(permissions), {
    key: JSON.stringify(permissions),
    enabled: !loading,
  });
  // Messages that come or are read while the hub is open count, too.
  const unreadMessages = useUnreadMessageCount() ?? result?.unreadMessages ?? 0;
  const isOwner = access?.isOwner === true;
  return {
    isOwner,
    isVerified: result?.summary?.isVerified === true,
    /** Missing while the account is being checked. */
    items: result
      ? buildAttentionItems({
          ...permissions,
          now: serverNow(),
          needsVerification: isOwner && result.summary?.isVerified === false,
          cancellations: result.cancellations ?? [],
          pendingOffers: result.pendingOffers ?? 0,
          wonAuctions: result.wonAuctions ?? [],
          myAuctions: result.myAuctions ?? [],
          unreadMessages,
        })
      : undefined,
    // While the member's permissions are unknown, the list may lack entries.
    hasFailed: result?.failed || error !== undefined,
    retry: () => void (error ? refresh(true) : recheck()),
  };
}
