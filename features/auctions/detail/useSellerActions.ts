import { type Actions, useAction } from '@/core/loading/useAction';
import { acceptBid, closeAuction, declineProvisionalOffer } from '@/data/auctions/auctionsApi';
import { alert, confirm } from '@/platform/dialog';
import type { AuctionFacts } from './auctionRules';
import type { BidRow } from './heldAuction';
import { acceptQuestion, acceptRefusal, closeQuestion, closeRefusal } from './sellerQuestions';

export interface SellerActions {
  closeAuctionEarly: () => Promise<unknown>;
  closingAuction: boolean;
  /** Sells to the highest bidder below the reserve, while the auction runs or after it. */
  acceptBid: (bid: BidRow) => Promise<unknown>;
  /** By the bid's id. */
  accepting: Pick<Actions, 'busy' | 'isBusy'>;
  declineProvisional: () => Promise<unknown>;
  decliningProvisional: boolean;
}

type Look = () => AuctionFacts | undefined;

/** Asks for as long as what is asked isn't what would happen: meanwhile a bid may have met the reserve. */
async function agreeToClose(look: Look): Promise<AuctionFacts | undefined> {
  const facts = look();
  if (!facts?.canManageAuction) return;
  const refusal = closeRefusal(facts);
  if (refusal) {
    await alert(refusal);
    return;
  }
  if (!(await confirm(closeQuestion(facts)))) return;
  return look()?.reserveMet === facts.reserveMet ? facts : agreeToClose(look);
}

async function agreeToAccept(look: Look, bid: BidRow): Promise<AuctionFacts | undefined> {
  const facts = look();
  if (!facts?.canManageAuction) return;
  const refusal = acceptRefusal(facts);
  if (refusal) {
    await alert(refusal);
    return;
  }
  return (await confirm(acceptQuestion(facts, bid))) ? facts : undefined;
}

/** The seller's ways to end an auction before its time, or to settle it afterwards. */
export function useSellerActions(look: Look, reload: () => Promise<void>): SellerActions {
  const options = { title: 'Failed', after: reload };
  const closing = useAction({ ...options, failure: 'Could not close auction. Please try again.' });
  const accepting = useAction({ ...options, failure: 'Could not accept bid. Please try again.' });
  const declining = useAction({ title: 'Could not decline', failure: 'Please try again.', after: reload });

  return {
    // Questions belong to the action: a second press asks nothing twice.
    closeAuctionEarly: () =>
      closing.run(async () => {
        const facts = await agreeToClose(look);
        if (facts) await closeAuction(facts.auction.id);
      }),
    closingAuction: closing.busy,
    acceptBid: (bid) =>
      accepting.run(async () => {
        const facts = await agreeToAccept(look, bid);
        if (facts) await acceptBid(facts.auction.id, bid.id);
      }, bid.id),
    accepting,
    declineProvisional: () =>
      declining.run(async () => {
        const facts = look();
        const isMeant =
          facts?.canManageAuction &&
          (await confirm({
            title: 'Decline provisional offer?',
            message: 'The bidder will be notified. No sale or buyer fee will be created.',
            action: 'Decline offer',
            destructive: true,
          }));
        if (isMeant) await declineProvisionalOffer(facts.auction.id);
      }),
    decliningProvisional: declining.busy,
  };
}
