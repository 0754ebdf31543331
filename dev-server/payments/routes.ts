/*
 * Takes payments in two ways that share the same records. For the payment sheet, an intent returns
 * a client secret, a confirmation charges it, and for buyer fees a reconcile request tells whether
 * the payment has gone through. For the checkout page, the client gets a URL whose form charges
 * the payment and then redirects. Each payment made here carries two callbacks: `isDue` is asked
 * again at the moment of charging, and `onPaid` applies the effect once the payment is confirmed.
 * Time may pass between these steps, so both read the live auction or listing.
 */
import type { Account } from '../accounts/records';
import { auctionOf, toTimestamp } from '../auctions/records';
import { BUYER_FEE } from '../auctions/rules';
import { requestHistoryCheckPayment } from '../historyChecks/records';
import { escapeHtml, htmlPage } from '../kit/htmlPage';
import { requireFound, throwHttpError } from '../kit/httpError';
import { anyone, get, post, type Router, redirect, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { number, oneOf, optional, text } from '../kit/validation';
import { createListingFeePayment, type RetailPackage } from '../listings/packages';
import {
  actingUserId,
  findListing,
  type Listing,
  requireOwnListing,
  requirePermission,
  requireVisibleListing,
} from '../listings/records';
import { notify } from '../notifications/records';
import { findCurrentSale } from '../sales/records';
import {
  charge,
  checkoutUrl,
  isBeingConfirmed,
  isPaymentOpen,
  type Payment,
  paymentById,
  paymentBySecret,
  refund,
  requestPayment,
} from './records';

const BOOST_PENCE = 2500;

/**
 * Always shows two decimals: 2500 gives £25.00.
 */
const formatPence = (pence: number) => `£${(pence / 100).toFixed(2)}`;

/**
 * The order of the checks decides which message the user gets. Several unpaid payments may exist
 * for one auction; `isDue` makes sure that no other is charged once one is pending or confirmed.
 */
function requestBuyerFeePayment(state: ServerState, user: Account, listing: Listing): Payment {
  const auction = requireFound(auctionOf(state, listing.id), 'This auction');
  // This and `isPaymentPending` are functions, not values, because `isDue` calls them again later,
  // when the answers may have changed.
  const isOverdue = () => toTimestamp(auction.buyerFeeDeadlineAt) <= Date.now();
  const isPaymentPending = () => isBeingConfirmed(state, 'COMMISSION', listing.id);
  // A late user whose payment is pending or confirmed skips this error and gets the fitting
  // message further down.
  if (isOverdue() && !auction.buyerFeePaid && !isPaymentPending()) {
    throwHttpError(409, 'The 72 hours to pay this buyer fee are over.');
  }
  if (auction.winnerId !== actingUserId(state, user))
    throwHttpError(403, 'Only the winner of this auction pays its buyer fee.');
  requirePermission(state, user, 'PAY_AUCTION_FEE');
  if (auction.buyerFeePaid) throwHttpError(409, 'The buyer fee for this auction has already been paid.');
  if (isPaymentPending()) {
    throwHttpError(409, 'Your payment has arrived and is being confirmed. Do not pay again.');
  }
  return requestPayment(state, {
    payerId: user.id,
    type: 'COMMISSION',
    amountPence: BUYER_FEE * 100,
    description: `Auction buyer fee: ${listing.title}`,
    listingId: listing.id,
    // `charge` calls this while the payment itself is still OPENED or FAILED, so a pending payment
    // found here is always another one.
    isDue: () =>
      auction.winnerId === actingUserId(state, user) &&
      !auction.buyerFeePaid &&
      !isOverdue() &&
      !isPaymentPending(),
    // There is no deadline check here: a fee that was charged in time counts even if its
    // confirmation comes late.
    onPaid() {
      auction.buyerFeePaid = true;
      const sale = findCurrentSale(state, listing.id);
      // The sale is dated by the confirmation of the fee, not by the end of the auction.
      if (sale) sale.soldAt = now();
      notify(state, listing.sellerId, {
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

type SheetRequest = { type: string; listingId: string; badgeTier?: RetailPackage };

function createSheetPayment(
  state: ServerState,
  user: Account,
  { type, listingId, badgeTier }: SheetRequest,
): Payment {
  // The buyer fee has its own checks against the auction's winner, so the listing needs only to
  // exist, not to pass `requireVisibleListing`.
  if (type === 'COMMISSION') {
    return requestBuyerFeePayment(state, user, requireFound(findListing(state, listingId), 'This vehicle'));
  }
  const listing = requireVisibleListing(state, user, listingId);
  if (type === 'HPI_REPORT') return requestHistoryCheckPayment(state, user, listing);
  // The intent route allows three types, so what is left here is LISTING_FEE, the one type that
  // needs `badgeTier`.
  return createListingFeePayment(
    state,
    user,
    listing,
    badgeTier ?? throwHttpError(400, 'Choose a listing package.'),
  );
}

/**
 * With `returnTo` set to `/car`, a paid checkout goes to `/car?paid=1` and a cancelled one to
 * `/car`. The suffix is simply appended, so `returnTo` must not have a query of its own.
 */
const redirectFromCheckout = ({ returnTo }: Payment, isPaid: boolean) =>
  redirect(
    returnTo ? returnTo + (isPaid ? '?paid=1' : '') : isPaid ? '/checkout/success' : '/checkout/cancel',
  );

/** In browsers, the app shows pages with this script in an iframe, and can't read their URL: the origins differ. */
const postUrlToParent = "<script>parent.postMessage({ address: location.href }, '*')</script>";

/**
 * With an error message, the form is shown again with status 402, whatever status the error itself
 * had, so the user can try again or cancel.
 */
function checkoutPage({ amountPence, description }: Payment, errorMessage = '') {
  return htmlPage(
    'Checkout',
    `<h1>${formatPence(amountPence)}</h1><p>${escapeHtml(description)}</p>
${errorMessage && `<p role="alert">${escapeHtml(errorMessage)}</p>`}
<form class="card choices" method="post"><h2>Test card</h2>
<p class="code" style="letter-spacing:.08em;font-size:20px">4242 4242 4242 4242</p>
<p class="soft">This page stands in for the card provider's own. No money moves.</p>
<button name="outcome" value="paid">Pay ${formatPence(amountPence)}</button>
<button class="quiet" name="outcome" value="declined">Use a refused card</button>
<button class="quiet" name="outcome" value="cancelled">Cancel</button></form>`,
    errorMessage ? 402 : 200,
  );
}

export const payments: Router = {
  routes: [
    post(
      '/payments/intent',
      requireUser,
      {
        listingId: text({ min: 1 }),
        amount: number({ min: 0 }),
        type: oneOf(['COMMISSION', 'LISTING_FEE', 'HPI_REPORT']),
        currency: oneOf(['gbp']),
        badgeTier: optional(oneOf(['BASIC', 'STANDARD', 'PREMIUM'])),
        vrm: optional(text({ max: 12 })),
      },
      ({ state, user, body }) => {
        // The price comes from the server; the amount in the body is only compared with it.
        // Rounding is needed because pounds are fractions: 1.1 * 100 gives 110.00000000000001.
        // After a mismatch, the client secret isn't sent.
        const payment = createSheetPayment(state, user, body);
        // Users must not be charged a price that they haven't seen.
        if (Math.round(body.amount * 100) !== payment.amountPence) {
          throwHttpError(
            409,
            `This costs ${formatPence(payment.amountPence)}. Check the price and try again.`,
          );
        }
        // The client needs `clientSecret` to confirm the payment and `transactionId` to reconcile
        // it.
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
      requireUser,
      { transactionId: text({ min: 1 }) },
      ({ state, user, body }) => {
        const payment = paymentById(state, body.transactionId);
        // An unknown id gives undefined, which also differs from the user's id. So a missing
        // payment, another user's and one of another type all get the same 404.
        if (payment?.payerId !== user.id || payment.type !== 'COMMISSION') {
          return throwHttpError(404, 'This payment could not be found.');
        }
        // This only reads the status. It is false while the payment is PENDING, so the client can
        // ask again later.
        return { applied: payment.status === 'COMPLETED' };
      },
    ),

    post(
      '/payments/hpi-checkout',
      requireUser,
      { listingId: text({ min: 1 }), vrm: optional(text({ max: 12 })) },
      ({ state, user, body }) => {
        const listing = requireVisibleListing(state, user, body.listingId);
        // No amount is compared here, because the checkout page shows the price before the user
        // pays.
        return { url: checkoutUrl(state, requestHistoryCheckPayment(state, user, listing)) };
      },
    ),

    post('/featured-boost/:listingId', requireUser, {}, ({ state, user, params }) => {
      const listing = requireOwnListing(state, user, params.listingId);
      if (listing.status !== 'ACTIVE') throwHttpError(409, 'Only a live listing can be boosted.');
      if (listing.isFeatured) throwHttpError(409, 'This listing is already boosted.');
      // Used twice: now, to refuse a new checkout, and in `isDue`, to stop a checkout that was
      // opened earlier.
      const isPaymentPending = () => isBeingConfirmed(state, 'BOOST', listing.id);
      if (isPaymentPending())
        throwHttpError(409, 'The payment for this boost is being confirmed. Do not pay again.');
      const payment = requestPayment(state, {
        payerId: user.id,
        type: 'BOOST',
        amountPence: BOOST_PENCE,
        description: `Featured Boost: ${listing.title}`,
        listingId: listing.id,
        isDue: () => listing.status === 'ACTIVE' && !listing.isFeatured && !isPaymentPending(),
        // The listing may have been sold or ended since the card was charged, and then the money
        // goes back. `payment` can be used here because this runs only after `requestPayment` has
        // returned.
        onPaid() {
          if (listing.status === 'ACTIVE') listing.isFeatured = true;
          else refund(state, payment);
        },
      });
      return { checkoutUrl: checkoutUrl(state, payment) };
    }),

    // The browser version calls this in place of the payment sheet. On phones, the card provider confirms
    // payments.
    post(
      '/hosted/payments/confirm',
      anyone,
      { clientSecret: text({ min: 1 }), outcome: oneOf(['paid', 'declined']) },
      ({ state, body }) => {
        const payment = requireFound(paymentBySecret(state, body.clientSecret), 'This payment');
        // A declined card or a payment that is no longer due throws, and the error becomes the
        // answer. A payment that isn't open is left alone, so repeating a successful request
        // doesn't charge twice. "succeeded" is also the answer while the payment is still PENDING.
        charge(state, payment, body.outcome);
        return { status: 'succeeded' };
      },
    ),

    get('/checkout-pages/pay/:id', anyone, {}, ({ state, params }) => {
      const payment = requireFound(paymentById(state, params.id), 'This payment');
      // Once the card has been charged, opening the page again leads to the result instead of
      // offering to pay twice.
      return isPaymentOpen(payment) ? checkoutPage(payment) : redirectFromCheckout(payment, true);
    }),

    post(
      '/checkout-pages/pay/:id',
      anyone,
      { outcome: oneOf(['paid', 'declined', 'cancelled']) },
      ({ state, params, body: { outcome } }) => {
        const payment = requireFound(paymentById(state, params.id), 'This payment');
        // The payment isn't changed, so an open one can still be paid at the same URL.
        if (outcome === 'cancelled') return redirectFromCheckout(payment, false);
        try {
          // Errors are caught so that the browser shows the form with the message. If the payment
          // was charged before, this does nothing and the user is redirected as paid.
          charge(state, payment, outcome);
        } catch (error) {
          return checkoutPage(payment, (error as Error).message);
        }
        return redirectFromCheckout(payment, true);
      },
    ),

    get('/checkout/success', anyone, {}, () =>
      htmlPage(
        'Payment received',
        `<h1>Payment received</h1><p>Thank you. You can close this page and go back to Velostra.</p>${postUrlToParent}`,
      ),
    ),

    get('/checkout/cancel', anyone, {}, () =>
      htmlPage(
        'Payment cancelled',
        `<h1>Payment cancelled</h1><p>You have not been charged. You can close this page and go back to Velostra.</p>${postUrlToParent}`,
      ),
    ),
  ],
};
