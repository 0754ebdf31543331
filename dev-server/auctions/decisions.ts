import { refuse } from '../kit/refusals';
import { iso } from '../kit/time';
import type { World } from '../kit/world';
import { isPublic, type Listing } from '../listings/records';
import { notifyAll } from '../notifications/records';
import type { Side } from '../offers/records';
import { savedCarsIn } from '../watchlist/records';
import { needLive } from './bidding';
import { endAuction } from './ending';
import {
  noticesOfBuyItNow,
  noticesOfBuyItNowDecline,
  noticesOfCancellation,
  noticesOfDecline,
} from './notices';
import {
  type Auction,
  at,
  auctionOf,
  type Bid,
  clearBuyItNow,
  isRunning,
  listingOf,
  reserveMet,
  tellFollowers,
} from './records';
import { BUY_IT_NOW_ANSWER_MS, openingBid, PROVISIONAL_MS } from './rules';

/** The highest bid, while it stands below the reserve and the seller may still take it. */
export function provisionalOffer(world: World, auction: Auction): Bid | undefined {
  const { type, status } = listingOf(world, auction);
  const isUnsold = status === 'DRAFT' || (type === 'CLASSIFIED' && status === 'ACTIVE');
  const isOpen = isUnsold && at(auction.provisionalOfferedAt) + PROVISIONAL_MS > Date.now();
  return isOpen ? auction.bids.find(({ id }) => id === auction.provisionalOfferBidId) : undefined;
}

/** The seller takes the highest bid, though it is below the reserve. */
export function acceptBid(world: World, auction: Auction, bidId: string): void {
  const offered = auction.status === 'ACTIVE' ? needLive(auction).bids[0] : provisionalOffer(world, auction);
  if (!offered) refuse(409, 'There is no offer left to accept.');
  if (offered.id !== bidId) refuse(409, 'The highest offer has changed. Refresh the auction to see it.');
  endAuction(world, auction, { buyerId: offered.bidderId, amount: offered.amount });
}

export function declineOffer(world: World, auction: Auction): void {
  const offered = provisionalOffer(world, auction) ?? refuse(409, 'There is no offer left to decline.');
  auction.provisionalOfferBidId = null;
  auction.provisionalOfferedAt = null;
  notifyAll(world, noticesOfDecline({ auction, listing: listingOf(world, auction) }, offered.bidderId));
}

export function askToBuyNow(world: World, auction: Auction, buyerId: string): string {
  needLive(auction);
  const listing = listingOf(world, auction);
  if (listing.sellerId === buyerId) refuse(403, 'You cannot buy your own vehicle.');
  if (!auction.buyItNowPrice) refuse(409, 'This auction has no Buy It Now price.');
  if (reserveMet(auction)) refuse(409, 'The reserve is met, so Buy It Now has closed. Place a bid instead.');
  if (auction.buyItNowPendingBuyerId) refuse(409, 'Another Buy It Now request is waiting for the seller.');
  const responseDeadline = iso(Math.min(Date.now() + BUY_IT_NOW_ANSWER_MS, at(auction.endTime)));
  auction.buyItNowPendingBuyerId = buyerId;
  auction.buyItNowResponseDeadline = responseDeadline;
  tellFollowers(world, 'bin:pending', { auctionId: auction.id, buyerId, responseDeadline });
  notifyAll(world, noticesOfBuyItNow({ auction, listing }));
  return responseDeadline;
}

export function answerBuyItNow(world: World, auction: Auction, isAccepted: boolean): void {
  needLive(auction);
  const { buyItNowPendingBuyerId: buyerId, buyItNowPrice: amount } = auction;
  if (!buyerId || !amount) refuse(409, 'This Buy It Now request has expired.');
  if (isAccepted) {
    endAuction(world, auction, { buyerId, amount, channel: 'BUY_IT_NOW' });
    return;
  }
  clearBuyItNow(auction);
  notifyAll(world, noticesOfBuyItNowDecline({ auction, listing: listingOf(world, auction) }, buyerId));
}

type Terms = Pick<Auction, 'reservePrice' | 'minIncrement'>;

/** The seller thinks again before the first bid can come. */
export function changeTerms(world: World, auction: Auction, terms: Terms): void {
  if (auction.status !== 'SCHEDULED') refuse(409, 'An auction can only be changed before it starts.');
  if (auction.buyItNowPrice && terms.reservePrice > auction.buyItNowPrice) {
    refuse(400, 'Buy It Now price must be equal to or higher than the reserve price.');
  }
  Object.assign(auction, terms, { startingBid: openingBid(listingOf(world, auction).price) });
  tellFollowers(world, 'auction:price-updated', {
    auctionId: auction.id,
    reservePrice: auction.reservePrice,
  });
}

/** Ends an auction without a sale. Whoever bids, asks to buy or has saved the vehicle hears of it. */
export function callOffAuction(world: World, auction: Auction, why = 'is no longer up for auction.'): void {
  const listing = listingOf(world, auction);
  const bidders = [auction.buyItNowPendingBuyerId ?? '', ...auction.bids.map(({ bidderId }) => bidderId)];
  const followers = isPublic(listing)
    ? savedCarsIn(world).filter(({ listingId }) => listingId === listing.id)
    : [];
  const people = new Set([...bidders, ...followers.map(({ userId }) => userId)]);
  clearBuyItNow(auction);
  auction.status = 'CANCELLED';
  listing.status = 'DRAFT';
  notifyAll(
    world,
    [...people].flatMap((id) => noticesOfCancellation({ auction, listing }, id, why)),
  );
  tellFollowers(world, 'auction:ended', { auctionId: auction.id, winnerId: null, winningBidAmount: null });
}

/** Takes a vehicle that finds its buyer on Retail out of its auction, unless dealers bid there. */
export function takeOffAuction(world: World, listing: Listing, asker: Side): void {
  for (const id of [listing.linkedListingId, listing.id]) {
    const auction = auctionOf(world, id ?? '');
    if (!auction) continue;
    if (auction.status === 'ACTIVE' && auction.bids.length > 0) {
      const way =
        asker === 'SELLER' ? 'Close its auction first.' : 'The seller must close its auction first.';
      refuse(409, `Dealers are bidding for this vehicle. ${way}`);
    }
    if (isRunning(auction)) callOffAuction(world, auction, 'has found another buyer.');
    else if (provisionalOffer(world, auction)) declineOffer(world, auction);
  }
}

/** The seller would rather not hold it. */
export function cancelAuction(world: World, auction: Auction): void {
  if (auction.status === 'CANCELLED') return;
  if (auction.status !== 'SCHEDULED') refuse(409, 'An auction can only be cancelled before it starts.');
  callOffAuction(world, auction);
}
