import type { Socket } from 'socket.io-client';
import { getAccessToken } from '@/core/authClient';
import { subscribeToConnectivity } from '@/core/networkMonitor';
import { settings } from '@/core/settings';

const WAKE_INTERVAL = 60_000;

/**
 * Connects a channel again that the client has left for good: after five attempts in vain, or when the server has
 * turned it away. Returns how to stop.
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
export function openLiveChannel(
  name: '/chat' | '/notifications',
  listen: (channel: Socket) => void,
): () => void {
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
    const { io }: typeof import('socket.io-client') = require('socket.io-client');
    const channel = io(settings.API_BASE_URL + name, {
      // Asked before every attempt: by the next one the token may have been renewed.
      auth: async (send) => {
        const fresh = await getAccessToken();
        send(fresh ? { token: fresh } : {});
      },
      transports: ['websocket'],
      reconnectionAttempts: 5,
      reconnectionDelay: 1000,
    });
    listen(channel);
    const letSleep = keepAwake(channel);
    close = () => {
      letSleep();
      channel.disconnect();
    };
  }

  void open();
  return () => {
    isWanted = false;
    close?.();
  };
}
