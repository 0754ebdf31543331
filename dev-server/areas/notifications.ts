/*
 * Lets a signed-in person read their notifications and mark them as read. Each route gets its list
 * through listOf, which first makes sure the sample history is in place, and marking changes the
 * stored entries themselves.
 */
import { paging } from '../kit/fields';
import { type Area, found, get, paged, patch, signedIn } from '../kit/routes';
import { keeps, type World } from '../kit/world';
import type { Account } from '../records/accounts';
import { notificationsIn, notificationsOf } from '../records/notifications';
import { earlierNotifications } from '../sample/notifications';

/** The sample accounts also find what happened before the start. */
const addEarlier = keeps((world) => {
  const { since } = notificationsIn(world);
  // The earlier entries are added behind those already there. Running this twice would list them
  // twice, so it relies on keeps to do it once for a world.
  for (const [id, earlier] of earlierNotifications(world, since)) notificationsOf(world, id).push(...earlier);
  return true;
});

function listOf(world: World, { id }: Account) {
  addEarlier(world);
  return notificationsOf(world, id);
}

/** What happened while a person was away. */
export const notifications: Area = {
  routes: [
    get('/notifications', signedIn, paging, ({ world, user, query }) => paged(listOf(world, user), query)),

    get('/notifications/unread-count', signedIn, {}, ({ world, user }) => ({
      count: listOf(world, user).filter(({ isRead }) => !isRead).length,
    })),

    patch('/notifications/read-all', signedIn, {}, ({ world, user }) => {
      for (const notification of listOf(world, user)) notification.isRead = true;
    }),

    patch('/notifications/:id/read', signedIn, {}, ({ world, user, params }) => {
      const notification = listOf(world, user).find(({ id }) => id === params.id);
      // Searches only the person's own list, so the id of somebody else's notification is reported
      // as not found.
      found(notification, 'This notification').isRead = true;
    }),
  ],
};
