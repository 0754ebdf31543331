// The shape of a vehicle as a distance function.
// Metres; x runs from the front bumper to the rear, y up from the ground, z from the middle to the left side.
import { curve, hill, join, meet, ramp, rise } from './surface.mjs';

export function createForm(spec) {
  const { length, tyre, axles, screen, back } = spec;
  const arch = tyre + spec.archGap;
  const nose = curve(spec.nose);
  const tail = curve(spec.tail);
  const deck = curve(spec.deck);
  const roof = curve(spec.roof);
  const plan = curve(spec.plan);
  const crease = curve(spec.crease);
  const cabin = curve(spec.cabin);
  const screenSin = Math.sin(screen.angle);
  const backSin = Math.sin(back.angle);

  /** Half the width of the lower body. */
  const width = (x, y) => {
    const above = y - crease(x);
    // One ramp rises behind the front wheel and the other, with its limits reversed, falls before
    // the rear one. Their product confines the scoop to the doors.
    const doors = ramp(axles[0] + 0.2, axles[0] + 0.7, x) * ramp(axles[1] - 0.1, axles[1] - 0.6, x);
    let w = plan(x) - spec.lean * rise(above, 0.012) - 0.03 * rise(-above, 0.05);
    w -= spec.scoop * doors * hill((y - spec.scoopHeight) / 0.11);
    w -= spec.tuck * rise(spec.sill + 0.06 - y, 0.05);
    for (const axle of axles) {
      const away = Math.hypot(x - axle, y - tyre) - arch;
      // The flare is greatest on the arch line. It fades over 0.3 inside the arch but over 0.1
      // outside it.
      w += spec.flare * hill(away / (away < 0 ? 0.3 : 0.1));
    }
    return w;
  };
  /** Half the width of the cabin above the belt line. */
  const cabinWidth = (x, y) => {
    const above = rise(y - spec.belt, 0.03);
    return cabin(x) - spec.tumble * above - spec.bulge * above * above;
  };
  const screenLine = (y) => screen.x + (y - screen.y) / Math.tan(screen.angle);
  const backLine = (y) => back.x - (y - back.y) / Math.tan(back.angle);
  // The sine turns a gap measured along x into the distance square to the sloping glass: with the
  // glass at 30 degrees, 0.1 along x is 0.05 from it. Without it the field would be too steep for
  // even rounding.
  const screenAt = (x, y, z) => (screenLine(y) + screen.bow * z * z - x) * screenSin;
  const backAt = (x, y, z) => (x - backLine(y) + back.bow * z * z) * backSin;
  const crest = (x, z) =>
    0.011 * hill((z - 0.36 - 0.12 * x) / 0.07) * ramp(0.1, 0.5, x) * ramp(screen.x + 0.3, screen.x - 0.1, x);
  const deckAt = (x, z) => deck(x) - spec.crown * z * z + crest(x, z);
  const roofAt = (x, z) => roof(x) - spec.roofCrown * z * z;

  // Negative inside. Expects z of zero or more, which `field` sees to. Each `meet` trims the body
  // by one more face and rounds the new edge.
  const lower = (x, y, z) => {
    const side = z - width(x, y);
    const front = nose(y) + spec.noseBow * z * z - x;
    const rear = x - length + tail(y) + spec.tailBow * z * z;
    let body = meet(meet(side, front, spec.cornerFront), rear, spec.cornerRear);
    body = meet(body, y - deckAt(x, z), spec.shoulder);
    body = meet(body, spec.sill - y, 0.07);
    if (spec.bed) {
      const { from, to, half, floor } = spec.bed;
      const hollow = Math.max(from - x, x - to, z - half, floor - y);
      // `hollow` is negative within the load bed, so its sign is flipped to take that space away
      // from the body.
      body = meet(body, -hollow, 0.03);
    }
    return body;
  };
  const upper = (x, y, z) => {
    const side = (z - cabinWidth(x, y)) * 0.93;
    let body = meet(side, screenAt(x, y, z), spec.pillarFront);
    body = meet(body, backAt(x, y, z), spec.pillarRear);
    body = meet(body, y - roofAt(x, z), spec.roofEdge);
    // The cabin goes on 14 cm below the deck, so the two solids overlap and can be joined without
    // a gap.
    return meet(body, deck(x) - 0.14 - y, 0.02);
  };
  const field = (x, y, z) => {
    const side = Math.abs(z);
    const low = lower(x, y, side);
    // More than 0.25 under the belt line the cabin is left out, which saves working it out for the
    // lower body.
    if (y < spec.belt - 0.25) return low;
    return join(
      low,
      upper(x, y, side),
      spec.fillet + (spec.filletRear - spec.fillet) * ramp(length - 1, length - 0.2, x),
    );
  };
  /** Walks from outside along one axis (0: from the front or rear, 2: from the side) to the skin. */
  const reach = (from, axis, direction) => {
    // Copies the start point, then steps by 0.8 of the field's value, because the field is only
    // roughly a distance and a full step could overshoot. A negative gap steps back. It stops
    // within 0.5 mm of the skin, or after 80 steps with the last point, and gives no sign of
    // which.
    const at = [...from];
    for (let i = 0; i < 80; i++) {
      const gap = field(...at);
      if (Math.abs(gap) < 0.0005) break;
      at[axis] += direction * gap * 0.8;
    }
    return at;
  };

  // The bounds start just past the middle at z = -0.03, so a mesh made within them covers one half
  // of the vehicle.
  return {
    spec,
    arch,
    field,
    width,
    cabinWidth,
    deckAt,
    roofAt,
    screenLine,
    backLine,
    nose,
    tail,
    // The walks start outside the body, 0.3 beyond either end or 1.3 from the middle. The other
    // two coordinates stay as given, so they must name a line that really meets the body.
    onFront: (y, z) => reach([-0.3, y, z], 0, 1),
    onRear: (y, z) => reach([length + 0.3, y, z], 0, -1),
    onSide: (x, y) => reach([x, y, 1.3], 2, -1),
    bounds: [
      [-0.06, length + 0.06],
      [spec.sill - 0.05, spec.height + 0.06],
      [-0.03, spec.halfWidth + 0.08],
    ],
  };
}
