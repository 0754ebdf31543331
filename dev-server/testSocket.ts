/*
 * Opens socket.io connections for tests and closes them after each test, using a shared list of
 * open sockets.
 */
import { io, type Socket } from 'socket.io-client';
import type { DevServer } from './devServer';
import type { SocketNamespace } from './kit/serverState';

const sockets: Socket[] = [];
afterEach(() => {
  // splice(0) empties the list as it hands over the sockets, so the next test starts with none.
  for (const socket of sockets.splice(0)) socket.close();
});

/** The socket closes when the test ends. */
export function connectSocket({ origin }: DevServer, namespace: SocketNamespace, token: string): Socket {
  const socket = io(`${origin}${namespace}`, {
    transports: ['websocket'],
    auth: { token },
    reconnectionDelay: 10,
    forceNew: true,
  });
  sockets.push(socket);
  return socket;
}

/**
 * Call this before triggering the event, since an event that has already arrived is not replayed.
 */
export const nextEvent = <T = unknown>(socket: Socket, event: string) =>
  new Promise<T>((resolve) => void socket.once(event, resolve));
