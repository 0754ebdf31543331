/*
 * Builds the development server from its parts and hands back the controls that tests and tools
 * use. HTTP routes, sockets and the timer share one `state` object, so a change made through one
 * of them is seen by the others. The order of starting matters: listen, learn the port, fill in
 * the origin, load the sample data, then open the sockets.
 */
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { setInterval } from 'node:timers';
import { Faults } from './kit/faults';
import { Outbox } from './kit/outbox';
import { createHttpServer } from './kit/server';
import type { ServerState } from './kit/serverState';
import { createSocketServer } from './kit/sockets';
import { routers } from './routers';
import { seedSample } from './sample';

type Options = {
  /** 0 picks a free port. */
  port?: number;
  /** Only log unexpected errors, not every failed request. */
  quiet?: boolean;
  /** Accept connections from phones in the local network. */
  lan?: boolean;
};

export type DevServer = Awaited<ReturnType<typeof startDevServer>>;

export async function startDevServer({ port = 0, quiet = true, lan = false }: Options = {}) {
  const sockets = createSocketServer();
  const outbox = new Outbox();
  const faults = new Faults(() => sockets.disconnect());
  const reset = () => {
    faults.set();
    sockets.disconnect();
    outbox.clear();
    // The stores must be emptied before seeding, or old records would mix with the sample.
    state.stores.clear();
    seedSample(state);
  };
  const state: ServerState = { origin: '', outbox, sockets, faults, stores: new Map(), reset };
  const http = createHttpServer(state, routers, quiet);
  http.listen(port, lan ? undefined : '127.0.0.1');
  await once(http, 'listening');
  // With port 0 the number is known only after listening. Seeding comes later because picture URLs
  // contain the origin.
  state.origin = `http://localhost:${(http.address() as AddressInfo).port}`;
  reset();
  sockets.open(http, state, routers);
  // `unref` keeps this timer from holding the process open.
  const tickTimer = setInterval(() => {
    for (const router of routers) router.onTick?.(state);
  }, 500).unref();

  return {
    origin: state.origin,
    state,
    outbox,
    faults,
    reset,
    async close() {
      clearInterval(tickTimer);
      http.closeAllConnections();
      await sockets.close();
      state.stores.clear();
    },
  };
}
