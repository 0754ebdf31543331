import { formatPounds, numberFrom } from '@/core/formats';
import { useLastMoment, useNow } from '@/core/useNow';
import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import { Words } from '@/ui/Words';
import { LotRow } from './LotRow';
import { endOf, shortlistState, timeLine } from './shortlistRules';

interface ShortlistRowProps {
  item: WatchlistItem;
  onOpen: (auctionId: string) => void;
}

/** An auction that the dealer has saved. */
export function ShortlistRow({ item: { listing }, onOpen }: ShortlistRowProps) {
  const state = shortlistState(listing, useLastMoment([endOf(listing)]));
  const auction = listing?.auction;
  return (
    <LotRow
      photo={listing?.images?.[0]}
      title={listing?.title || 'Vehicle auction'}
      badge={state}
      action={state.label === 'LIVE' ? 'Open Auction to Bid' : 'View Auction'}
      accessibilityLabel={`Open auction for ${listing?.title || 'Vehicle'}`}
      onPress={auction?.id ? () => onOpen(auction.id) : undefined}
    >
      {auction ? (
        <>
          <Words kind="fact">{`Opening bid ${formatPounds(numberFrom(auction.startingBid))}`}</Words>
          <TimeLine listing={listing} />
        </>
      ) : null}
    </LotRow>
  );
}

const TimeLine = ({ listing }: Pick<WatchlistItem, 'listing'>) => (
  <Words kind="fact">{timeLine(listing, useNow())}</Words>
);
