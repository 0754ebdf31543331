/**
 * Calculates the great-circle distance between two points given in degrees, with the haversine
 * formula on a spherical Earth.
 */
const EARTH_DIAMETER_MILES = 7917.6;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function haversineDistanceMiles(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const a =
    Math.sin(radians(lat2 - lat1) / 2) ** 2 +
    Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * Math.sin(radians(lon2 - lon1) / 2) ** 2;
  // `atan2` gives half the central angle, hence the diameter instead of the radius.
  return EARTH_DIAMETER_MILES * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}
