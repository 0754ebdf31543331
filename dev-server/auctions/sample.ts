/*
 * Builds sample auctions from a fixed table of situations, filling in the details at random. The
 * table is parsed once into plans, and createRandomAuction turns one plan, a listing and a list of
 * bidders into a record. Bids are made before anything else is added, because provisional offers
 * and winners are taken from the highest one. Times are counted from the current moment, so each
 * auction is as far along as its row says whenever the data is created.
 */
import type { Random } from '../kit/random';
import { iso } from '../kit/time';
import type { Listing } from '../listings/records';
import type { Auction, Bid } from './records';
import { newAuction } from './records';
import { AUCTION_DURATION_MS, BUYER_FEE_DUE_MS, minimumBid, openingBid } from './rules';

const HOUR_MS = 3_600_000;

/**
 * A stage selects the extra fields an auction gets. 'unsold' and 'undone' add none in this module:
 * they become ended auctions without a winner.
 */
export type Stage =
  | 'upcoming'
  | 'live'
  | 'buyItNowAsked'
  | 'provisional'
  | 'expired'
  | 'unsold'
  | 'cancelled'
  /** Sold, and cancelled later by agreement. */
  | 'undone'
  | 'feeDue'
  | 'feePaid'
  | 'fundsReceived'
  | 'proofSent'
  | 'proofRejected'
  | 'bonusDue'
  | 'bonusPaid'
  | 'refused';

/**
 * createRandomAuction does not read seller or highestBidder. The caller has to pass a matching
 * listing and put the highest bidder first in bidders.
 */
export type AuctionPlan = {
  seller: 'seller' | 'dealer' | 'others';
  highestBidder: 'dealer' | 'rival' | 'others';
  stage: Stage;
  /** Negative if the auction has ended. */
  endsInHours: number;
  bids: number;
  /** The highest bid is at least this share of the reserve. */
  reserveShare: number;
};

// Columns: seller, highest bidder, stage, hours until the end, number of bids, share of the reserve. The first
// three auctions end soon after the dev server has started: one with a sale, one below its reserve, and one
// with a sale from `dealer` to `rival`.
const table = `
others dealer live 0.07 11 1.02
seller rival live 0.17 9 0.9
dealer rival live 0.34 8 1.03
others others live 0.4 8 0.94
seller dealer live 1.3 9 0.9
others others live 2.2 6 1.01
others dealer live 3.7 12 1.06
dealer others live 5.1 7 0.88
others others live 7.5 3 0.7
others dealer live 9.8 5 0.81
others others live 13 4 0.76
seller others buyItNowAsked 15.4 4 0.8
others others live 18.5 0 0
others others live 21 2 0.58
others others upcoming 24.2 0 0
seller others upcoming 26 0 0
others others upcoming 29 0 0
dealer others upcoming 38 0 0
others others upcoming 47 0 0
others others upcoming 62 0 0
others others upcoming 74 0 0
seller dealer provisional -9 10 0.93
dealer others provisional -30 7 0.9
others dealer provisional -20 8 0.95
seller dealer feeDue -14 13 1.05
others dealer feeDue -26 9 1.02
others rival feeDue -3 7 1.02
seller others feePaid -60 11 1.04
others dealer feePaid -70 9 1.01
others rival feePaid -49 10 1.04
seller others fundsReceived -110 12 1.08
dealer others fundsReceived -130 8 1.03
seller others proofSent -170 10 1.02
seller others proofRejected -200 9 1.01
seller others bonusDue -260 14 1.1
seller others bonusPaid -520 12 1.05
others dealer bonusPaid -600 9 1.07
seller dealer refused -330 8 1.02
seller dealer undone -400 9 1.03
dealer others unsold -5 0 0
seller dealer expired -240 6 0.85
seller others cancelled -45 0 0`;

/**
 * The cast hides mistakes in the table: a misspelt stage passes unnoticed and a missing number
 * becomes NaN. The row 'others dealer live 0.07 11 1.02' gives an auction ending in about four
 * minutes, with 11 bids up to 1.02 times the reserve.
 */
export const auctionPlans: AuctionPlan[] = table
  .trim()
  .split('\n')
  .map((row) => {
    const [seller, leader, stage, ends, bids, reached] = row.split(' ');
    const figures = { endsInHours: Number(ends), bids: Number(bids), reserveShare: Number(reached) };
    return { seller, highestBidder: leader, stage, ...figures } as AuctionPlan;
  });

/** Returns the highest bid first. */
function createBids(random: Random, auction: Auction, plan: AuctionPlan, bidders: string[]): Bid[] {
  const first = minimumBid(auction);
  const { minIncrement, reservePrice } = auction;
  // With a starting bid of 7000, a reserve of 9000, an increment of 100 and 11 bids at share 1.02,
  // first is 4900. The increments reach only 6000, so the share decides and highest is 9180.
  const highest = Math.max(first + plan.bids * minIncrement, reservePrice * plan.reserveShare);
  const start = Date.parse(auction.startTime);
  // In a running auction the bids stop 90 seconds ago, so none lies in the future.
  const duration = Math.min(Date.parse(auction.endTime), Date.now() - 90_000) - start;
  return Array.from({ length: plan.bids }, (_, index): Bid => {
    // Runs from 1 for the highest bid down to 0 for the first. A single bid is handled apart
    // because 0 / 0 would give NaN.
    const progress = plan.bids === 1 ? 1 : 1 - index / (plan.bids - 1);
    const amount = first + (highest - first) * progress;
    // Bidders take turns from bidders[0]. The exponent 0.6 crowds bids towards the end: the middle
    // one of 11 has progress 0.5 but falls at about 68% of the duration.
    return {
      id: random.id(),
      amount: Math.ceil(amount / 10) * 10,
      bidderId: bidders[index % bidders.length] as string,
      timestamp: iso(start + duration * (0.05 + progress ** 0.6 * 0.95)),
    };
  });
}

const provisionalStages: readonly Stage[] = ['provisional', 'expired'];
/**
 * The order matters, as getSaleProgress compares positions. 'proofRejected' stands before
 * 'proofSent' so that a rejected proof leaves handoverSubmittedAt unset and can be sent again.
 */
const saleStages: readonly Stage[] = [
  'feeDue',
  'feePaid',
  'fundsReceived',
  'proofRejected',
  'proofSent',
  'bonusDue',
  'bonusPaid',
];

function getSaleProgress(stage: Stage, end: number): Partial<Auction> {
  // Capped at half an hour ago: a step 70 hours after an end only 50 hours ago would otherwise lie
  // in the future.
  const hoursAfterEnd = (hours: number) => iso(Math.min(end + hours * HOUR_MS, Date.now() - HOUR_MS / 2));
  // 'refused' is not in saleStages, so it is treated as having reached the fee payment and nothing
  // else.
  const hasReached = (other: Stage) =>
    stage === 'refused' ? other === 'feePaid' : saleStages.indexOf(stage) >= saleStages.indexOf(other);
  // Later spreads win, so 'bonusPaid' first receives the claim value and then replaces it with the
  // transfer id.
  return {
    buyerFeeDeadlineAt: iso(end + BUYER_FEE_DUE_MS),
    ...(hasReached('feePaid') && { buyerFeePaid: true }),
    ...(hasReached('fundsReceived') && { sellerFundsConfirmedAt: hoursAfterEnd(70) }),
    ...(stage === 'proofRejected' && {
      handoverRejectedAt: hoursAfterEnd(150),
      handoverRejectionReason: 'The number plate cannot be read. Please take the photo again from the front.',
    }),
    ...(hasReached('proofSent') && { handoverSubmittedAt: hoursAfterEnd(120) }),
    ...(hasReached('bonusDue') && { sellerBonusReleased: true, stripePayoutTransferId: 'claim:sample' }),
    ...(stage === 'bonusPaid' && { stripePayoutTransferId: 'tr_sample' }),
    ...(stage === 'refused' && { buyerRefusedAt: hoursAfterEnd(60) }),
  };
}

/**
 * The two named stages come first, since the hours alone would make them active or ended.
 */
function statusOf({ stage, endsInHours }: AuctionPlan): Auction['status'] {
  if (stage === 'upcoming') return 'SCHEDULED';
  if (stage === 'cancelled') return 'CANCELLED';
  return endsInHours > 0 ? 'ACTIVE' : 'ENDED';
}

/** Also sets the listing's status and date. */
export function createRandomAuction(
  random: Random,
  listing: Listing,
  plan: AuctionPlan,
  bidders: string[],
): Auction {
  const { stage } = plan;
  // The start is 24 hours before this, so an upcoming row needs more than 24: 24.2 starts in 12
  // minutes.
  const end = Date.now() + plan.endsInHours * HOUR_MS;
  // Takes a percentage of the price and rounds to 50: 10,000 at 90% gives 180 * 50 = 9000.
  const reservePrice = Math.round((listing.price * random.integer(88, 96)) / 5000) * 50;
  const auction = newAuction({
    id: random.id(),
    listingId: listing.id,
    startTime: iso(end - AUCTION_DURATION_MS),
    endTime: iso(end),
    createdAt: iso(Math.min(end - AUCTION_DURATION_MS, Date.now()) - 5 * HOUR_MS),
    // Sellers choose round amounts.
    startingBid: Math.round(openingBid(listing.price) / 50) * 50,
    reservePrice,
    minIncrement: listing.price > 20_000 ? 250 : 100,
    buyItNowPrice:
      stage === 'buyItNowAsked' || random.chance(0.35) ? Math.ceil((listing.price * 1.02) / 50) * 50 : null,
    status: statusOf(plan),
    sellerSelfRating: random.pick([null, 4, 4, 5]),
    customTags: random.pickSome(
      ['Full history', 'Two keys', 'One owner', 'Drives well', 'Local car'],
      random.integer(0, 3),
    ),
  });
  listing.createdAt = auction.createdAt;
  auction.bids = createBids(random, auction, plan, bidders);
  const [highest] = auction.bids;
  if (stage === 'buyItNowAsked') {
    auction.buyItNowPendingBuyerId = bidders[0] ?? null;
    auction.buyItNowResponseDeadline = auction.endTime;
  }
  // An open offer and an expired one use separate fields. Expiry is set 72 hours after the end, so
  // a 'provisional' row should have ended more recently than that.
  if (provisionalStages.includes(stage)) {
    const isOver = stage === 'expired';
    auction.provisionalOfferBidId = isOver ? null : (highest?.id ?? null);
    auction.provisionalOfferedAt = isOver ? null : auction.endTime;
    auction.provisionalExpiredBidId = isOver ? (highest?.id ?? null) : null;
    auction.provisionalExpiredAt = isOver ? iso(end + 72 * HOUR_MS) : null;
  }
  // Without a bid there is nobody to sell to, so such a row would get no winner.
  if (highest && (saleStages.includes(stage) || stage === 'refused')) {
    Object.assign(auction, getSaleProgress(stage, end));
    auction.winnerId = highest.bidderId;
    auction.winningBidAmount = highest.amount;
  }
  // A refused auction keeps its winner, so winnerId alone would mark the listing as sold.
  const isSold = auction.winnerId !== null && stage !== 'refused';
  listing.status = isSold ? 'SOLD' : plan.endsInHours > 0 ? 'ACTIVE' : 'DRAFT';
  return auction;
}
