/*
 * Lets signed-in users read their notifications, count the unread ones and mark them as read. The
 * handlers work on the stored list of the requesting user, so a changed `isRead` shows in the next
 * count.
 */
import { requireFound } from '../kit/httpError';
import { get, pagedReply, patch, type Router, requireUser } from '../kit/routes';
import { pagingFields } from '../kit/validation';
import { notificationsOf } from './records';

export const notifications: Router = {
  routes: [
    get('/notifications', requireUser, pagingFields, ({ state, user, query }) =>
      pagedReply(notificationsOf(state, user.id), query),
    ),

    get('/notifications/unread-count', requireUser, {}, ({ state, user }) => ({
      count: notificationsOf(state, user.id).filter(({ isRead }) => !isRead).length,
    })),

    patch('/notifications/read-all', requireUser, {}, ({ state, user }) => {
      for (const notification of notificationsOf(state, user.id)) notification.isRead = true;
    }),

    patch('/notifications/:id/read', requireUser, {}, ({ state, user, params }) => {
      // Searches the user's own list only, so the id of somebody else's notification isn't found.
      const notification = notificationsOf(state, user.id).find(({ id }) => id === params.id);
      requireFound(notification, 'This notification').isRead = true;
    }),
  ],
};
