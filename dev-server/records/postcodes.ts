import { type Place, placeOf } from '../sample/postcodes';

/** Letters that no postcode ends with: they are easily misread. */
const FORM = /^([A-Z]{1,2}\d[A-Z\d]?)(\d[ABD-HJLNP-UW-Z]{2})$/;

/** Where a postcode lies, to the town; null for one that cannot exist. */
export function locate(written: string): (Place & { postcode: string }) | null {
  const [, district = '', rest] = FORM.exec(written.replace(/\s/g, '').toUpperCase()) ?? [];
  const place = placeOf(district);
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
