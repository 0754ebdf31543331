import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { passingAddress } from '../files/records';
import { text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, only, post } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { notify } from '../notifications/records';
import { saleCancellationsIn } from '../sales/cancellations';
import { standingSale } from '../sales/records';

const isWaiting = ({
  winnerId,
  handoverSubmittedAt,
  sellerBonusReleased,
  buyerRefusedAt,
}: Auction): boolean => !!winnerId && !!handoverSubmittedAt && !sellerBonusReleased && !buyerRefusedAt;

const personView = ({ id, firstName, lastName, email }: Account) => ({ id, firstName, lastName, email });

/** The auction with both people, and with the bank account to which a bonus goes by hand. */
function handoverView(world: World, auction: Auction) {
  const listing = listingOf(world, auction);
  const { id, title, year, make, model, images } = listing;
  const seller = accountsIn(world).get(listing.sellerId);
  const winner = accountsIn(world).get(auction.winnerId ?? '');
  return {
    id: auction.id,
    winningBidAmount: auction.winningBidAmount,
    buyerFeePaid: auction.buyerFeePaid,
    handoverSubmittedAt: auction.handoverSubmittedAt,
    handoverProofUrl:
      auction.handoverProofPath && passingAddress(world, 'handovers', auction.handoverProofPath),
    winner: winner ? personView(winner) : null,
    listing: {
      id,
      title,
      year,
      make,
      model,
      images,
      seller: seller && {
        ...personView(seller),
        stripeConnectOnboardingComplete: seller.payouts.onboardingComplete,
        bankAccountName: seller.bankAccountName,
        bankSortCode: seller.bankSortCode,
        bankAccountNumber: seller.bankAccountNumber,
      },
    },
  };
}

function waitingHandover(world: World, id: string): Auction {
  const auction = found(auctionsIn(world).get(id), 'This handover');
  if (!isWaiting(auction)) refuse(409, 'This handover is not waiting for a decision.');
  return auction;
}

/** The card provider sends the bonus by itself where the seller has set that up. Gives what to tell the seller. */
function payBonus(auction: Auction, seller: Account | undefined): string {
  if (seller?.payouts.onboardingComplete && !seller.payouts.payoutsEnabled) {
    auction.stripePayoutError = 'The payout account cannot receive money yet.';
    return 'Your £100 bonus follows as soon as your payout account can receive money.';
  }
  if (seller?.payouts.onboardingComplete) {
    auction.stripePayoutTransferId = `tr_${randomUUID().slice(0, 18)}`;
  } else if (!seller?.bankAccountNumber) {
    return 'Add your bank details in Settings, so that we can pay your £100 bonus.';
  }
  return 'Your £100 bonus is on its way.';
}

function tellSeller(world: World, auction: Auction, type: string, title: string, message: string): void {
  const { sellerId } = listingOf(world, auction);
  notify(world, sellerId, { type, title, message, screen: 'SellerAuctions' });
}

/** Sellers are paid for a handover once somebody has seen its proof. */
export const handoverReview: Area = {
  routes: [
    get('/admin/handovers/pending', only('ADMIN'), {}, ({ world }) =>
      [...auctionsIn(world).values()]
        .filter(isWaiting)
        .sort((a, b) => (a.handoverSubmittedAt ?? '').localeCompare(b.handoverSubmittedAt ?? ''))
        .map((auction) => handoverView(world, auction)),
    ),

    post('/admin/handovers/:id/approve', only('ADMIN'), {}, ({ world, params }) => {
      const auction = waitingHandover(world, params.id);
      const { id: listingId, title, sellerId } = listingOf(world, auction);
      if (!auction.buyerFeePaid) refuse(409, 'The buyer has not paid the buyer fee yet.');
      if (
        saleCancellationsIn(world).some(
          (one) => one.listingId === listingId && one.status.startsWith('PENDING'),
        )
      ) {
        refuse(409, 'There is a request to cancel this sale. Decide about that first.');
      }
      auction.sellerBonusReleased = true;
      const payment = payBonus(auction, accountsIn(world).get(sellerId));
      const sale = standingSale(world, listingId);
      if (sale) sale.bonusReleasedAt = now();
      tellSeller(
        world,
        auction,
        'HANDOVER_APPROVED',
        'Your handover is complete',
        `We have checked the proof for your ${title}. ${payment}`,
      );
    }),

    post(
      '/admin/handovers/:id/deny',
      only('ADMIN'),
      { reason: text({ min: 10, max: 500 }) },
      ({ world, params, body }) => {
        const auction = waitingHandover(world, params.id);
        const reason = body.reason.trim();
        Object.assign(auction, {
          handoverSubmittedAt: null,
          handoverProofPath: null,
          handoverRejectedAt: now(),
          handoverRejectionReason: reason,
        });
        const { title } = listingOf(world, auction);
        tellSeller(
          world,
          auction,
          'HANDOVER_REJECTED',
          'Your handover proof needs a change',
          `${title}: ${reason}`,
        );
      },
    ),
  ],
};
