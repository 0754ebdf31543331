import { formatPounds, numberFrom } from '@/core/formats';
import { useLatestPassedTime, useNow } from '@/core/useNow';
import type { WatchlistItem } from '@/data/watchlist/watchlistApi';
import { AppText } from '@/ui/AppText';
import { LotRow } from './LotRow';
import { auctionTimeText, getAuctionEndTime, shortlistBadge } from './shortlistRules';

interface ShortlistRowProps {
  item: WatchlistItem;
  onOpen: (auctionId: string) => void;
}

export function ShortlistRow({ item: { listing }, onOpen }: ShortlistRowProps) {
  const badge = shortlistBadge(listing, useLatestPassedTime([getAuctionEndTime(listing)]));
  const auction = listing?.auction;
  return (
    <LotRow
      photo={listing?.images?.[0]}
      title={listing?.title || 'Vehicle auction'}
      badge={badge}
      action={badge.label === 'LIVE' ? 'Open Auction to Bid' : 'View Auction'}
      accessibilityLabel={`Open auction for ${listing?.title || 'Vehicle'}`}
      onPress={auction?.id ? () => onOpen(auction.id) : undefined}
    >
      {auction ? (
        <>
          <AppText kind="fact">{`Opening bid ${formatPounds(numberFrom(auction.startingBid))}`}</AppText>
          <AuctionTime listing={listing} />
        </>
      ) : null}
    </LotRow>
  );
}

const AuctionTime = ({ listing }: Pick<WatchlistItem, 'listing'>) => (
  <AppText kind="fact">{auctionTimeText(listing, useNow())}</AppText>
);
