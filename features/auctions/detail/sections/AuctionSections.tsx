/*
 * Lays out the auction page below its header data: gallery, notices, the cards for selling and
 * buying, and three tabs. `live` is handed down to nearly all sections, and several of them decide
 * for themselves whether to render anything. The loaded vehicle is preferred over the route's
 * listing, which fills the gallery until newer data is there.
 */
import { useState } from 'react';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { toStringArray } from '@/data/listings/carListing';
import { getConsoleState } from '@/features/auctions/detail/bidRules';
import { SellerBox } from '@/features/auctions/detail/console/SellerBox';
import { BidsTab } from '@/features/auctions/detail/tabs/BidsTab';
import { DetailsTab } from '@/features/auctions/detail/tabs/DetailsTab';
import { SellerTab } from '@/features/auctions/detail/tabs/SellerTab';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { isSecureUrl } from '@/platform/safeUrl';
import { Chips } from '@/ui/Chips';
import { AcceptBidCard } from './AcceptBidCard';
import { AuctionGallery } from './AuctionGallery';
import { AuctionNotices } from './AuctionNotices';
import { BiddingNotes } from './BiddingNotes';
import { BuyItNowCard } from './BuyItNowCard';
import { OwnBids } from './OwnBids';

interface AuctionSectionsProps {
  /** The route's parameter. `live.auction.listing` is newer, but may be missing. */
  listing: ListingParam;
  live: LiveAuction;
  /** The 3D damage report only loads after the user has scrolled. */
  hasScrolled: boolean;
}

export function AuctionSections({ listing, live, hasScrolled }: AuctionSectionsProps) {
  // Kept here, so the chosen tab survives updates of `live`. Only the chosen tab is mounted, so
  // any state inside a tab is lost on switching.
  const [tab, setTab] = useState<'details' | 'bids' | 'seller'>('details');
  const { auction, bidRows } = live;
  // Turns null into undefined. Without a vehicle the details tab stays empty, while its chip can
  // still be chosen.
  const vehicle = auction.listing ?? undefined;
  // An empty list counts as no photos, so the gallery then takes the images of the route's
  // listing.
  const photos = toStringArray(vehicle?.images) ?? [];
  // The viewer's own bids and the bidding notes belong together and appear only in the console's
  // `bidding` state. In other states, such as `viewOnly`, neither is shown.
  const isBidding = getConsoleState(live) === 'bidding';
  return (
    <>
      <AuctionGallery
        listing={listing}
        photos={(photos.length > 0 ? photos : listing.images).filter(isSecureUrl)}
        isImported={vehicle?.isImported ?? listing.isImported}
      />
      <AuctionNotices live={live} />
      {/* The console shows the Buy It Now request instead of the `SellerBox`, so show the box here. */}
      {live.may.replyToBuyItNow ? <SellerBox live={live} /> : null}
      <AcceptBidCard live={live} />
      <BuyItNowCard live={live} />
      {isBidding ? (
        <>
          <OwnBids live={live} />
          <BiddingNotes live={live} />
        </>
      ) : null}
      <Chips
        label="Auction"
        chips={[
          { id: 'details', label: 'DETAILS' },
          { id: 'bids', label: 'BIDS', count: bidRows.length },
          { id: 'seller', label: 'SELLER' },
        ]}
        chosen={tab}
        onChoose={setTab}
      />
      {tab === 'details' && vehicle ? (
        <DetailsTab auction={auction} listing={vehicle} damage={live.damage} hasScrolled={hasScrolled} />
      ) : null}
      {tab === 'bids' ? <BidsTab live={live} /> : null}
      {tab === 'seller' ? <SellerTab live={live} /> : null}
    </>
  );
}
