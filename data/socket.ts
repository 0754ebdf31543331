import type { Socket } from 'socket.io-client';
import { subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';

type SocketNamespace = '/chat' | '/notifications' | '/auctions';

const RECONNECT_INTERVAL = 60_000;
/** `/chat` and `/notifications` may share one connection of `socket.io-client`, so give both the same options. */
const reconnectOptions = {
  '/chat': { reconnectionAttempts: 5 },
  '/notifications': { reconnectionAttempts: 5 },
  // `/auctions` has its own connection, and retries without a limit.
  '/auctions': { forceNew: true, reconnectionDelayMax: 10_000, timeout: 10_000 },
};

/**
 * Reconnects a socket after `socket.io-client` has stopped retrying, or after the server has rejected or closed the
 * connection. Disconnects the socket when the API can't be reached. Returns a function that ends both.
 */
function keepConnected(socket: Socket): () => void {
  let hasGivenUp = false;
  socket.io.on('reconnect_failed', () => {
    hasGivenUp = true;
  });
  socket.io.on('open', () => {
    hasGivenUp = false;
  });
  // While the socket is still connecting, another `connect()` could join the namespace twice, and every event would
  // arrive twice.
  const reconnect = () => {
    if (hasGivenUp || !socket.active) socket.connect();
  };
  const timer = setInterval(reconnect, RECONNECT_INTERVAL);
  const stopWatching = subscribeToConnectivity((online) => {
    if (online) reconnect();
    // By default, socket.io takes up to 45 seconds to notice a lost connection.
    else socket.disconnect();
  });
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/**
 * Connects the signed-in user to a namespace of the API. `addListeners` is called before the socket connects. Returns a
 * function that closes the socket, even while it is still connecting.
 */
export function connectSocket(name: SocketNamespace, addListeners: (socket: Socket) => void): () => void {
  let isActive = true;
  let close: (() => void) | undefined;

  async function open() {
    const token = await getAccessToken();
    if (!isActive) return;
    if (!token) throw new Error('No token available for WebSocket connection');
    // Load the library only now, because guests don't need it.
    const { io } = await import('socket.io-client');
    if (!isActive) return;
    const socket = io(settings.API_BASE_URL + name, {
      // Called each time before the socket joins the namespace, since the token may have been refreshed.
      auth: async (send) => {
        const newToken = await getAccessToken();
        send(newToken ? { token: newToken } : {});
      },
      transports: ['websocket'],
      reconnectionDelay: 1000,
      ...reconnectOptions[name],
    });
    addListeners(socket);
    const stopReconnecting = keepConnected(socket);
    close = () => {
      stopReconnecting();
      socket.disconnect();
    };
  }

  function start() {
    // `import()` fails in a browser that is offline, and the token may not be renewable at the moment. Try again later.
    open().catch((error) => {
      console.warn('The socket could not be opened:', error);
      const timer = setTimeout(start, RECONNECT_INTERVAL);
      close = () => clearTimeout(timer);
    });
  }

  start();
  return () => {
    isActive = false;
    close?.();
  };
}
