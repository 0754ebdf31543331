/*
 * Returns the damage report of a listing and lets its seller replace it. A save sends the complete
 * list of marks, not a single change. All checks run before offers are cancelled and the listing
 * is written, so a refused save leaves both as they were.
 */
import { isDeepStrictEqual } from 'node:util';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, post, type Router, requireUser } from '../kit/routes';
import { listOf, nullable, number, object, oneOf, optional, text } from '../kit/validation';
import { cancelOutdatedOffers } from '../offers/statusChanges';
import { gradeOf } from '../vehicleRegister/damage';
import { requireNoBuyer } from './fields';
import { requireUploadedPhotos } from './photos';
import { type Damage, requireOwnListing, requireVisibleListing } from './records';

const fraction = number({ min: 0, max: 1 });
const percent = number({ min: 0, max: 100 });

const mark = object({
  id: text({ min: 1, max: 60 }),
  part: text({ min: 1, max: 200 }),
  type: text({ min: 1, max: 5000 }),
  size: text({ min: 1, max: 40 }),
  coords: object({
    x: percent,
    y: percent,
    view: oneOf(['FRONT', 'SIDE', 'REAR', 'TOP', 'INTERIOR']),
    surfacePoint: optional(object({ fx: fraction, fy: fraction, fz: fraction })),
    referenceBodyType: optional(text({ max: 60 })),
  }),
  imageUrl: nullable(text({ min: 1, max: 2000 })),
});

/** Ignores `referenceBodyType`, which the app may add to existing marks. */
const toComparable = (damage: Damage[]) =>
  damage.map(({ coords: { referenceBodyType, ...place }, ...mark }) => ({ ...mark, place }));

export const damageReports: Router = {
  routes: [
    get(
      '/damage/:listingId',
      anyone,
      {},
      ({ state, user, params }) => requireVisibleListing(state, user, params.listingId).damage,
    ),

    post(
      '/damage/:listingId/save',
      requireUser,
      { detections: listOf(mark, { max: 100 }) },
      ({ state, user, params, body: { detections } }) => {
        const listing = requireOwnListing(state, user, params.listingId);
        if (listing.status === 'SOLD')
          throwHttpError(409, 'This vehicle is sold, so its damage report can no longer change.');
        // The order of the marks counts as well, so the same marks in another sequence are a
        // change.
        const hasChanged = !isDeepStrictEqual(toComparable(detections), toComparable(listing.damage));
        // A save that just adds `referenceBodyType` gets through even while a buyer is waiting.
        if (hasChanged) requireNoBuyer(state, listing);
        requireUploadedPhotos(
          state,
          detections.flatMap(({ imageUrl }) => imageUrl ?? []),
        );
        if (hasChanged) cancelOutdatedOffers(state, listing);
        // Also assigned if nothing else has changed, because otherwise an added
        // `referenceBodyType` would be lost.
        listing.damage = detections;
        // The grade depends on the number of marks alone, so it must be set again whenever the
        // list is replaced.
        listing.exteriorGrade = gradeOf(detections.length);
        return listing.damage;
      },
    ),
  ],
};
