import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { Socket } from 'socket.io-client';
import { serverNow } from '@/core/requests/serverClock';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { connectSocket } from '@/data/socket';
import {
  type AuctionEventName,
  type AuctionSocketEvent,
  type AuctionUpdater,
  eventUpdaters,
} from './auctionSnapshot';

interface AuctionSocketOptions {
  auctionId: string;
  enabled: boolean;
  /**
   * Called when the socket connects, and later when the app returns to the foreground. Earlier events may be missing.
   */
  onConnect: () => void;
  onDisconnect: () => void;
  /** Called when the server begins to send this auction's events. Any between `onConnect` and now may be missing. */
  onJoin: () => void;
  onEvent: (name: AuctionEventName, update: AuctionUpdater) => void;
}

export interface AuctionSocketState {
  /** "opening" while the socket is disabled, and then until it has connected or reported an error. */
  connection: 'opening' | 'live' | 'lost';
  /** The last bid that the socket has reported. */
  newestBid?: { id: string; bidderId: string };
  /** When the socket last reported that a late bid has extended the auction, by the server's clock. */
  extendedAt?: number;
}

const eventNames = Object.keys(eventUpdaters) as AuctionEventName[];

export function useAuctionSocket({
  auctionId,
  enabled,
  ...handlers
}: AuctionSocketOptions): AuctionSocketState {
  const [state, setState] = useState<AuctionSocketState>({ connection: 'opening' });
  const socketRef = useRef<Socket>(undefined);
  const onConnect = useEffectEvent(handlers.onConnect);
  const onDisconnect = useEffectEvent(handlers.onDisconnect);
  const onJoin = useEffectEvent(handlers.onJoin);
  const onEvent = useEffectEvent(handlers.onEvent);

  useEffect(() => {
    if (!enabled) return;
    const updateState = (change: Partial<AuctionSocketState>) =>
      setState((previous) => ({ ...previous, ...change }));

    function handleEvent<Name extends AuctionEventName>(name: Name, event: AuctionSocketEvent[Name]) {
      if (event?.auctionId === auctionId) onEvent(name, eventUpdaters[name](event));
    }

    const close = connectSocket('/auctions', (socket) => {
      let hasJoined = false;
      socketRef.current = socket;
      socket.on('connect', () => {
        hasJoined = false;
        updateState({ connection: 'live' });
        socket.emit('auction:join', auctionId);
        onConnect();
      });
      // The server sends the number of viewers after it has handled `auction:join`.
      socket.on('auction:viewers', () => {
        if (!hasJoined) onJoin();
        hasJoined = true;
      });
      socket.on('disconnect', () => {
        updateState({ connection: 'lost' });
        onDisconnect();
      });
      socket.on('connect_error', () => updateState({ connection: 'lost' }));
      for (const name of eventNames) socket.on(name, (event) => handleEvent(name, event));
      socket.on('bid:new', (bid: AuctionSocketEvent['bid:new']) => {
        if (bid?.auctionId !== auctionId) return;
        updateState({
          newestBid: { id: bid.bidId, bidderId: bid.bidderId },
          ...(bid.newEndTime && { extendedAt: serverNow() }),
        });
      });
    });
    return () => {
      // Closing the socket here must not report a lost connection.
      socketRef.current?.off('disconnect');
      close();
      socketRef.current = undefined;
      updateState({ connection: 'opening' });
    };
  }, [auctionId, enabled]);

  // In the background, the connection may be lost without a `disconnect` event. `emit` makes `socket.io-client`
  // reconnect if the server's last ping is too old.
  useOnAppForeground(() => {
    if (!socketRef.current) return;
    socketRef.current.emit('auction:join', auctionId);
    handlers.onConnect();
  });
  return state;
}
