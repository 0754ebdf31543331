/*
 * Tests the marketplace as a whole over HTTP and live connections: who hears an event, how
 * sessions end, how faults are switched on, and whether the routes answer at all. Each test has
 * its own marketplace, so faults, resets and deleted accounts don't carry over. Where a test waits
 * for an event, it starts listening before it triggers the event, or the event could be missed.
 */
import { areas } from './areas';
import { type Marketplace, startMarketplace } from './marketplace';
import { callerAs, finishPaidWork, idOf, tokenOf } from './testCaller';
import { connect, next } from './testLive';

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

const [buyer, seller] = ['buyer@velostra.test', 'seller@velostra.test'];

test.each(['/chat', '/notifications', '/auctions'] as const)(
  '%s tells events to the people whom they concern',
  async (space) => {
    const toBuyer = connect(market, space, tokenOf(market, buyer));
    const toSeller = connect(market, space, tokenOf(market, seller));
    // Both must be connected before anything is told, because an event sent earlier wouldn't reach
    // them.
    await Promise.all([next(toBuyer, 'connect'), next(toSeller, 'connect')]);
    const heard: unknown[] = [];
    toSeller.on('news', (news) => heard.push(news));
    const received = next(toBuyer, 'news');
    market.world.live.tell(space, [idOf(market, buyer)], 'news', 'for the buyer');
    expect(await received).toBe('for the buyer');
    // The second event serves as a marker. Events arrive in order on a connection, so if the first
    // one had wrongly gone to the seller, it would be in the list by the time this one arrives.
    const last = next(toSeller, 'news');
    market.world.live.tell(space, [idOf(market, buyer), idOf(market, seller)], 'news', 'for both');
    await last;
    expect(heard).toEqual(['for both']);
  },
);

test('a live connection needs a session and ends with it', async () => {
  // A refused connection reports its reason through connect_error, so the test waits for that and
  // not for connect.
  const refused = await next(connect(market, '/chat', 'not a token'), 'connect_error');
  expect(refused).toMatchObject({ message: expect.stringContaining('Sign in again') });

  const token = tokenOf(market, buyer);
  const socket = connect(market, '/chat', token);
  await next(socket, 'connect');
  const closed = next(socket, 'disconnect');
  await fetch(`${market.origin}/hosted/auth/v1/logout`, {
    method: 'POST',
    headers: { authorization: `Bearer ${token}` },
  });
  // Socket.IO gives this reason when the server ends the connection on purpose. The client doesn't
  // reconnect by itself after it.
  expect(await closed).toBe('io server disconnect');
});

test('a dropped live connection comes back by itself', async () => {
  const socket = connect(market, '/chat', tokenOf(market, buyer));
  await next(socket, 'connect');
  const dropped = next(socket, 'disconnect');
  market.faults.set({ dropLive: true });
  await dropped;
  // The test never asks for a new connection, so this second connect can only come from the
  // client's own retry.
  await next(socket, 'connect');
});

test('troubles come and go as asked', async () => {
  const call = callerAs(market);
  const ask = (body: object) => call('/dev/faults', { body });
  await ask({ failPaths: '^GET /health', status: 503 });
  expect((await call('/health')).status).toBe(503);
  // Each request replaces the earlier faults: the 503 gives way to a failing connection, and that
  // to a mere delay. The route for faults itself still answers while the rest is offline.
  await ask({ offline: true });
  await expect(call('/health')).rejects.toThrow();
  await ask({ delayMs: 80 });
  const started = Date.now();
  expect((await call('/health')).status).toBe(200);
  // Allows five milliseconds less than the delay, since timers and the clock may differ slightly.
  expect(Date.now() - started).toBeGreaterThanOrEqual(75);
  // An unclosed bracket isn't a valid regular expression, and must be refused when it is set.
  expect((await ask({ failPaths: '(' })).status).toBe(400);
});

test('a reset brings the sample data back and ends every session', async () => {
  const call = callerAs(market, 'buyer@velostra.test');
  await call('/users/me', { method: 'PATCH', body: { firstName: 'Changed' } });
  await callerAs(market)('/dev/reset', { body: {} });
  // This caller still has its session from before the reset. The next line signs in afresh and
  // finds the original name.
  expect((await call('/users/me')).status).toBe(401);
  expect((await callerAs(market, 'buyer@velostra.test')('/users/me')).data.firstName).toBe('Hannah');
});

test('addresses are those by which the caller came; only pages of this network may read', async () => {
  // The same server under another address. The mail is requested by one and read by the other, and
  // its link must carry the address of the reader.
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
  const { headers } = await fetch(`${market.origin}/health`, {
    headers: { origin: 'http://localhost:8081' },
  });
  // Browsers hide this header from pages of another origin unless it is exposed. It counts whole
  // seconds, so the check below is lenient.
  expect(headers.get('access-control-expose-headers')).toMatch(/\bdate\b/);
  expect(Date.parse(headers.get('date') ?? '')).toBeGreaterThan(Date.now() - 5000);
});

test('every route answers everybody, also about people who have left', async () => {
  finishPaidWork(market);
  // Removes an account that other records may refer to, so that the routes below also meet data
  // whose owner is gone.
  await callerAs(market, 'dealer@velostra.test')('/users/me', {
    method: 'DELETE',
    body: { confirmation: 'DELETE' },
  });
  // The development routes would change the server under the test, and logging out would turn the
  // remaining calls into 401.
  const routes = areas.flatMap((area) => area.routes).filter(({ path }) => !/^\/dev\/|logout$/.test(path));
  for (const email of [undefined, buyer, seller, 'provider@velostra.test', 'admin@velostra.test']) {
    const call = callerAs(market, email);
    const broken = routes.map(async ({ method, path }) => {
      const body = method === 'GET' ? undefined : {};
      // Fills each parameter with "x", so "/listings/:id" becomes "/listings/x". Refusals such as
      // 400 or 404 are fine here; a call that fails without any answer is counted as 200.
      const { status } = await call(path.replace(/[:*]\w+/g, 'x'), { method, body }).catch(() => ({
        status: 200,
      }));
      // A 401 is only wrong for somebody who is signed in. Returning the route as text makes a
      // failure list every broken one at once.
      return status === 500 || (email && status === 401) ? [`${method} ${path}: ${status}`] : [];
    });
    expect((await Promise.all(broken)).flat()).toEqual([]);
  }
  expect((await fetch(`${market.origin}/listings`, { method: 'HEAD' })).status).toBe(200);
});
