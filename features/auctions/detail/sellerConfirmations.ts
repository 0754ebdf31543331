/*
 * Builds the dialog texts for a seller who closes an auction early or accepts the highest bid. For
 * both actions there is a blocker, which gives an alert or `null`, and a confirmation, which
 * assumes that the blocker returned `null`. The functions only read the state passed to them and
 * perform no action.
 */
import { formatPounds } from '@/core/formats';
import type { AuctionState } from './auctionRules';
import type { BidRow } from './auctionSnapshot';

/** Returns an alert if the auction can't be closed early, or `null`. */
export const getCloseBlocker = ({ phase }: AuctionState) =>
  phase === 'biddingOpen'
    ? null
    : {
        title: 'Auction ended',
        message: 'The auction is being finalised and can no longer be closed early.',
      };

/**
 * The leading space lets the sentence be appended straight after another one; without a request,
 * the caller adds an empty string instead.
 */
export const buyItNowRequestWarning = (price: string): string =>
  ` Ending the auction also ends a dealer’s Buy It Now request at ${price}.`;

const getRequestWarning = ({ buyItNowRequest, buyItNowPrice }: AuctionState) =>
  buyItNowRequest ? buyItNowRequestWarning(formatPounds(buyItNowPrice, 'asGiven')) : '';

/**
 * `reserveMet` decides whether closing means a sale, so it picks the title and message together.
 * The buttons below are the same for both cases.
 */
export const getCloseConfirmation = (state: AuctionState) => ({
  ...(state.reserveMet
    ? {
        title: 'End auction and sell now?',
        message: `The highest bid has met your reserve. Closing now sells the vehicle for ${formatPounds(state.highestBid, 'asGiven')}. This cannot be undone.`,
      }
    : {
        title: 'End auction without a sale?',
        message: `This closes the auction without accepting the current below-reserve offer. To sell at the current offer, use Accept Offer instead.${getRequestWarning(state)}`,
      }),
  cancel: 'Keep Open',
  action: 'Close Now',
  destructive: true,
});

/** Returns an alert if the highest bid can't be accepted, or `null`. */
export function getAcceptBlocker({ phase, provisionalOfferOpen }: AuctionState) {
  // Checked before the open offer, so a result still being finalised blocks accepting even if
  // `provisionalOfferOpen` is set.
  if (phase === 'awaitingResult') {
    return {
      title: 'Auction ended',
      message: 'This auction is being finalised. Refresh to review your provisional offer.',
    };
  }
  if (phase === 'biddingOpen' || provisionalOfferOpen) return null;
  return {
    title: 'Offer expired',
    message: 'The provisional offer expired after 72 hours and can no longer be accepted.',
  };
}

export function getAcceptConfirmation(state: AuctionState, { amount }: BidRow) {
  // The amount comes from the bid row passed in, not from `state.highestBid`, so the text names
  // the very bid being accepted. After the end, accepting confirms a provisional sale; before it,
  // accepting also stops the bidding.
  const offer = `Accepting ${formatPounds(amount, 'asGiven')}`;
  return {
    title: 'Accept current highest offer?',
    message:
      state.phase === 'ended'
        ? `${offer} confirms the provisional sale. The dealer becomes the winner and must complete the £125 buyer fee process. This cannot be undone.`
        : `${offer} will end the auction immediately, even if it is below your reserve. The bidder becomes the winner and this cannot be undone.${getRequestWarning(state)}`,
    action: 'Accept & End Auction',
  };
}
