/*
 * Asks the seller what happens to a vehicle's auction when it is listed for retail, and returns
 * the answer as a promise. A running auction puts a question in the store for the sheet to answer;
 * any other auction needs just a yes or no in a dialog.
 */
import { createStore } from 'zustand/vanilla';
import type { RetailConversionCandidate } from '@/data/listings/listingsApi';
import { confirm } from '@/platform/dialog';

export type AuctionOfVehicle = NonNullable<RetailConversionCandidate['candidate']>;
/** "CONVERT" replaces the auction with the retail listing. `null` cancels publishing. */
type AuctionRetailChoice = 'KEEP_BOTH' | 'CONVERT' | null;

interface Question {
  candidate: AuctionOfVehicle;
  resolve: (choice: AuctionRetailChoice) => void;
}

const isRunning = ({ auctionStatus }: AuctionOfVehicle) =>
  auctionStatus === 'ACTIVE' || auctionStatus === 'SCHEDULED';

export function createAuctionRetailStore() {
  const store = createStore<{ question: Question | null }>(() => ({ question: null }));

  async function confirmAuctionToRetail(candidate: AuctionOfVehicle): Promise<AuctionRetailChoice> {
    if (isRunning(candidate)) {
      // The promise stays pending until `resolveAuctionRetailChoice` calls the stored `resolve`.
      return new Promise((resolve) => store.setState({ question: { candidate, resolve } }));
    }
    const isConfirmed = await confirm({
      title: 'Switch existing Auction to Retail?',
      message:
        'The old Auction is not running. Velostra will reuse its existing vehicle listing as a Retail draft, then apply the normal listing fee and review. No duplicate upload is needed. If you’ve changed the vehicle’s details, any bid waiting for your reply will be declined.',
      action: 'Switch to Retail',
      cancel: 'Not Now',
    });
    return isConfirmed ? 'CONVERT' : null;
  }

  function resolveAuctionRetailChoice(choice: AuctionRetailChoice) {
    const { question } = store.getState();
    store.setState({ question: null });
    // The question was read before the state was cleared, so its `resolve` is still at hand. A
    // repeated call finds `null` and does nothing.
    question?.resolve(choice);
  }

  return { ...store, confirmAuctionToRetail, resolveAuctionRetailChoice };
}
