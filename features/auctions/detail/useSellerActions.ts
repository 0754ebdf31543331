import { type Actions, useAction } from '@/core/loading/useAction';
import { acceptBid, closeAuction, declineProvisionalOffer } from '@/data/auctions/auctionsApi';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import type { AuctionFacts, LatestFacts } from './auctionRules';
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

type LookAgain = LatestFacts['lookAgain'];

/** A dealer who has asked to buy outright since the question would lose by its answer. */
const hasNewRequest = (latest: AuctionFacts, asked: AuctionFacts) =>
  latest.buyItNowRequest !== null && asked.buyItNowRequest === null;

/** Asks for as long as what is asked isn't what would happen: meanwhile a bid may have met the reserve. */
async function closeIfMeant(facts: AuctionFacts | undefined, lookAgain: LookAgain): Promise<void> {
  if (!facts?.canManageAuction) return;
  const refusal = closeRefusal(facts);
  if (refusal) return alert(refusal);
  if (!(await confirm(closeQuestion(facts)))) return;
  const latest = await lookAgain();
  if (latest.reserveMet !== facts.reserveMet || hasNewRequest(latest, facts)) {
    return closeIfMeant(latest, lookAgain);
  }
  await closeAuction(facts.auction.id);
  haptics.success();
}

/** Asks anew about each bid that has come above the one in question. */
async function acceptIfMeant(
  bid: BidRow,
  facts: AuctionFacts | undefined,
  lookAgain: LookAgain,
): Promise<void> {
  if (!facts?.canManageAuction) return;
  const refusal = acceptRefusal(facts);
  if (refusal) return alert(refusal);
  if (!(await confirm(acceptQuestion(facts, bid)))) return;
  const latest = await lookAgain();
  const [highest = bid] = latest.bidRows;
  if (highest.id !== bid.id || hasNewRequest(latest, facts)) {
    return acceptIfMeant(highest, latest, lookAgain);
  }
  await acceptBid(facts.auction.id, bid.id);
  haptics.success();
}

/** The seller's ways to end an auction before its time, or to settle it afterwards. */
export function useSellerActions({ look, lookAgain, reload }: LatestFacts): SellerActions {
  const options = { title: 'Failed', reload };
  const closing = useAction({ ...options, failure: 'Could not close auction. Please try again.' });
  const accepting = useAction({ ...options, failure: 'Could not accept bid. Please try again.' });
  const declining = useAction({ title: 'Could not decline', failure: 'Please try again.', reload });

  return {
    // Questions belong to the action: a second press asks nothing twice.
    closeAuctionEarly: () => closing.run(() => closeIfMeant(look(), lookAgain)),
    closingAuction: closing.busy,
    acceptBid: (bid) => accepting.run(() => acceptIfMeant(bid, look(), lookAgain), bid.id),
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
