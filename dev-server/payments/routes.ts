import type { Account } from '../accounts/records';
import { at, auctionOf } from '../auctions/records';
import { BUYER_FEE } from '../auctions/rules';
import { payForHistoryCheck } from '../historyChecks/records';
import { number, oneOf, optional, text } from '../kit/fields';
import { asText, page } from '../kit/page';
import { found, refuse } from '../kit/refusals';
import { type Area, anyone, get, post, redirect, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { listingFee, type RetailPackage } from '../listings/packages';
import {
  actingId,
  findListing,
  type Listing,
  needPermission,
  ownListing,
  shownListing,
} from '../listings/records';
import { notify } from '../notifications/records';
import { standingSale } from '../sales/records';
import {
  askForPayment,
  charge,
  checkoutAddress,
  isBeingConfirmed,
  isOpen,
  type Payment,
  paymentById,
  paymentBySecret,
  refund,
} from './records';

const BOOST_PENCE = 2500;

const asPrice = (pence: number) => `£${(pence / 100).toFixed(2)}`;

function buyerFee(world: World, user: Account, listing: Listing): Payment {
  const auction = found(auctionOf(world, listing.id), 'This auction');
  const isOver = () => at(auction.buyerFeeDeadlineAt) <= Date.now();
  const isUnderWay = () => isBeingConfirmed(world, 'COMMISSION', listing.id);
  if (isOver() && !auction.buyerFeePaid && !isUnderWay()) {
    refuse(409, 'The 72 hours in which this buyer fee could be paid are over.');
  }
  if (auction.winnerId !== actingId(world, user))
    refuse(403, 'Only the winner of this auction pays its buyer fee.');
  needPermission(world, user, 'PAY_AUCTION_FEE');
  if (auction.buyerFeePaid) refuse(409, 'The buyer fee for this auction has already been paid.');
  if (isUnderWay()) {
    refuse(409, 'Your payment has arrived and is being confirmed. Do not pay again.');
  }
  return askForPayment(world, {
    payerId: user.id,
    type: 'COMMISSION',
    amountPence: BUYER_FEE * 100,
    description: `Auction buyer fee: ${listing.title}`,
    listingId: listing.id,
    isDue: () =>
      auction.winnerId === actingId(world, user) && !auction.buyerFeePaid && !isOver() && !isUnderWay(),
    onPaid() {
      auction.buyerFeePaid = true;
      const sale = standingSale(world, listing.id);
      if (sale) sale.soldAt = now();
      notify(world, listing.sellerId, {
        type: 'BUYER_FEE_PAID',
        title: 'Your buyer has paid the buyer fee',
        message: `You can now arrange payment and collection of the ${listing.title}.`,
        link: '/dashboard/user?tab=earnings',
        entityType: 'AUCTION',
        entityId: auction.id,
      });
    },
  });
}

type Asked = { type: string; listingId: string; badgeTier?: RetailPackage };

function sheetPayment(world: World, user: Account, { type, listingId, badgeTier }: Asked): Payment {
  // A vehicle that was won may be on offer no longer.
  if (type === 'COMMISSION') {
    return buyerFee(world, user, found(findListing(world, listingId), 'This vehicle'));
  }
  const listing = shownListing(world, user, listingId);
  if (type === 'HPI_REPORT') return payForHistoryCheck(world, user, listing);
  return listingFee(world, user, listing, badgeTier ?? refuse(400, 'Choose a listing package.'));
}

const leave = ({ returnTo }: Payment, isPaid: boolean) =>
  redirect(
    returnTo ? returnTo + (isPaid ? '?paid=1' : '') : isPaid ? '/checkout/success' : '/checkout/cancel',
  );

/** What the checkout page tells a browser that shows it in a frame of another origin. */
const tellsAddress = "<script>parent.postMessage({ address: location.href }, '*')</script>";

function checkoutPage({ amountPence, description }: Payment, trouble = '') {
  return page(
    'Checkout',
    `<h1>${asPrice(amountPence)}</h1><p>${asText(description)}</p>
${trouble && `<p role="alert">${asText(trouble)}</p>`}
<form class="card choices" method="post"><h2>Test card</h2>
<p class="code" style="letter-spacing:.08em;font-size:20px">4242 4242 4242 4242</p>
<p class="soft">This page stands in for the card provider's own. No money moves.</p>
<button name="outcome" value="paid">Pay ${asPrice(amountPence)}</button>
<button class="quiet" name="outcome" value="declined">Use a refused card</button>
<button class="quiet" name="outcome" value="cancelled">Cancel</button></form>`,
    trouble ? 402 : 200,
  );
}

/** Card payments. The prices are the marketplace's own, whatever the app believes them to be. */
export const payments: Area = {
  routes: [
    post(
      '/payments/intent',
      signedIn,
      {
        listingId: text({ min: 1 }),
        amount: number({ min: 0 }),
        type: oneOf(['COMMISSION', 'LISTING_FEE', 'HPI_REPORT']),
        currency: oneOf(['gbp']),
        badgeTier: optional(oneOf(['BASIC', 'STANDARD', 'PREMIUM'])),
        vrm: optional(text({ max: 12 })),
      },
      ({ world, user, body }) => {
        const payment = sheetPayment(world, user, body);
        // Nobody is charged another price than the one that they agreed to.
        if (Math.round(body.amount * 100) !== payment.amountPence) {
          refuse(409, `This costs ${asPrice(payment.amountPence)}. Check the price and try again.`);
        }
        return {
          customerId: `cus_${user.id.replaceAll('-', '').slice(0, 14)}`,
          ephemeralKey: `ek_test_${payment.id.replaceAll('-', '')}`,
          clientSecret: payment.clientSecret,
          transactionId: payment.id,
        };
      },
    ),

    post(
      '/payments/reconcile-auction-fee-intent',
      signedIn,
      { transactionId: text({ min: 1 }) },
      ({ world, user, body }) => {
        const payment = paymentById(world, body.transactionId);
        if (payment?.payerId !== user.id || payment.type !== 'COMMISSION') {
          return refuse(404, 'This payment could not be found.');
        }
        return { applied: payment.status === 'COMPLETED' };
      },
    ),

    post(
      '/payments/hpi-checkout',
      signedIn,
      { listingId: text({ min: 1 }), vrm: optional(text({ max: 12 })) },
      ({ world, user, body }) => {
        const listing = shownListing(world, user, body.listingId);
        return { url: checkoutAddress(world, payForHistoryCheck(world, user, listing)) };
      },
    ),

    post('/featured-boost/:listingId', signedIn, {}, ({ world, user, params }) => {
      const listing = ownListing(world, user, params.listingId);
      if (listing.status !== 'ACTIVE') refuse(409, 'Only a live listing can be boosted.');
      if (listing.isFeatured) refuse(409, 'This listing is already boosted.');
      const isUnderWay = () => isBeingConfirmed(world, 'BOOST', listing.id);
      if (isUnderWay()) refuse(409, 'The payment for this boost is being confirmed. Do not pay again.');
      const payment = askForPayment(world, {
        payerId: user.id,
        type: 'BOOST',
        amountPence: BOOST_PENCE,
        description: `Featured Boost: ${listing.title}`,
        listingId: listing.id,
        isDue: () => listing.status === 'ACTIVE' && !listing.isFeatured && !isUnderWay(),
        onPaid() {
          if (listing.status === 'ACTIVE') listing.isFeatured = true;
          else refund(world, payment);
        },
      });
      return { checkoutUrl: checkoutAddress(world, payment) };
    }),

    // The browser build's stand-in for the payment sheet; on phones the card provider plays this part.
    post(
      '/hosted/payments/confirm',
      anyone,
      { clientSecret: text({ min: 1 }), outcome: oneOf(['paid', 'declined']) },
      ({ world, body }) => {
        const payment = found(paymentBySecret(world, body.clientSecret), 'This payment');
        charge(world, payment, body.outcome);
        return { status: 'succeeded' };
      },
    ),

    get('/checkout-pages/pay/:id', anyone, {}, ({ world, params }) => {
      const payment = found(paymentById(world, params.id), 'This payment');
      return isOpen(payment) ? checkoutPage(payment) : leave(payment, true);
    }),

    post(
      '/checkout-pages/pay/:id',
      anyone,
      { outcome: oneOf(['paid', 'declined', 'cancelled']) },
      ({ world, params, body: { outcome } }) => {
        const payment = found(paymentById(world, params.id), 'This payment');
        if (outcome === 'cancelled') return leave(payment, false);
        try {
          charge(world, payment, outcome);
        } catch (refusal) {
          return checkoutPage(payment, (refusal as Error).message);
        }
        return leave(payment, true);
      },
    ),

    get('/checkout/success', anyone, {}, () =>
      page(
        'Payment received',
        `<h1>Payment received</h1><p>Thank you. You can close this page and go back to Velostra.</p>${tellsAddress}`,
      ),
    ),

    get('/checkout/cancel', anyone, {}, () =>
      page(
        'Payment cancelled',
        `<h1>Payment cancelled</h1><p>You have not been charged. You can close this page and go back to Velostra.</p>${tellsAddress}`,
      ),
    ),
  ],
};
