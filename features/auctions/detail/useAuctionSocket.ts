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
  /** The connection has been made. Nobody tells what happened before. */
  onConnect: () => void;
  /** The connection has broken. */
  onDisconnect: () => void;
  /** From now on no event is missed. One may have slipped by since the connection was made. */
  onJoin: () => void;
  onEvent: (name: AuctionEventName, update: AuctionUpdater) => void;
}

/** What has come over the socket itself. */
export interface AuctionSocketState {
  /** Until it is up for the first time, the socket is neither live nor lost. */
  connection: 'opening' | 'live' | 'lost';
  /** The last bid that came in live. */
  newestBid?: { id: string; bidderId: string };
  /** When a late bid last moved the end. */
  extendedAt?: number;
}

const eventNames = Object.keys(eventUpdaters) as AuctionEventName[];

/** Follows an auction live for as long as that is wanted. */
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
      // The first count says that the server has let the phone in.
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
      // Who closes the socket hasn't lost it.
      socketRef.current?.off('disconnect');
      close();
      socketRef.current = undefined;
      updateState({ connection: 'opening' });
    };
  }, [auctionId, enabled]);

  // While the app slept, the connection may have died without a word. Using it brings that to light.
  useOnAppForeground(() => {
    if (!socketRef.current) return;
    socketRef.current.emit('auction:join', auctionId);
    handlers.onConnect();
  });
  return state;
}
