import { randomUUID } from 'node:crypto';
import { getNotificationChannels } from '../accounts/preferences';
import { accountsIn } from '../accounts/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import type { Listing } from '../listings/records';

export type NotificationContent = {
  type: string;
  title: string;
  message: string;
  /** Path of a page on the website. If the other fields don't determine a screen, the app opens the matching one. */
  link?: string;
  entityType?: 'AUCTION' | 'SERVICE_JOB' | 'LISTING';
  entityId?: string;
  roomId?: string;
  jobId?: string;
  auctionId?: string;
  /** Name of the screen that the app opens. It takes precedence over `link`. */
  screen?: string;
  data?: Record<string, unknown>;
};

export type OutgoingNotifications = [accountId: string, content: NotificationContent][];

export type Notification = NotificationContent & { id: string; isRead: boolean; createdAt: string };

export const newNotification = (
  content: NotificationContent,
  overrides: Partial<Notification> = {},
): Notification => ({
  id: randomUUID(),
  isRead: false,
  createdAt: now(),
  ...content,
  ...overrides,
});

const notificationListsIn = defineStore(() => new Map<string, Notification[]>());

/** Newest first. */
export function notificationsOf(state: ServerState, accountId: string): Notification[] {
  const own = notificationListsIn(state).get(accountId) ?? [];
  notificationListsIn(state).set(accountId, own);
  return own;
}

/**
 * Adds a notification to the user's list, unless the account is closed. If the user's settings allow this, also sends
 * it over the socket and, except for chat messages, by email. `email` is the text of an email that is sent whatever
 * the settings are.
 */
export function notify(
  state: ServerState,
  accountId: string,
  content: NotificationContent,
  email?: string[],
): void {
  const account = accountsIn(state).get(accountId);
  if (!account?.email) return;
  const notification = newNotification(content);
  notificationsOf(state, accountId).unshift(notification);

  const channels = getNotificationChannels(account, content);
  if (channels.socket) state.sockets.emit('/notifications', [accountId], 'notification:new', notification);
  // Conversations would fill the inbox with emails.
  if (email || (channels.email && content.type !== 'MESSAGE_RECEIVED')) {
    state.outbox.send({ to: account.email, subject: content.title, text: email ?? [content.message] });
  }
}

export function notifyAll(state: ServerState, notifications: OutgoingNotifications): void {
  for (const [accountId, content] of notifications) notify(state, accountId, content);
}

/**
 * Marks the seller's notifications about an auction without a sale as read. Call this once the vehicle is sold or its
 * highest bid declined: while such a notification is unread, the app's dashboard asks dealers to decide.
 */
export function markNoSaleNotificationsRead(
  state: ServerState,
  { id, linkedListingId, sellerId }: Listing,
): void {
  const listingIds: unknown[] = [id, linkedListingId];
  for (const notification of notificationsOf(state, sellerId)) {
    const { type, data } = notification;
    if (type === 'AUCTION_ENDED_NO_SALE' && listingIds.includes(data?.listingId)) notification.isRead = true;
  }
}
