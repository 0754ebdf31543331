import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { Socket } from 'socket.io-client';
import { serverNow } from '@/core/requests/serverClock';
import { useAppReturn } from '@/core/useAppReturn';
import { openLiveChannel } from '@/data/liveChannel';
import { type AuctionEventName, type AuctionSocketEvent, eventUpdates, type Update } from './heldAuction';

interface AuctionLine {
  auctionId: string;
  isWanted: boolean;
  /** The connection has been made. Nobody tells what happened before. */
  onConnect: () => void;
  /** The connection has broken. */
  onLose: () => void;
  /** From now on no event is missed. One may have slipped by since the connection was made. */
  onJoin: () => void;
  onEvent: (name: AuctionEventName, update: Update) => void;
}

/** What has come over the line itself. */
export interface LineNews {
  /** Until it is up for the first time, the line is neither live nor lost. */
  connection: 'opening' | 'live' | 'lost';
  /** The last bid that came in live. */
  newestBid?: { id: string; bidderId: string };
  /** When a late bid last moved the end. */
  extendedAt?: number;
}

const eventNames = Object.keys(eventUpdates) as AuctionEventName[];

/** Follows an auction live for as long as that is wanted. */
export function useAuctionLine({ auctionId, isWanted, ...listener }: AuctionLine): LineNews {
  const [news, setNews] = useState<LineNews>({ connection: 'opening' });
  const channel = useRef<Socket>(undefined);
  const onConnect = useEffectEvent(listener.onConnect);
  const onLose = useEffectEvent(listener.onLose);
  const onJoin = useEffectEvent(listener.onJoin);
  const onEvent = useEffectEvent(listener.onEvent);

  useEffect(() => {
    if (!isWanted) return;
    const tell = (change: Partial<LineNews>) => setNews((before) => ({ ...before, ...change }));

    function hear<Name extends AuctionEventName>(name: Name, event: AuctionSocketEvent[Name]) {
      if (event?.auctionId === auctionId) onEvent(name, eventUpdates[name](event));
    }

    const close = openLiveChannel('/auctions', (opened) => {
      let isIn = false;
      channel.current = opened;
      opened.on('connect', () => {
        isIn = false;
        tell({ connection: 'live' });
        opened.emit('auction:join', auctionId);
        onConnect();
      });
      // The first count says that the server has let the phone in.
      opened.on('auction:viewers', () => {
        if (!isIn) onJoin();
        isIn = true;
      });
      opened.on('disconnect', () => {
        tell({ connection: 'lost' });
        onLose();
      });
      opened.on('connect_error', () => tell({ connection: 'lost' }));
      for (const name of eventNames) opened.on(name, (event) => hear(name, event));
      opened.on('bid:new', (bid: AuctionSocketEvent['bid:new']) => {
        if (bid?.auctionId !== auctionId) return;
        tell({
          newestBid: { id: bid.bidId, bidderId: bid.bidderId },
          ...(bid.newEndTime && { extendedAt: serverNow() }),
        });
      });
    });
    return () => {
      // Who closes the line hasn't lost it.
      channel.current?.off('disconnect');
      close();
      channel.current = undefined;
      tell({ connection: 'opening' });
    };
  }, [auctionId, isWanted]);

  // While the app slept, the connection may have died without a word. Using it brings that to light.
  useAppReturn(() => {
    if (!channel.current) return;
    channel.current.emit('auction:join', auctionId);
    listener.onConnect();
  });
  return news;
}
