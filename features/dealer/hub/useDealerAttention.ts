/*
 * Gathers what needs a dealer's attention into one list, with the owner and verification flags
 * beside it. Dealer access is loaded first, and its permissions decide which requests
 * `checkDealership` makes. The results are then combined with the live unread count on each
 * render, so a new message changes the list without another check.
 */
import { settleAll } from '@/core/loading/settleAll';
import { send } from '@/core/requests/request';
import { serverNow } from '@/core/requests/serverClock';
import { useAccountCheck } from '@/core/session/useAccountCheck';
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

/**
 * A plain 0 or empty list replaces a request the user has no permission for, so it can't count as
 * a failure. Results may be missing after a failure, which is why the hook gives each one a
 * default.
 */
async function checkDealership(permissions: Permissions) {
  const { results, failed } = await settleAll({
    // If this fails, the page only lacks the verified badge and the reminder to verify.
    summary: send<{ isVerified?: boolean }>('GET', '/dashboard/dealer').catch(() => undefined),
    pendingOffers: permissions.canManageOffers ? readCount('/offers/pending-count') : 0,
    wonAuctions: permissions.canViewPurchases ? fetchAllMyAuctions('won') : [],
    myAuctions: permissions.canManageInventory ? fetchAllMyAuctions('list') : [],
    cancellations: getMySaleCancellations(),
    unreadMessages: readCount('/chat/unread'),
  });
  return { failed, ...results };
}

export function useDealerAttention() {
  const { access, loading, error, hasPermission, refresh } = useDealerAccess();
  const permissions: Permissions = {
    canManageInventory: hasPermission('MANAGE_INVENTORY'),
    canManageOffers: hasPermission('MANAGE_OFFERS'),
    canViewPurchases: hasPermission('VIEW_PURCHASES'),
  };
  // `permissions` is a new object on each render, so the key is its JSON text, which stays equal
  // while the three flags do. The check waits for access to load, or it would run with permissions
  // that aren't known yet.
  const { result, recheck } = useAccountCheck(() => checkDealership(permissions), {
    key: JSON.stringify(permissions),
    enabled: !loading,
  });
  // The chat store's count is updated live. Until it is known, use the count from `checkDealership`.
  const unreadMessages = useUnreadMessageCount() ?? result?.unreadMessages ?? 0;
  const isOwner = access?.isOwner === true;
  // Verification has three states. True shows the badge, false reminds the owner to verify, and a
  // missing summary does neither.
  return {
    isOwner,
    isVerified: result?.summary?.isVerified === true,
    /** `undefined` while the account is being checked. */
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
    // If the permissions couldn't be loaded (`error`), the list may be incomplete.
    hasFailed: result?.failed || error !== undefined,
    // If access itself failed to load, that is what must be fetched again, as the permissions
    // depend on it. Otherwise only the account check is repeated.
    retry: () => void (error ? refresh(true) : recheck()),
  };
}
