/*
 * Sends one person three notifications under changing preferences and checks where each arrives:
 * on the live socket, by e-mail and in the stored list.
 */
import { type Marketplace, startMarketplace } from '../marketplace';
import { notify } from '../records/notifications';
import { callerAs, idOf, tokenOf } from '../testCaller';
import { connect, next } from '../testLive';

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

test('news reach the person live, in the list and by e-mail, as far as they want them', async () => {
  const seller = 'seller@velostra.test';
  const socket = connect(market, '/notifications', tokenOf(market, seller));
  await next(socket, 'connect');
  const call = callerAs(market, seller);
  const unread = async () => (await call('/notifications/unread-count')).data.count;
  const before = await unread();
  const heard: string[] = [];
  socket.on('notification:new', ({ title }) => heard.push(title));

  // Calls notify directly on the market's world, as the server's own code does, so no sale or
  // offer has to be staged.
  const tell = (title: string) =>
    notify(market.world, idOf(market, seller), { type: 'OFFER_RECEIVED', title, message: '' });
  const choose = (notifications: object) =>
    call('/users/me', { method: 'PATCH', body: { preferences: { notifications } } });
  // The order matters: the first goes out before any choice is made, the second without e-mail,
  // the third with everything muted.
  tell('first');
  await choose({ email: false });
  tell('second');
  await choose({ muteAll: true });
  tell('third');
  await call('/notifications?page=1&limit=3');
  expect(heard).toEqual(['first', 'second']);
  expect(market.outbox.mails.map(({ subject }) => subject)).toEqual(['first']);
  // Muting stops the delivery, not the record: all three are in the list and count as unread.
  expect(await unread()).toBe(before + 3);

  const [newest] = (await call('/notifications?page=1&limit=3')).data;
  expect(newest.title).toBe('third');
  await call(`/notifications/${newest.id}/read`, { method: 'PATCH' });
  expect(await unread()).toBe(before + 2);
  await call('/notifications/read-all', { method: 'PATCH' });
  expect(await unread()).toBe(0);
});
