/*
 * Checks which notices `getAuctionNotices` gives for each stage of an auction, as seen by bidders
 * and by the seller. The constants below are building blocks that the table combines into test
 * states. Only the texts are compared, with their number and order; tones and icons are not
 * covered.
 */
import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { createTestAuctionState, minutesFromNoon, viewers } from '@/features/auctions/detail/testAuction';
import { getAuctionNotices } from './noticeRules';

const ended: Partial<Auction> = { status: 'ENDED' };
/**
 * 1500 lies below the test auction's reserve. The case of the sale that fell through uses 2500
 * instead, which leads to a different text though both auctions ended without a winner.
 */
const below: [string, number][] = [['dealer', 1500]];
/**
 * A provisional offer has no winner yet, so the notices must speak of a pending decision and not
 * of a sale.
 */
const offered: Partial<Auction> = {
  ...ended,
  provisionalOfferBidId: 'bid-0',
  provisionalOfferedAt: minutesFromNoon(-5),
};
/**
 * The amount is a string here, and the notice must still read "£2,100". The winner is the viewer
 * used by default, so the same auction reads as won without a `viewer` and as lost for the rival.
 */
const sold: Partial<Auction> = { ...ended, winnerId: 'dealer', winningBidAmount: '2100' };
const draft: Partial<AuctionListing> = { status: 'DRAFT' };
/**
 * Opens the seller's notices in most stages, but not for a cancelled auction, where the seller
 * reads the general text.
 */
const own = 'This is your auction.';

/**
 * The auction is scheduled in all three cases, and only the status of its listing differs. This
 * shows that the seller's text depends on the listing too.
 */
const planned = (status: AuctionListing['status']) => ({
  auction: { status: 'SCHEDULED' } as const,
  listing: { status },
  viewer: viewers.seller,
});

// Times are relative to a noon on 1 March: an end two minutes later falls within the final three
// minutes, and a start 60 minutes later reads "13:00". An empty list means that no notice may
// appear, as for a linked classified listing that is already sold.
test.each<[string, Parameters<typeof createTestAuctionState>[0], string[]]>([
  ['running', { bids: below }, []],
  ['running, for the seller', { viewer: viewers.seller }, [`${own} Bids appear in real time.`]],
  [
    'in its last minutes',
    { auction: { endTime: minutesFromNoon(2) } },
    ['Anti-Snipe Active — any bid in the final 3 minutes extends the auction by 3 minutes'],
  ],
  [
    'scheduled',
    { auction: { status: 'SCHEDULED', startTime: minutesFromNoon(60) } },
    ["This auction hasn't started yet — opens automatically at 01 Mar, 13:00."],
  ],
  [
    'scheduled, for the seller',
    { auction: { status: 'SCHEDULED' }, viewer: viewers.seller },
    [`${own} Will start automatically.`],
  ],
  ['not submitted', planned('DRAFT'), [`${own} Not submitted: see My Listings.`]],
  ['rejected in the review', planned('REJECTED'), [`${own} Not approved: see My Listings.`]],
  ['under review', planned('PENDING_REVIEW'), [`${own} Starts once reviewed.`]],
  [
    'cancelled, for the seller',
    { auction: { status: 'CANCELLED' }, viewer: viewers.seller },
    ['This auction has been cancelled by the seller.'],
  ],
  ['won', { auction: sold, bids: below }, ['You won this auction! Winning bid: £2,100']],
  ['lost', { auction: sold, viewer: viewers.rival }, ['Auction ended. Winning bid: £2,100']],
  [
    'waiting for the seller’s decision',
    { auction: offered, listing: draft, bids: below },
    ['Provisionally sold — seller decision pending. No completed sale yet.'],
  ],
  [
    'waiting for the seller’s decision, for the seller',
    { auction: offered, listing: draft, bids: below, viewer: viewers.seller },
    [`${own} Your auction has ended.`],
  ],
  [
    'unsold, below the reserve',
    { auction: ended, bids: below },
    ["Auction ended — the vehicle didn't reach the seller's minimum. No sale completed."],
  ],
  [
    'unsold after a sale fell through',
    { auction: ended, bids: [['rival', 2500]] },
    ['Auction ended — the sale was not completed.'],
  ],
  ['over without bids', { auction: ended }, ['Auction ended with no bids placed.']],
  [
    'also on Retail',
    { listing: { linkedListingId: 'twin', linkedListing: { id: 'twin', type: 'CLASSIFIED' } } },
    ['Also available as a classified listing — make an offer without bidding.'],
  ],
  [
    'also on Retail, for the seller',
    {
      listing: { linkedListingId: 'twin', linkedListing: { id: 'twin', type: 'CLASSIFIED' } },
      viewer: viewers.seller,
    },
    [`${own} Bids appear in real time.`],
  ],
  [
    'already sold on Retail',
    {
      listing: { linkedListingId: 'twin', linkedListing: { id: 'twin', type: 'CLASSIFIED', status: 'SOLD' } },
    },
    [],
  ],
])('the notices of an auction that is %s', (_, options, texts) =>
  expect(getAuctionNotices(createTestAuctionState(options)).map(({ text }) => text)).toEqual(texts),
);
