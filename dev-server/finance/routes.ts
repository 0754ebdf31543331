/*
 * Lets sellers turn finance on or off, tells the app whether a listing has it, and passes on a
 * buyer's enquiry. The opt-out set feeds isFinanceOffered, which decides both whether a listing
 * shows the provider and whether an enquiry is accepted. The provider's id and version travel to
 * the app with the offer and must come back unchanged with the enquiry. An accepted enquiry is
 * mailed to the admin, and the answer tells the app where the application continues.
 */
import { getAdminEmail } from '../accounts/records';
import { escapeHtml, htmlPage } from '../kit/htmlPage';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, patch, post, type Router, requireUser } from '../kit/routes';
import { boolean, email, number, oneOf, text } from '../kit/validation';
import { actingUserId, requireVisibleListing } from '../listings/records';
import { financeOptOutsIn, financeProviderIn, financeRequestIdsIn, isFinanceOffered } from './records';

/** The app and the website send this in a header, which other websites can't do on a user's behalf. */
const CSRF_TOKEN = 'velostra-finance';

export const referrals: Router = {
  routes: [
    get('/finance/referrals/preference', requireUser, {}, ({ state, user }) => ({
      enabled: !financeOptOutsIn(state).has(actingUserId(state, user)),
    })),

    patch('/finance/referrals/preference', requireUser, { enabled: boolean() }, ({ state, user, body }) => {
      // The set is matched against a listing's sellerId, so this must be the id that listings
      // carry. In the tests, a change by staff applies to the dealer's listings.
      const sellerId = actingUserId(state, user);
      if (body.enabled) financeOptOutsIn(state).delete(sellerId);
      else financeOptOutsIn(state).add(sellerId);
      return body;
    }),

    get('/finance/referrals/listing/:id', anyone, {}, ({ state, user, params }) => {
      const listing = requireVisibleListing(state, user, params.id);
      return isFinanceOffered(state, listing)
        ? { enabled: true, title: listing.title, provider: financeProviderIn(state) }
        : { enabled: false, title: listing.title };
    }),

    post(
      '/finance/referrals',
      anyone,
      {
        listingId: text({ min: 1 }),
        providerId: text({ min: 1 }),
        providerVersion: number(),
        fullName: text({ min: 2, max: 120 }),
        email: email(),
        phone: text({ pattern: /^\+?[\d\s().-]{7,30}$/, message: 'Enter a valid phone number.' }),
        consent: oneOf([true]),
        requestId: text({ pattern: /^[0-9a-f-]{36}$/ }),
      },
      ({ state, user, request, body }) => {
        if (request.headers['x-csrf-token'] !== CSRF_TOKEN) {
          throwHttpError(403, 'This enquiry did not come from Velostra. Update the app and try again.');
        }
        const listing = requireVisibleListing(state, user, body.listingId);
        const provider = financeProviderIn(state);
        // Asked again here because the seller may have opted out, or the listing may have changed,
        // since the app loaded the offer.
        if (!isFinanceOffered(state, listing))
          throwHttpError(409, 'Finance is no longer offered for this vehicle.');
        if (body.providerId !== provider.id || body.providerVersion !== provider.version) {
          throwHttpError(409, 'The finance provider has changed.');
        }
        // A repeated id skips the mail but gets the same redirect, so a retry looks like a
        // success. The refusals above come first, so an enquiry that was turned down can be sent
        // again with its id.
        if (!financeRequestIdsIn(state).has(body.requestId)) {
          financeRequestIdsIn(state).add(body.requestId);
          state.outbox.send({
            to: getAdminEmail(state),
            subject: `Finance enquiry: ${listing.title}`,
            text: [`${body.fullName}, ${body.email}, ${body.phone}`],
          });
        }
        return { redirectUrl: provider.applicationUrl };
      },
    ),

    get('/finance-provider/apply', anyone, {}, ({ state }) => {
      // The applicationUrl in records.ts ends in this path, so the two must change together.
      const { name, disclosure } = financeProviderIn(state);
      return htmlPage(
        name,
        `<h1>${escapeHtml(name)}</h1><p>Your application would begin here.</p>
<div class="card"><p>This page stands in for the provider's own. It asks for nothing and keeps nothing.</p>
<p class="soft">${escapeHtml(disclosure)}</p></div>`,
      );
    }),
  ],
};
