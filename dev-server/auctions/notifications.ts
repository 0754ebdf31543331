/*
 * Words the messages about auctions and pairs each with the id of the user who gets it. Nothing is
 * sent here: callers such as `endAuctionWithResult` pass the returned pairs to `notifyAll`.
 * `auctionNotification` gives the messages their common shape, and `noSaleNotification` extends it
 * for sellers whose vehicle is unsold. Prices, deadlines and listing statuses are read at the
 * moment of the call, so the auction and its listings must be up to date first.
 */
import { formatPounds } from '../kit/formatPounds';
import type { ServerState } from '../kit/serverState';
import { formatUkTime } from '../kit/time';
import type { Listing } from '../listings/records';
import type { NotificationContent, OutgoingNotifications } from '../notifications/records';
import { type Auction, type Bid, getAuctionListings, toTimestamp } from './records';
import { PROVISIONAL_OFFER_MS } from './rules';

/**
 * The listing must be the one that was auctioned, not its linked Retail listing, because its
 * title, seller and id go into the messages.
 */
type Lot = { auction: Auction; listing: Listing };

const auctionNotification = (
  { auction, listing }: Lot,
  type: string,
  title: string,
  message: string,
): NotificationContent => ({
  type,
  title,
  message,
  link: `/auctions/live/${auction.id}`,
  entityType: 'AUCTION',
  entityId: auction.id,
  auctionId: auction.id,
  data: { listingId: listing.id },
});

/**
 * Adds `retailAlreadyLive`, which tells whether the vehicle is on sale at a fixed price already,
 * under either of its listings.
 */
function noSaleNotification(
  state: ServerState,
  lot: Lot,
  title: string,
  message: string,
): NotificationContent {
  const retailAlreadyLive = getAuctionListings(state, lot.auction).some(
    ({ type, status }) => type === 'CLASSIFIED' && status === 'ACTIVE',
  );
  const content = auctionNotification(lot, 'AUCTION_ENDED_NO_SALE', title, message);
  // Spreads the old `data` as well, or `listingId` would be lost.
  return { ...content, data: { ...content.data, retailAlreadyLive } };
}

/**
 * `outbid` is the bid that led before this one, or undefined for a first bid.
 */
export function bidNotifications(lot: Lot, bid: Bid, outbid: Bid | undefined): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  const amount = formatPounds(bid.amount);
  const toSeller = `A dealer has bid ${amount} for your ${title}.`;
  const toBidder = `${amount} is now the highest bid for the ${title}.`;
  // The seller is told of each bid. Dealers who raise their own bid aren't told that they have
  // been outbid.
  return [
    [sellerId, auctionNotification(lot, 'BID_PLACED', `New bid: ${amount}`, toSeller)],
    ...(outbid && outbid.bidderId !== bid.bidderId
      ? ([
          [outbid.bidderId, auctionNotification(lot, 'OUTBID', 'You have been outbid', toBidder)],
        ] satisfies OutgoingNotifications)
      : []),
  ];
}

/**
 * For the dealer whose bid leads again after a higher one was cancelled; pass that remaining bid,
 * not the cancelled one.
 */
export function leadingAgainNotifications(lot: Lot, { bidderId, amount }: Bid): OutgoingNotifications {
  const message = `A higher bid was cancelled. Your ${formatPounds(amount)} leads for the ${lot.listing.title}.`;
  return [
    [bidderId, auctionNotification(lot, 'AUCTION_LEADING', 'You are the highest bidder again', message)],
  ];
}

export function saleNotifications(lot: Lot, buyerId: string, price: number): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  // `endAuctionWithResult` sets this deadline before it calls. A null would become Infinity, which
  // is no time that could be shown.
  const deadline = formatUkTime(toTimestamp(lot.auction.buyerFeeDeadlineAt));
  // The deadline comes first, because lists cut off long messages.
  const toBuyer = `Pay the £125 buyer fee by ${deadline} to reach the seller. The vehicle is yours for ${formatPounds(price)}.`;
  const toSeller = `It went for ${formatPounds(price)}. We will tell you when the buyer has paid the platform fee.`;
  const sold = auctionNotification(lot, 'AUCTION_ENDED', `Your ${title} is sold`, toSeller);
  // Reached only when the buyer isn't the highest bidder, as with Buy It Now. Such a request needs
  // an unmet reserve and a price no lower than the reserve, so a leading bid of 4,000 can lose to
  // a purchase at 9,000.
  const toBidder = 'Another dealer has bought it outright, above your bid. No fee is due.';
  const [highest] = lot.auction.bids;
  return [
    [buyerId, auctionNotification(lot, 'AUCTION_WON', `You won the ${title}`, toBuyer)],
    [sellerId, { ...sold, data: { ...sold.data, isOwnSale: true } }],
    ...(highest && highest.bidderId !== buyerId
      ? ([
          [highest.bidderId, auctionNotification(lot, 'AUCTION_ENDED', `The ${title} is sold`, toBidder)],
        ] satisfies OutgoingNotifications)
      : []),
  ];
}

export function noSaleNotifications(
  state: ServerState,
  lot: Lot,
  highest: Bid | undefined,
): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  // Without bids there is nothing to decide and nobody else to tell.
  if (!highest) {
    const message = `You can put your ${title} up again or offer it at a fixed price.`;
    return [[sellerId, noSaleNotification(state, lot, 'Your auction ended without bids', message)]];
  }
  const amount = formatPounds(highest.amount);
  // Counted from the end of the auction, because `provisionalOfferedAt` is still null when
  // `endAuctionWithResult` calls this.
  const deadline = formatUkTime(toTimestamp(lot.auction.endTime) + PROVISIONAL_OFFER_MS);
  const toSeller = `You have until ${deadline} to accept or decline ${amount}, the highest bid for your ${title}.`;
  const toBidder = `The seller has until ${deadline} to accept your ${amount}. It is below the reserve.`;
  // Both sides get the same deadline: the seller to decide by, the bidder to wait for.
  return [
    [sellerId, noSaleNotification(state, lot, `Your ${title} ended below the reserve`, toSeller)],
    [
      highest.bidderId,
      auctionNotification(
        lot,
        'AUCTION_ENDED',
        `The seller is deciding on your bid for the ${title}`,
        toBidder,
      ),
    ],
  ];
}

/**
 * `bidderId` is passed in, because the auction no longer points to the offer once it has been
 * declined.
 */
export function offerDeclinedNotifications(lot: Lot, bidderId: string): OutgoingNotifications {
  const message = `The seller of the ${lot.listing.title} has declined your offer. No fee is due.`;
  return [[bidderId, auctionNotification(lot, 'AUCTION_OFFER_DECLINED', 'Your offer was declined', message)]];
}

/**
 * Dealerships may see this text above "Retail Listing — £1 until sold". If the vehicle already has a draft of a
 * retail listing, the text therefore says that a paid fee still counts.
 */
const getNextStepText = (state: ServerState, { auction }: Lot): string =>
  getAuctionListings(state, auction).some(({ type, status }) => type === 'CLASSIFIED' && status === 'DRAFT')
    ? 'Its Retail listing is a draft, too. Publish it in My Listings: a fee that you have paid still counts.'
    : 'You can put it up again or offer it at a fixed price.';

/**
 * Takes the buyer's id separately, since the auction has lost its winner by then. Call it after
 * the listings have become drafts, or the seller's next step won't mention the Retail draft.
 */
export function unpaidFeeNotifications(state: ServerState, lot: Lot, buyerId: string): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  // The fee and the 72 hours are fixed text here, so they don't follow a change in the rules by
  // themselves.
  const toBuyer = `The £125 buyer fee for the ${title} was not paid within 72 hours, so the seller may offer it again.`;
  const toSeller = `The buyer of your ${title} did not pay the buyer fee in time. ${getNextStepText(state, lot)}`;
  return [
    [buyerId, auctionNotification(lot, 'AUCTION_WIN_EXPIRED', 'Your win has expired', toBuyer)],
    [sellerId, noSaleNotification(state, lot, 'Your sale fell through', toSeller)],
  ];
}

/** After a cancelled sale at auction, the seller must publish the retail listing again. */
export function listingUnpublishedNotifications({ id, title, sellerId }: Listing): OutgoingNotifications {
  // Built without `auctionNotification`, because it is about the listing and links to the seller's
  // listings, where it can be published.
  const content: NotificationContent = {
    type: 'LISTING_UNPUBLISHED',
    title: 'Your Retail listing is a draft',
    message: `${title}: publish it in My Listings. A fee that you have paid still counts.`,
    link: '/dashboard/seller/listings',
    entityType: 'LISTING',
    entityId: id,
  };
  return [[sellerId, content]];
}

/**
 * Tells the seller only. The wording says nothing of a linked Retail listing, which gets its own
 * message from `listingUnpublishedNotifications`.
 */
export function vehicleRefusedNotifications(lot: Lot): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  const message = `An inspection has found faults in your ${title}, so its sale is cancelled. You can put it up again or offer it at a fixed price.`;
  const content = auctionNotification(lot, 'AUCTION_ENDED', 'The buyer has refused your vehicle', message);
  return [[sellerId, { ...content, screen: 'SellerAuctions' }]];
}

/** Returns notifications for both sides. `notify` skips the user whose account is closed. */
export function sellerOrBuyerLeftNotifications(
  state: ServerState,
  lot: Lot,
  buyerId: string,
): OutgoingNotifications {
  // Both messages are written as if the other side had left, so only one of them is true for a
  // given departure.
  const { title, sellerId } = lot.listing;
  const toBuyer = `The seller of the ${title} has left Velostra. No fee is due.`;
  const toSeller = `They wanted to buy your ${title}. ${getNextStepText(state, lot)}`;
  return [
    [buyerId, auctionNotification(lot, 'AUCTION_WIN_EXPIRED', 'Your purchase is cancelled', toBuyer)],
    [sellerId, noSaleNotification(state, lot, 'Your buyer has left Velostra', toSeller)],
  ];
}

/**
 * For a live auction that loses a bidder but goes on; the title and message together form the
 * explanation, as "They" refers to the dealer in the title.
 */
export function bidderLeftNotifications(lot: Lot): OutgoingNotifications {
  const { title, sellerId } = lot.listing;
  const message = `They’ve left Velostra. The auction of your ${title} continues without them.`;
  return [[sellerId, auctionNotification(lot, 'BID_WITHDRAWN', 'A dealer has left your auction', message)]];
}

export function buyItNowRequestNotifications(lot: Lot): OutgoingNotifications {
  const { auction, listing } = lot;
  // The price can't be missing here, because `requestBuyItNow` has refused such auctions; the 0
  // only satisfies the type.
  const message = `A dealer wants your ${listing.title} for ${formatPounds(auction.buyItNowPrice ?? 0)}. Confirm or decline before the auction closes.`;
  return [
    [listing.sellerId, auctionNotification(lot, 'AUCTION_BUY_IT_NOW', 'Buy It Now requested', message)],
  ];
}

/**
 * Goes to the dealer who asked. Their id is passed in, because the request has been cleared from
 * the auction already.
 */
export function buyItNowDeclinedNotifications(lot: Lot, buyerId: string): OutgoingNotifications {
  const message = `The seller of the ${lot.listing.title} wants bidding to continue. You can still bid.`;
  return [[buyerId, auctionNotification(lot, 'AUCTION_BUY_IT_NOW_DECLINED', 'Buy It Now declined', message)]];
}

/**
 * `followerId` may also be a bidder or the dealer with a pending Buy It Now request, not only
 * someone who watches the vehicle.
 */
export function auctionCancelledNotifications(
  lot: Lot,
  followerId: string,
  reason: string,
): OutgoingNotifications {
  // With the reason "has found another buyer." this reads: "The [title] has found another buyer.
  // No fee is due."
  const message = `The ${lot.listing.title} ${reason} No fee is due.`;
  return [
    [
      followerId,
      auctionNotification(lot, 'AUCTION_ENDED', 'An auction you’re following was cancelled', message),
    ],
  ];
}
