import type { Socket } from 'socket.io-client';
import { subscribeToConnectivity } from '@/core/requests/networkMonitor';
import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';

type ChannelName = '/chat' | '/notifications' | '/auctions';

const WAKE_INTERVAL = 60_000;
/** How the client tries again. Channels with the same way share a connection. */
const persistence = {
  '/chat': { reconnectionAttempts: 5 },
  '/notifications': { reconnectionAttempts: 5 },
  // In an auction every second may count.
  '/auctions': { forceNew: true, reconnectionDelayMax: 10_000, timeout: 10_000 },
};

/**
 * Connects a channel again that the client has left for good: after its last attempt in vain, or when the server has
 * turned it away. Without a network it rests, and comes back at once with it. Returns how to stop.
 */
function keepAwake(channel: Socket): () => void {
  let hasGivenUp = false;
  channel.io.on('reconnect_failed', () => {
    hasGivenUp = true;
  });
  channel.io.on('open', () => {
    hasGivenUp = false;
  });
  // While the client is still at it, another call would connect twice, and everything would arrive twice.
  const wake = () => {
    if (hasGivenUp || !channel.active) channel.connect();
  };
  const timer = setInterval(wake, WAKE_INTERVAL);
  const stopWatching = subscribeToConnectivity((online) => {
    if (online) wake();
    // By itself, a connection takes most of a minute to notice that nothing comes through any more.
    else channel.disconnect();
  });
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/**
 * Connects the signed-in user to a live channel of the marketplace. `listen` gets the connection before it opens.
 * Returns how to close it, also while it is still being made.
 */
export function openLiveChannel(name: ChannelName, listen: (channel: Socket) => void): () => void {
  let isWanted = true;
  let close: (() => void) | undefined;

  async function open() {
    const token = await getAccessToken();
    if (!isWanted) return;
    if (!token) {
      console.warn('No token available for WebSocket connection');
      return;
    }
    // Read only now: guests don't need it, and nobody needs it for the first screen.
    const { io } = await import('socket.io-client');
    if (!isWanted) return;
    const channel = io(settings.API_BASE_URL + name, {
      // Asked before every attempt: by the next one the token may have been renewed.
      auth: async (send) => {
        const fresh = await getAccessToken();
        send(fresh ? { token: fresh } : {});
      },
      transports: ['websocket'],
      reconnectionDelay: 1000,
      ...persistence[name],
    });
    listen(channel);
    const letSleep = keepAwake(channel);
    close = () => {
      letSleep();
      channel.disconnect();
    };
  }

  function begin() {
    // Without a network the client's own file can't come either.
    open().catch(() => {
      const timer = setTimeout(begin, WAKE_INTERVAL);
      close = () => clearTimeout(timer);
    });
  }

  begin();
  return () => {
    isWanted = false;
    close?.();
  };
}
