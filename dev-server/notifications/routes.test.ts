/*
 * Checks how notifications reach a user: through the list, the socket and email, depending on the
 * saved settings. Each test starts its own server, acts on it through the API or by calling
 * `notify` directly, and then compares the outbox, the list and the replies. Settings that one
 * test saves therefore don't affect another.
 */
import { accountByEmail } from '../accounts/records';
import { saleNotifications } from '../auctions/notifications';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createAccessToken, createApiClient } from '../testClient';
import { connectSocket, nextEvent } from '../testSocket';
import { notificationsOf, notify, notifyAll } from './records';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

test("lists each notification, and sends it live and by email if the user's settings allow it", async () => {
  const seller = 'seller@velostra.test';
  const socket = connectSocket(devServer, '/notifications', createAccessToken(devServer, seller));
  await nextEvent(socket, 'connect');
  const call = createApiClient(devServer, seller);
  const unread = async () => (await call('/notifications/unread-count')).data.count;
  const before = await unread();
  const received: string[] = [];
  socket.on('notification:new', ({ title }) => received.push(title));

  // Passes no `email` text, because such a text would be sent whatever the settings are.
  const sendNotification = (title: string) =>
    notify(devServer.state, accountIdOf(devServer, seller), { type: 'OFFER_RECEIVED', title, message: '' });
  const saveSettings = (notifications: object) =>
    call('/users/me', { method: 'PATCH', body: { preferences: { notifications } } });
  sendNotification('first');
  await saveSettings({ email: false });
  sendNotification('second');
  await saveSettings({ muteAll: true });
  sendNotification('third');
  // The reply isn't used. Waiting for a round trip gives the socket events time to arrive before
  // they are compared.
  await call('/notifications?page=1&limit=3');
  expect(received).toEqual(['first', 'second']);
  // The second came after emails were turned off, and the third after everything was muted.
  expect(devServer.outbox.mails.map(({ subject }) => subject)).toEqual(['first']);
  // Muting stops the delivery but not the entry in the list, so all three count as unread.
  expect(await unread()).toBe(before + 3);

  const [newest] = (await call('/notifications?page=1&limit=3')).data;
  expect(newest.title).toBe('third');
  await call(`/notifications/${newest.id}/read`, { method: 'PATCH' });
  expect(await unread()).toBe(before + 2);
  await call('/notifications/read-all', { method: 'PATCH' });
  expect(await unread()).toBe(0);
});

test('saving a setting keeps the others, and each setting turns off its own notifications', async () => {
  const call = createApiClient(devServer, 'buyer@velostra.test');
  const id = accountIdOf(devServer, 'buyer@velostra.test');
  const saveSettings = (notifications: object) =>
    call('/users/me', { method: 'PATCH', body: { preferences: { notifications } } });
  await saveSettings({ outbid: false, sound: 'horn' });
  await saveSettings({ offerDeclined: true });
  const { notifications } = (await call('/users/me')).data.preferences;
  expect(notifications).toEqual({ outbid: false, sound: 'horn', offerDeclined: true });
  // A list isn't a set of named settings, so it is refused instead of being merged.
  expect(await saveSettings(['email'])).toMatchObject({ status: 400 });

  const { length } = devServer.outbox.mails;
  for (const type of ['OUTBID', 'AUCTION_LEADING', 'OFFER_REJECTED', 'OFFER_ACCEPTED']) {
    notify(devServer.state, id, { type, title: type, message: '' });
  }
  // The outbox puts new mails first. If it held 3 before and holds 5 now, this takes the first 2.
  const mails = devServer.outbox.mails.slice(0, devServer.outbox.mails.length - length);
  // `outbid: false` silences both OUTBID and AUCTION_LEADING. Sorting makes the comparison
  // independent of the order of sending.
  expect(mails.map(({ subject }) => subject).sort()).toEqual(['OFFER_ACCEPTED', 'OFFER_REJECTED']);
});

test.each([true, false])(
  'emails the seller of an auction if notifyOnSale is on: %s',
  async (notifyOnSale) => {
    const { state, outbox } = devServer;
    const seller = accountByEmail(state, 'seller@velostra.test');
    const auction = [...auctionsIn(state).values()].find(
      (one) => listingOf(state, one).sellerId === seller.id,
    ) as Auction;
    seller.notifyOnSale = notifyOnSale;
    notifyAll(state, saleNotifications({ auction, listing: listingOf(state, auction) }, 'somebody', 9000));
    // The setting decides about the email only. The entry in the list, checked next, is there in
    // both cases.
    expect(outbox.latest(seller.email) !== undefined).toBe(notifyOnSale);
    expect(notificationsOf(state, seller.id)[0]?.title).toMatch(/is sold$/);
  },
);

test('a push token only belongs to the last user who has registered it', async () => {
  const preferences = async (name: string, changes?: object) => {
    const sent = changes && { method: 'PATCH', body: { preferences: changes } };
    return (await createApiClient(devServer, `${name}@velostra.test`)('/users/me', sent)).data.preferences;
  };
  await preferences('buyer', { expoPushToken: 'phone' });
  // The same token moves to the second user, so a shared phone doesn't get the first user's
  // notifications.
  expect(await preferences('seller', { expoPushToken: 'phone' })).toMatchObject({ expoPushToken: 'phone' });
  expect(await preferences('buyer')).not.toHaveProperty('expoPushToken');
});
