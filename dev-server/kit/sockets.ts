/*
 * Runs the Socket.IO side of the dev server and delivers events to signed-in accounts. `open`
 * attaches it to the HTTP server and must run before clients can connect. Each socket is checked
 * for a session and joins one room for its account and one for its session; `emit` and
 * `disconnect` later address those rooms.
 */
import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import { getOrCreateAccount } from '../accounts/records';
import { getSession } from '../signIn/records';
import type { Router } from './routes';
import { type ServerState, type SocketEvents, socketNamespaces } from './serverState';
import { isLocalUrl } from './urls';

type SocketServer = SocketEvents & {
  open(http: HttpServer, state: ServerState, routers: Router[]): void;
  close(): Promise<void>;
};

export function createSocketServer(): SocketServer {
  const io = new Server({ transports: ['websocket'], serveClient: false });
  return {
    open(http, state, routers) {
      io.attach(http, {
        allowRequest({ headers: { origin } }, decide) {
          // Requests without an `Origin` header are accepted, as clients outside a browser often
          // send none. `socketsDown` is read at each handshake, so changing it doesn't close open
          // sockets.
          decide(null, !state.faults.socketsDown && (!origin || isLocalUrl(origin)));
        },
      });
      for (const namespaceName of socketNamespaces) {
        const namespace = io.of(namespaceName);
        // Runs before "connection", so the routers' handlers can rely on `socket.data.user`.
        namespace.use((socket, next) => {
          const session = getSession(state, String(socket.handshake.auth.token ?? ''));
          if (!session) return next(new Error('Your session has ended. Sign in again.'));
          socket.data.user = getOrCreateAccount(state, session.login);
          socket.join([`account:${session.login.id}`, `session:${session.sessionId}`]);
          next();
        });
        namespace.on('connection', (socket) => {
          for (const router of routers)
            router.onConnection?.[namespaceName]?.(socket, socket.data.user, state);
        });
      }
    },
    emit(namespaceName, to, event, payload) {
      // Account ids "a" and "b" become the rooms "account:a" and "account:b".
      const rooms = Array.isArray(to) ? to.map((id) => `account:${id}`) : [to.room];
      // An empty list of rooms would make Socket.IO send the event to all sockets.
      if (rooms.length > 0) io.of(namespaceName).to(rooms).emit(event, payload);
    },
    disconnect(sessionId) {
      for (const namespaceName of socketNamespaces) {
        const namespace = io.of(namespaceName);
        // `socket.io-client` reconnects by itself after `conn.close`, but not after `disconnectSockets`.
        if (sessionId) namespace.in(`session:${sessionId}`).disconnectSockets(true);
        else for (const socket of namespace.sockets.values()) socket.conn.close();
      }
    },
    close: () => io.close(),
  };
}
