import { accountsIn } from '../accounts/records';
import { ownDealership } from '../dealerships/records';
import { email, number, oneOf, text } from '../kit/fields';
import { type Area, anyone, get, post, refuse } from '../kit/routes';
import { keeps, type World } from '../kit/world';
import { type Listing, shownListing } from '../listings/records';

const provider = {
  id: 'wrenfield',
  version: 3,
  name: 'Wrenfield Motor Finance',
  disclosure:
    'Wrenfield Motor Finance is a credit broker and works with a panel of lenders. Credit is subject to status and affordability, for people over 18 who live in the UK.',
  applicationUrl: 'https://apply.wrenfield-finance.example/velostra',
};

/** What the app and the website send along, so that no other page can send in people's names. */
const SENDER = 'velostra-finance';

/** Enquiries by the id that the app gave them: sending one again changes nothing. */
const enquiriesIn = keeps(() => new Set<string>());

/** Dealerships decide whether they work with a finance provider. */
const hasFinance = (world: World, { type, status, price, sellerId }: Listing) =>
  type === 'CLASSIFIED' &&
  status === 'ACTIVE' &&
  price > 0 &&
  ownDealership(world, sellerId)?.profile.financeOffered === true;

/** Buyers who would like to pay by the month are passed on to a finance provider. */
export const referrals: Area = {
  routes: [
    get('/finance/referrals/listing/:id', anyone, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.id);
      return hasFinance(world, listing)
        ? { enabled: true, title: listing.title, provider }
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
        if (!hasFinance(world, listing)) refuse(409, 'Finance is no longer offered for this vehicle.');
        if (body.providerId !== provider.id || body.providerVersion !== provider.version) {
          refuse(409, 'The finance provider has changed. Check the availability again.');
        }
        if (!enquiriesIn(world).has(body.requestId)) {
          enquiriesIn(world).add(body.requestId);
          const team = [...accountsIn(world).values()].find(({ role }) => role === 'ADMIN');
          world.outbox.send({
            to: team?.email ?? '',
            subject: `Finance enquiry: ${listing.title}`,
            text: [`${body.fullName}, ${body.email}, ${body.phone}`],
          });
        }
        return { redirectUrl: provider.applicationUrl };
      },
    ),
  ],
};
