import { isDeepStrictEqual } from 'node:util';
import { listOf, number, oneOf, optional, orNull, record, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, get, post, signedIn } from '../kit/routes';
import { releaseBuyers } from '../offers/agreement';
import { gradeOf } from '../vehicleRegister/damage';
import { needUnbound } from './fields';
import { needOwnPhotos } from './photos';
import { type Damage, ownListing, shownListing } from './records';

const share = number({ min: 0, max: 1 });
const percent = number({ min: 0, max: 100 });

/** One mark: on which part, of what kind, and where it shows on the drawing and on the 3D model. */
const mark = record({
  id: text({ min: 1, max: 60 }),
  part: text({ min: 1, max: 200 }),
  type: text({ min: 1, max: 5000 }),
  size: text({ min: 1, max: 40 }),
  coords: record({
    x: percent,
    y: percent,
    view: oneOf(['FRONT', 'SIDE', 'REAR', 'TOP', 'INTERIOR']),
    surfacePoint: optional(record({ fx: share, fy: share, fz: share })),
    referenceBodyType: optional(text({ max: 60 })),
  }),
  imageUrl: orNull(text({ min: 1, max: 2000 })),
});

/** What the marks tell. For which shape of vehicle a place was chosen, the app may add later. */
const told = (damage: Damage[]) =>
  damage.map(({ coords: { referenceBodyType, ...place }, ...mark }) => ({ ...mark, place }));

/** The damage that sellers declare. */
export const damageReports: Area = {
  routes: [
    get(
      '/damage/:listingId',
      anyone,
      {},
      ({ world, user, params }) => shownListing(world, user, params.listingId).damage,
    ),

    post(
      '/damage/:listingId/save',
      signedIn,
      { detections: listOf(mark, { max: 100 }) },
      ({ world, user, params, body: { detections } }) => {
        const listing = ownListing(world, user, params.listingId);
        if (listing.status === 'SOLD')
          refuse(409, 'This vehicle is sold, so its damage report can no longer change.');
        const isOther = !isDeepStrictEqual(told(detections), told(listing.damage));
        if (isOther) needUnbound(world, listing);
        needOwnPhotos(
          world,
          detections.flatMap(({ imageUrl }) => imageUrl ?? []),
        );
        if (isOther) releaseBuyers(world, listing);
        listing.damage = detections;
        listing.exteriorGrade = gradeOf(detections.length);
        return listing.damage;
      },
    ),
  ],
};
