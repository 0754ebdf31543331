import { type ApiEnvelope, apiClient, pathSegment } from '@/core/apiClient';
import { request } from '@/core/request';

/** The types that the app knows. The server may send others. */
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
  | 'PAYOUT_FAILED'
  | 'SERVICE_JOB_AVAILABLE'
  | 'SERVICE_JOB_COMPLETED'
  | 'SERVICE_QUOTE_RECEIVED'
  | 'SERVICE_QUOTE_DECLINED'
  | 'SERVICE_PAYOUT_RELEASED';

/** What a notification leads to. A push carries the same keys. */
export interface NotificationTargetKeys {
  type?: NotificationType | (string & {}) | null;
  /** A path of the website, with its query. */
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
  /** Holds the target keys that the record itself lacks. */
  data?:
    | (NotificationTargetKeys & { notifId?: string; listingId?: string; retailAlreadyLive?: boolean })
    | null;
}

export async function getNotifications(
  page = 1,
  limit = 30,
): Promise<{ notifications: Notification[]; total: number }> {
  const reply: ApiEnvelope<Notification[]> = await apiClient(`/notifications?page=${page}&limit=${limit}`);
  const notifications = reply?.data ?? [];
  return { notifications, total: reply?.pagination?.total ?? notifications.length };
}

export const markNotificationRead = (id: string) =>
  request('PATCH', `/notifications/${pathSegment(id)}/read`);

export const markAllRead = () => request('PATCH', '/notifications/read-all');

/** 0 also when it can't be read: a badge is no place for an error. */
export async function getUnreadCount(): Promise<number> {
  try {
    const news = await request<{ count?: number } | undefined>('GET', '/notifications/unread-count');
    return news?.count ?? 0;
  } catch {
    return 0;
  }
}
