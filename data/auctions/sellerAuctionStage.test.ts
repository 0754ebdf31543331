/*
 * Checks which stage the seller sees for an auction, and whether the seller has to act next. The
 * sample states build on each other, from a sold auction to a released bonus, and the rows add or
 * override single fields.
 */
import type { Auction } from './auctionsApi';
import { getSellerAuctionStage, getSellerStageHint, isWaitingForSeller } from './sellerAuctionStage';

const now = '2027-01-01T12:00:00Z';
const sold = { status: 'ENDED', winnerId: 'w' } as const;
const paid = { ...sold, buyerFeePaid: true };
const funded = { ...paid, sellerFundsConfirmedAt: now };
const rewarded = { ...funded, handoverSubmittedAt: now, sellerBonusReleased: true };

// Rows with several fields set pin the order of the checks: a refusal outranks a released bonus,
// and submitted proof outranks both an earlier rejection and an unpaid buyer fee.
test.each<[Partial<Auction>, string, boolean]>([
  [{ status: 'ACTIVE', winnerId: 'w' }, 'NOT_APPLICABLE', false],
  [{ status: 'ENDED', winnerId: null }, 'NOT_APPLICABLE', false],
  [sold, 'WAITING_BUYER_FEE', false],
  [paid, 'ARRANGE_INSPECTION_PAYMENT', true],
  [funded, 'READY_FOR_HANDOVER', true],
  [{ ...funded, handoverRejectedAt: now }, 'CORRECT_PROOF', true],
  [{ ...funded, handoverRejectedAt: now, handoverSubmittedAt: now }, 'PROOF_UNDER_REVIEW', false],
  [{ ...sold, handoverSubmittedAt: now }, 'PROOF_UNDER_REVIEW', false],
  [rewarded, 'PAYOUT_PROCESSING', false],
  [{ ...rewarded, stripePayoutTransferId: 'claim:7' }, 'PAYOUT_PROCESSING', false],
  [{ ...rewarded, stripePayoutTransferId: 'tr_7' }, 'BONUS_PAID', false],
  [{ ...rewarded, stripePayoutTransferId: 'claim:7', manualPayoutConfirmedAt: now }, 'BONUS_PAID', false],
  [{ ...rewarded, buyerRefusedAt: now }, 'INSPECTION_REFUSED', false],
])('%j is in the stage %s', (auction, stage, isSellersTurn) => {
  expect(getSellerAuctionStage(auction as Auction)).toBe(stage);
  expect(isWaitingForSeller(auction as Auction)).toBe(isSellersTurn);
});

test('an unknown stage has no hint', () => {
  // The cast gets a stage past the compiler that the table lacks, to reach the fallback.
  expect(getSellerStageHint('TAXED' as 'BONUS_PAID')).toBe('');
});
