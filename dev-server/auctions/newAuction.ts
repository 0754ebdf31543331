/*
 * Builds a complete auction record from a few required fields and fills in the rest as for an
 * auction that hasn't begun: scheduled, without bids, winner or payments.
 */
import { now } from '../kit/time';
import type { Auction } from './records';

type Given = Pick<
  Auction,
  'id' | 'listingId' | 'startTime' | 'endTime' | 'startingBid' | 'reservePrice' | 'minIncrement'
>;

/**
 * `given` comes last so that it overrides the defaults. The lists are created on each call, so two
 * auctions don't share one default array.
 */
export const newAuction = (given: Given & Partial<Auction>): Auction => ({
  status: 'SCHEDULED',
  createdAt: now(),
  buyItNowPrice: null,
  bids: [],
  winnerId: null,
  winningBidAmount: null,
  provisionalOfferBidId: null,
  provisionalOfferedAt: null,
  provisionalExpiredAt: null,
  provisionalExpiredBidId: null,
  buyItNowPendingBuyerId: null,
  buyItNowResponseDeadline: null,
  buyerFeePaid: false,
  buyerFeeDeadlineAt: null,
  buyerRefusedAt: null,
  sellerFundsConfirmedAt: null,
  handoverSubmittedAt: null,
  handoverProofUrl: null,
  handoverRejectedAt: null,
  handoverRejectionReason: null,
  sellerBonusReleased: false,
  stripePayoutTransferId: null,
  manualPayoutConfirmedAt: null,
  stripePayoutError: null,
  customTags: [],
  sellerSelfRating: null,
  ...given,
});
