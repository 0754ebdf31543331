import { randomUUID } from 'node:crypto';
import { getNotificationChannels } from '../accounts/preferences';
import { accountsIn } from '../accounts/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';

/** What the app reads to choose the icon and the screen of a notification. */
export type NotificationContent = {
  type: string;
  title: string;
  message: string;
  /** The page of the website that it is about. */
  link?: string;
  entityType?: 'AUCTION' | 'SERVICE_JOB' | 'LISTING';
  entityId?: string;
  roomId?: string;
  jobId?: string;
  auctionId?: string;
  /** The app's screen, where no address of the website leads there. */
  screen?: string;
  data?: Record<string, unknown>;
};

/** Who is told what. */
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

/** A person's notifications, the newest first. */
export function notificationsOf(state: ServerState, accountId: string): Notification[] {
  const own = notificationListsIn(state).get(accountId) ?? [];
  notificationListsIn(state).set(accountId, own);
  return own;
}

/**
 * Tells a person that something happened: in their list, and live and by e-mail as far as they want it. `email` is
 * the e-mail about what they can't do without, and always sent.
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
  // A lively conversation would bury every other e-mail.
  if (email || (channels.email && content.type !== 'MESSAGE_RECEIVED')) {
    state.outbox.send({ to: account.email, subject: content.title, text: email ?? [content.message] });
  }
}

export function notifyAll(state: ServerState, notifications: OutgoingNotifications): void {
  for (const [accountId, content] of notifications) notify(state, accountId, content);
}
