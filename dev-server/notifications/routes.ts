import { paging } from '../kit/fields';
import { found } from '../kit/refusals';
import { type Area, get, paged, patch, signedIn } from '../kit/routes';
import { notificationsOf } from './records';

/** What happened while a person was away. */
export const notifications: Area = {
  routes: [
    get('/notifications', signedIn, paging, ({ world, user, query }) =>
      paged(notificationsOf(world, user.id), query),
    ),

    get('/notifications/unread-count', signedIn, {}, ({ world, user }) => ({
      count: notificationsOf(world, user.id).filter(({ isRead }) => !isRead).length,
    })),

    patch('/notifications/read-all', signedIn, {}, ({ world, user }) => {
      for (const notification of notificationsOf(world, user.id)) notification.isRead = true;
    }),

    patch('/notifications/:id/read', signedIn, {}, ({ world, user, params }) => {
      const notification = notificationsOf(world, user.id).find(({ id }) => id === params.id);
      found(notification, 'This notification').isRead = true;
    }),
  ],
};
