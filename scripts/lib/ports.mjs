import { createServer } from 'node:net';
import { giveUp } from './processes.mjs';

function isFree(port, host) {
  return new Promise((resolve) => {
    const server = createServer();
    server.once('error', (error) => resolve(error.code !== 'EADDRINUSE' && error.code !== 'EACCES'));
    server.listen({ port, host, exclusive: true }, () => server.close(() => resolve(true)));
  });
}

/** The first free port from `preferred` upwards. */
export async function freePort(preferred) {
  for (let port = preferred; port < preferred + 100; port++) {
    // A server may hold the port on one kind of address only.
    if ((await isFree(port, '0.0.0.0')) && (await isFree(port, '::')) && (await isFree(port, '127.0.0.1')))
      return port;
  }
  return giveUp(`No port between ${preferred} and ${preferred + 99} is free.`);
}
