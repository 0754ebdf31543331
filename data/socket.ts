import type { Socket } from 'socket.io-client';
import { subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';

type SocketNamespace = '/chat' | '/notifications' | '/auctions';

const RECONNECT_INTERVAL = 60_000;
/** How the client tries again. Sockets with the same options share a connection. */
const reconnectOptions = {
  '/chat': { reconnectionAttempts: 5 },
  '/notifications': { reconnectionAttempts: 5 },
  // In an auction every second may count.
  '/auctions': { forceNew: true, reconnectionDelayMax: 10_000, timeout: 10_000 },
};

/**
 * Connects a socket again that the client has left for good: after its last attempt in vain, or when the server has
 * turned it away. Without a network it rests, and comes back at once with it. Returns how to stop.
 */
function keepConnected(socket: Socket): () => void {
  let hasGivenUp = false;
  socket.io.on('reconnect_failed', () => {
    hasGivenUp = true;
  });
  socket.io.on('open', () => {
    hasGivenUp = false;
  });
  // While the client is still at it, another call would connect twice, and everything would arrive twice.
  const reconnect = () => {
    if (hasGivenUp || !socket.active) socket.connect();
  };
  const timer = setInterval(reconnect, RECONNECT_INTERVAL);
  const stopWatching = subscribeToConnectivity((online) => {
    if (online) reconnect();
    // By itself, a connection takes most of a minute to notice that nothing comes through any more.
    else socket.disconnect();
  });
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/**
 * Connects the signed-in user to a socket of the marketplace. `addListeners` gets the connection before it opens.
 * Returns how to close it, also while it is still being made.
 */
export function connectSocket(name: SocketNamespace, addListeners: (socket: Socket) => void): () => void {
  let isActive = true;
  let close: (() => void) | undefined;

  async function open() {
    const token = await getAccessToken();
    if (!isActive) return;
    if (!token) {
      console.warn('No token available for WebSocket connection');
      return;
    }
    // Read only now: guests don't need it, and nobody needs it for the first screen.
    const { io } = await import('socket.io-client');
    if (!isActive) return;
    const socket = io(settings.API_BASE_URL + name, {
      // Asked before every attempt: by the next one the token may have been renewed.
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
    // Without a network the client's own file can't come either.
    open().catch(() => {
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
