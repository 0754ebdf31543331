/*
 * Serves the warranty pages: it prefills a quote from a listing, creates quotes, shows orders and
 * starts their checkout. The app chooses an order's id and token itself, so it can repeat a quote
 * request whose reply was lost without creating a second order. The handlers check the request and
 * who may see the order, and leave prices, status and payment to the imported functions. Orders
 * live in the server state, keyed by that id.
 */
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

/** The app and the website send this in a header, which other websites can't do on a user's behalf. */
const CSRF_TOKEN = 'velostra-cover';
const QUOTE_DAYS = 14;

/**
 * Both POST routes call this before they do anything else. Node gives header names in lower case,
 * so the lookup must use lower case too.
 */
function requireAppRequest({ headers }: IncomingMessage) {
  if (headers['x-csrf-token'] !== CSRF_TOKEN) {
    throwHttpError(403, 'This request did not come from Velostra. Update the app and try again.');
  }
}

const requiredText = () => text({ min: 1, max: 254 });
const day = () => text({ pattern: /^\d{4}-\d\d-\d\d$/, message: 'Write dates as YYYY-MM-DD.' });
const amount = () => number({ min: 0 });
/**
 * Accepts lower-case digits only, because the hash is taken from the text and `AB` would give a
 * different hash from `ab`. `NO_TOKEN` also fits this pattern.
 */
const token = () => text({ pattern: /^[0-9a-f]{64}$/ });

const customer = object({
  title: oneOf(['Mr', 'Mrs', 'Miss', 'Ms', 'Mx', 'Dr', 'Other']),
  firstName: requiredText(),
  lastName: requiredText(),
  email: email(),
  phone: requiredText(),
  addressLine1: requiredText(),
  addressLine2: text({ max: 254 }),
  town: requiredText(),
  county: text({ max: 254 }),
  postcode: requiredText(),
});

/**
 * Registrations must arrive in capitals and without spaces: `TK20UVX` passes, `TK20 UVX` doesn't.
 * `detailsConfirmed` accepts nothing but `true`, so an unconfirmed form already fails here,
 * whereas a refused `consent` gets its own message in the handler.
 */
const vehicle = object({
  vrm: text({ pattern: /^[A-Z0-9]{2,8}$/, message: 'Check the vehicle registration.' }),
  make: requiredText(),
  model: requiredText(),
  mileage: amount(),
  engineCc: amount(),
  fuelType: oneOf(['PETROL', 'DIESEL', 'HYBRID', 'ELECTRIC', 'OTHER']),
  firstRegistrationDate: day(),
  manufactureDate: optional(day()),
  retailValuePence: number({ min: 0, integer: true }),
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

export const warranties: Router = {
  routes: [
    get('/warranties/listing/:id', requireUser, {}, ({ state, user, params }) => {
      // Throws for a listing that this user may not see, so nothing about it reaches the reply.
      const listing = requireVisibleListing(state, user, params.id);
      const { type, title, vrm, make, model, engineSize, fuelType, price } = listing;
      // The `price` of an auction listing is its estimated market value, not a retail price.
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
        listingId: optional(requiredText()),
        requestId: text({ pattern: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/ }),
        accessToken: token(),
      },
      ({ state, user, request, body: { requestId: id, accessToken, ...details } }) => {
        requireAppRequest(request);
        if (accessToken === NO_TOKEN) throwHttpError(400, 'This quote needs a token of its own.');
        if (!details.consent) throwHttpError(400, 'A quote needs your agreement to the order information.');
        if (details.listingId) requireVisibleListing(state, user, details.listingId);

        // Holds everything except the id and the token, which makes it the measure of whether two
        // requests ask for the same quote.
        const requestText = JSON.stringify(details);
        // Comes before the check of the start date, so a retry sent just after midnight still
        // succeeds although its start date is now yesterday.
        if (warrantyOrdersIn(state).has(id)) {
          // The user is passed as null on purpose: a retry must prove itself with the token, even
          // if the owner is signed in.
          const existing = requireWarrantyOrder(state, id, null, accessToken);
          if (existing.request !== requestText) throwHttpError(409, 'This quote was made for other details.');
          return { id };
        }
        // Plain text comparison is enough, because YYYY-MM-DD sorts by year, then month, then day:
        // `2026-11-30` comes before `2026-12-01`.
        if (details.vehicle.requestedStartDate < ukDay(Date.now())) {
          throwHttpError(400, 'A warranty can start today at the earliest.');
        }
        const { vrm, make, model } = details.vehicle;
        // The price lines are worked out here from the selection and stored, so the order keeps
        // the price it was quoted. `as const` stops the status from widening to `string`, which
        // the map wouldn't accept.
        const order = {
          id,
          ownerId: user?.id ?? null,
          tokenHash: hashToken(accessToken),
          request: requestText,
          email: details.customer.email,
          status: 'QUOTED' as const,
          vehicle: { vrm, make, model },
          lines: priceLines(details.selection),
          createdAt: now(),
          expiresAt: daysAhead(QUOTE_DAYS),
          payment: null,
          issued: null,
        };
        // Nothing is awaited between the lookup above and this line, so two requests with the same
        // id can't both create an order.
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
        requireAppRequest(request);
        // Access is checked first, so a stranger gets a 404 and never one of the checkout's 409
        // messages, which would reveal the order's status.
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
