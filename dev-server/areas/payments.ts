/*
 * Creates payments for fees, history checks and boosts, and settles them through an app call or a
 * checkout page. buyerFee, listingFee, historyCheck and the boost route each fix the price and
 * hand askForPayment two functions: isDue tells whether the payment still makes sense, onPaid
 * carries out what was bought. A payment is thus asked for in one request and charged in a later
 * one, and the records may change in between. Both ways of settling end in charge.
 */
import { number, oneOf, optional, text } from '../kit/fields';
import { asText, page } from '../kit/page';
import { type Area, anyone, found, get, post, redirect, refuse, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import type { Account } from '../records/accounts';
import { BUYER_FEE } from '../records/auctionRules';
import { auctionOf } from '../records/auctions';
import { actingId, type Listing, needPermission, ownListing, shownListing } from '../records/listings';
import { notify } from '../records/notifications';
import {
  askForPayment,
  charge,
  checkoutAddress,
  type Payment,
  paymentById,
  paymentBySecret,
} from '../records/payments';

/**
 * Amounts are whole pence, so 2500 stands for £25.00. BUYER_FEE is in pounds and is multiplied by
 * 100 where it is used.
 */
const packagePence = { BASIC: 100, STANDARD: 1000, PREMIUM: 2500 };
const HISTORY_CHECK_PENCE = 999;
const BOOST_PENCE = 2500;

/**
 * Pence to a price with two decimals: 999 becomes £9.99.
 */
const asPrice = (pence: number) => `£${(pence / 100).toFixed(2)}`;

/**
 * Being the winner is not enough: the person must also hold the permission to pay, and the fee
 * must still be open. A vehicle without an auction is reported as not found.
 */
function buyerFee(world: World, user: Account, listing: Listing): Payment {
  const auction = found(auctionOf(world, listing.id), 'This auction');
  if (auction.winnerId !== actingId(world, user))
    refuse(403, 'Only the winner of this auction pays its buyer fee.');
  needPermission(world, user, 'PAY_AUCTION_FEE');
  if (auction.buyerFeePaid) refuse(409, 'The buyer fee for this auction has already been paid.');
  return askForPayment(world, {
    payerId: user.id,
    type: 'COMMISSION',
    amountPence: BUYER_FEE * 100,
    description: `Auction buyer fee: ${listing.title}`,
    listingId: listing.id,
    // Looks at the auction afresh on each call. If two payments for one fee were begun, the second
    // stops being due as soon as the first has set buyerFeePaid.
    isDue: () => !auction.buyerFeePaid && auction.winnerId === actingId(world, user),
    onPaid() {
      // This flag is what opens the contact details to buyer and seller. The seller is told right
      // after, as the next steps are theirs.
      auction.buyerFeePaid = true;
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

function listingFee(world: World, user: Account, { id, title }: Listing, tier: keyof typeof packagePence) {
  // The listing passed in was only looked up as one the user may see. This second lookup makes
  // sure it is theirs to pay for.
  const listing = ownListing(world, user, id);
  // The tier sets both the price and the wording: 'PREMIUM' costs 2500 pence and reads 'Premium
  // listing'.
  return askForPayment(world, {
    payerId: user.id,
    type: 'LISTING_FEE',
    amountPence: packagePence[tier],
    description: `${tier.charAt(0)}${tier.slice(1).toLowerCase()} listing: ${title}`,
    listingId: id,
    // Drafts can be paid for as well; only a sale ends the offer.
    isDue: () => listing.status !== 'SOLD',
    onPaid() {
      listing.badgeTier = tier;
    },
  });
}

/**
 * Open to whoever may see the listing, as buyers want the check too. The description falls back on
 * the title when there is no plate.
 */
const historyCheck = (world: World, user: Account, { id, title, vrm }: Listing) =>
  askForPayment(world, {
    payerId: user.id,
    type: 'HPI_REPORT',
    amountPence: HISTORY_CHECK_PENCE,
    description: `Vehicle history check: ${vrm || title}`,
    listingId: id,
    // Stays due, so a check can be bought again, and paying for it changes nothing on the listing.
    isDue: () => true,
    onPaid() {},
  });

/** What the checkout page tells a browser that shows it in a frame of another origin. */
const tellsAddress = "<script>parent.postMessage({ address: location.href }, '*')</script>";

/**
 * With trouble the same page comes back with the message and status 402, so the person can choose
 * again. The form names no action, so the browser posts it to the address the page was opened
 * from.
 */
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
        const listing = shownListing(world, user, body.listingId);
        // The amount in the body plays no part: each branch sets its own. A badge tier is needed
        // only for a listing fee, which is why it is optional in the body and asked for here.
        const payment =
          body.type === 'COMMISSION'
            ? buyerFee(world, user, listing)
            : body.type === 'LISTING_FEE'
              ? listingFee(world, user, listing, body.badgeTier ?? refuse(400, 'Choose a listing package.'))
              : historyCheck(world, user, listing);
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
        // An unknown id, somebody else's payment and a payment of another type all get the same
        // 404. For an unknown id the optional chaining gives undefined, which never equals the
        // user's id.
        if (payment?.payerId !== user.id || payment.type !== 'COMMISSION') {
          return refuse(404, 'This payment could not be found.');
        }
        // Only reports whether the fee has gone through; it charges nothing.
        return { applied: payment.status === 'COMPLETED' };
      },
    ),

    post(
      '/payments/hpi-checkout',
      signedIn,
      { listingId: text({ min: 1 }), vrm: optional(text({ max: 12 })) },
      ({ world, user, body }) => {
        const listing = shownListing(world, user, body.listingId);
        return { url: checkoutAddress(world, historyCheck(world, user, listing)) };
      },
    ),

    post('/featured-boost/:listingId', signedIn, {}, ({ world, user, params }) => {
      const listing = ownListing(world, user, params.listingId);
      if (listing.status !== 'ACTIVE') refuse(409, 'Only a live listing can be boosted.');
      if (listing.isFeatured) refuse(409, 'This listing is already boosted.');
      const payment = askForPayment(world, {
        payerId: user.id,
        type: 'BOOST',
        amountPence: BOOST_PENCE,
        description: `Featured Boost: ${listing.title}`,
        listingId: listing.id,
        // Repeats the two checks from above for the moment of payment, as the listing may be sold
        // or boosted while the checkout page is open.
        isDue: () => listing.status === 'ACTIVE' && !listing.isFeatured,
        onPaid() {
          listing.isFeatured = true;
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
        // A refusal is thrown, so 'succeeded' is sent only when the charge went through.
        charge(payment, body.outcome);
        return { status: 'succeeded' };
      },
    ),

    get('/checkout-pages/pay/:id', anyone, {}, ({ world, params }) => {
      const payment = found(paymentById(world, params.id), 'This payment');
      // A payment that is already complete leads on to the thank-you page instead of offering to
      // pay again.
      return payment.status === 'COMPLETED' ? redirect('/checkout/success') : checkoutPage(payment);
    }),

    post(
      '/checkout-pages/pay/:id',
      anyone,
      { outcome: oneOf(['paid', 'declined', 'cancelled']) },
      ({ world, params, body: { outcome } }) => {
        const payment = found(paymentById(world, params.id), 'This payment');
        // Leaves before charge is called, so the payment stays as it was and its page can be
        // opened again.
        if (outcome === 'cancelled') return redirect('/checkout/cancel');
        try {
          charge(payment, outcome);
        } catch (refusal) {
          // A refused card is part of normal use here: the reason is shown on the checkout page
          // instead of ending the request as an error.
          return checkoutPage(payment, (refusal as Error).message);
        }
        return redirect('/checkout/success');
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
