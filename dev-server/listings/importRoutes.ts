import { createHash, randomUUID } from 'node:crypto';
import { URL } from 'node:url';
import type { Account } from '../accounts/records';
import { number, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { townOf } from '../postcodes/towns';
import { models } from '../vehicleRegister/models';
import { unwritten } from './fields';
import { actingId, type Listing, listingsIn, needPermission, slugOf } from './records';
import { makeListing } from './sample/listings';

const portals: Record<string, string> = {
  'autotrader.co.uk': 'AUTOTRADER',
  'cargurus.co.uk': 'CARGURUS',
  'carwow.co.uk': 'CARWOW',
};

/** Only the seller can vouch for these: no advert elsewhere does it for them. */
const vouched = [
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

function undeclared(): Partial<Listing> {
  const blank = unwritten();
  return { damage: [], ...Object.fromEntries(vouched.map((name) => [name, blank[name]])) };
}

/** Stands in for reading the page: each address gives a vehicle of its own, and always the same one. */
function readAdvert(world: World, user: Account, address: string): Listing {
  const { protocol, hostname, pathname } = new URL(URL.canParse(address) ? address : 'none:');
  const platform = /^https?:$/.test(protocol) && portals[hostname.replace(/^www\./, '')];
  if (!platform) return refuse(400, 'Paste the address of an advert on AutoTrader, CarGurus or CarWow.');
  if (pathname.length < 2) refuse(422, 'No vehicle was found on this page.');
  const turn = createHash('sha256').update(address).digest().readUInt32BE();
  const trader = { id: actingId(world, user), town: townOf(user.location) };
  const changes: Partial<Listing> = {
    ...undeclared(),
    status: 'DRAFT',
    badgeTier: 'BASIC',
    isFeatured: false,
    bannerLabel: null,
    importedFromUrl: address,
    importedSource: platform,
  };
  return makeListing(world, {
    model: models[turn % models.length] as (typeof models)[0],
    trader,
    turn,
    changes,
  });
}

const address = text({ min: 1, max: 2000 });

/** Adverts on other sites become listings here. */
export const listingImport: Area = {
  routes: [
    post('/listings/preview-import', signedIn, { url: address }, ({ world, user, body }) => {
      const { importedFromUrl, importedSource, ...advert } = readAdvert(world, user, body.url);
      const { title, price, vrm, make, model, year, mileage, fuelType, transmission, color } = advert;
      const { engineSize, bhp, images } = advert;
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
      signedIn,
      {
        url: address,
        price: number({ min: 1 }),
        vrm: text({ min: 2, max: 10 }),
        title: optional(text({ max: 200 })),
      },
      ({ world, user, body: { url, ...confirmed } }) => {
        needPermission(world, user, 'MANAGE_INVENTORY');
        const advert = readAdvert(world, user, url);
        const known = [...listingsIn(world).values()].find(
          ({ status, sellerId, importedFromUrl }) =>
            status === 'DRAFT' && sellerId === advert.sellerId && importedFromUrl === url,
        );
        // The answer to an earlier attempt may have been lost.
        if (known) return { id: Object.assign(known, confirmed).id };
        const id = randomUUID();
        const createdAt = now();
        const listing = {
          ...advert,
          ...confirmed,
          id,
          slug: slugOf({ ...advert, id }),
          createdAt,
          viewCount: 0,
        };
        listingsIn(world).set(id, listing);
        return { id };
      },
    ),
  ],
};
