import { randomUUID } from 'node:crypto';
import { waysToTell } from '../accounts/preferences';
import { accountsIn } from '../accounts/records';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';

/** What the app reads to choose the icon and the screen of a notification. */
export type Notice = {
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
export type Notices = [accountId: string, notice: Notice][];

export type Notification = Notice & { id: string; isRead: boolean; createdAt: string };

export const newNotification = (notice: Notice, given: Partial<Notification> = {}): Notification => ({
  id: randomUUID(),
  isRead: false,
  createdAt: now(),
  ...notice,
  ...given,
});

const listsIn = keeps(() => new Map<string, Notification[]>());

/** A person's notifications, the newest first. */
export function notificationsOf(world: World, accountId: string): Notification[] {
  const own = listsIn(world).get(accountId) ?? [];
  listsIn(world).set(accountId, own);
  return own;
}

/**
 * Tells a person that something happened: in their list, and live and by e-mail as far as they want it. A `letter` is
 * the e-mail about what they can't do without, and always sent.
 */
export function notify(world: World, accountId: string, notice: Notice, letter?: string[]): void {
  const account = accountsIn(world).get(accountId);
  if (!account?.email) return;
  const notification = newNotification(notice);
  notificationsOf(world, accountId).unshift(notification);

  const ways = waysToTell(account, notice);
  if (ways.live) world.live.tell('/notifications', [accountId], 'notification:new', notification);
  // A lively conversation would bury every other e-mail.
  if (letter || (ways.email && notice.type !== 'MESSAGE_RECEIVED')) {
    world.outbox.send({ to: account.email, subject: notice.title, text: letter ?? [notice.message] });
  }
}

export function notifyAll(world: World, notices: Notices): void {
  for (const [accountId, notice] of notices) notify(world, accountId, notice);
}
