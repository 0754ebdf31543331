/*
 * Answers two lookups from the tables: a position gives the nearest town's postcode, and a
 * postcode gives its town's position.
 */
import { anyone, get, type Router, rawJson } from '../kit/routes';
import { number } from '../kit/validation';
import { locatePostcode, postcodeAt } from './records';

/** Stands in for a public postcode service. */
export const postcodes: Router = {
  routes: [
    get(
      '/postcodes',
      anyone,
      { lon: number({ min: -180, max: 180 }), lat: number({ min: -90, max: 90 }) },
      ({ query }) => {
        const nearest = postcodeAt({ longitude: query.lon, latitude: query.lat });
        // Without a town in range, null passes through and the answer is still a 200, unlike the
        // 404 for an unknown postcode below.
        const result = nearest && [{ postcode: nearest.postcode, admin_district: nearest.town }];
        return rawJson({ status: 200, result });
      },
    ),

    get('/postcodes/:postcode', anyone, {}, ({ params }) => {
      const place = locatePostcode(params.postcode);
      if (!place) return rawJson({ status: 404, error: 'Postcode not found' }, 404);
      const { postcode, latitude, longitude } = place;
      return rawJson({ status: 200, result: { postcode, latitude, longitude } });
    }),
  ],
};
