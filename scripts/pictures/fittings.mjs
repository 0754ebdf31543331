// What is fixed to the body and inside it: mirrors, handles, wipers, seats, dashboard.
import { cut, join, meet, skin, take } from './surface.mjs';

/**
 * Signed distance to a box with rounded edges, given half sizes and a radius: positive outside,
 * negative inside. At the centre of the mirror glass, with halves 0.004, 0.05 and 0.088 and radius
 * 0.003, `inner` is -0.001 and the result -0.004, the depth below the nearest face. The calls here
 * keep the radius under the smallest half size.
 */
const pill = (x, y, z, [hx, hy, hz], r) => {
  const dx = Math.max(Math.abs(x) - hx + r, 0);
  const dy = Math.max(Math.abs(y) - hy + r, 0);
  const dz = Math.max(Math.abs(z) - hz + r, 0);
  const inner = Math.min(Math.max(Math.abs(x) - hx, Math.abs(y) - hy, Math.abs(z) - hz) + r, 0);
  return Math.hypot(dx, dy, dz) + inner - r;
};

/** A solid around `at`, given as a field of its own coordinates. */
const solid = (at, half, cell, field) => {
  // The grid reaches two cells past the half sizes on each side, so that the surface can close
  // before the grid ends.
  const mesh = skin(
    field,
    half.map((h) => [-h - cell * 2, h + cell * 2]),
    cell,
  );
  // `p` holds x, y, z in turn, so i % 3 picks the axis. The field sees only coordinates around
  // zero; the mesh moves into place afterwards.
  for (let i = 0; i < mesh.p.length; i++) mesh.p[i] += at[i % 3];
  return mesh;
};

/**
 * Takes the form for positions and the style for materials, and returns a flat list of parts.
 * Parts built on the positive z side alone leave `single` unset. Those that cross the middle or
 * differ between the sides set it.
 */
export function bodyFittings(form, style, grain = 1) {
  // However coarse the grain, cells grow by 1.7 at most, so the handles' 5 mm cells stay within
  // 8.5 mm and the thin shapes survive.
  const fine = Math.min(grain, 1.7);
  const { spec } = form;
  const parts = [];
  const put = (zone, material, mesh, single) => parts.push({ zone, material, mesh, single });

  const mirrorX = spec.screen.x + spec.mirror;
  const mirrorY = spec.belt + 0.075;
  const doorSide = form.cabinWidth(mirrorX, mirrorY);
  const shell = (x, y, z) => {
    // The housing gets lower towards its outer end. The max also keeps a negative z from being
    // raised to 1.5, which would be NaN.
    const tall = 0.07 - 0.1 * Math.max(z, 0) ** 1.5;
    const power = 2.7;
    const round =
      (Math.abs(x - 0.045) / 0.1) ** 2.1 +
      (Math.abs(y + z * 0.04) / tall) ** power +
      (Math.abs(z) / 0.112) ** power;
    // The rounded solid is centred on x = 0.045 and cut off at that same x, which leaves a domed
    // front and a flat back. The glass below is centred at 0.046 and sits in that flat face.
    return meet((round ** (1 / power) - 1) * 0.07, x - 0.045, 0.02);
  };
  const mirrorAt = [mirrorX, mirrorY, doorSide + 0.165];
  put('mirror', style.mirror ?? 'paint', solid(mirrorAt, [0.1, 0.09, 0.13], 0.008 * fine, shell));
  put(
    'mirror',
    'mirror',
    solid([mirrorAt[0] + 0.046, mirrorAt[1], mirrorAt[2]], [0.004, 0.06, 0.1], 0.006 * fine, (x, y, z) =>
      pill(x, y, z, [0.004, 0.05, 0.088], 0.003),
    ),
  );
  // The arm reaches from 4 cm inside the door's side to 14 cm outside it. The housing begins at
  // about 5 cm, so both ends are buried.
  put(
    'mirror',
    'gloss',
    solid([mirrorX + 0.01, mirrorY - 0.055, doorSide + 0.05], [0.045, 0.025, 0.09], 0.008 * fine, (x, y, z) =>
      pill(x, y - z * 0.2, z, [0.035, 0.016, 0.09], 0.014),
    ),
  );

  // Each handle sits 0.2 ahead of its door's rear edge, at the depth where onSide finds the skin.
  for (const [, to] of spec.panels.doors) {
    const x = to - 0.2;
    const y = spec.handle;
    const side = form.onSide(x, y)[2];
    put(
      'handle',
      style.handle ?? 'paint',
      solid([x, y, side + 0.016], [0.1, 0.018, 0.02], 0.005 * fine, (a, b, c) =>
        pill(a, b, c + a * a * 2, [0.095, 0.013, 0.01], 0.009),
      ),
    );
    put(
      'handle',
      'seam',
      solid([x, y - 0.004, side - 0.003], [0.085, 0.024, 0.008], 0.006 * fine, (a, b, c) =>
        pill(a, b, c, [0.075, 0.021, 0.005], 0.004),
      ),
    );
  }

  const { screen } = spec;
  for (const [z, reach] of [
    [0.52, 0.56],
    [-0.08, 0.5],
  ]) {
    const y = screen.y + 0.035;
    const x = form.screenLine(y) + screen.bow * z * z - 0.012;
    const end = z - reach;
    const lift = 0.03;
    // Distance to a line that follows the bowed glass. t runs from 0 at the pivot to 1 at the tip,
    // where the blade is 3 cm higher, and the glass position is worked out again for that height.
    // The line lies 12 mm ahead of the glass and the blade's radius is 8 mm.
    const wiper = (a, b, c) => {
      const t = Math.min(Math.max((z - c) / reach, 0), 1);
      const yy = y + t * lift;
      return (
        Math.hypot(
          a - form.screenLine(yy) - screen.bow * c * c + 0.012,
          b - yy,
          c - Math.min(Math.max(c, end), z),
        ) - 0.008
      );
    };
    const box = [
      [x - 0.15, x + 0.15],
      [y - 0.04, y + 0.1],
      [end - 0.03, z + 0.03],
    ];
    put('wipers', 'plastic', skin(wiper, box, 0.01 * fine), true);
  }

  if (spec.spoiler) {
    let edge = spec.back.x - 0.7;
    // Walks back in 5 mm steps until the roof's edge meets the rear window's line. The length
    // check ends the walk if they never cross.
    while (edge < form.backLine(form.roofAt(edge, 0)) && edge < spec.length) edge += 0.005;
    // Ahead of the edge the wing follows the roof, and behind it drops 22 cm per metre. It ends 10
    // cm behind the edge in the middle and sooner at the sides, about 5 cm at z = 0.6.
    const wing = (x, y, z) => {
      const t = x - edge;
      const half = form.cabinWidth(edge, spec.height - 0.1) - 0.05 - t * 0.5;
      const level = form.roofAt(Math.min(x, edge), z) - Math.max(t, 0) * 0.22 - 0.012;
      return meet(
        meet(Math.abs(y - level) - 0.017 + t * 0.05, Math.abs(z) - half, 0.03),
        Math.max(t - 0.1 + 0.14 * z * z, -t - 0.16),
        0.012,
      );
    };
    put(
      'tailgate',
      'paint',
      skin(
        wing,
        [
          [edge - 0.18, edge + 0.12],
          [spec.height - 0.35, spec.height],
          [-0.75, 0.75],
        ],
        0.012 * fine,
      ),
      true,
    );
  }

  if (spec.rails) {
    const [from, to] = spec.rails;
    const rail = (x, y, z) => {
      const along = Math.min(Math.max(x, from), to);
      // The rail climbs 0.4 per metre from both ends and levels off at 3.5 cm, after about 9 cm.
      // At the ends its centre is 3 cm below the roof, so the tips vanish into it.
      const lift = Math.min((along - from) * 0.4, (to - along) * 0.4, 0.035);
      const zz = form.cabinWidth(along, spec.height - 0.06) - 0.045;
      const yy = form.roofAt(along, zz) - 0.03 + lift;
      return Math.hypot(x - along, (y - yy) / 1.2, z - zz) - 0.013;
    };
    put(
      'roof rails',
      style.rails ?? 'chrome',
      skin(
        rail,
        [
          [from - 0.03, to + 0.03],
          [spec.height - 0.2, spec.height + 0.06],
          [0.4, 0.8],
        ],
        0.012 * fine,
      ),
    );
  }
  if (!spec.softTop && !spec.bed) {
    const x = spec.fin;
    const y = form.roofAt(x, 0);
    put(
      'aerial',
      'paint',
      solid([x, y, 0], [0.09, 0.07, 0.03], 0.007 * fine, (a, b, c) => {
        // The fin rises from the front to its full 55 mm at a = 0.05. The lower limit of 0.02
        // keeps the height above zero.
        const tall = 0.055 * Math.min(Math.max((a + 0.08) / 0.13, 0.02), 1);
        return Math.max(
          Math.hypot(Math.max(Math.abs(a) - 0.06, 0), Math.max(b - tall + 0.012, 0), c * 1.3) - 0.014,
          a - 0.075,
        );
      }),
      true,
    );
  }
  return parts;
}

/**
 * Builds seats, dashboard and steering wheel, and returns with them the measures they were placed
 * by, so that a caller can line things up with the dashboard and wheel.
 */
export function cabinFittings(form) {
  const { spec } = form;
  const parts = [];
  const put = (material, mesh, single) => parts.push({ zone: 'cabin', material, mesh, single });
  const floor = spec.sill + 0.12;
  const hip = spec.seats.hip;
  const seat = (x, z, width, height, head) => {
    // The cushion tips up towards the front, about 3 cm at its front edge.
    const cushion = solid([x, hip - 0.06, z], [0.28, 0.12, width / 2 + 0.02], 0.026, (a, b, c) =>
      pill(a, b - a * -0.12, c, [0.26, 0.08, width / 2], 0.06),
    );
    const rest = solid(
      [x + 0.36, hip + height / 2, z],
      [0.28, height / 2 + 0.06, width / 2 + 0.02],
      0.026,
      (a, b, c) => {
        // The backrest leans rearwards 0.38 for each metre up and narrows above its middle. The
        // fourth power leaves the centre flat and brings the outer edges 3 cm forward as bolsters.
        const back = a - b * 0.38;
        const narrow = width / 2 - Math.max(b, 0) * 0.14;
        const bolster = 0.03 * Math.min((c / (width / 2)) ** 4, 1);
        return pill(back + bolster, b, c, [0.085, height / 2, narrow], 0.07);
      },
    );
    for (const piece of [cushion, rest]) {
      // The middle 54 per cent of the width becomes the insert. The piece has already been moved
      // into place, so z is subtracted to measure from the seat's own middle.
      const [middle, sides] = cut(piece, piece.t, (_x, _y, c) => Math.abs(c - z) - width * 0.27);
      put('seatInsert', take(piece, middle));
      put('seat', take(piece, sides));
    }
    if (head) {
      for (const offset of head) {
        put(
          'seat',
          solid(
            [x + 0.36 + height * 0.19 + 0.055, hip + height + 0.075, z + offset],
            [0.07, 0.1, 0.15],
            0.022,
            (a, b, c) => pill(a - b * 0.25, b, c, [0.045, 0.085, 0.13], 0.04),
          ),
        );
      }
    }
  };
  const [frontX, ...rows] = spec.seats.rows;
  seat(frontX, 0.37, 0.5, 0.6, [0]);
  // Rear seats run from z = 0 to 0.66 and touch the middle, unlike the front one, which starts at
  // 0.12.
  for (const x of rows) seat(x, 0.33, 0.66, 0.56, [0.02]);

  const dashX = spec.screen.x + 0.36;
  const dashY = spec.belt - 0.02;
  const half = form.cabinWidth(dashX, dashY) - 0.03;
  put(
    'dash',
    skin(
      (x, y, z) => {
        const top = pill(x - dashX + 0.16, y - dashY + 0.07, z, [0.3, 0.085, half], 0.06);
        const lower = pill(x - dashX + 0.12, y - dashY + 0.27, z, [0.2, 0.17, half], 0.07);
        const hood = pill(x - dashX - 0.06, y - dashY - 0.015, z + 0.37, [0.1, 0.05, 0.19], 0.045);
        const tunnel = pill(x - dashX - 0.4, y - floor - 0.15, z, [0.55, 0.17, 0.11], 0.05);
        // The hood sits at z = -0.37, in line with the steering wheel, so the dashboard is not
        // symmetrical and is built over the whole width.
        return join(join(join(top, lower, 0.04), hood, 0.06), tunnel, 0.08);
      },
      [
        [dashX - 0.5, dashX + 1],
        [floor - 0.05, dashY + 0.1],
        [-half - 0.02, half + 0.02],
      ],
      0.02,
    ),
    true,
  );
  const wheelAt = [dashX + 0.32, dashY - 0.05, -0.37];
  put(
    'wheelRim',
    solid(wheelAt, [0.14, 0.21, 0.21], 0.01, (x, y, z) => {
      const tilt = 0.42;
      // Turns x and y into `a`, along the wheel's axis, and `b`, across it, so that the rim is a
      // plain ring of radius 0.175. The spokes are cut off at 0.18, inside the thickness of the
      // rim.
      const a = x * Math.cos(tilt) + y * Math.sin(tilt);
      const b = y * Math.cos(tilt) - x * Math.sin(tilt);
      const r = Math.hypot(b, z);
      const rimTube = Math.hypot(r - 0.175, a) - 0.0155;
      const hub = (Math.hypot((a + 0.02) / 0.032, (b + 0.008) / 0.07, z / 0.082) - 1) * 0.032;
      const bars = Math.max(
        Math.min(
          pill(a + 0.012, b + 0.005, z, [0.009, 0.017, 0.17], 0.008),
          pill(a + 0.012, b + 0.09, z, [0.011, 0.09, 0.022], 0.01),
        ),
        r - 0.18,
      );
      return join(rimTube, join(hub, bars, 0.02), 0.015);
    }),
    true,
  );
  return { parts, dashX, dashY, half, wheelAt, floor };
}
