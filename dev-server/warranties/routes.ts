import type { IncomingMessage } from 'node:http';
import { email, flag, number, oneOf, optional, record, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, get, post, signedIn } from '../kit/routes';
import { daysAhead, now, ukDay } from '../kit/time';
import { shownListing } from '../listings/records';
import { priceLines, selectionFields } from './prices';
import {
  hashToken,
  isOwner,
  NO_TOKEN,
  warrantyCheckout,
  warrantyOrder,
  warrantyOrdersIn,
  warrantyOrderView,
} from './records';

/** What the app and the website send along, so that no other page can ask in people's names. */
const SENDER = 'velostra-cover';
const DAYS_OPEN = 14;

function needSender({ headers }: IncomingMessage) {
  if (headers['x-csrf-token'] !== SENDER) {
    refuse(403, 'This request did not come from Velostra. Update the app and try again.');
  }
}

const needed = () => text({ min: 1, max: 254 });
const day = () => text({ matches: /^\d{4}-\d\d-\d\d$/, says: 'Write dates as YYYY-MM-DD.' });
const amount = () => number({ min: 0 });
const token = () => text({ matches: /^[0-9a-f]{64}$/ });

const customer = record({
  title: oneOf(['Mr', 'Mrs', 'Miss', 'Ms', 'Mx', 'Dr', 'Other']),
  firstName: needed(),
  lastName: needed(),
  email: email(),
  phone: needed(),
  addressLine1: needed(),
  addressLine2: text({ max: 254 }),
  town: needed(),
  county: text({ max: 254 }),
  postcode: needed(),
});

const vehicle = record({
  vrm: text({ matches: /^[A-Z0-9]{2,8}$/, says: 'Check the vehicle registration.' }),
  make: needed(),
  model: needed(),
  mileage: amount(),
  engineCc: amount(),
  fuelType: oneOf(['PETROL', 'DIESEL', 'HYBRID', 'ELECTRIC', 'OTHER']),
  firstRegistrationDate: day(),
  manufactureDate: optional(day()),
  retailValuePence: number({ min: 0, whole: true }),
  origin: oneOf(['UK', 'EU', 'JAPAN', 'OTHER']),
  serviceHistory: oneOf(['FULL', 'PART', 'LAST_SERVICE_ONLY', 'UNKNOWN']),
  lastServiceDate: optional(day()),
  lastServiceMileage: optional(amount()),
  purchaseDate: day(),
  requestedStartDate: day(),
  knownFaults: oneOf(['NONE', 'KNOWN']),
  faultDetails: text({ max: 2000 }),
  detailsConfirmed: oneOf([true]),
});

/** Warranties for used vehicles. An outside provider issues them once they are paid for here. */
export const warranties: Area = {
  routes: [
    get('/warranties/listing/:id', signedIn, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.id);
      const { type, title, vrm, make, model, engineSize, fuelType, price } = listing;
      // The price of a listing in an auction is its seller's own valuation.
      return { title, vrm, make, model, engineSize, fuelType, price: type === 'AUCTION' ? null : price };
    }),

    post(
      '/warranties/quotes',
      anyone,
      {
        customer,
        vehicle,
        selection: record(selectionFields),
        consent: flag(),
        listingId: optional(needed()),
        requestId: text({ matches: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/ }),
        accessToken: token(),
      },
      ({ world, user, request, body: { requestId: id, accessToken, ...asked } }) => {
        needSender(request);
        if (accessToken === NO_TOKEN) refuse(400, 'This quote needs a token of its own.');
        if (!asked.consent) refuse(400, 'A quote needs your agreement to the order information.');
        if (asked.listingId) shownListing(world, user, asked.listingId);

        const written = JSON.stringify(asked);
        if (warrantyOrdersIn(world).has(id)) {
          const known = warrantyOrder(world, id, null, accessToken);
          if (known.request !== written) refuse(409, 'This quote was made for other details.');
          return { id };
        }
        if (asked.vehicle.requestedStartDate < ukDay(Date.now())) {
          refuse(400, 'A warranty can start today at the earliest.');
        }
        const { vrm, make, model } = asked.vehicle;
        const order = {
          id,
          ownerId: user?.id ?? null,
          tokenHash: hashToken(accessToken),
          request: written,
          email: asked.customer.email,
          status: 'QUOTED' as const,
          vehicle: { vrm, make, model },
          lines: priceLines(asked.selection),
          createdAt: now(),
          expiresAt: daysAhead(DAYS_OPEN),
          payment: null,
          issued: null,
        };
        warrantyOrdersIn(world).set(id, order);
        return { id };
      },
    ),

    get('/warranties/orders/:id', anyone, {}, ({ world, user, params, request }) =>
      warrantyOrderView(
        warrantyOrder(world, params.id, user, request.headers['x-warranty-token']?.toString()),
      ),
    ),

    post(
      '/warranties/orders/:id/checkout',
      anyone,
      { accessToken: token() },
      ({ world, user, params, request, body }) => {
        needSender(request);
        return { url: warrantyCheckout(world, warrantyOrder(world, params.id, user, body.accessToken)) };
      },
    ),

    get('/warranties/mine', signedIn, {}, ({ world, user }) =>
      [...warrantyOrdersIn(world).values()]
        .filter((order) => isOwner(world, order, user))
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
        .map(warrantyOrderView),
    ),
  ],
};
