/*
 * Tests the whole development server from outside, through real HTTP requests and sockets: who
 * receives events, how sessions end, simulated faults, resets, CORS and a sweep over the routes.
 * Some tests also reach into the server's state to emit events or set faults directly. Waiting for
 * an event is set up before the action that causes it, because an event that arrives without a
 * listener would be missed.
 */
import { type DevServer, startDevServer } from './devServer';
import { routers } from './routers';
import { accountIdOf, createAccessToken, createApiClient, finishPaidWork } from './testClient';
import { connectSocket, nextEvent } from './testSocket';

let devServer: DevServer;
// The tests switch on faults, close accounts and reset data, so each one gets its own server.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const [buyer, seller] = ['buyer@velostra.test', 'seller@velostra.test'];

test.each(['/chat', '/notifications', '/auctions'] as const)(
  '%s sends events only to the accounts that they are for',
  async (namespace) => {
    const buyerSocket = connectSocket(devServer, namespace, createAccessToken(devServer, buyer));
    const sellerSocket = connectSocket(devServer, namespace, createAccessToken(devServer, seller));
    // Both sockets must be connected before anything is emitted, or an event could be sent before
    // its receiver has joined.
    await Promise.all([nextEvent(buyerSocket, 'connect'), nextEvent(sellerSocket, 'connect')]);
    const receivedEvents: unknown[] = [];
    sellerSocket.on('test:event', (event) => receivedEvents.push(event));
    const received = nextEvent(buyerSocket, 'test:event');
    devServer.state.sockets.emit(namespace, [accountIdOf(devServer, buyer)], 'test:event', 'for the buyer');
    expect(await received).toBe('for the buyer');
    // Absence can't be awaited, so a second event marks the end. Events reach a socket in order:
    // if the first one had leaked to the seller, it would already be in `receivedEvents` when this
    // one arrives.
    const last = nextEvent(sellerSocket, 'test:event');
    devServer.state.sockets.emit(
      namespace,
      [accountIdOf(devServer, buyer), accountIdOf(devServer, seller)],
      'test:event',
      'for both',
    );
    await last;
    expect(receivedEvents).toEqual(['for both']);
  },
);

test('a socket needs a session, and closes when the session ends', async () => {
  const refused = await nextEvent(connectSocket(devServer, '/chat', 'not a token'), 'connect_error');
  expect(refused).toMatchObject({ message: expect.stringContaining('Sign in again') });

  const token = createAccessToken(devServer, buyer);
  const socket = connectSocket(devServer, '/chat', token);
  await nextEvent(socket, 'connect');
  const closed = nextEvent(socket, 'disconnect');
  await fetch(`${devServer.origin}/hosted/auth/v1/logout`, {
    method: 'POST',
    headers: { authorization: `Bearer ${token}` },
  });
  // Socket.IO gives this reason when the server closes the connection on purpose; the client then
  // doesn't reconnect by itself.
  expect(await closed).toBe('io server disconnect');
});

test('a dropped socket reconnects', async () => {
  const socket = connectSocket(devServer, '/chat', createAccessToken(devServer, buyer));
  await nextEvent(socket, 'connect');
  const dropped = nextEvent(socket, 'disconnect');
  devServer.faults.set({ dropSockets: true });
  await dropped;
  // Nothing here calls `connect` again, so this second event proves that the client came back on
  // its own.
  await nextEvent(socket, 'connect');
});

test('simulates failed requests, no connection and slow responses', async () => {
  const call = createApiClient(devServer);
  const setFaults = (body: object) => call('/dev/faults', { body });
  await setFaults({ failPaths: '^GET /health', status: 503 });
  expect((await call('/health')).status).toBe(503);
  // New faults replace the earlier ones: offline makes the call reject instead of returning 503,
  // and once the delay is set, `/health` answers 200 again. `/dev/faults` itself has to stay
  // reachable while offline.
  await setFaults({ offline: true });
  await expect(call('/health')).rejects.toThrow();
  await setFaults({ delayMs: 80 });
  const started = Date.now();
  expect((await call('/health')).status).toBe(200);
  // Allows 5 ms less than the delay, because timers and the clock are rounded.
  expect(Date.now() - started).toBeGreaterThanOrEqual(75);
  // A lone bracket is not a valid regular expression, so it must be refused when the faults are
  // set.
  expect((await setFaults({ failPaths: '(' })).status).toBe(400);
});

test('a reset restores the sample data and ends all sessions', async () => {
  const call = createApiClient(devServer, 'buyer@velostra.test');
  await call('/users/me', { method: 'PATCH', body: { firstName: 'Changed' } });
  await createApiClient(devServer)('/dev/reset', { body: {} });
  // The client from before the reset has lost its session, while a new client can sign in and sees
  // the original name.
  expect((await call('/users/me')).status).toBe(401);
  expect((await createApiClient(devServer, 'buyer@velostra.test')('/users/me')).data.firstName).toBe(
    'Hannah',
  );
});

test('links have the origin of the request, and CORS only allows local pages', async () => {
  // Same server under another host name, to show that links follow the address of the request and
  // not the fixed `state.origin`.
  const byNumber = devServer.origin.replace('localhost', '127.0.0.1');
  await createApiClient(devServer)('/auth/send-verification', {
    body: { email: 'unconfirmed@velostra.test' },
  });
  const mails = await (await fetch(`${byNumber}/outbox.json`)).json();
  expect(JSON.stringify(mails[0].link)).toMatch(byNumber);

  const allowed = async (origin: string) =>
    (await fetch(`${devServer.origin}/health`, { headers: { origin } })).headers.get(
      'access-control-allow-origin',
    );
  expect(await allowed('http://localhost:8081')).toBe('http://localhost:8081');
  expect(await allowed('https://elsewhere.example')).toBeNull();
  const { headers } = await fetch(`${devServer.origin}/health`, {
    headers: { origin: 'http://localhost:8081' },
  });
  // Scripts on another origin can read the `date` header only if it is exposed. It has whole
  // seconds, hence the generous margin in the next check.
  expect(headers.get('access-control-expose-headers')).toMatch(/\bdate\b/);
  expect(Date.parse(headers.get('date') ?? '')).toBeGreaterThan(Date.now() - 5000);
});

test('no route fails with 500, for guests or signed-in users, even after an account was closed', async () => {
  finishPaidWork(devServer);
  await createApiClient(devServer, 'dealer@velostra.test')('/users/me', {
    method: 'DELETE',
    body: { confirmation: 'DELETE' },
  });
  // Routes under `/dev/` could reset the data or set faults during the sweep, and logging out
  // would end the session that the other calls use.
  const routes = routers
    .flatMap((router) => router.routes)
    .filter(({ path }) => !/^\/dev\/|logout$/.test(path));
  for (const email of [undefined, buyer, seller, 'provider@velostra.test', 'admin@velostra.test']) {
    const call = createApiClient(devServer, email);
    const broken = routes.map(async ({ method, path }) => {
      const body = method === 'GET' ? undefined : {};
      // Fills each parameter with `x`, so `/pictures/:file` becomes `/pictures/x`. Refusals such
      // as 400 or 404 are fine here, and a call that rejects without a status counts as 200.
      const { status } = await call(path.replace(/[:*]\w+/g, 'x'), { method, body }).catch(() => ({
        status: 200,
      }));
      // For a signed-in user 401 counts as broken too, while guests may get it. Returning the
      // route's name makes a failure readable.
      return status === 500 || (email && status === 401) ? [`${method} ${path}: ${status}`] : [];
    });
    expect((await Promise.all(broken)).flat()).toEqual([]);
  }
  expect((await fetch(`${devServer.origin}/listings`, { method: 'HEAD' })).status).toBe(200);
});
