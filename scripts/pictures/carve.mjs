// Takes the skin of a solid apart, piece by piece, until nothing is left of it.
import { cut, skin, take, walls } from './surface.mjs';

/** Only the left half is carved, to be mirrored, unless the solid is `whole`. */
export function carve(field, bounds, cell, whole = false) {
  const pool = skin(field, bounds, cell);
  let rest = whole ? pool.t : cut(pool, pool.t, (_x, _y, z) => z)[1];
  const parts = [];
  const seams = [];
  const put = (zone, material, triangles, inset = 0) => {
    if (triangles.length) parts.push({ zone, material, mesh: take(pool, triangles, inset), single: whole });
  };
  const edge = (zone, material, triangles, to, from = 0) => {
    if (triangles.length) {
      parts.push({ zone, material, mesh: walls(pool, triangles, to, from), single: whole });
    }
  };
  /** Takes a region out of what is left of the skin; a gap leaves a dark seam around it. */
  const claim = (region, gap = 0) => {
    const [inside, others] = cut(pool, rest, gap ? (...at) => region(...at) + gap / 2 : region);
    rest = others;
    if (gap) {
      const [seam, beyond] = cut(pool, rest, (...at) => region(...at) - gap / 2);
      seams.push(...seam);
      rest = beyond;
    }
    return inside;
  };
  /** What nobody claimed, and the seams. */
  const finish = (zone, material) => {
    put(zone, material, rest);
    put('seams', 'seam', seams);
    return parts;
  };
  return { pool, parts, put, edge, claim, finish };
}
