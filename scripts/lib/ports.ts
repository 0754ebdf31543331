import { createServer } from 'node:net';
import { exitWithError } from './processes';

function isFree(port: number, host: string): Promise<boolean> {
  return new Promise((resolve) => {
    const server = createServer();
    server.once('error', ({ code }: NodeJS.ErrnoException) =>
      resolve(code !== 'EADDRINUSE' && code !== 'EACCES'),
    );
    server.listen({ port, host, exclusive: true }, () => server.close(() => resolve(true)));
  });
}

/** Returns the first free port from `preferred` upwards. */
export async function findFreePort(preferred: number): Promise<number> {
  for (let port = preferred; port < preferred + 100; port++) {
    // Another server may use the port on IPv4 only, or on IPv6 only.
    if ((await isFree(port, '0.0.0.0')) && (await isFree(port, '::')) && (await isFree(port, '127.0.0.1')))
      return port;
  }
  return exitWithError(`No port between ${preferred} and ${preferred + 99} is free.`);
}
