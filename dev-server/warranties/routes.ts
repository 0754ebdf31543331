import type { IncomingMessage } from 'node:http';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, post, type Router, requireUser } from '../kit/routes';
import { daysAhead, now, ukDay } from '../kit/time';
import { boolean, email, number, object, oneOf, optional, text } from '../kit/validation';
import { requireVisibleListing } from '../listings/records';
import { priceLines, selectionFields } from './prices';
import {
  hashToken,
  isOwner,
  NO_TOKEN,
  requireWarrantyOrder,
  warrantyCheckout,
  warrantyOrdersIn,
  warrantyOrderView,
} from './records';

/** What the app and the website send along, so that no other page can ask in people's names. */
const SENDER = 'velostra-cover';
const DAYS_OPEN = 14;

function needSender({ headers }: IncomingMessage) {
  if (headers['x-csrf-token'] !== SENDER) {
    throwHttpError(403, 'This request did not come from Velostra. Update the app and try again.');
  }
}

const needed = () => text({ min: 1, max: 254 });
const day = () => text({ matches: /^\d{4}-\d\d-\d\d$/, says: 'Write dates as YYYY-MM-DD.' });
const amount = () => number({ min: 0 });
const token = () => text({ matches: /^[0-9a-f]{64}$/ });

const customer = object({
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

const vehicle = object({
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
export const warranties: Router = {
  routes: [
    get('/warranties/listing/:id', requireUser, {}, ({ state, user, params }) => {
      const listing = requireVisibleListing(state, user, params.id);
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
        selection: object(selectionFields),
        consent: boolean(),
        listingId: optional(needed()),
        requestId: text({ matches: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/ }),
        accessToken: token(),
      },
      ({ state, user, request, body: { requestId: id, accessToken, ...asked } }) => {
        needSender(request);
        if (accessToken === NO_TOKEN) throwHttpError(400, 'This quote needs a token of its own.');
        if (!asked.consent) throwHttpError(400, 'A quote needs your agreement to the order information.');
        if (asked.listingId) requireVisibleListing(state, user, asked.listingId);

        const written = JSON.stringify(asked);
        if (warrantyOrdersIn(state).has(id)) {
          const known = requireWarrantyOrder(state, id, null, accessToken);
          if (known.request !== written) throwHttpError(409, 'This quote was made for other details.');
          return { id };
        }
        if (asked.vehicle.requestedStartDate < ukDay(Date.now())) {
          throwHttpError(400, 'A warranty can start today at the earliest.');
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
        warrantyOrdersIn(state).set(id, order);
        return { id };
      },
    ),

    get('/warranties/orders/:id', anyone, {}, ({ state, user, params, request }) =>
      warrantyOrderView(
        requireWarrantyOrder(state, params.id, user, request.headers['x-warranty-token']?.toString()),
      ),
    ),

    post(
      '/warranties/orders/:id/checkout',
      anyone,
      { accessToken: token() },
      ({ state, user, params, request, body }) => {
        needSender(request);
        return {
          url: warrantyCheckout(state, requireWarrantyOrder(state, params.id, user, body.accessToken)),
        };
      },
    ),

    get('/warranties/mine', requireUser, {}, ({ state, user }) =>
      [...warrantyOrdersIn(state).values()]
        .filter((order) => isOwner(state, order, user))
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
        .map(warrantyOrderView),
    ),
  ],
};
