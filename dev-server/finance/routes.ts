import { teamAddress } from '../accounts/records';
import { email, flag, number, oneOf, text } from '../kit/fields';
import { asText, page } from '../kit/page';
import { refuse } from '../kit/refusals';
import { type Area, anyone, get, patch, post, signedIn } from '../kit/routes';
import { actingId, shownListing } from '../listings/records';
import { enquiriesIn, financeProviderIn, hasFinance, withoutFinanceIn } from './records';

/** What the app and the website send along, so that no other page can send in people's names. */
const SENDER = 'velostra-finance';

/** Buyers who would like to pay by the month are passed on to a finance provider. */
export const referrals: Area = {
  routes: [
    get('/finance/referrals/preference', signedIn, {}, ({ world, user }) => ({
      enabled: !withoutFinanceIn(world).has(actingId(world, user)),
    })),

    patch('/finance/referrals/preference', signedIn, { enabled: flag() }, ({ world, user, body }) => {
      const sellerId = actingId(world, user);
      if (body.enabled) withoutFinanceIn(world).delete(sellerId);
      else withoutFinanceIn(world).add(sellerId);
      return body;
    }),

    get('/finance/referrals/listing/:id', anyone, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.id);
      return hasFinance(world, listing)
        ? { enabled: true, title: listing.title, provider: financeProviderIn(world) }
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
        phone: text({ matches: /^\+?[\d\s().-]{7,30}$/, says: 'Enter a valid phone number.' }),
        consent: oneOf([true]),
        requestId: text({ matches: /^[0-9a-f-]{36}$/ }),
      },
      ({ world, user, request, body }) => {
        if (request.headers['x-csrf-token'] !== SENDER) {
          refuse(403, 'This enquiry did not come from Velostra. Update the app and try again.');
        }
        const listing = shownListing(world, user, body.listingId);
        const provider = financeProviderIn(world);
        if (!hasFinance(world, listing)) refuse(409, 'Finance is no longer offered for this vehicle.');
        if (body.providerId !== provider.id || body.providerVersion !== provider.version) {
          refuse(409, 'The finance provider has changed.');
        }
        if (!enquiriesIn(world).has(body.requestId)) {
          enquiriesIn(world).add(body.requestId);
          world.outbox.send({
            to: teamAddress(world),
            subject: `Finance enquiry: ${listing.title}`,
            text: [`${body.fullName}, ${body.email}, ${body.phone}`],
          });
        }
        return { redirectUrl: provider.applicationUrl };
      },
    ),

    get('/finance-provider/apply', anyone, {}, ({ world }) => {
      const { name, disclosure } = financeProviderIn(world);
      return page(
        name,
        `<h1>${asText(name)}</h1><p>Your application would begin here.</p>
<div class="card"><p>This page stands in for the provider's own. It asks for nothing and keeps nothing.</p>
<p class="soft">${asText(disclosure)}</p></div>`,
      );
    }),
  ],
};
