/*
 * Runs the Socket.IO side of the server, with one channel for each live space. A connection passes
 * the origin check, then the session check, and only then reaches the handlers of the areas. The
 * rooms joined during the session check are what tell and drop later use to find the right
 * sockets.
 */
import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import { accountFor } from '../accounts/records';
import { readSession } from '../signIn/records';
import { isLocalAddress } from './addresses';
import type { Area } from './routes';
import { type LiveEvents, liveSpaces, type World } from './world';

type LiveServer = LiveEvents & {
  open(http: HttpServer, world: World, areas: Area[]): void;
  close(): Promise<void>;
};

/** The live channels. Each connection joins the rooms of its account and its session. */
export function liveServer(): LiveServer {
  const io = new Server({ transports: ['websocket'], serveClient: false });
  return {
    open(http, world, areas) {
      io.attach(http, {
        allowRequest({ headers: { origin } }, decide) {
          // Runs before a connection is accepted, so liveDown does not end open ones. Clients that
          // send no origin, as programs other than browsers often do, are let in.
          decide(null, !world.faults.liveDown && (!origin || isLocalAddress(origin)));
        },
      });
      for (const space of liveSpaces) {
        const channel = io.of(space);
        channel.use((socket, next) => {
          const session = readSession(world, String(socket.handshake.auth.token ?? ''));
          if (!session) return next(new Error('Your session has ended. Sign in again.'));
          // Set before next(), as the connection handler passes this user on to the areas.
          socket.data.user = accountFor(world, session.login);
          socket.join([`account:${session.login.id}`, `session:${session.sessionId}`]);
          next();
        });
        channel.on('connection', (socket) => {
          for (const area of areas) area.live?.[space]?.(socket, socket.data.user, world);
        });
      }
    },
    tell(space, to, event, payload) {
      // A list holds account ids; otherwise `to` names a single room, such as that of one session.
      const rooms = Array.isArray(to) ? to.map((id) => `account:${id}`) : [to.room];
      // Socket.IO takes no room at all for everybody.
      if (rooms.length > 0) io.of(space).to(rooms).emit(event, payload);
    },
    drop(sessionId) {
      for (const space of liveSpaces) {
        // Sockets are dropped channel by channel, as each channel keeps its own rooms.
        const channel = io.of(space);
        // Who is signed out stays away; who lost the line comes back.
        if (sessionId) channel.in(`session:${sessionId}`).disconnectSockets(true);
        else for (const socket of channel.sockets.values()) socket.conn.close();
      }
    },
    close: () => io.close(),
  };
}
