import { io, type Socket } from 'socket.io-client';
import type { LiveSpace } from './kit/world';
import type { Marketplace } from './marketplace';

const sockets: Socket[] = [];
afterEach(() => {
  for (const socket of sockets.splice(0)) socket.close();
});

/** A live connection with this access token. It ends with the test. */
export function connect({ origin }: Marketplace, space: LiveSpace, token: string): Socket {
  const socket = io(`${origin}${space}`, {
    transports: ['websocket'],
    auth: { token },
    reconnectionDelay: 10,
    forceNew: true,
  });
  sockets.push(socket);
  return socket;
}

/** What comes with the next event of this name. */
export const next = <T = unknown>(socket: Socket, event: string) =>
  new Promise<T>((resolve) => void socket.once(event, resolve));
