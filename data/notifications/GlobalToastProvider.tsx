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
  /** `duration` is in milliseconds. Set it for long messages. */
  showToast: (message: string, type?: ToastType, duration?: number) => void;
}

export const GlobalToastContext = createContext<GlobalToast>({ showToast: () => {} });

type NotificationEvent = Partial<Notification> | undefined;

/** While a screen of the auction is open, notifications of these types show no toast. */
const AUCTION_PAGE_TYPES = ['BID_PLACED', 'OUTBID', 'AUCTION_LEADING', 'AUCTION_WON'];

function isShownOnScreen(notification: NotificationEvent): boolean {
  const { name, params } = getCurrentTarget() ?? {};
  const keys = { ...notification?.data, ...notification };
  if (name === 'ChatScreen') return Object(params).threadId === keys.roomId;
  const { listing, auctionId = listing?.auctionId } = Object(params);
  return (
    AUCTION_PAGE_TYPES.includes(notification?.type ?? '') &&
    auctionId !== undefined &&
    auctionId === keys.auctionId
  );
}

/**
 * Provides `showToast` to all screens. Also shows toasts for watchlist changes and, unless `isShownOnScreen` returns
 * true, for new notifications.
 */
export function GlobalToastProvider({ children }: PropsWithChildren) {
  const { toast, show, hide } = useToast();
  const userId = useAuthStore(selectCurrentUserId);

  useEffect(
    () =>
      useWatchlistStore.subscribe((state, previous) => {
        if (state.changeError && state.changeError !== previous.changeError)
          return show(state.changeError.message, 'error');
        // At sign-in and sign-out, `savedIds` changes although the user hasn't saved or removed a car.
        if (!previous.ownerId || previous.ownerId !== state.ownerId) return;
        const change = state.savedIds.size - previous.savedIds.size;
        if (change > 0) show('Vehicle saved to your watchlist', 'saved');
        if (change < 0) show('Vehicle removed from watchlist');
      }),
    [],
  );

  useEffect(() => {
    if (!userId) return;
    const handleNotification = (notification: NotificationEvent) => {
      if (!isShownOnScreen(notification))
        show(notification?.title || notification?.message || 'New notification');
      if (/^(KYC_|TEAM_LEFT$)/.test(notification?.type ?? '')) clearDealerAccessCache();
      emitNotificationEvent();
    };
    return connectSocket('/notifications', (socket) => {
      let wasDisconnected = false;
      const handleDisconnect = () => {
        wasDisconnected = true;
      };
      socket.on('disconnect', handleDisconnect);
      socket.on('connect_error', handleDisconnect);
      socket.on('connect', () => {
        if (!wasDisconnected) return;
        wasDisconnected = false;
        // The server doesn't repeat notifications that were sent while the socket was disconnected. One of them may
        // have been about a change of the user's dealer access.
        clearDealerAccessCache();
        emitNotificationEvent();
      });
      socket.on('notification:new', handleNotification);
      socket.on('notification', handleNotification);
    });
  }, [userId]);

  return (
    <GlobalToastContext value={{ showToast: show }}>
      {children}
      <Toast {...toast} onHide={hide} />
    </GlobalToastContext>
  );
}
