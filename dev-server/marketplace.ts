/*
 * Starts a local marketplace server and returns a handle with its state, a reset and a way to
 * close it. One `world` object is shared by the request handlers, the live server and the clock
 * that ticks the areas. The sample data is planted once the address is known and before the live
 * server opens.
 */
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { setInterval } from 'node:timers';
import { areas } from './areas';
import { Faults } from './kit/faults';
import { liveServer } from './kit/live';
import { Outbox } from './kit/outbox';
import { serve } from './kit/server';
import type { World } from './kit/world';
import { plantSample } from './sample';

type Options = {
  /** 0 takes any free port. */
  port?: number;
  /** Print nothing about refused requests. */
  quiet?: boolean;
  /** Let phones on this network in, too. */
  lan?: boolean;
};

export type Marketplace = Awaited<ReturnType<typeof startMarketplace>>;

export async function startMarketplace({ port = 0, quiet = true, lan = false }: Options = {}) {
  const live = liveServer();
  const outbox = new Outbox();
  const faults = new Faults(() => live.drop());
  const reset = () => {
    faults.set();
    live.drop();
    outbox.clear();
    world.kept.clear();
    plantSample(world);
  };
  const world: World = { origin: '', outbox, live, faults, kept: new Map(), reset };
  const http = serve(world, areas, quiet);
  http.listen(port, lan ? undefined : '127.0.0.1');
  await once(http, 'listening');
  // With port 0 the system picks the port, so the address can only be read after the server is
  // listening.
  world.origin = `http://localhost:${(http.address() as AddressInfo).port}`;
  reset();
  live.open(http, world, areas);
  // Unreferenced, so that the clock alone doesn't keep the process running.
  const clock = setInterval(() => {
    for (const area of areas) area.keepTime?.(world);
  }, 500).unref();

  return {
    origin: world.origin,
    world,
    outbox,
    faults,
    reset,
    async close() {
      clearInterval(clock);
      http.closeAllConnections();
      await live.close();
      world.kept.clear();
    },
  };
}
