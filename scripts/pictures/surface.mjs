// Smooth bodies from distance functions: a field is meshed once, then its skin is cut into panels.

/** Cubic spline through the points: no visible break in a reflection that runs along it. */
export function curve(points) {
  const n = points.length;
  // Second derivatives at the points; both ends stay 0, so the curve runs out without bending. The
  // points must be sorted by strictly rising x, as their gaps are divided by, and there must be at
  // least two.
  const second = new Float64Array(n);
  const work = new Float64Array(n);
  // Solves the tridiagonal system for the inner points. On the way up, second[i] holds only the
  // factor of its right-hand neighbour; the way back down replaces it with the real value, so the
  // two loops cannot be merged.
  for (let i = 1; i < n - 1; i++) {
    const [x0, y0] = points[i - 1];
    const [x1, y1] = points[i];
    const [x2, y2] = points[i + 1];
    const share = (x1 - x0) / (x2 - x0);
    const p = share * second[i - 1] + 2;
    second[i] = (share - 1) / p;
    const bend = (y2 - y1) / (x2 - x1) - (y1 - y0) / (x1 - x0);
    work[i] = ((6 * bend) / (x2 - x0) - share * work[i - 1]) / p;
  }
  for (let i = n - 2; i >= 0; i--) second[i] = second[i] * second[i + 1] + work[i];

  // Value on the segment from point i to i + 1. At either end a and b are 1 and 0, the cubic terms
  // vanish and the point itself comes out.
  const at = (i, x) => {
    const [x0, y0] = points[i];
    const [x1, y1] = points[i + 1];
    const h = x1 - x0;
    const a = (x1 - x) / h;
    const b = (x - x0) / h;
    return a * y0 + b * y1 + (((a ** 3 - a) * second[i] + (b ** 3 - b) * second[i + 1]) * h * h) / 6;
  };
  const first = points[0][0];
  const last = points[n - 1][0];
  const step = 1e-4;
  // Measured slopes at both ends, with which the curve goes on as a straight line outside the
  // points, without a kink.
  const slopeIn = (at(0, first + step) - points[0][1]) / step;
  const slopeOut = (points[n - 1][1] - at(n - 2, last - step)) / step;
  return (x) => {
    if (x <= first) return points[0][1] + (x - first) * slopeIn;
    if (x >= last) return points[n - 1][1] + (x - last) * slopeOut;
    let i = 0;
    while (points[i + 1][0] < x) i++;
    return at(i, x);
  };
}

export const clamp = (value, low = 0, high = 1) => Math.min(Math.max(value, low), high);
/**
 * Eases from 0 to 1 with level ends: ramp(0, 2, 0.5) has t = 0.25 and gives 0.156. With from above
 * to it falls instead; the two must differ.
 */
export const ramp = (from, to, value) => {
  const t = clamp((value - from) / (to - from));
  return t * t * (3 - 2 * t);
};
/** max(value, 0) with a soft corner. */
export const rise = (value, soft) => (value + Math.sqrt(value * value + soft * soft)) / 2;
/**
 * A bell that is 1 at zero and has faded to about 0.018 at 2 on either side.
 */
export const hill = (value) => Math.exp(-value * value);

/** The intersection of two solids, its edge rounded over the width k. */
export function meet(a, b, k) {
  // h is 1 where both surfaces meet and 0 once the distances differ by k or more, where the plain
  // maximum remains. With a = b = 0 and k = 0.06 the result is 0.01, so the edge is taken off by
  // that much. k must be above zero.
  const h = Math.max(k - Math.abs(a - b), 0) / k;
  return Math.max(a, b) + (h * h * h * k) / 6;
}
/** The union of two solids with a fillet of the width k. */
export const join = (a, b, k) => -meet(-a, -b, k);
/**
 * Folds from left to right; where more than two roundings overlap, the order can change the shape
 * slightly.
 */
export const meetAll = (k, first, ...rest) => rest.reduce((sum, next) => meet(sum, next, k), first);

/** Signed distance to an outline whose corners are [x, y, radius]; negative inside. */
export function outline(corners) {
  const line = [];
  const count = corners.length;
  for (let i = 0; i < count; i++) {
    const [x, y, radius = 0] = corners[i];
    const [px, py] = corners[(i + count - 1) % count];
    const [nx, ny] = corners[(i + 1) % count];
    const before = Math.hypot(px - x, py - y);
    const after = Math.hypot(nx - x, ny - y);
    // A rounding takes at most 49 percent of either side, so the roundings of two neighbouring
    // corners cannot overlap however large their radius.
    const cut = Math.min(radius, before * 0.49, after * 0.49);
    if (cut <= 0) {
      line.push([x, y]);
      continue;
    }
    const from = [x + ((px - x) / before) * cut, y + ((py - y) / before) * cut];
    const to = [x + ((nx - x) / after) * cut, y + ((ny - y) / after) * cut];
    // Seven points on a quadratic curve from one side to the other, with the corner itself as
    // control point. It touches both sides without a kink but is not an exact arc.
    for (let s = 0; s <= 6; s++) {
      const t = s / 6;
      const u = 1 - t;
      line.push([
        u * u * from[0] + 2 * u * t * x + t * t * to[0],
        u * u * from[1] + 2 * u * t * y + t * t * to[1],
      ]);
    }
  }
  const xs = line.map((p) => p[0]);
  const ys = line.map((p) => p[1]);
  const box = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  return (x, y) => {
    // Distance to the bounding box, which is never more than that to the outline. Farther out than
    // 0.08 this estimate is enough and saves the walk over all segments.
    const away = Math.max(box[0] - x, x - box[1], box[2] - y, y - box[3]);
    if (away > 0.08) return away;
    let best = Infinity;
    let inside = false;
    for (let i = 0, j = line.length - 1; i < line.length; j = i++) {
      const [ax, ay] = line[j];
      const [bx, by] = line[i];
      const ex = bx - ax;
      const ey = by - ay;
      // Nearest place on the segment, held between its ends; the 1 stands in for the length of a
      // segment whose ends coincide.
      const t = clamp(((x - ax) * ex + (y - ay) * ey) / (ex * ex + ey * ey || 1));
      best = Math.min(best, (x - ax - ex * t) ** 2 + (y - ay - ey * t) ** 2);
      // Each crossing of a line going right from the point flips inside. Only one end of a segment
      // may lie above y, so a corner shared by two segments is not counted twice.
      if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) inside = !inside;
    }
    return inside ? -Math.sqrt(best) : Math.sqrt(best);
  };
}

/** Meshes the zero surface of a field; each vertex lies on it and carries the field's own normal. */
export function skin(field, [[x0, x1], [y0, y1], [z0, z1]], cell) {
  // One more point than cells: a span of 1 with cells of 0.1 gives 11 points.
  const nx = Math.ceil((x1 - x0) / cell) + 1;
  const ny = Math.ceil((y1 - y0) / cell) + 1;
  const nz = Math.ceil((z1 - z0) / cell) + 1;
  const values = new Float32Array(nx * ny * nz);
  const block = 8;
  // Ten cells, while a block's points lie at most 4 * sqrt(3), about 6.9 cells, from its middle.
  // If the field changes no faster than about 1.4 times the distance, a block farther off than
  // this has one sign throughout, and the middle value can stand for all its points.
  const reach = block * cell * 1.25;
  for (let i = 0; i < nx; i += block) {
    for (let j = 0; j < ny; j += block) {
      for (let k = 0; k < nz; k += block) {
        const half = (block / 2) * cell;
        const middle = field(x0 + i * cell + half, y0 + j * cell + half, z0 + k * cell + half);
        const far = Math.abs(middle) > reach;
        for (let a = i; a < Math.min(i + block, nx); a++) {
          for (let b = j; b < Math.min(j + block, ny); b++) {
            for (let c = k; c < Math.min(k + block, nz); c++) {
              values[(a * ny + b) * nz + c] = far
                ? middle
                : field(x0 + a * cell, y0 + b * cell, z0 + c * cell);
            }
          }
        }
      }
    }
  }

  const p = [];
  const n = [];
  const t = [];
  const eps = 0.0015;
  const slope = [0, 0, 0];
  // Leaves the gradient in slope, which the callers read right afterwards, and returns its squared
  // length. The 1e-9 prevents a division by zero where the field is flat.
  const measure = (x, y, z) => {
    slope[0] = (field(x + eps, y, z) - field(x - eps, y, z)) / (2 * eps);
    slope[1] = (field(x, y + eps, z) - field(x, y - eps, z)) / (2 * eps);
    slope[2] = (field(x, y, z + eps) - field(x, y, z - eps)) / (2 * eps);
    return slope[0] ** 2 + slope[1] ** 2 + slope[2] ** 2 || 1e-9;
  };
  // Number of the vertex in each cell, or -1 where the surface does not pass.
  const ids = new Int32Array(nx * ny * nz).fill(-1);
  // The bits of a corner's number are its x, y and z steps: corner 5 is [1, 0, 1]. Corners one bit
  // apart share an edge, which gives 12 edges.
  const corners = [0, 1, 2, 3, 4, 5, 6, 7].map((c) => [c >> 2, (c >> 1) & 1, c & 1]);
  const edges = [];
  for (let a = 0; a < 8; a++) for (const bit of [1, 2, 4]) if (!(a & bit)) edges.push([a, a | bit]);
  const v = new Float32Array(8);
  for (let i = 0; i < nx - 1; i++) {
    for (let j = 0; j < ny - 1; j++) {
      for (let k = 0; k < nz - 1; k++) {
        let mask = 0;
        for (let c = 0; c < 8; c++) {
          const [a, b, d] = corners[c];
          v[c] = values[((i + a) * ny + j + b) * nz + k + d];
          if (v[c] < 0) mask |= 1 << c;
        }
        // All corners on one side, so no surface passes through this cell.
        if (mask === 0 || mask === 255) continue;
        let x = 0;
        let y = 0;
        let z = 0;
        let hits = 0;
        for (const [a, b] of edges) {
          if (v[a] < 0 === v[b] < 0) continue;
          // Where the value reaches zero along the edge: -1 and 3 give a quarter of the way. The
          // signs differ here, so the divisor is not zero.
          const s = v[a] / (v[a] - v[b]);
          x += corners[a][0] + (corners[b][0] - corners[a][0]) * s;
          y += corners[a][1] + (corners[b][1] - corners[a][1]) * s;
          z += corners[a][2] + (corners[b][2] - corners[a][2]) * s;
          hits++;
        }
        // The mean of the crossings is the cell's single vertex. A cell with mixed signs has at
        // least one crossing, so hits is not zero.
        x = x0 + (i + x / hits) * cell;
        y = y0 + (j + y / hits) * cell;
        z = z0 + (k + z / hits) * cell;
        // Two Newton steps along the gradient draw the vertex onto the surface. The clamp limits a
        // step to one cell where the gradient has length 1, so a poor estimate does not throw the
        // vertex far off.
        for (let s = 0; s < 2; s++) {
          const square = measure(x, y, z);
          const off = clamp(field(x, y, z) / square, -cell, cell);
          x -= slope[0] * off;
          y -= slope[1] * off;
          z -= slope[2] * off;
        }
        // The vertex has moved since the last measurement, so the slope is taken again before it
        // becomes the normal.
        const length = Math.sqrt(measure(x, y, z));
        ids[(i * ny + j) * nz + k] = p.length / 3;
        p.push(x, y, z);
        n.push(slope[0] / length, slope[1] / length, slope[2] / length);
      }
    }
  }

  // Joins the vertices of the four cells around a grid edge, split along the shorter diagonal to
  // avoid slivers. Reversing the whole list turns both triangles round.
  const quad = (a, b, c, d, flip) => {
    if (a < 0 || b < 0 || c < 0 || d < 0) return;
    const gap = (e, f) =>
      (p[e * 3] - p[f * 3]) ** 2 + (p[e * 3 + 1] - p[f * 3 + 1]) ** 2 + (p[e * 3 + 2] - p[f * 3 + 2]) ** 2;
    const faces = gap(a, c) < gap(b, d) ? [a, b, c, a, c, d] : [a, b, d, b, c, d];
    if (flip) faces.reverse();
    t.push(...faces);
  };
  const id = (i, j, k) => ids[(i * ny + j) * nz + k];
  // Every grid edge whose ends differ in sign gets one quad, wound to face the positive side. The
  // loops start at 1 because quads reach back to the cells before; a surface that runs into the
  // border of the grid stays open there.
  for (let i = 1; i < nx - 1; i++) {
    for (let j = 1; j < ny - 1; j++) {
      for (let k = 1; k < nz - 1; k++) {
        const here = values[(i * ny + j) * nz + k] < 0;
        if (here !== values[((i + 1) * ny + j) * nz + k] < 0)
          quad(id(i, j - 1, k - 1), id(i, j, k - 1), id(i, j, k), id(i, j - 1, k), !here);
        if (here !== values[(i * ny + j + 1) * nz + k] < 0)
          quad(id(i - 1, j, k - 1), id(i - 1, j, k), id(i, j, k), id(i, j, k - 1), !here);
        if (here !== values[(i * ny + j) * nz + k + 1] < 0)
          quad(id(i - 1, j - 1, k), id(i, j - 1, k), id(i, j, k), id(i - 1, j, k), !here);
      }
    }
  }
  return { p, n, t };
}

/**
 * Splits triangles along region(x, y, z) = 0. The pieces share the pool of vertices `pool`.
 * Returns the triangles inside (negative) and outside.
 */
export function cut(pool, triangles, region) {
  const { p, n } = pool;
  const known = new Map();
  const value = (i) => {
    let v = known.get(i);
    if (v === undefined) {
      v = region(p[i * 3], p[i * 3 + 1], p[i * 3 + 2], n[i * 3], n[i * 3 + 1], n[i * 3 + 2]);
      // No vertex counts as lying exactly on the border: it is moved to the outside, so each edge
      // either crosses clearly or not at all.
      if (Math.abs(v) < 1e-7) v = 1e-7;
      known.set(i, v);
    }
    return v;
  };
  const made = new Map();
  const between = (a, b) => {
    // Both triangles at an edge must get the same new vertex, or a crack would open; sorting the
    // ends gives them the same key. The key is unique as long as vertex numbers stay below
    // 4194304.
    if (a > b) [a, b] = [b, a];
    const key = a * 4194304 + b;
    const old = made.get(key);
    if (old !== undefined) return old;
    let low = 0;
    let high = 1;
    let vl = value(a);
    let vh = value(b);
    const at = (s, o) => p[a * 3 + o] + (p[b * 3 + o] - p[a * 3 + o]) * s;
    const up = (s, o) => n[a * 3 + o] + (n[b * 3 + o] - n[a * 3 + o]) * s;
    let s = 0.5;
    // Three rounds of false position, for a region that is not linear along the edge. low and high
    // keep opposite signs throughout; the 1e-9 also keeps a value of exactly 0 on the positive
    // side.
    for (let turn = 0; turn < 3; turn++) {
      s = low + ((high - low) * vl) / (vl - vh);
      const v = region(at(s, 0), at(s, 1), at(s, 2), up(s, 0), up(s, 1), up(s, 2));
      if (v < 0 === vl < 0) {
        low = s;
        vl = v || 1e-9;
      } else {
        high = s;
        vh = v || 1e-9;
      }
    }
    const id = p.length / 3;
    const normal = [up(s, 0), up(s, 1), up(s, 2)];
    const length = Math.hypot(...normal) || 1;
    p.push(at(s, 0), at(s, 1), at(s, 2));
    n.push(normal[0] / length, normal[1] / length, normal[2] / length);
    made.set(key, id);
    return id;
  };
  const inside = [];
  const outside = [];
  for (let i = 0; i < triangles.length; i += 3) {
    const tri = [triangles[i], triangles[i + 1], triangles[i + 2]];
    const signs = tri.map((id) => value(id) < 0);
    const count = signs.filter(Boolean).length;
    if (count === 3) inside.push(...tri);
    else if (count === 0) outside.push(...tri);
    else {
      // The corner that stands alone: the one inside if count is 1, else the one outside. Going on
      // from it in turn keeps the winding, and its tip becomes one triangle while the rest of the
      // face becomes two.
      const lone = signs.indexOf(count === 1);
      const a = tri[lone];
      const b = tri[(lone + 1) % 3];
      const c = tri[(lone + 2) % 3];
      const ab = between(a, b);
      const ac = between(a, c);
      (count === 1 ? inside : outside).push(a, ab, ac);
      (count === 1 ? outside : inside).push(ab, b, c, ab, c, ac);
    }
  }
  return [inside, outside];
}

/** Each triangle becomes four, so that finer shapes can be cut from them. */
export function refine({ p, n }, triangles) {
  const made = new Map();
  // The key ignores direction, so two neighbours share the new vertex. It lies on the straight
  // edge and is not drawn back to the field; only its normal is blended.
  const middle = (a, b) => {
    const key = a < b ? a * 4194304 + b : b * 4194304 + a;
    let id = made.get(key);
    if (id === undefined) {
      id = p.length / 3;
      const normal = [0, 1, 2].map((o) => n[a * 3 + o] + n[b * 3 + o]);
      const length = Math.hypot(...normal) || 1;
      for (let o = 0; o < 3; o++) {
        p.push((p[a * 3 + o] + p[b * 3 + o]) / 2);
        n.push(normal[o] / length);
      }
      made.set(key, id);
    }
    return id;
  };
  const finer = [];
  for (let i = 0; i < triangles.length; i += 3) {
    const [a, b, c] = [triangles[i], triangles[i + 1], triangles[i + 2]];
    const [ab, bc, ca] = [middle(a, b), middle(b, c), middle(c, a)];
    // Three corner triangles and the one in the middle, all wound like the original.
    finer.push(a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca);
  }
  return finer;
}

/** The piece as a mesh of its own, moved inwards by `inset`. */
export function take(pool, triangles, inset = 0) {
  const ids = new Map();
  const p = [];
  const n = [];
  // Vertices are numbered in order of first use, so the new mesh holds only those its triangles
  // need. The pool's normals have length 1, which makes inset a true distance; a negative one
  // moves the piece outwards.
  const t = triangles.map((id) => {
    let own = ids.get(id);
    if (own === undefined) {
      own = ids.size;
      ids.set(id, own);
      for (let o = 0; o < 3; o++) {
        p.push(pool.p[id * 3 + o] - pool.n[id * 3 + o] * inset);
        n.push(pool.n[id * 3 + o]);
      }
    }
    return own;
  });
  return { p, n, t };
}

/** Walls around a hole: from the free edges of the piece that filled it, inwards from one depth to another. */
export function walls(pool, triangles, to, from = 0) {
  const free = new Map();
  for (let i = 0; i < triangles.length; i += 3) {
    for (let e = 0; e < 3; e++) {
      const a = triangles[i + e];
      const b = triangles[i + ((e + 1) % 3)];
      // Neighbours with the same winding run along their common edge in opposite directions, so
      // the second one deletes the first one's entry. What remains are the border edges, each in
      // the direction of its own triangle.
      if (!free.delete(b * 4194304 + a)) free.set(a * 4194304 + b, [a, b]);
    }
  }
  const p = [];
  const n = [];
  const t = [];
  for (const [a, b] of free.values()) {
    // Edges on the plane z = 0 get no wall, since that is where a half meets its mirrored twin.
    if (Math.abs(pool.p[a * 3 + 2]) < 1e-4 && Math.abs(pool.p[b * 3 + 2]) < 1e-4) continue;
    const base = p.length / 3;
    const edge = [0, 1, 2].map((o) => pool.p[b * 3 + o] - pool.p[a * 3 + o]);
    const up = [0, 1, 2].map((o) => pool.n[a * 3 + o]);
    // Normal times edge points to the side where the piece lay, so the walls face into the hole.
    const out = [
      up[1] * edge[2] - up[2] * edge[1],
      up[2] * edge[0] - up[0] * edge[2],
      up[0] * edge[1] - up[1] * edge[0],
    ];
    const length = Math.hypot(...out) || 1;
    // Each wall has four vertices of its own and one flat normal. The order of the corners makes
    // the triangles face the same way as that normal when to is deeper than from.
    for (const [id, depth] of [
      [a, from],
      [b, from],
      [b, to],
      [a, to],
    ]) {
      for (let o = 0; o < 3; o++) p.push(pool.p[id * 3 + o] - pool.n[id * 3 + o] * depth);
      n.push(out[0] / length, out[1] / length, out[2] / length);
    }
    t.push(base, base + 1, base + 2, base, base + 2, base + 3);
  }
  return { p, n, t };
}

/**
 * The other half, across z = 0. Mirroring turns triangles inside out, so their last two corners
 * are swapped: 4, 5, 6 becomes 4, 6, 5. The source arrays stay as they are.
 */
export const mirrored = ({ p, n, t }) => ({
  p: p.map((value, i) => (i % 3 === 2 ? -value : value)),
  n: n.map((value, i) => (i % 3 === 2 ? -value : value)),
  t: t.map((_, i) => t[i - (i % 3) + [0, 2, 1][i % 3]]),
});
