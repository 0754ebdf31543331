/*
 * Derives the seller's stage after an auction from the auction's own fields, and supplies the
 * label and hint for it. Nothing is stored: the stage is worked out again on each call, so it
 * follows the latest server data. One table holds the texts, and its keys are also the list of
 * possible stages.
 */
import type { Auction } from './auctionsApi';

const stages = {
  NOT_APPLICABLE: { label: 'Auction status', hint: '' },
  INSPECTION_REFUSED: {
    label: 'Inspection refused',
    hint: 'The buyer declined after inspection. No handover proof should be submitted for this sale.',
  },
  WAITING_BUYER_FEE: {
    label: 'Waiting for buyer fee',
    hint: 'The winner must pay or have their £125 platform fee covered first. You do not need to upload handover proof yet.',
  },
  ARRANGE_INSPECTION_PAYMENT: {
    label: 'Arrange inspection and payment',
    hint: 'Arrange the vehicle inspection with the buyer. The buyer pays you directly; confirm receipt only after the full vehicle payment has cleared.',
  },
  READY_FOR_HANDOVER: {
    label: 'Ready for handover',
    hint: 'Vehicle funds have been confirmed. Once the vehicle has actually been handed over, upload your handover evidence.',
  },
  CORRECT_PROOF: {
    label: 'Correct handover proof',
    hint: 'Your previous evidence was rejected. Follow the reviewer’s instructions and upload corrected proof; the buyer fee and sale are unchanged.',
  },
  PROOF_UNDER_REVIEW: {
    label: 'Proof under review',
    hint: 'Your handover evidence is with the admin team. No further upload is needed unless corrections are requested.',
  },
  PAYOUT_PROCESSING: {
    label: 'Bonus processing',
    hint: 'Handover has been approved. Your £100 seller bonus is being processed; payment is not yet confirmed.',
  },
  BONUS_PAID: {
    label: '£100 bonus paid',
    hint: 'Handover is approved and the £100 seller bonus payment has been recorded.',
  },
};

type SellerAuctionStage = keyof typeof stages;

/**
 * The first match wins, so the order matters: refusal, then bonus, then proof, then the open
 * steps. With `handoverSubmittedAt` set and the fee unpaid, the result is `PROOF_UNDER_REVIEW`,
 * not `WAITING_BUYER_FEE`.
 */
export function getSellerAuctionStage(auction: Auction): SellerAuctionStage {
  if (auction.status !== 'ENDED' || !auction.winnerId) return 'NOT_APPLICABLE';
  if (auction.buyerRefusedAt) return 'INSPECTION_REFUSED';
  if (auction.sellerBonusReleased) {
    const transfer = auction.stripePayoutTransferId;
    // While a payout is in progress, the server stores "claim:…" instead of the transfer's id.
    const isTransferred = Boolean(transfer) && !transfer?.startsWith('claim:');
    // "claim:7" alone gives `PAYOUT_PROCESSING`, "tr_7" gives `BONUS_PAID`. A manual confirmation
    // counts as paid whatever the transfer says.
    return isTransferred || auction.manualPayoutConfirmedAt ? 'BONUS_PAID' : 'PAYOUT_PROCESSING';
  }
  // This also hides an earlier rejection: `CORRECT_PROOF` is reached only while
  // `handoverSubmittedAt` is empty.
  if (auction.handoverSubmittedAt) return 'PROOF_UNDER_REVIEW';
  if (!auction.buyerFeePaid) return 'WAITING_BUYER_FEE';
  if (!auction.sellerFundsConfirmedAt) return 'ARRANGE_INSPECTION_PAYMENT';
  return auction.handoverRejectedAt ? 'CORRECT_PROOF' : 'READY_FOR_HANDOVER';
}

/**
 * The type rules out unknown stages, but the fallback keeps a wrong value at runtime from throwing
 * when its label or hint is read.
 */
const getStageTexts = (stage: SellerAuctionStage) => stages[stage] ?? stages.NOT_APPLICABLE;

export const getSellerStageLabel = (stage: SellerAuctionStage): string => getStageTexts(stage).label;
export const getSellerStageHint = (stage: SellerAuctionStage): string => getStageTexts(stage).hint;

/**
 * These are the stages in which the seller has to do something; a new stage of that kind must be
 * added here too.
 */
export const isWaitingForSeller = (auction: Auction): boolean =>
  ['ARRANGE_INSPECTION_PAYMENT', 'READY_FOR_HANDOVER', 'CORRECT_PROOF'].includes(
    getSellerAuctionStage(auction),
  );
