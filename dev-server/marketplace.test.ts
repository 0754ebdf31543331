import { io, type Socket } from 'socket.io-client';
import { type Marketplace, startMarketplace } from './marketplace';
import { loginByEmail, startSession } from './records/logins';
import { callerAs } from './testCaller';

let market: Marketplace;
let sockets: Socket[] = [];
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(async () => {
  for (const socket of sockets) socket.close();
  sockets = [];
  await market.close();
});

const next = (socket: Socket, event: string) =>
  new Promise<unknown>((resolve) => void socket.once(event, resolve));

function signedIn(email: string) {
  const login = loginByEmail(market.world, email);
  if (!login) throw new Error(`No login for ${email}`);
  return { id: login.id, token: startSession(market.world, login).access_token };
}

function connect(space: string, token: string) {
  const socket = io(`${market.origin}${space}`, {
    transports: ['websocket'],
    auth: { token },
    reconnectionDelay: 10,
    forceNew: true,
  });
  sockets.push(socket);
  return socket;
}

test.each(['/chat', '/notifications', '/auctions'] as const)(
  '%s tells events to the people whom they concern',
  async (space) => {
    const [buyer, seller] = [signedIn('buyer@velostra.test'), signedIn('seller@velostra.test')];
    const [toBuyer, toSeller] = [connect(space, buyer.token), connect(space, seller.token)];
    await Promise.all([next(toBuyer, 'connect'), next(toSeller, 'connect')]);
    const heard: unknown[] = [];
    toSeller.on('news', (news) => heard.push(news));
    const received = next(toBuyer, 'news');
    market.world.live.tell(space, [buyer.id], 'news', 'for the buyer');
    expect(await received).toBe('for the buyer');
    const last = next(toSeller, 'news');
    market.world.live.tell(space, 'everybody', 'news', 'for all');
    await last;
    expect(heard).toEqual(['for all']);
  },
);

test('a live connection needs a session and ends with it', async () => {
  const refused = await next(connect('/chat', 'not a token'), 'connect_error');
  expect(refused).toMatchObject({ message: expect.stringContaining('Sign in again') });

  const { token } = signedIn('buyer@velostra.test');
  const socket = connect('/chat', token);
  await next(socket, 'connect');
  const closed = next(socket, 'disconnect');
  await fetch(`${market.origin}/hosted/auth/v1/logout`, {
    method: 'POST',
    headers: { authorization: `Bearer ${token}` },
  });
  expect(await closed).toBe('io server disconnect');
});

test('a dropped live connection comes back by itself', async () => {
  const socket = connect('/chat', signedIn('buyer@velostra.test').token);
  await next(socket, 'connect');
  const dropped = next(socket, 'disconnect');
  market.faults.set({ dropLive: true });
  await dropped;
  await next(socket, 'connect');
});

test('troubles come and go as asked', async () => {
  const call = callerAs(market);
  const ask = (body: object) => call('/dev/faults', { body });
  await ask({ failPaths: '^GET /health', status: 503 });
  expect((await call('/health')).status).toBe(503);
  await ask({ offline: true });
  await expect(call('/health')).rejects.toThrow();
  await ask({ delayMs: 80 });
  const started = Date.now();
  expect((await call('/health')).status).toBe(200);
  expect(Date.now() - started).toBeGreaterThanOrEqual(75);
  expect((await ask({ failPaths: '(' })).status).toBe(400);
});

test('a reset brings the sample data back and ends every session', async () => {
  const call = callerAs(market, 'buyer@velostra.test');
  await call('/users/me', { method: 'PATCH', body: { firstName: 'Changed' } });
  await callerAs(market)('/dev/reset', { body: {} });
  expect((await call('/users/me')).status).toBe(401);
  expect((await callerAs(market, 'buyer@velostra.test')('/users/me')).data.firstName).toBe('Hannah');
});

test('addresses are those by which the caller came; only pages of this network may read', async () => {
  const byNumber = market.origin.replace('localhost', '127.0.0.1');
  await callerAs(market)('/auth/send-verification', { body: { email: 'unconfirmed@velostra.test' } });
  const mails = await (await fetch(`${byNumber}/outbox.json`)).json();
  expect(mails[0].link.address).toMatch(byNumber);

  const allowed = async (origin: string) =>
    (await fetch(`${market.origin}/health`, { headers: { origin } })).headers.get(
      'access-control-allow-origin',
    );
  expect(await allowed('http://localhost:8081')).toBe('http://localhost:8081');
  expect(await allowed('https://elsewhere.example')).toBeNull();
});
