import { pathSegment } from '@/core/requests/apiClient';
import { requestPage, send } from '@/core/requests/request';

/** Incomplete: the server also sends other types. */
export type NotificationType =
  | 'ACCOUNT_WELCOME'
  | 'OUTBID'
  | 'BID_PLACED'
  | 'AUCTION_WON'
  | 'AUCTION_ENDED'
  | 'AUCTION_ENDED_NO_SALE'
  | 'AUCTION_WIN_EXPIRED'
  | 'WATCHLIST_ENDING_24H'
  | 'OFFER_RECEIVED'
  | 'OFFER_COUNTERED'
  | 'OFFER_ACCEPTED'
  | 'OFFER_REJECTED'
  | 'OFFER_WITHDRAWN'
  | 'DEAL_CLOSED'
  | 'MESSAGE_RECEIVED'
  | 'NEW_MESSAGE'
  | 'DELIVERY_REQUESTED'
  | 'DELIVERY_ACCEPTED'
  | 'DELIVERY_DECLINED'
  | 'DELIVERY_EXPIRED'
  | 'KYC_APPROVED'
  | 'KYC_REJECTED'
  | 'LISTING_SUBMITTED'
  | 'LISTING_APPROVED'
  | 'LISTING_REJECTED'
  | 'LISTING_UNPUBLISHED'
  | 'LEAD_CALL'
  | 'TEAM_LEFT'
  | 'PAYOUT_FAILED'
  | 'SERVICE_JOB_AVAILABLE'
  | 'SERVICE_JOB_COMPLETED'
  | 'SERVICE_QUOTE_RECEIVED'
  | 'SERVICE_QUOTE_DECLINED'
  | 'SERVICE_PAYOUT_RELEASED';

/** The keys that determine which screen a notification opens. Push notifications have them too. */
interface NotificationTargetKeys {
  type?: NotificationType | (string & {}) | null;
  /** A path on the website, including the query. */
  link?: string | null;
  entityType?: string | null;
  entityId?: string | null;
  roomId?: string | null;
  jobId?: string | null;
  auctionId?: string | null;
  /** A route to open, and its params as an object or as JSON. */
  screen?: string | null;
  params?: Record<string, unknown> | string | null;
}

export interface Notification extends NotificationTargetKeys {
  id: string;
  type: NotificationType | (string & {});
  title: string;
  message: string;
  isRead: boolean;
  createdAt: string;
  /** May contain fields of `NotificationTargetKeys` that the notification itself lacks. */
  data?:
    | (NotificationTargetKeys & { notifId?: string; listingId?: string; retailAlreadyLive?: boolean })
    | null;
}

export const getNotifications = (page = 1, limit = 30) =>
  requestPage<Notification>('/notifications', page, limit);

export const markNotificationRead = (id: string) => send('PATCH', `/notifications/${pathSegment(id)}/read`);

export const markAllRead = () => send('PATCH', '/notifications/read-all');

export async function getUnreadCount(): Promise<number> {
  const response = await send<{ count?: number | null }>('GET', '/notifications/unread-count');
  return response?.count ?? 0;
}
