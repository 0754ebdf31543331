/*
 * Imitates importing a listing from another website, first as a preview and then as a stored
 * draft. Both routes build the vehicle from the URL alone through `readExternalListing`, so the
 * import creates what the preview showed without keeping anything in between. The values that the
 * seller confirmed then replace the generated ones.
 */
import { createHash, randomUUID } from 'node:crypto';
import { URL } from 'node:url';
import type { Account } from '../accounts/records';
import { throwHttpError } from '../kit/httpError';
import { post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { number, optional, text } from '../kit/validation';
import { findTownByName } from '../postcodes/towns';
import { models } from '../vehicleRegister/models';
import { createEmptyFields } from './fields';
import { actingUserId, type Listing, listingsIn, requirePermission, slugOf } from './records';
import { createRandomListing } from './sample/listings';

const portals: Record<string, string> = {
  'autotrader.co.uk': 'AUTOTRADER',
  'cargurus.co.uk': 'CARGURUS',
  'carwow.co.uk': 'CARWOW',
};

/** Only the seller may answer these, so they aren't imported. */
const sellerDeclaredFields = [
  'condition',
  'owners',
  'numberOfKeys',
  'serviceHistory',
  'mechanicalIssues',
  'electricalIssues',
  'writeOffCategory',
  'stolenRecovered',
  'hasOutstandingFinance',
  'isLegalRegisteredKeeper',
  'isDepartedSale',
  'priceMin',
] as const;

/**
 * Sets these fields back to their initial values, so they count as unanswered wherever publishing
 * requires them. `damage` has no field rule, so it's emptied separately.
 */
function createUndeclaredFields(): Partial<Listing> {
  const emptyFields = createEmptyFields();
  return { damage: [], ...Object.fromEntries(sellerDeclaredFields.map((name) => [name, emptyFields[name]])) };
}

/** Stands in for reading the web page. Returns a random vehicle, always the same one for the same URL. */
function readExternalListing(state: ServerState, user: Account, url: string): Listing {
  // `new URL` throws on text that isn't a URL. The replacement "none:" can be parsed but fails the
  // protocol check, so the user gets the normal 400 message.
  const { protocol, hostname, pathname } = new URL(URL.canParse(url) ? url : 'none:');
  const portal = /^https?:$/.test(protocol) && portals[hostname.replace(/^www\./, '')];
  if (!portal) return throwHttpError(400, 'Paste the link to a listing on AutoTrader, CarGurus or CarWow.');
  // The path of a home page is just "/", which has length 1.
  if (pathname.length < 2) throwHttpError(422, 'No vehicle was found on this page.');
  // Reads the first four bytes of the hash as an unsigned number. It's never negative, so the
  // remainder below is a valid index into `models`.
  const seed = createHash('sha256').update(url).digest().readUInt32BE();
  const trader = { id: actingUserId(state, user), town: findTownByName(user.location) };
  const changes: Partial<Listing> = {
    ...createUndeclaredFields(),
    status: 'DRAFT',
    badgeTier: 'BASIC',
    isFeatured: false,
    bannerLabel: null,
    importedFromUrl: url,
    importedSource: portal,
  };
  return createRandomListing(state, {
    model: models[seed % models.length] as (typeof models)[0],
    trader,
    seed,
    changes,
  });
}

const urlField = text({ min: 1, max: 2000 });

export const listingImport: Router = {
  routes: [
    post('/listings/preview-import', requireUser, { url: urlField }, ({ state, user, body }) => {
      // Nothing is stored here. The two import fields are returned under other names, as
      // `originalUrl` and `platform`.
      const { importedFromUrl, importedSource, ...externalListing } = readExternalListing(
        state,
        user,
        body.url,
      );
      const { title, price, vrm, make, model, year, mileage, fuelType, transmission, color } =
        externalListing;
      const { engineSize, bhp, images } = externalListing;
      return {
        originalUrl: importedFromUrl,
        platform: importedSource,
        title,
        price,
        vrm,
        make,
        model,
        year,
        mileage,
        fuelType,
        transmission,
        color,
        engineSize,
        bhp,
        images,
      };
    }),

    post(
      '/listings/import-from-url',
      requireUser,
      {
        url: urlField,
        price: number({ min: 1 }),
        vrm: text({ min: 2, max: 10 }),
        title: optional(text({ max: 200 })),
      },
      ({ state, user, body: { url, ...confirmed } }) => {
        requirePermission(state, user, 'MANAGE_INVENTORY');
        const externalListing = readExternalListing(state, user, url);
        // Matches the exact URL text among the seller's drafts. Once the draft has another status,
        // importing the same link creates a new one.
        const existing = [...listingsIn(state).values()].find(
          ({ status, sellerId, importedFromUrl }) =>
            status === 'DRAFT' && sellerId === externalListing.sellerId && importedFromUrl === url,
        );
        // A retry after a lost response must not create a second draft.
        if (existing) return { id: Object.assign(existing, confirmed).id };
        const id = randomUUID();
        const createdAt = now();
        // Later entries win: the confirmed price and registration replace the generated ones, and
        // the new `id` replaces the generated id.
        const listing = {
          ...externalListing,
          ...confirmed,
          id,
          slug: slugOf({ ...externalListing, id }),
          createdAt,
          viewCount: 0,
        };
        listingsIn(state).set(id, listing);
        return { id };
      },
    ),
  ],
};
