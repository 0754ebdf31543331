// A touring caravan: a light box on one axle, with its drawbar in front.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';
import { createAssembly } from './assembly.mjs';
import { carve } from './carve.mjs';
import { createMaterials } from './materials.mjs';
import { createPlate } from './plate.mjs';
import { curve, meet, outline, ramp } from './surface.mjs';
import { contact } from './trim.mjs';
import { createWheel } from './wheels.mjs';

/**
 * Half the width of the body, whose middle is at z = 0. Side walls, doorway, wheels and step are
 * all placed from it.
 */
const HALF = 1.12;
/**
 * How far the drawbar counts as reaching ahead of the nose at x = 0. It goes into both the
 * reported length and the centring at the end, which have to agree.
 */
const BAR = 1.15;
const TYRE = 0.33;

/**
 * In these measures x runs from the nose at 0 to the tail at length, and y upwards from the
 * ground. The nose and tail curves take a height and give how far that end is set back; the roof
 * curve takes x and gives a height. Doors and windows are spans along x.
 */
const shapes = {
  tourer: {
    length: 5.5,
    height: 2.58,
    axle: 3.05,
    nose: curve([
      [0.35, 0.16],
      [0.7, 0.02],
      [1.05, 0.02],
      [1.5, 0.12],
      [2, 0.34],
      [2.6, 0.8],
    ]),
    tail: curve([
      [0.35, 0.05],
      [1, 0],
      [2, 0.03],
      [2.6, 0.12],
    ]),
    roof: curve([
      [0.3, 2.44],
      [1.6, 2.57],
      [4, 2.55],
      [5.5, 2.44],
    ]),
    door: [3.75, 4.36],
    windows: [
      [0.85, 2.05],
      [2.45, 3.3],
      [4.62, 5.22],
    ],
  },
  classic: {
    length: 4.3,
    height: 2.4,
    axle: 2.35,
    nose: curve([
      [0.35, 0.34],
      [0.8, 0.08],
      [1.2, 0],
      [1.7, 0.1],
      [2.1, 0.4],
      [2.4, 0.9],
    ]),
    tail: curve([
      [0.35, 0.34],
      [0.8, 0.08],
      [1.2, 0],
      [1.7, 0.1],
      [2.1, 0.4],
      [2.4, 0.9],
    ]),
    roof: curve([
      [0.2, 2.2],
      [1.3, 2.38],
      [3, 2.38],
      [4.1, 2.2],
    ]),
    door: [2.95, 3.52],
    windows: [
      [0.72, 1.45],
      [1.78, 2.62],
    ],
  },
};

const box = (x0, x1, y0, y1, r) =>
  outline([
    [x0, y0, r],
    [x0, y1, r],
    [x1, y1, r],
    [x1, y0, r],
  ]);

/**
 * Each claim takes its triangles out of what is left, so the order decides who gets them: glass
 * before its frame, openings before colours, and plain body paint last.
 */
function shell({ length, axle, nose, tail, roof, door, windows }, look) {
  const field = (x, y, z) => {
    const side = Math.abs(z);
    // Negative inside the body, positive outside. The walls lean inwards as they rise: at y = 2
    // the side stands at 1.12 - 0.024 = 1.096.
    let body = meet(side - HALF + 0.012 * y, nose(y) + 0.1 * z * z - x, 0.16);
    body = meet(body, x - length + tail(y) + 0.04 * z * z, 0.1);
    body = meet(body, y - roof(x) + 0.03 * z * z, 0.12);
    return meet(body, 0.42 - y, 0.05);
  };
  const bounds = [
    [-0.06, length + 0.06],
    [0.36, 2.66],
    [-HALF - 0.06, HALF + 0.06],
  ];
  // Carved whole, because the door is on one side only. The parts are therefore marked single, and
  // addPart doesn't mirror them.
  const { put, edge, claim, finish, parts } = carve(field, bounds, 0.026, true);
  const pane = (region, frame = 0.035) => {
    // Adding the frame's width shrinks the region, so the glass is claimed first and the later
    // claim of the full region gets just the rim around it. In the other order no glass would be
    // left.
    const glass = claim((...at) => region(...at) + frame);
    put('window', 'darkGlass', glass, -0.012);
    edge('window', 'gloss', glass, 0.02, -0.012);
    put('window', 'gloss', claim(region, 0.004), -0.006);
  };
  // The outline alone would run through the whole length and cut the back wall too; the second
  // term keeps it within 0.35 of the nose surface.
  const onFront = (shape) => (x, y, z) => Math.max(shape(z, y), x - nose(y) - 0.35);
  // Limits the shape to where z is beyond 0.92 on either side, so one call makes a window in both
  // walls.
  const onSide = (shape) => (x, y, z) => Math.max(shape(x, y), HALF - 0.2 - Math.abs(z));

  pane(onFront(box(-0.48, 0.48, 1.28, 2.02, 0.09)));
  for (const side of [1, -1]) pane(onFront(box(side * 0.78 - 0.24, side * 0.78 + 0.24, 1.3, 1.98, 0.09)));
  const back = box(-0.62, 0.62, 1.35, 1.95, 0.09);
  pane((x, y, z) => Math.max(back(z, y), length - 0.4 - x));

  const opening = box(door[0], door[1], 0.5, 2.26, 0.09);
  // Uses z without its sign, unlike onSide, so the doorway opens at positive z alone.
  const doorway = (x, y, z) => Math.max(opening(x, y), HALF - 0.2 - z);
  const doorWindow = box(door[0] + 0.12, door[1] - 0.12, 1.42, 2.02, 0.07);
  // Has to come before the door leaf is claimed, or the leaf would take the triangles meant for
  // its window.
  pane((x, y, z) => Math.max(doorWindow(x, y), HALF - 0.2 - z), 0.02);
  for (const [from, to] of windows) {
    const shape = box(from, to, 1.3, 1.92, 0.09);
    pane(onSide(shape));
  }
  // On the far side a window stands where the door is.
  const farWindow = box(door[0] - 0.02, door[1] + 0.1, 1.3, 1.92, 0.09);
  pane((x, y, z) => Math.max(farWindow(x, y), HALF - 0.2 + z));

  const wheel = (x, y) => Math.hypot(x - axle, y - TYRE) - TYRE - 0.09;
  // The circle has a radius of 0.42, the tyre's 0.33 plus 0.09 of room. The claimed skin isn't put
  // anywhere, which leaves the hole open, and its outline is used for the inner wall of the arch.
  const hole = claim((x, y, z) => Math.max(wheel(x, y), HALF - 0.34 - Math.abs(z)));
  edge('wheel arch', 'underside', hole, 0.3);
  put(
    'wheel arch',
    'plastic',
    claim((x, y, z) => Math.max(wheel(x, y) - 0.05, HALF - 0.2 - Math.abs(z))),
    -0.01,
  );
  // A gas locker in the nose, a hatch to the fridge, and the colours along the sides.
  const locker = box(-0.72, 0.72, 0.56, 1.08, 0.08);
  put('locker', 'paint', claim(onFront(locker), 0.009));
  // Height of the coloured band along the side: it climbs towards the tail, with one full sine
  // wave over the length, as 6.28 is about two pi.
  const wave = (x) => 1.02 + 0.16 * ramp(0.4, length, x) - 0.05 * Math.sin((x / length) * 6.28);
  // Each region is negative where its colour belongs. Two-tone colours everything above 1.04.
  // Otherwise a band 0.15 high follows the wave, with a stripe 0.044 high centred 0.13 below it,
  // which leaves 0.033 of paint between them.
  const stripes = look.twoTone
    ? [['upperPaint', (_x, y) => 1.04 - y]]
    : [
        ['upperPaint', (x, y) => Math.abs(y - wave(x)) - 0.075],
        ['stripe', (x, y) => Math.abs(y - wave(x) + 0.13) - 0.022],
      ];
  const colours = [];
  for (const [material, region] of stripes) {
    // The last term keeps the colour out of the doorway, where the door claims the same pattern
    // for itself. For two-tone the -1 lifts the limit to the sides, so the colour also goes round
    // the nose and tail.
    const coloured = claim((x, y, z) =>
      Math.max(region(x, y), look.twoTone ? -1 : HALF - 0.25 - Math.abs(z), -doorway(x, y, z) - 0.004),
    );
    colours.push([material, region]);
    put('side', material, coloured);
  }
  const leaf = (x, y, z) => doorway(x, y, z);
  for (const [material, region] of colours) {
    put(
      'door',
      material,
      claim((x, y, z) => Math.max(leaf(x, y, z) + 0.006, region(x, y))),
    );
  }
  // Takes what the coloured parts left of the door, and its gap draws the dark seam around the
  // leaf.
  put('door', 'paint', claim(leaf, 0.012));
  put(
    'skirt',
    'skirt',
    claim((_x, y) => y - 0.56),
  );
  // Must stay the last step: it gives all unclaimed skin to the body and adds the collected seams.
  finish('body', 'paint');
  return parts;
}

export function createCaravan(look) {
  // A look without a shape gets the tourer. An unknown name finds nothing, and the next line then
  // throws.
  const shape = shapes[look.shape ?? 'tourer'];
  const { length, height, axle, nose, tail, roof, door } = shape;
  const materials = createMaterials(look);
  // This and the skirt's material have to be there before the shell is added, because add() looks
  // materials up by name straight away.
  materials.stripe = new THREE.MeshStandardMaterial({ color: '#9aa3ad', roughness: 0.4 });
  materials.skirt = new THREE.MeshStandardMaterial({ color: '#8f959b', roughness: 0.55, metalness: 0.2 });
  const { group, add, addPart, addPair } = createAssembly(materials);
  shell(shape, look).forEach(addPart);

  // Takes the two ends along each axis instead of a size and a centre; the second must be the
  // larger, or the size turns negative.
  const slab = (x0, x1, y0, y1, z0, z1, r = 0.01) =>
    new RoundedBoxGeometry(x1 - x0, y1 - y0, z1 - z0, 4, r).translate(
      (x0 + x1) / 2,
      (y0 + y1) / 2,
      (z0 + z1) / 2,
    );
  add('chassis', slab(0.3, length - 0.3, 0.36, 0.46, -0.8, 0.8), 'underside');
  // Drawbar, hitch and jockey wheel
  const arm = new THREE.BoxGeometry(1.5, 0.07, 0.05).rotateY(-0.5).translate(-0.4, 0.42, 0.3);
  addPair('drawbar', arm, 'steel');
  add('hitch', slab(-BAR - 0.1, -0.8, 0.4, 0.5, -0.05, 0.05, 0.03), 'plastic');
  add('hitch', new THREE.SphereGeometry(0.055, 20, 16).translate(-BAR - 0.08, 0.44, 0), 'plastic');
  add(
    'hitch',
    new THREE.CapsuleGeometry(0.014, 0.24, 6, 12).rotateZ(-0.9).translate(-0.86, 0.58, 0),
    'redLight',
  );
  add('jockey', new THREE.CylinderGeometry(0.024, 0.024, 0.62, 16).translate(-0.66, 0.42, 0.1), 'steel');
  add('jockey', new THREE.TorusGeometry(0.075, 0.03, 12, 28).translate(-0.66, 0.105, 0.1), 'tyre');
  add(
    'jockey',
    new THREE.CylinderGeometry(0.07, 0.07, 0.03, 24).rotateX(Math.PI / 2).translate(-0.66, 0.105, 0.1),
    'steel',
  );
  for (const x of [0.55, length - 0.5]) {
    const leg = new THREE.BoxGeometry(0.4, 0.03, 0.05).rotateZ(0.35);
    addPair('steady', leg.translate(x, 0.3, 0.78), 'steel');
  }

  // Lamps, handles, roof
  const end = (y, z) => length - tail(y) - 0.04 * z * z;
  addPair(
    'tail lamp',
    slab(end(0.9, 1) - 0.03, end(0.9, 1) + 0.025, 0.72, 1.16, 0.86, 1.0, 0.02),
    'tailLamp',
  );
  addPair('tail lamp', slab(end(1.2, 1) - 0.03, end(1.2, 1) + 0.025, 1.17, 1.27, 0.86, 1.0, 0.02), 'amber');
  add('bumper', slab(end(0.6, 0) - 0.06, end(0.6, 0) + 0.06, 0.5, 0.68, -0.98, 0.98, 0.05), 'skirt');
  add('grab rail', slab(end(1.2, 0) - 0.01, end(1.2, 0) + 0.04, 1.17, 1.2, -0.5, 0.5, 0.012), 'chrome');
  const handle = new THREE.CapsuleGeometry(0.014, 0.42, 6, 12).translate(nose(0.85) + 0.04, 0.86, 0.9);
  addPair('grab handle', handle, 'chrome');
  // The wall's position at the height of the handle, where the lean of 0.012 * y comes to about
  // 0.013.
  const side = HALF - 0.013;
  add(
    'door handle',
    slab(door[0] + 0.04, door[0] + 0.1, 1.12, 1.26, side - 0.02, side + 0.02, 0.012),
    'gloss',
  );
  add('step', slab(door[0] + 0.05, door[1] - 0.05, 0.3, 0.33, HALF - 0.1, HALF + 0.2), 'plastic');
  for (const [x, size] of [
    [length * 0.32, 0.5],
    [length * 0.68, 0.34],
  ]) {
    add('rooflight', slab(x - size, x + size, roof(x) - 0.04, roof(x) + 0.08, -0.35, 0.35, 0.05), 'lens');
    add('rooflight', slab(x - size, x + size, roof(x) - 0.04, roof(x) + 0.04, -0.37, 0.37, 0.03), 'skirt');
  }
  const marker = new THREE.SphereGeometry(0.03, 16, 12);
  addPair('marker', marker.clone().translate(nose(2.2) + 0.3, 2.25, HALF - 0.14), 'amber');

  const wheel = createWheel({
    radius: TYRE,
    rim: TYRE * 0.66,
    width: 0.2,
    style: look.wheel ?? 'five',
    materials,
    finish: 'alloy',
  });
  for (const way of [1, -1]) {
    const one = wheel.clone();
    // The second wheel is turned half round, so the same face points outwards on both sides.
    if (way < 0) one.rotation.y = Math.PI;
    one.position.set(axle, TYRE - 0.004, way * (HALF - 0.14));
    group.add(one, contact(axle, way * (HALF - 0.14), 0.22));
  }
  const plate = createPlate(look.plate, true);
  plate.position.set(end(0.82, 0) + 0.01, 0.82, 0);
  plate.rotation.y = Math.PI / 2;
  group.add(plate);

  // Drawbar and body together reach from -BAR to length, so their middle is (length - BAR) / 2:
  // 2.175 for the tourer, which then spans -3.325 to 3.325. Anything added to the group after this
  // would miss the shift.
  for (const child of group.children) child.position.x -= length / 2 - BAR / 2;
  return { group, materials, size: { length: length + BAR, height } };
}
