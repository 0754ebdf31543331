import type { Socket } from 'socket.io-client';
import { getAccessToken } from '@/core/authClient';
import { subscribeToConnectivity } from '@/core/networkMonitor';
import { settings } from '@/core/settings';

/**
 * Connects the signed-in user to a live channel of the marketplace. `listen` gets the connection before it opens.
 * Returns how to close it, also while it is still being made.
 */
export function openLiveChannel(
  name: '/chat' | '/notifications',
  listen: (channel: Socket) => void,
): () => void {
  let channel: Socket | undefined;
  let isWanted = true;
  let stopWatching: (() => void) | undefined;

  async function open() {
    const token = await getAccessToken();
    if (!isWanted) return;
    if (!token) {
      console.warn('No token available for WebSocket connection');
      return;
    }
    // Read only now: guests don't need it, and nobody needs it for the first screen.
    const { io }: typeof import('socket.io-client') = require('socket.io-client');
    channel = io(settings.API_BASE_URL + name, {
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
    // After a long cut the client has given up by itself; the network's return wakes it.
    stopWatching = subscribeToConnectivity((online) => {
      if (online && !channel?.connected) channel?.connect();
    });
  }

  void open();
  return () => {
    isWanted = false;
    stopWatching?.();
    channel?.disconnect();
  };
}
