/*
 * Answers a public GET with the coordinates that `locate` finds for a postcode, or with a 404. The
 * body repeats the HTTP status in both cases.
 */
import { type Area, anyone, bare, get } from '../kit/routes';
import { locate } from '../records/postcodes';

/** The public postcode lookup. */
export const postcodes: Area = {
  routes: [
    get('/postcodes/:postcode', anyone, {}, ({ params }) => {
      const place = locate(params.postcode);
      if (!place) return bare({ status: 404, error: 'Postcode not found' }, 404);
      const { postcode, latitude, longitude } = place;
      return bare({ status: 200, result: { postcode, latitude, longitude } });
    }),
  ],
};
