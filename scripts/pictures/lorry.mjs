// Lorries: a cab over its axle, and behind it a box or a tipper's tray.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';
import { createAssembly } from './assembly.mjs';
import { carve } from './carve.mjs';
import { createMaterials } from './materials.mjs';
import { createPlate } from './plate.mjs';
import { curve, meet, outline } from './surface.mjs';
import { contact } from './trim.mjs';
import { createHeavyWheel } from './wheels.mjs';

/**
 * Half the width, the tyre's radius, and the cab's places along x and y, in metres. The cab,
 * wheels and fittings are all placed from these.
 */
const HALF = 1.2;
const TYRE = 0.46;
const FRONT_AXLE = 1.18;
const CAB_BACK = 1.82;
const CAB_HEIGHT = 2.62;

/**
 * A rectangle with corner radius r, in whichever two coordinates the caller later feeds it: z and
 * y for the face, x and y for the side.
 */
const box = (x0, x1, y0, y1, r) =>
  outline([
    [x0, y0, r],
    [x0, y1, r],
    [x1, y1, r],
    [x1, y0, r],
  ]);

/**
 * How far back the face lies at each height. It is foremost at 0.7 and has gone back half a metre
 * by 2.8. The cab's field, the plate, emblem, wipers and visor all read it, so a change here moves
 * them together.
 */
const nose = curve([
  [0.3, 0.05],
  [0.7, 0],
  [1.3, 0.03],
  [1.7, 0.08],
  [2.3, 0.27],
  [2.8, 0.5],
  [3.2, 0.72],
]);

/**
 * Makes one half of the cab as a field and divides its skin among the parts. The order of the
 * claims matters: small openings come before the larger panels around them, and `finish` comes
 * last for the rest.
 */
function cab() {
  // Upright to 1.6, then leaning in 6 cm per metre: 1.2 becomes 1.14 at a height of 2.6.
  const sideAt = (y) => HALF - 0.06 * Math.max(y - 1.6, 0);
  const field = (x, y, z) => {
    const side = Math.abs(z);
    // The face also curves back with z squared, 19 cm at the full half width. The cutters and the
    // lamps below repeat the same 0.13, and have to change with it.
    let body = meet(side - sideAt(y), nose(y) + 0.13 * z * z - x, 0.3);
    body = meet(body, x - CAB_BACK, 0.06);
    body = meet(body, y - CAB_HEIGHT + 0.05 * z * z + 0.06 * (x - 1) ** 2, 0.2);
    return meet(body, 0.36 - y, 0.06);
  };
  const bounds = [
    [-0.05, CAB_BACK + 0.05],
    [0.3, CAB_HEIGHT + 0.05],
    [-0.04, HALF + 0.05],
  ];
  const { put, edge, claim, finish, parts } = carve(field, bounds, 0.021);
  // Draws a shape on the face and stops it 16 cm behind the curved surface, so it cannot mark the
  // back of the cab as well.
  const ahead = (shape) => (x, y, z) => Math.max(shape(z, y), x - nose(y) - 0.13 * z * z - 0.16);
  // The same for the side: only what lies further out than z = 0.9 counts.
  const beside = (shape) => (x, y, z) => Math.max(shape(x, y), HALF - 0.3 - z);

  const arch = (x, y) => Math.hypot(x - FRONT_AXLE, y - TYRE) - TYRE - 0.075;
  // The hole is claimed before the wider lip, so the lip is left as a ring 6 cm broad around it.
  const hole = claim((x, y, z) => Math.max(arch(x, y), HALF - 0.45 - z));
  edge('wheel arch', 'underside', hole, 0.3);
  put(
    'wheel arch',
    'plastic',
    claim((x, y, z) => Math.max(arch(x, y) - 0.06, HALF - 0.45 - z)),
    -0.008,
  );

  // The outline starts far beyond the middle, at -1.4, so that no rounded corner or border appears
  // at z = 0.
  const screen = ahead(box(-1.4, 1.06, 1.62, 2.4, 0.12));
  // The pane, 45 mm inside the outline, is claimed first. The claim of the whole outline then
  // leaves the gloss border.
  const glass = claim((...at) => screen(...at) + 0.045, 0.003);
  put('windscreen', 'windscreen', glass);
  put('windscreen', 'gloss', claim(screen));

  const window = beside(
    outline([
      [0.42, 1.48, 0.09],
      [0.62, 2.32, 0.12],
      [1.42, 2.32, 0.08],
      [1.42, 1.62, 0.08],
      [0.85, 1.62, 0.1],
      [0.78, 1.48, 0.06],
    ]),
  );
  put(
    'door window',
    'glass',
    claim((...at) => window(...at) + 0.03, 0.003),
  );
  put('door window', 'gloss', claim(window));

  // Lamps and openings of the face
  const lampShape = outline([
    [0.78, 0.62, 0.03],
    [0.74, 0.86, 0.04],
    [1.3, 0.94, 0.06],
    [1.32, 0.68, 0.06],
  ]);
  // Behind the face the depth is added to z, so the lamp's outline wraps round the corner: a point
  // at z = 1.1 and 0.1 behind the nose counts as 1.2. The lamp ends at x = 0.6.
  const lens = claim((x, y, z) => Math.max(lampShape(z + Math.max(x - nose(y), 0), y), x - 0.6), 0.006);
  // One claimed area serves three times: as the clear cover, as the edge going inwards and as the
  // inner surface 6 cm deep.
  put('headlamp', 'lens', lens);
  edge('headlamp', 'lampBezel', lens, 0.08);
  put('headlamp', 'lampInner', lens, 0.06);
  const grille = claim(ahead(box(-1, 0.78, 0.98, 1.36, 0.05)));
  edge('grille', 'gloss', grille, 0.05);
  put('grille', 'mesh', grille, 0.05);
  const intake = claim(ahead(box(-1, 0.62, 0.44, 0.6, 0.04)));
  edge('grille', 'plastic', intake, 0.05);
  put('grille', 'mesh', intake, 0.05);
  // Covers everything below 0.58 ahead of the axle, so it has to follow the lamps, intake and
  // wheel arch.
  put(
    'bumper',
    'plastic',
    claim((x, y) => Math.max(y - 0.58, x - FRONT_AXLE), 0.008),
  );

  const door = beside(
    outline([
      [0.34, 0.98, 0.05],
      [0.34, 1.5, 0.05],
      [0.56, 2.42, 0.12],
      [1.52, 2.42, 0.08],
      [1.52, 1.02, 0.12],
      [1.32, 0.98, 0.12],
    ]),
  );
  put('door', 'paint', claim(door, 0.009));
  const flap = ahead(box(-1, 0.98, 0.95, 1.52, 0.05));
  put('front panel', 'paint', claim(flap, 0.008));
  put(
    'steps',
    'plastic',
    claim((x, y, z) => Math.max(y - 0.9, x - FRONT_AXLE, HALF - 0.25 - z), 0.006),
  );
  finish('cab', 'paint');
  return parts;
}

/**
 * `axle` is where the rear wheels stand. The keys must match those of `builders`.
 */
const bodies = {
  box: { length: 7.1, axle: 5.3, height: 3.35 },
  tipper: { length: 6.3, axle: 4.75, height: 2.7 },
};

/**
 * A rounded box given by its limits instead of its centre and size. Each pair must run from low to
 * high. Thin pieces such as the ribs and mirror glass pass a smaller radius than the default.
 */
const slab = (x0, x1, y0, y1, z0, z1, r = 0.012) =>
  new RoundedBoxGeometry(x1 - x0, y1 - y0, z1 - z0, 3, r).translate(
    (x0 + x1) / 2,
    (y0 + y1) / 2,
    (z0 + z1) / 2,
  );

function boxBody({ length }, add, addPair) {
  const [from, top, foot, half] = [2, 3.3, 1.02, 1.24];
  add('load box', slab(from, length, foot, top, -half, half, 0.03), 'panel');
  for (const y of [foot, top - 0.07]) {
    addPair('load box', slab(from - 0.01, length + 0.01, y, y + 0.07, half - 0.05, half + 0.012), 'steel');
  }
  for (const x of [from - 0.012, length - 0.058]) {
    addPair('load box', slab(x, x + 0.07, foot, top, half - 0.06, half + 0.012), 'steel');
  }
  // Ribs every 0.85 from 2.85. With a length of 7.1 that makes five on each side, and none crowds
  // the rear post.
  for (let x = from + 0.85; x < length - 0.3; x += 0.85) {
    addPair(
      'load box',
      slab(x, x + 0.012, foot + 0.08, top - 0.08, half - 0.01, half + 0.004, 0.003),
      'steel',
    );
  }
  // A leaning band that keeps 7.5 cm from the floor and the roof, just clear of the 7 cm rails.
  const band = new THREE.Shape(
    [
      [from + 0.9, foot + 0.075],
      [from + 2.3, foot + 0.075],
      [from + 3.7, top - 0.075],
      [from + 2.3, top - 0.075],
    ].map((point) => new THREE.Vector2(...point)),
  );
  const stripe = new THREE.ExtrudeGeometry(band, { depth: 0.004, bevelEnabled: false });
  // Lifted 1 mm off the wall, so that the two surfaces do not flicker.
  addPair('livery', stripe.translate(0, 0, half + 0.001), 'upperPaint');
  // Roller shutter
  for (let y = foot + 0.12; y < top - 0.2; y += 0.2) {
    // Slats of 0.185 every 0.2 leave dark joints of 15 mm.
    add(
      'shutter',
      slab(length - 0.005, length + 0.02, y, y + 0.185, -half + 0.1, half - 0.1, 0.008),
      'panel',
    );
  }
  add('shutter', slab(length, length + 0.04, foot + 0.18, foot + 0.22, -0.2, 0.2), 'gloss');
  const side = new THREE.Shape();
  side.moveTo(0.72, 2.5);
  side.bezierCurveTo(0.95, 2.85, 1.35, 3.15, 1.78, 3.22);
  side.lineTo(1.78, 2.5);
  // The profile is extruded along z from zero, then moved back by half the depth to centre it. The
  // bevel adds 8 cm at either end, which makes it 1.86 wide.
  const wing = new THREE.ExtrudeGeometry(side, {
    depth: 1.7,
    bevelEnabled: true,
    bevelSize: 0.05,
    bevelThickness: 0.08,
    bevelSegments: 5,
    curveSegments: 20,
  });
  add('deflector', wing.translate(0, 0, -0.85), 'paint');
}

function tipperBody({ length }, add, addPair) {
  const [from, foot, top, half] = [2.05, 1.08, 1.78, 1.22];
  add('tray', slab(from, length, foot, foot + 0.1, -half, half), 'upperPaint');
  addPair('tray', slab(from, length, foot, top, half - 0.06, half, 0.02), 'upperPaint');
  add('tray', slab(from, from + 0.06, foot, top + 0.75, -half, half, 0.02), 'upperPaint');
  add('tray', slab(length - 0.06, length, foot, top, -half, half, 0.02), 'upperPaint');
  addPair('tray', slab(from, length, top - 0.02, top + 0.05, half - 0.08, half + 0.02, 0.02), 'upperPaint');
  // Divides the length less one post into five spaces, 0.834 here. The sixth post starts at 6.22
  // and ends flush with the tail at 6.3.
  for (let x = from; x < length; x += (length - from - 0.08) / 5) {
    addPair('tray', slab(x, x + 0.08, foot - 0.04, top, half - 0.02, half + 0.045, 0.015), 'upperPaint');
  }
  for (const z of [-0.9, -0.3, 0.3, 0.9]) {
    add('tray', slab(length - 0.02, length + 0.04, foot, top, z - 0.04, z + 0.04, 0.015), 'upperPaint');
  }
  // A squashed sphere, of which the crown shows above the sides as a heap.
  const load = new THREE.SphereGeometry(1, 40, 20).scale((length - from) / 2 - 0.1, 0.5, half - 0.1);
  const at = load.attributes.position;
  for (let i = 0; i < at.count; i++) {
    // The bumps depend on x and z alone, so doubled points along the sphere's seam move alike and
    // no crack opens. The normals are worked out afresh afterwards to shade them.
    at.setY(i, at.getY(i) + 0.05 * Math.sin(at.getX(i) * 7) * Math.cos(at.getZ(i) * 9));
  }
  load.computeVertexNormals();
  add('load', load.translate((from + length) / 2, top - 0.34, 0), 'sand');
}

const builders = { box: boxBody, tipper: tipperBody };

/**
 * Builds the lorry with x = 0 at its front and moves it to the middle at the end. Without a shape
 * it is a box lorry. A shape not listed in `bodies` throws when its measures are read.
 */
export function createLorry(look) {
  const kind = look.shape ?? 'box';
  const shape = bodies[kind];
  const { length, height, axle } = shape;
  const materials = createMaterials(look);
  const matt = (color, roughness, metalness = 0) =>
    new THREE.MeshStandardMaterial({ color, roughness, metalness });
  // The load bodies ask for these two materials by name, so they are added before the body is
  // built.
  materials.panel = matt('#d0d3d5', 0.42);
  materials.sand = matt('#8d7450', 1);
  const { group, add, addPart, addPair } = createAssembly(materials);
  cab().forEach(addPart);
  builders[kind](shape, add, addPair);

  // Chassis, tank, guards
  addPair('chassis', slab(0.9, length - 0.1, 0.72, 0.98, 0.36, 0.46), 'underside');
  for (let x = 2.4; x < length - 0.4; x += 0.9)
    add('chassis', slab(x, x + 0.1, 0.76, 0.94, -0.4, 0.4), 'underside');
  // The front guard stops 25 cm ahead of the rear tyre: at 4.59 for the box lorry, whose axle is
  // at 5.3.
  const guardEnd = axle - TYRE - 0.25;
  const tank = new THREE.CapsuleGeometry(0.22, 0.5, 6, 28).rotateZ(Math.PI / 2);
  add('tank', tank.translate(2.5, 0.7, 0.92), 'alloy');
  add('battery', slab(2.1, 2.8, 0.5, 0.95, -1.15, -0.7, 0.03), 'plastic');
  for (const y of [0.5, 0.72]) {
    addPair('side guard', slab(3.15, guardEnd, y, y + 0.11, 1.14, 1.17), 'steel');
    addPair('side guard', slab(axle + TYRE + 0.2, length - 0.2, y, y + 0.11, 1.14, 1.17), 'steel');
  }
  addPair('side guard', slab(3.3, 3.36, 0.5, 1, 1.1, 1.14), 'steel');
  addPair('mud flap', slab(axle + TYRE + 0.1, axle + TYRE + 0.12, 0.3, 0.95, 0.66, 1.18), 'plastic');
  // Rear: lamps, bar and plate
  add('rear bar', slab(length - 0.12, length - 0.02, 0.45, 0.57, -1.15, 1.15, 0.02), 'steel');
  for (const [from, to, material] of [
    [0.72, 0.86, 'amber'],
    [0.88, 1.1, 'tailLamp'],
  ]) {
    addPair('tail lamp', slab(length - 0.04, length + 0.02, 0.72, 0.86, from, to), material);
  }
  const plate = createPlate(look.plate, true);
  plate.position.set(length + 0.025, 0.79, 0);
  // A quarter turn faces this plate to the rear, and the opposite turn below faces the other one
  // forward.
  plate.rotation.y = Math.PI / 2;
  const ahead = createPlate(look.plate, false);
  ahead.position.set(nose(0.78) - 0.012, 0.78, 0);
  ahead.rotation.y = -Math.PI / 2;
  group.add(plate, ahead);

  // Face: lamps, emblem, wipers, visor, mirrors, steps
  for (const z of [0.9, 1.04]) {
    const ball = new THREE.SphereGeometry(0.062, 24, 16).scale(0.5, 1, 1);
    // Follows the curve of the face at each z and sits 8.5 cm behind it, under the clear cover.
    addPair('headlamp', ball.translate(nose(0.78) + 0.13 * z * z + 0.085, 0.775, z), 'mirror');
  }
  const emblem = new THREE.CylinderGeometry(0.075, 0.075, 0.02, 40).rotateZ(Math.PI / 2);
  add('emblem', emblem.translate(nose(1.44) - 0.002, 1.44, 0), 'chrome');
  for (const z of [0.72, -0.12]) {
    const wiper = new THREE.CapsuleGeometry(0.011, 0.72, 4, 8).rotateX(Math.PI / 2 - 0.08);
    add('wipers', wiper.translate(nose(1.66) + 0.012, 1.68, z - 0.3), 'plastic');
  }
  // A strip of a wide open cylinder, 0.66 radians centred on the forward direction, about 2.2
  // across. Its axis is 3.2 behind the nose line and its radius 3.3, so the middle stands 10 cm
  // ahead of the cab.
  const visor = new THREE.CylinderGeometry(3.3, 3.34, 0.16, 40, 1, true, -Math.PI / 2 - 0.33, 0.66);
  add('visor', visor.translate(nose(2.42) + 3.2, 2.42, 0), 'gloss');
  addPair('mirror', slab(0.2, 0.34, 1.72, 2.2, HALF + 0.08, HALF + 0.3, 0.05), 'plastic');
  addPair('mirror', slab(0.335, 0.346, 1.76, 2.16, HALF + 0.1, HALF + 0.28, 0.005), 'mirror');
  addPair('mirror', slab(0.24, 0.5, 2.1, 2.14, HALF - 0.08, HALF + 0.17, 0.015), 'plastic');
  addPair('handle', slab(1.28, 1.46, 1.3, 1.335, HALF - 0.01, HALF + 0.025, 0.012), 'plastic');
  for (const y of [0.5, 0.78])
    addPair('steps', slab(0.4, 0.66, y, y + 0.03, HALF - 0.2, HALF + 0.01), 'steel');
  // A dim cabin behind the glass
  add('cabin seat', slab(0.95, 1.1, 1.3, 2.05, 0.35, 0.85, 0.05), 'seat');
  add('cabin seat', slab(0.95, 1.1, 1.3, 2.05, -0.85, -0.35, 0.05), 'seat');
  add('cabin wall', slab(CAB_BACK - 0.12, CAB_BACK - 0.08, 1.2, 2.45, -1.05, 1.05), 'lining');
  // A torus faces along z. The first turn points its axis along x and the second tilts it as a
  // steering wheel lies. In the other order the tilt would only spin the ring in its own plane.
  const rim = new THREE.TorusGeometry(0.2, 0.016, 12, 40).rotateY(Math.PI / 2).rotateZ(-0.75);
  add('cabin wheel', rim.translate(0.72, 1.68, -0.6), 'wheelRim');
  add('cabin dash', slab(0.3, 0.62, 1.3, 1.6, -1.02, 1.02, 0.06), 'dash');

  for (const driven of [false, true]) {
    const at = driven ? axle : FRONT_AXLE;
    const width = driven ? 0.5 : 0.26;
    for (const way of [1, -1]) {
      const wheel = createHeavyWheel({ radius: TYRE, width, driven, materials });
      // The wheels on the far side are turned half round, so the same face looks outwards.
      if (way < 0) wheel.rotation.y = Math.PI;
      wheel.name = 'wheel';
      // The outer faces line up at 1.18 whatever the width: wheel centres are at 1.05 in front and
      // 0.93 behind. The wheels sink 4 mm, so that no gap shows at the ground.
      wheel.position.set(at, TYRE - 0.004, way * (HALF - 0.02 - width / 2));
      group.add(wheel, contact(at, way * (HALF - 0.02 - width / 2), width));
    }
    const beam = new THREE.CylinderGeometry(0.07, 0.07, 1.8, 16).rotateX(Math.PI / 2);
    add('axle', beam.translate(at, TYRE, 0), 'underside');
  }
  // Must follow the last `add`, since everything above is measured from the front; a child added
  // later would sit half a length too far back. The children move and not the group, so its own
  // position stays free for the caller.
  for (const child of group.children) child.position.x -= length / 2;
  return { group, materials, size: { length, height } };
}
