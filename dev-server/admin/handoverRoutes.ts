/*
 * Lets admins decide on the proof that a seller hands in after an auction. A handover waits from
 * its submission until it is approved, denied or refused by the buyer, and only a waiting one can
 * be decided, so a repeated request fails with a 409. Approval releases the seller's bonus and
 * marks the sale; denial clears the proof, so that a new one can be submitted. Both change the
 * stored auction in place and then notify the seller.
 */
import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { createSignedUrl } from '../files/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, post, type Router, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { text } from '../kit/validation';
import { notify } from '../notifications/records';
import { saleCancellationsIn } from '../sales/cancellations';
import { findCurrentSale } from '../sales/records';

/**
 * Defines the queue for the list and for both decisions. Approval ends the wait through
 * sellerBonusReleased, denial by clearing handoverSubmittedAt.
 */
const isWaiting = ({
  winnerId,
  handoverSubmittedAt,
  sellerBonusReleased,
  buyerRefusedAt,
}: Auction): boolean => !!winnerId && !!handoverSubmittedAt && !sellerBonusReleased && !buyerRefusedAt;

/**
 * Picks the fields one by one to keep the rest of the account out of the reply. The bank details
 * are added for the seller alone.
 */
const userView = ({ id, firstName, lastName, email }: Account) => ({ id, firstName, lastName, email });

/** Includes the seller's bank account, for bonuses that the team pays by hand. */
function handoverView(state: ServerState, auction: Auction) {
  const listing = listingOf(state, auction);
  const { id, title, year, make, model, images } = listing;
  const seller = accountsIn(state).get(listing.sellerId);
  // A waiting auction has a winner, so the fallback only satisfies the type.
  const winner = accountsIn(state).get(auction.winnerId ?? '');
  return {
    id: auction.id,
    winningBidAmount: auction.winningBidAmount,
    buyerFeePaid: auction.buyerFeePaid,
    handoverSubmittedAt: auction.handoverSubmittedAt,
    handoverProofUrl:
      auction.handoverProofPath && createSignedUrl(state, 'handovers', auction.handoverProofPath),
    winner: winner ? userView(winner) : null,
    listing: {
      id,
      title,
      year,
      make,
      model,
      images,
      seller: seller && {
        ...userView(seller),
        stripeConnectOnboardingComplete: seller.payouts.onboardingComplete,
        bankAccountName: seller.bankAccountName,
        bankSortCode: seller.bankSortCode,
        bankAccountNumber: seller.bankAccountNumber,
      },
    },
  };
}

/**
 * Both decisions begin here, before they change anything.
 */
function requireWaitingHandover(state: ServerState, id: string): Auction {
  const auction = requireFound(auctionsIn(state).get(id), 'This handover');
  if (!isWaiting(auction)) throwHttpError(409, 'This handover is not waiting for a decision.');
  return auction;
}

/** Transfers the bonus if the seller's payout account is ready. Returns what to tell the seller about the payment. */
function payBonus(auction: Auction, seller: Account | undefined): string {
  // Onboarding is done but payouts are off: the reason is recorded on the auction and no transfer
  // id is set.
  if (seller?.payouts.onboardingComplete && !seller.payouts.payoutsEnabled) {
    auction.stripePayoutError = 'The payout account cannot receive money yet.';
    return 'Your £100 bonus follows as soon as your payout account can receive money.';
  }
  if (seller?.payouts.onboardingComplete) {
    // The first 18 characters of a UUID are its first three groups with their hyphens: 8 + 1 + 4 +
    // 1 + 4. The id is generated locally.
    auction.stripePayoutTransferId = `tr_${randomUUID().slice(0, 18)}`;
  } else if (!seller?.bankAccountNumber) {
    // Reached only without a completed payout account. With a bank account number on file, the
    // code falls through to the last message, and the team pays by hand.
    return 'Add your bank details in Settings, so that we can pay your £100 bonus.';
  }
  return 'Your £100 bonus is on its way.';
}

function notifySeller(
  state: ServerState,
  auction: Auction,
  type: string,
  title: string,
  message: string,
): void {
  // An auction does not hold its seller; the listing does.
  const { sellerId } = listingOf(state, auction);
  notify(state, sellerId, { type, title, message, screen: 'SellerAuctions' });
}

/**
 * The pending list shows the longest wait first. The filter has already ensured a submission time,
 * so the empty fallbacks in the sort only satisfy the type.
 */
export const handoverReview: Router = {
  routes: [
    get('/admin/handovers/pending', requireRole('ADMIN'), {}, ({ state }) =>
      [...auctionsIn(state).values()]
        .filter(isWaiting)
        .sort((a, b) => (a.handoverSubmittedAt ?? '').localeCompare(b.handoverSubmittedAt ?? ''))
        .map((auction) => handoverView(state, auction)),
    ),

    post('/admin/handovers/:id/approve', requireRole('ADMIN'), {}, ({ state, params }) => {
      const auction = requireWaitingHandover(state, params.id);
      const { id: listingId, title, sellerId } = listingOf(state, auction);
      // This check and the next one come before the first change, so a refused approval leaves the
      // auction as it was.
      if (!auction.buyerFeePaid) throwHttpError(409, 'The buyer has not paid the buyer fee yet.');
      // Matches any status that begins with PENDING, so every stage of an open request blocks the
      // approval. Otherwise the bonus could go out for a sale that is then cancelled.
      if (
        saleCancellationsIn(state).some(
          (one) => one.listingId === listingId && one.status.startsWith('PENDING'),
        )
      ) {
        throwHttpError(409, 'There is a request to cancel this sale. Decide about that first.');
      }
      // From here on the handover no longer waits, so a second approval cannot release the bonus
      // again. The flag is set even if payBonus finds that the money cannot be sent yet.
      auction.sellerBonusReleased = true;
      const payment = payBonus(auction, accountsIn(state).get(sellerId));
      const sale = findCurrentSale(state, listingId);
      // The sale carries its own timestamp of the release. Without a current sale, only the
      // auction records it.
      if (sale) sale.bonusReleasedAt = now();
      notifySeller(
        state,
        auction,
        'HANDOVER_APPROVED',
        'Your handover is complete',
        `We have checked the proof for your ${title}. ${payment}`,
      );
    }),

    post(
      '/admin/handovers/:id/deny',
      requireRole('ADMIN'),
      { reason: text({ min: 10, max: 500 }) },
      ({ state, params, body }) => {
        const auction = requireWaitingHandover(state, params.id);
        const reason = body.reason.trim();
        // Clearing the submission time takes the auction out of the queue, and clearing the path
        // detaches the denied proof. The time and reason of the denial are kept on the auction.
        Object.assign(auction, {
          handoverSubmittedAt: null,
          handoverProofPath: null,
          handoverRejectedAt: now(),
          handoverRejectionReason: reason,
        });
        const { title } = listingOf(state, auction);
        notifySeller(
          state,
          auction,
          'HANDOVER_REJECTED',
          'Your handover proof needs a change',
          `${title}: ${reason}`,
        );
      },
    ),
  ],
};
