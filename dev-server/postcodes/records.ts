import { findDistrict, findPlaceByName, getAllPlaces, type Place } from './places';

/** The last two letters are never C, I, K, M, O or V. */
const POSTCODE = /^([A-Z]{1,2}\d[A-Z\d]?)(\d[ABD-HJLNP-UW-Z]{2})$/;

/** Returns the town's position, not that of the street. Null if the postcode is invalid or its area unknown. */
export function locatePostcode(text: string): (Place & { postcode: string }) | null {
  const [, district = '', rest] = POSTCODE.exec(text.replace(/\s/g, '').toUpperCase()) ?? [];
  const place = findDistrict(district);
  return place ? { ...place, postcode: `${district} ${rest}` } : null;
}

type Point = { latitude: number; longitude: number };

export function milesBetween(from: Point, to: Point): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const height = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2;
  const width = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  const share = height + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * width;
  return 7917.6 * Math.asin(Math.sqrt(share));
}

/** Finds "Leeds, LS1 4AP" by its postcode, and "York, North Yorkshire" by its town. */
export function findPlace(text: string): (Point & { postcode: string }) | null {
  const [postcode = ''] = /\b[A-Z]{1,2}\d[A-Z\d]?\s*\d[A-Z]{2}\b/i.exec(text) ?? [];
  const located = locatePostcode(postcode);
  if (located) return located;
  const placeByName = text.split(',').map(findPlaceByName).find(Boolean);
  return placeByName ? { ...placeByName[1], postcode: placeByName[0] } : null;
}

const MAX_MILES = 40;

/** Returns null if no place is within `MAX_MILES`. */
export function postcodeAt(point: Point): { postcode: string; town: string } | null {
  const [nearest] = getAllPlaces()
    .map(([code, place]) => ({ code, town: place.name, miles: milesBetween(point, place) }))
    .sort((a, b) => a.miles - b.miles);
  if (!nearest || nearest.miles > MAX_MILES) return null;
  const district = /\d/.test(nearest.code) ? nearest.code : `${nearest.code}1`;
  return { postcode: `${district} 1AA`, town: nearest.town };
}
