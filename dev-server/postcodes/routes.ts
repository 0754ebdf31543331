import { number } from '../kit/fields';
import { type Area, anyone, bare, get } from '../kit/routes';
import { locate, postcodeAt } from './records';

/** The public postcode lookup. */
export const postcodes: Area = {
  routes: [
    get(
      '/postcodes',
      anyone,
      { lon: number({ min: -180, max: 180 }), lat: number({ min: -90, max: 90 }) },
      ({ query }) => {
        const nearest = postcodeAt({ longitude: query.lon, latitude: query.lat });
        const result = nearest && [{ postcode: nearest.postcode, admin_district: nearest.town }];
        return bare({ status: 200, result });
      },
    ),

    get('/postcodes/:postcode', anyone, {}, ({ params }) => {
      const place = locate(params.postcode);
      if (!place) return bare({ status: 404, error: 'Postcode not found' }, 404);
      const { postcode, latitude, longitude } = place;
      return bare({ status: 200, result: { postcode, latitude, longitude } });
    }),
  ],
};
