/*
 * Handles a Buy It Now sale from both sides: the buyer requests it, and the seller confirms or
 * declines it. Each function reads the latest auction state when pressed, checks the viewer's
 * rights, and then calls the matching API function. Requesting and confirming first ask the user
 * in a dialog. Checks, dialog and API call all run inside one `useAction`, which also gets the
 * source's `reload`.
 */
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { confirmBuyItNow, declineBuyItNow, triggerBuyItNow } from '@/data/auctions/auctionsApi';
import { alert, confirm } from '@/platform/dialog';
import type { AuctionSource, AuctionState } from './auctionRules';
import { checkForVehicleChange } from './bidRules';

export interface BuyItNowActions {
  requestBuyItNow: () => Promise<unknown>;
  confirmBuyItNowRequest: () => Promise<unknown>;
  declineBuyItNowRequest: () => Promise<unknown>;
  /**
   * True while any of the three actions is running, which includes the time its dialog is open.
   */
  binBusy: boolean;
}

const getPriceText = ({ buyItNowPrice }: AuctionState) => formatPounds(buyItNowPrice, 'asGiven');

export function useBuyItNow(source: AuctionSource): BuyItNowActions {
  const { getLatest, reload } = source;
  const options = { title: 'Failed', reload };
  // Separate actions let each failure have its own fallback text.
  const requesting = useAction({
    ...options,
    fallbackMessage: 'Could not request Buy It Now. Please try again.',
  });
  const confirming = useAction({ ...options, fallbackMessage: 'Could not confirm sale. Please try again.' });
  const declining = useAction({ ...options, fallbackMessage: 'Could not decline. Please try again.' });

  return {
    requestBuyItNow: () =>
      requesting.run(async () => {
        const state = getLatest();
        // Past this check `state` is known to exist, so the later branches can read it directly.
        if (!state?.viewer.mayBid) {
          await alert({
            title: 'View-only access',
            message: 'Your dealership role does not allow Buy It Now requests.',
          });
        } else if (state.phase !== 'biddingOpen') {
          await alert({
            title: 'Auction ended',
            message: 'Buy It Now is no longer available while the result is being finalised.',
          });
        } else if (
          await confirm({
            title: 'Buy It Now?',
            message: `The seller can respond for up to 24 hours, but never after the auction closes.\n\nBuy It Now price: ${getPriceText(state)}`,
            action: 'Request Buy It Now',
          })
        ) {
          // The dialog may have been open for a while, so the vehicle is checked against the state
          // the buyer was shown. An error text is thrown, which ends the action before any request
          // is sent.
          const error = await checkForVehicleChange(state, source);
          if (error) throw new Error(error);
          await triggerBuyItNow(state.auction.id);
        }
      }),
    confirmBuyItNowRequest: () =>
      confirming.run(async () => {
        const state = getLatest();
        if (!state?.canManageAuction) return;
        // The request may be gone by the time the seller presses, so this is checked before asking
        // about a sale.
        if (!state.buyItNowRequest) {
          await alert({ title: 'Request expired', message: 'This Buy It Now request has expired.' });
        } else if (
          await confirm({
            title: 'Confirm Buy It Now?',
            message: `This ends the auction immediately at ${getPriceText(state)}.`,
            action: 'Confirm Sale',
          })
        ) {
          await confirmBuyItNow(state.auction.id);
        }
      }),
    declineBuyItNowRequest: () =>
      declining.run(async () => {
        const state = getLatest();
        // Declining goes ahead without a question, unlike confirming, which ends the auction.
        if (state?.canManageAuction) await declineBuyItNow(state.auction.id);
      }),
    binBusy: requesting.busy || confirming.busy || declining.busy,
  };
}
