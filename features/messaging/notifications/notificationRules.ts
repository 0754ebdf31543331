import { formatLocalDate } from '@/core/formats';
import type { Notification } from '@/data/notifications/notificationsApi';

export type NotificationFilter = 'all' | 'unread';

export const getVisibleNotifications = (notifications: Notification[], filter: NotificationFilter) =>
  filter === 'unread' ? notifications.filter(({ isRead }) => !isRead) : notifications;

const toDayKey = (time: number) => new Date(time).toDateString();

/** Returns "Today", "Yesterday" or a date such as "5 March". */
export function dayLabel(createdAt: string, now: number): string {
  const yesterday = new Date(now);
  yesterday.setDate(yesterday.getDate() - 1);
  const day = toDayKey(Date.parse(createdAt));
  if (day === toDayKey(now)) return 'Today';
  if (day === toDayKey(yesterday.getTime())) return 'Yesterday';
  return formatLocalDate(createdAt, 'long');
}

export const markRead =
  (id?: string) =>
  (notifications: Notification[]): Notification[] =>
    notifications.map((one) => (id === undefined || one.id === id ? { ...one, isRead: true } : one));
