import { createContext, type PropsWithChildren, useEffect } from 'react';
import { getCurrentTarget } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { clearDealerAccessCache } from '@/data/dealership/dealerAccess';
import { connectSocket } from '@/data/socket';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { Toast, useToast } from '@/ui/Toast';
import type { ToastType } from '@/ui/ToastContent';
import { emitNotificationEvent } from './notificationEvents';
import type { Notification } from './notificationsApi';

interface GlobalToast {
  /** `duration`: for more than a few words, in milliseconds. */
  showToast: (message: string, type?: ToastType, duration?: number) => void;
}

export const GlobalToastContext = createContext<GlobalToast>({ showToast: () => {} });

type Notice = Partial<Notification> | undefined;

/** What an auction's own pages tell by themselves. */
const toldThere = ['BID_PLACED', 'OUTBID', 'AUCTION_LEADING', 'AUCTION_WON'];

/** Whether the page on show tells the person the same. */
function isBeforeThem(notice: Notice): boolean {
  const { name, params } = getCurrentTarget() ?? {};
  const keys = { ...notice?.data, ...notice };
  if (name === 'ChatScreen') return Object(params).threadId === keys.roomId;
  const { listing, auctionId = listing?.auctionId } = Object(params);
  return toldThere.includes(notice?.type ?? '') && auctionId !== undefined && auctionId === keys.auctionId;
}

/** The app's one toast. It also tells of saved cars and of notifications as they come. */
export function GlobalToastProvider({ children }: PropsWithChildren) {
  const { toast, show, hide } = useToast();
  const userId = useAuthStore(selectCurrentUserId);

  useEffect(
    () =>
      useWatchlistStore.subscribe((now, before) => {
        if (now.refusal && now.refusal !== before.refusal) return show(now.refusal.message, 'error');
        // A list that comes or goes with its user is nobody's doing.
        if (!before.ownerId || before.ownerId !== now.ownerId) return;
        const growth = now.savedIds.size - before.savedIds.size;
        if (growth > 0) show('Vehicle saved to your watchlist', 'saved');
        if (growth < 0) show('Vehicle removed from watchlist');
      }),
    [],
  );

  useEffect(() => {
    if (!userId) return;
    const notify = (notice: Notice) => {
      if (!isBeforeThem(notice)) show(notice?.title || notice?.message || 'New notification');
      if (/^(KYC_|TEAM_LEFT$)/.test(notice?.type ?? '')) clearDealerAccessCache();
      emitNotificationEvent();
    };
    return connectSocket('/notifications', (channel) => {
      let wasCut = false;
      const noteCut = () => {
        wasCut = true;
      };
      channel.on('disconnect', noteCut);
      channel.on('connect_error', noteCut);
      channel.on('connect', () => {
        if (!wasCut) return;
        wasCut = false;
        // What came meanwhile isn't sent again, and may be about the dealership.
        clearDealerAccessCache();
        emitNotificationEvent();
      });
      channel.on('notification:new', notify);
      channel.on('notification', notify);
    });
  }, [userId]);

  return (
    <GlobalToastContext value={{ showToast: show }}>
      {children}
      <Toast {...toast} onHide={hide} />
    </GlobalToastContext>
  );
}
