/*
 * Words the messages about an auction and sends them to the seller, a bidder or both. Each
 * exported function picks the recipients and the text, then passes them to `tell`, which adds the
 * link and ids that all notices share and calls `notify`. Nothing here changes the auction or its
 * listing.
 */
import type { World } from '../kit/world';
import { asPounds } from './auctionRules';
import type { Auction, Bid } from './auctions';
import type { Listing } from './listings';
import { notify } from './notifications';

type Lot = { auction: Auction; listing: Listing };

function tell(
  world: World,
  accountId: string,
  { auction, listing }: Lot,
  type: string,
  title: string,
  message: string,
) {
  // `retailAlreadyLive` says only that the listing has a linked one; the status of that other
  // listing is not looked at.
  notify(world, accountId, {
    type,
    title,
    message,
    link: `/auctions/live/${auction.id}`,
    entityType: 'AUCTION',
    entityId: auction.id,
    auctionId: auction.id,
    data: { listingId: listing.id, retailAlreadyLive: listing.linkedListingId !== null },
  });
}

export function noticeOfBid(world: World, lot: Lot, bid: Bid, outbid: Bid | undefined): void {
  const { title, sellerId } = lot.listing;
  const amount = asPounds(bid.amount);
  tell(
    world,
    sellerId,
    lot,
    'BID_PLACED',
    `New bid: ${amount}`,
    `A dealer has bid ${amount} for your ${title}.`,
  );
  // A dealer who raises their own bid is not told of being outbid. The seller hears of every bid,
  // and a first bid has no `outbid`.
  if (outbid && outbid.bidderId !== bid.bidderId) {
    const message = `The highest bid for the ${title} is now ${amount}.`;
    tell(world, outbid.bidderId, lot, 'OUTBID', 'You have been outbid', message);
  }
}

export function noticeOfSale(world: World, lot: Lot, buyerId: string, price: number): void {
  const { title, sellerId } = lot.listing;
  const amount = asPounds(price);
  // The fee and the 72 hours are fixed text, so a change to the fee or its deadline has to be made
  // here too.
  const next = 'Pay the £125 buyer fee within 72 hours to reach the seller.';
  tell(world, buyerId, lot, 'AUCTION_WON', `You won the ${title}`, `It is yours for ${amount}. ${next}`);
  const message = `It went for ${amount}. We will tell you when the buyer has paid the platform fee.`;
  tell(world, sellerId, lot, 'AUCTION_ENDED', `Your ${title} is sold`, message);
}

export function noticeOfNoSale(world: World, lot: Lot, highest: Bid | undefined): void {
  const { title, sellerId } = lot.listing;
  // Without a bid there is no offer to decide on, so only the seller is told. Otherwise both sides
  // learn that the highest bid stays open as an offer.
  if (!highest) {
    const message = `Nobody bid for your ${title}. You can put it up again or offer it at a fixed price.`;
    tell(world, sellerId, lot, 'AUCTION_ENDED_NO_SALE', 'Your auction ended without bids', message);
    return;
  }
  const amount = asPounds(highest.amount);
  const toSeller = `The highest bid for your ${title} was ${amount}. You have 72 hours to accept or decline it.`;
  tell(world, sellerId, lot, 'AUCTION_ENDED_NO_SALE', 'Your auction ended below the reserve', toSeller);
  const toBidder = `Your ${amount} for the ${title} is below the reserve. The seller has 72 hours to accept it.`;
  tell(world, highest.bidderId, lot, 'AUCTION_ENDED', 'Your bid stands as an offer', toBidder);
}

export function noticeOfDecline(world: World, lot: Lot, bidderId: string): void {
  const message = `The seller of the ${lot.listing.title} has declined your offer. No fee is due.`;
  tell(world, bidderId, lot, 'AUCTION_OFFER_DECLINED', 'Your offer was declined', message);
}

export function noticeOfBuyItNow(world: World, lot: Lot): void {
  const { auction, listing } = lot;
  // The fallback to 0 satisfies the type; the notice makes sense only for an auction that has a
  // Buy It Now price.
  const message = `A dealer wants your ${listing.title} for ${asPounds(auction.buyItNowPrice ?? 0)}. Confirm or decline before the auction closes.`;
  tell(world, listing.sellerId, lot, 'AUCTION_BUY_IT_NOW', 'Buy It Now requested', message);
}
