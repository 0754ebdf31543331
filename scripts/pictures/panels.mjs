// Cuts the skin of a vehicle into its panels, windows, lamps and grilles.
import { carve } from './carve.mjs';
import { cut, meet, meetAll, outline, ramp, refine, skin, take } from './surface.mjs';

/**
 * Goes to claim as its second argument for lamps, bonnet, doors, tailgate, bumpers and soft top;
 * the glass passes a smaller 0.004 or 0.003.
 */
const SEAM = 0.0055;

/** `grain` 1 is fine enough for photographs; a greater one makes a lighter model. */
export function createPanels(form, grain = 1) {
  // The regions below are functions that are negative inside. Math.max keeps what lies in all of
  // them, Math.min joins them, adding a constant shrinks a region and subtracting one widens it.
  // Many regions overlap, so the order of the claims decides which piece gets the shared skin.
  const { spec, arch, cabinWidth, deckAt, roofAt, screenLine, backLine, nose, tail } = form;
  const { axles, tyre, length, screen, back, front, rear, glass } = spec;
  const { pool, parts, put, edge, claim, finish } = carve(form.field, form.bounds, 0.021 * grain);

  // Distances along the outline, so that lamps keep their shape around the corner.
  const aroundFront = (x, y, z) => z + Math.max(x - nose(y), 0);
  // The clamp at 0 leaves plain z on the end itself. With length 4.5, tail(y) 0.1 and x 4.2, a
  // point at z 0.8 counts as 1.0, so a lamp's outline runs on along the flank.
  const aroundRear = (x, y, z) => z + Math.max(length - tail(y) - x, 0);
  const toWheel = (x, y, axle) => Math.hypot(x - axle, y - tyre);

  for (const axle of axles) {
    const hole = claim((x, y, z) => meet(toWheel(x, y, axle) - arch, 0.45 - z, 0.01));
    edge('body', spec.cladding ? 'plastic' : 'paint', hole, 0.02);
    // Starts at 0.02, where the lip above stops, so the housing carries the same rim further
    // inwards.
    edge('body', 'underside', hole, 0.09, 0.02);
  }
  put(
    'underside',
    'underside',
    claim((_x, y, _z, _nx, ny) => Math.max(ny + 0.8, y - spec.sill - 0.1)),
  );

  // Lamps, grilles and intakes
  const lamp = (zone, shape, around, near, { light, inner, glassy }) => {
    const region = outline(shape);
    const lens = claim((x, y, z) => Math.max(region(around(x, y, z), y), near(x)), SEAM);
    put(zone, glassy, lens);
    edge(zone, 'lampBezel', lens, 0.07);
    // The strips inside a lamp are thin, so its triangles are refined before cutting: twice at
    // grain 1, once for a lighter model. The glass was put from the unrefined list.
    let deep = refine(pool, grain > 1 ? lens : refine(pool, lens));
    for (const { shape: strip, depth = 0.018, material = light } of inner ?? []) {
      const stripe = outline(strip);
      // Cuts from what earlier strips left, so the first in the list wins an overlap. The
      // remainder becomes the dark floor at 0.055.
      const [lit, dark] = cut(pool, deep, (x, y, z) => stripe(around(x, y, z), y));
      put(zone, material, lit, depth);
      edge(zone, 'lampBezel', lit, 0.06, depth);
      deep = dark;
    }
    put(zone, 'lampInner', deep, 0.055);
  };
  lamp('headlamp', front.lamp, aroundFront, (x) => x - 1.1, {
    light: 'daylight',
    inner: front.lampInner,
    glassy: 'lens',
  });
  lamp('taillamp', rear.lamp, aroundRear, (x) => length - 1 - x, {
    light: 'redLight',
    inner: rear.lampInner,
    glassy: 'redLens',
  });
  for (const { shape, depth = 0.035, material = 'mesh', frame, around } of front.openings) {
    const region = outline(shape);
    const at = (x, y, z) => Math.max(region(around ? aroundFront(x, y, z) : z, y), x - 0.7);
    if (frame) {
      // Subtracting 0.014 widens the opening; cutting the result with the true outline then gives
      // the hole and a rim of about 0.014. The rim's depth is negative, the opposite of a recess,
      // so it stands proud of the skin.
      const ring = claim((x, y, z) => at(x, y, z) - 0.014);
      const [hole, rim] = cut(pool, ring, at);
      put('grille', frame, rim, -0.004);
      edge('grille', frame, rim, 0.02, -0.004);
      put('grille', material, hole, depth);
    } else {
      const hole = claim(at);
      edge('grille', 'plastic', hole, depth);
      put('grille', material, hole, depth);
    }
  }
  for (const { shape, material = 'plastic', depth = 0.006 } of rear.details ?? []) {
    const region = outline(shape);
    const piece = claim((x, y, z) => Math.max(region(aroundRear(x, y, z), y), length - 0.7 - x));
    edge('rear bumper', material, piece, depth);
    put('rear bumper', material, piece, depth);
  }

  // Glass
  const sideBand = (x, y, z) =>
    Math.max(
      meetAll(
        0.07,
        deckAt(x, z) + glass.bottom - y,
        y - roofAt(x, z) + glass.top,
        (screenLine(y) + glass.front - x) * Math.sin(screen.angle),
        x - (glass.rear[0] + (glass.rear[1] - glass.rear[0]) * ((y - spec.belt) / 0.45)),
      ),
      cabinWidth(x, y) - 0.06 - z,
    );
  // The whole band is claimed first; panes and chrome are then cut from it and the rest becomes
  // gloss trim. In its shape, the sine turns a horizontal distance from the slanting screen line
  // into one square to it. The rear edge slides with height: with glass.rear [3.2, 3.0] it lies at
  // 3.1 when y is 0.225 above the belt.
  let band = claim(sideBand, 0.004);
  glass.panes.forEach(([from, to], i) => {
    const [pane, others] = cut(pool, band, (x, y, z) =>
      meetAll(0.03, sideBand(x, y, z) + 0.016, from - x, x - to),
    );
    const isFront = (from + to) / 2 < spec.panels.doors[0][1];
    put(isFront ? 'front door glass' : 'rear door glass', i >= glass.dark ? 'darkGlass' : 'glass', pane);
    band = others;
  });
  if (spec.chrome) {
    // Takes the outer 0.012 of the band. The panes stop 0.016 inside its edge, so a gloss line of
    // about 0.004 remains between chrome and glass.
    const [line, others] = cut(pool, band, (x, y, z) => -0.012 - sideBand(x, y, z));
    put('trim', 'chrome', line, -0.001);
    band = others;
  }
  put('trim', 'gloss', band);

  // Climbs in steps of 0.002 to the height where the screen line meets the roof. Nothing else ends
  // the loop, so the two must meet. The header of a soft top uses the result too.
  let top = screen.y;
  while (top < roofAt(screenLine(top), 0)) top += 0.002;
  const screenShape = (x, y, z) =>
    meetAll(
      0.06,
      z - cabinWidth(x, y) + glass.pillar,
      y + spec.roofCrown * z * z - top + 0.03,
      deckAt(x, z) + 0.004 - y,
    );
  const frontGlass = (x, y, z) =>
    Math.max(screenShape(x, y, z), x - screenLine(y) - screen.bow * z * z - 0.12);
  const windscreen = claim(frontGlass, 0.003);
  // Cuts with screenShape and not frontGlass, so the black border of 0.026 follows the edges that
  // are seen and not the limit in x.
  const [clear, black] = cut(pool, windscreen, (x, y, z) => screenShape(x, y, z) + 0.026);
  put('windscreen', 'windscreen', clear);
  put('windscreen', 'gloss', black);
  put(
    'cowl',
    'plastic',
    claim((x, y, z) =>
      Math.max(
        meet(screen.x + screen.bow * z * z - 0.07 - x, z - cabinWidth(x, y) + 0.01, 0.04),
        x - screen.x - screen.bow * z * z - 0.12,
        deckAt(x, z) - 0.05 - y,
      ),
    ),
  );

  if (glass.back) {
    const { side, from, to } = glass.back;
    const rearGlass = (x, y, z) =>
      Math.max(
        meetAll(0.08, z - cabinWidth(x, y) + side, y + back.bow * 0.3 * z * z - to, from - y),
        backLine(y) - back.bow * z * z - 0.12 - x,
      );
    const pane = claim(rearGlass, 0.004);
    const [see, frame] = cut(pool, pane, (x, y, z) => rearGlass(x, y, z) + 0.025);
    put('rear screen', 'darkGlass', see);
    put('rear screen', 'gloss', frame);
  }

  if (spec.softTop) {
    const header = screenLine(top) - 0.06;
    const cover = claim(
      (x, y, z) => Math.max(deckAt(x, z) + 0.014 - y, header + screen.bow * z * z - x),
      SEAM,
    );
    put('roof', 'fabric', cover);
  }

  // Plastic around the wheels and along the sills
  if (spec.cladding) {
    const { arches, sills } = spec.cladding;
    // Joins the strip below the sills to a ring around each wheel: with arch 0.35 and arches 0.05
    // the ring ends 0.40 from the wheel's centre. The holes themselves were claimed earlier.
    const clad = claim((x, y) =>
      Math.min(y - sills, ...axles.map((axle) => toWheel(x, y, axle) - arch - arches)),
    );
    put('cladding', 'plastic', clad, -0.006);
    edge('cladding', 'plastic', clad, 0.01, -0.006);
  }

  // Panels
  const { bonnet, doors, bumper, tailgate } = spec.panels;
  const bonnetHalf = (x) =>
    bonnet.front + ((bonnet.rear - bonnet.front) * (x - bonnet.lead)) / (screen.x - bonnet.lead);
  put(
    'bonnet',
    'paint',
    claim(
      (x, y, z) =>
        Math.max(
          meetAll(
            0.05,
            z - bonnetHalf(x),
            bonnet.lead + bonnet.bow * z * z - x,
            x - screen.x - screen.bow * z * z + 0.08,
          ),
          deckAt(x, z) - 0.2 - y,
        ),
      SEAM,
    ),
  );
  doors.forEach(([from, to, top], i) => {
    const region = (x, y, z) => {
      // At y 1.0 the lean is 0.04, which moves the front edge forward by 0.04 and the rear edge by
      // 0.016.
      const lean = (y - 0.6) * 0.1;
      const shape = meetAll(
        0.06,
        from - lean - x,
        x - to + lean * 0.4,
        spec.panels.doorFoot - y,
        arch + 0.055 - toWheel(x, y, axles[1]),
      );
      return Math.max(shape, top ? y - top : y - deckAt(x, z) - glass.bottom + 0.002, 0.45 - z);
    };
    put(i ? 'rear door' : 'front door', 'paint', claim(region, SEAM));
  });
  if (tailgate) {
    const gateHalf = (x, y) =>
      tailgate.boot
        ? tailgate.half
        : tailgate.half +
          (cabinWidth(x, y) - 0.04 - tailgate.half) * ramp(spec.belt - 0.06, spec.belt + 0.08, y);
    put(
      'tailgate',
      'paint',
      claim(
        (x, y, z) =>
          Math.max(
            meetAll(0.07, z - gateHalf(x, y), tailgate.foot - y),
            tailgate.from - x,
            y - roofAt(x, z) + 0.035,
          ),
        SEAM,
      ),
    );
  }
  put(
    'front bumper',
    'paint',
    claim((x, y) => meet(y - bumper.front - 0.12 * x, x - axles[0] + 0.2, 0.02), SEAM),
  );
  put(
    'rear bumper',
    'paint',
    claim((x, y) => meet(y - bumper.rear, axles[1] + 0.2 - x, 0.02), SEAM),
  );
  put(
    'roof',
    'paint',
    claim((x, y, z) => Math.max(spec.belt + 0.06 - y, z - cabinWidth(x, y) + 0.04, x - length + 0.2)),
  );
  // Reaches 0.1 past the front edge of the first door, which is already claimed, so no strip is
  // left between the two.
  put(
    'front wing',
    'paint',
    claim((x) => x - doors[0][0] - 0.1),
  );
  finish('rear wing', 'paint');

  // What is seen of the body from inside
  const inner = skin((x, y, z) => form.field(x, y, z) + 0.03, form.bounds, 0.035 * grain);
  let [, shell] = cut(inner, inner.t, (_x, _y, z) => z);
  const open = (x, y, z) =>
    Math.min(
      sideBand(x, y, z + 0.04),
      frontGlass(x, y, z),
      Math.max(
        z - cabinWidth(x, y) + 0.12,
        (glass.back?.from ?? 9) - y,
        y - (glass.back?.to ?? 0),
        back.x - 0.8 - x,
      ),
      y - spec.sill - 0.1,
      x - screen.x + 0.12,
    );
  // Adding 0.012 makes the holes slightly smaller than the openings, so the lining runs a little
  // past their edges. Without glass.back, the defaults 9 and 0 leave that opening empty.
  [, shell] = cut(inner, shell, (x, y, z) => open(x, y, z) + 0.012);
  const [ceiling, sides] = cut(inner, shell, (_x, y) => spec.belt + 0.02 - y);
  for (const [material, triangles] of [
    ['headliner', ceiling],
    ['lining', sides],
  ]) {
    const { p, n, t } = take(inner, triangles);
    // Swaps the second and third corner of each triangle, so places 3, 4, 5 are read as 3, 5, 4.
    // The normals are negated to agree, and the lining then faces the cabin.
    const turned = t.map((_, i) => t[i - (i % 3) + [0, 2, 1][i % 3]]);
    parts.push({ zone: 'lining', material, mesh: { p, n: n.map((value) => -value), t: turned } });
  }
  return parts;
}
