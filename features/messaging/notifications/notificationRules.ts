/*
 * Filters a list of notifications and marks them as read, without changing the list it is given.
 */
import type { Notification } from '@/data/notifications/notificationsApi';

export type NotificationFilter = 'all' | 'unread';

export const getVisibleNotifications = (notifications: Notification[], filter: NotificationFilter) =>
  filter === 'unread' ? notifications.filter(({ isRead }) => !isRead) : notifications;

/**
 * Without an id, marks the whole list. An id that isn't in the list changes nothing.
 */
export const markRead =
  (id?: string) =>
  (notifications: Notification[]): Notification[] =>
    notifications.map((one) => (id === undefined || one.id === id ? { ...one, isRead: true } : one));
