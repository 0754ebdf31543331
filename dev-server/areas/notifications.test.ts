import { io, type Socket } from 'socket.io-client';
import { type Marketplace, startMarketplace } from '../marketplace';
import { loginByEmail, startSession } from '../records/logins';
import { notify } from '../records/notifications';
import { callerAs } from '../testCaller';

let market: Marketplace;
let socket: Socket;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(async () => {
  socket.close();
  await market.close();
});

test('news reach the person live, in the list and by e-mail, as far as they want them', async () => {
  const login = loginByEmail(market.world, 'seller@velostra.test');
  if (!login) throw new Error('The seller is missing.');
  socket = io(`${market.origin}/notifications`, {
    transports: ['websocket'],
    auth: { token: startSession(market.world, login).access_token },
    forceNew: true,
  });
  await new Promise<void>((resolve) => void socket.once('connect', resolve));
  const call = callerAs(market, login.email);
  const unread = async () => (await call('/notifications/unread-count')).data.count;
  const before = await unread();
  const heard: string[] = [];
  socket.on('notification:new', ({ title }) => heard.push(title));

  const tell = (title: string) =>
    notify(market.world, login.id, { type: 'OFFER_RECEIVED', title, message: '' });
  const choose = (notifications: object) =>
    call('/users/me', { method: 'PATCH', body: { preferences: { notifications } } });
  tell('first');
  await choose({ email: false });
  tell('second');
  await choose({ muteAll: true });
  tell('third');
  await call('/notifications?page=1&limit=3');
  expect(heard).toEqual(['first', 'second']);
  expect(market.outbox.mails.map(({ subject }) => subject)).toEqual(['first']);
  expect(await unread()).toBe(before + 3);

  const [newest] = (await call('/notifications?page=1&limit=3')).data;
  expect(newest.title).toBe('third');
  await call(`/notifications/${newest.id}/read`, { method: 'PATCH' });
  expect(await unread()).toBe(before + 2);
  await call('/notifications/read-all', { method: 'PATCH' });
  expect(await unread()).toBe(0);
});
