// A motorcycle on its side stand: a roadster, or the same machine dressed for touring.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';
import { createAssembly } from './assembly.mjs';
import { bodywork, windscreen } from './fairing.mjs';
import { createMaterials } from './materials.mjs';
import { createPlate } from './plate.mjs';
import { contact } from './trim.mjs';
import { createCycleWheel } from './wheels.mjs';

/**
 * Axle centres as x and y, with x running from the front to the rear. The y value is also the
 * wheel's radius, which puts the bottom of each wheel at height 0.
 */
const FRONT = [0.33, 0.305];
const REAR = [1.76, 0.315];
/**
 * Parts are placed with x from 0 at the front. At the end everything moves forward by half of
 * this, so the front axle goes from 0.33 to -0.73.
 */
const LENGTH = 2.12;

/**
 * Takes the limits of the box on each axis instead of its size and centre. The lower limit must
 * come first, or the size turns negative.
 */
const slab = (x0, x1, y0, y1, z0, z1, r = 0.01) =>
  new RoundedBoxGeometry(x1 - x0, y1 - y0, z1 - z0, 4, r).translate(
    (x0 + x1) / 2,
    (y0 + y1) / 2,
    (z0 + z1) / 2,
  );

/**
 * The curve passes through every given point, so parts that name the same point meet there.
 * `steps` counts the pieces along the length: tight bends need more of them.
 */
const tube = (points, radius, steps = 40) =>
  new THREE.TubeGeometry(
    new THREE.CatmullRomCurve3(
      points.map((point) => new THREE.Vector3(...point)),
      false,
      'catmullrom',
      0.4,
    ),
    steps,
    radius,
    14,
  );

/**
 * A straight line needs only one piece along its length.
 */
const bar = (from, to, radius) => tube([from, to], radius, 1);

/**
 * Positive z is the left side of the machine. Whatever goes to addPair is given on that side only,
 * while add takes a part where it stands.
 */
function engine(add, addPair) {
  add('engine', slab(0.86, 1.3, 0.27, 0.5, -0.14, 0.14, 0.06), 'case');
  add('engine', slab(1.08, 1.34, 0.38, 0.6, -0.12, 0.12, 0.05), 'case');
  // The cylinder leans forward, its fins across it
  for (let i = 0; i < 11; i++) {
    // Each fin is tilted about its own centre and only then moved; the other order would swing it
    // around the origin. From fin to fin it goes 0.0075 forward and 0.021 up, which follows the
    // same lean. The last one sits at x 0.925 and y 0.725, just below the head.
    const fin = new RoundedBoxGeometry(0.23, 0.011, 0.3, 2, 0.005).rotateZ(0.32);
    add('cylinder', fin.translate(1 - i * 0.0075, 0.515 + i * 0.021, 0), 'fin');
  }
  const barrel = new THREE.BoxGeometry(0.19, 0.26, 0.25).rotateZ(0.32).translate(0.965, 0.61, 0);
  add('cylinder', barrel, 'case');
  const head = new RoundedBoxGeometry(0.24, 0.08, 0.29, 4, 0.03).rotateZ(0.32).translate(0.91, 0.775, 0);
  add('cylinder', head, 'alloy');
  for (const [x, y, r] of [
    [0.98, 0.385, 0.105],
    [1.19, 0.43, 0.075],
  ]) {
    // A cylinder stands upright when made, so it is laid across the machine first. Its narrower
    // end then faces outwards, at z 0.1725, and the ring below sits on that face at 0.174.
    const cover = new THREE.CylinderGeometry(r * 0.92, r, 0.035, 40)
      .rotateX(Math.PI / 2)
      .translate(x, y, 0.155);
    addPair('cover', cover, 'alloy');
    const inner = new THREE.TorusGeometry(r * 0.6, 0.006, 10, 40).translate(x, y, 0.174);
    addPair('cover', inner, 'case');
  }
  // The core starts 0.005 ahead of its surround. Level with it or behind it, the larger surround
  // would hide the mesh.
  add('radiator', slab(0.69, 0.73, 0.5, 0.76, -0.15, 0.15, 0.012).rotateZ(0), 'mesh');
  add('radiator', slab(0.695, 0.74, 0.49, 0.77, -0.165, 0.165, 0.012), 'plastic');
}

function frame(add, addPair) {
  const head = [0.63, 0.92, 0];
  // Each row is two ends and a radius. Rows repeat the same end, such as [1.2, 0.66, 0.13], where
  // the tubes join, so a joint has to be moved in all of its rows.
  for (const [from, to, r] of [
    [[0.66, 0.9, 0.03], [1.2, 0.66, 0.13], 0.017],
    [[0.66, 0.82, 0.03], [1.02, 0.7, 0.14], 0.014],
    [[1.02, 0.7, 0.14], [1.2, 0.66, 0.13], 0.014],
    [[1.2, 0.66, 0.13], [1.26, 0.4, 0.12], 0.018],
    [[1.2, 0.68, 0.12], [1.78, 0.84, 0.07], 0.013],
    [[1.26, 0.52, 0.12], [1.6, 0.78, 0.08], 0.012],
  ]) {
    addPair('frame', bar(from, to, r), 'frame');
  }
  add('frame', new THREE.CylinderGeometry(0.034, 0.034, 0.2, 20).rotateZ(-0.42).translate(...head), 'frame');
  const arm = new RoundedBoxGeometry(0.56, 0.055, 0.035, 3, 0.014).rotateZ(0.14);
  addPair('swing arm', arm.translate(1.5, 0.36, 0.115), 'alloy');
  const spring = [];
  // The points wind around a sloping line by 0.5 radians each: 90 steps make 45 radians, about
  // seven turns. The tube gets 360 pieces, four for each step, to keep the coil round.
  for (let i = 0; i <= 90; i++) {
    const t = i / 90;
    spring.push([1.36 + 0.12 * t + 0.033 * Math.cos(i * 0.5), 0.44 + 0.26 * t, 0.033 * Math.sin(i * 0.5)]);
  }
  add('shock', tube(spring, 0.0065, 360), 'accent');
  add('shock', bar([1.36, 0.42, 0], [1.48, 0.72, 0], 0.014), 'chrome');
}

function controls(look, add, addPair) {
  // Fork: sliders below, polished tubes above
  const top = [0.665, 0.985];
  // A point on the line of the fork: 0 is the axle and 1 the top. Values outside that range carry
  // the line on, so -0.03 gives about [0.32, 0.285], just below the axle.
  const at = (t) => [FRONT[0] + (top[0] - FRONT[0]) * t, FRONT[1] + (top[1] - FRONT[1]) * t];
  const leg = (from, to, r) => bar([...at(from), 0.105], [...at(to), 0.105], r);
  // The three pieces overlap along the leg, the slider up to 0.5 and the tube from 0.45, so that
  // no gap shows. The upper sleeve is thicker than the tube it covers.
  addPair('fork', leg(-0.03, 0.5, 0.03), 'forkLeg');
  addPair('fork', leg(0.45, 1.02, 0.021), 'chrome');
  addPair('fork', leg(0.72, 0.99, 0.027), 'forkLeg');
  for (const t of [0.76, 0.97]) {
    const clampPlate = new RoundedBoxGeometry(0.09, 0.03, 0.28, 3, 0.012).rotateZ(-0.45);
    add('fork', clampPlate.translate(at(t)[0] + 0.015, at(t)[1], 0), 'case');
  }
  const bars = [
    [0.68, 1.02, 0.05],
    [0.69, 1.07, 0.16],
    [0.75, 1.08, 0.26],
    [0.82, 1.065, 0.37],
  ];
  addPair('handlebar', tube(bars, 0.0115), 'case');
  addPair('handlebar', bar([0.775, 1.078, 0.285], [0.835, 1.063, 0.395], 0.0175), 'grip');
  addPair(
    'lever',
    tube(
      [
        [0.74, 1.075, 0.25],
        [0.715, 1.06, 0.3],
        [0.765, 1.05, 0.39],
      ],
      0.006,
    ),
    'alloy',
  );
  addPair(
    'mirror',
    tube(
      [
        [0.74, 1.08, 0.24],
        [0.72, 1.17, 0.26],
        [0.7, 1.22, 0.3],
      ],
      0.006,
    ),
    'case',
  );
  const glass = new THREE.SphereGeometry(1, 28, 16).scale(0.018, 0.042, 0.068).rotateY(0.1);
  addPair('mirror', glass.translate(0.7, 1.235, 0.345), 'case');
  // A flat disc turned to face the rear. At x 0.719 it lies just outside the shell, whose half
  // thickness of 0.018 around 0.7 ends at 0.718; further in, the shell would cover it.
  const face = new THREE.CircleGeometry(1, 32).scale(0.06, 0.036, 1).rotateY(Math.PI / 2 + 0.1);
  addPair('mirror', face.translate(0.719, 1.235, 0.345), 'mirror');

  // All pieces of the lamp are placed from this x, so they move together.
  const lampX = look.touring ? 0.4 : 0.45;
  const bowl = new THREE.SphereGeometry(0.088, 32, 20).scale(0.85, 1, 1).translate(lampX + 0.045, 0.9, 0);
  add('headlamp', bowl, look.touring ? 'paint' : 'case');
  add(
    'headlamp',
    new THREE.TorusGeometry(0.083, 0.009, 12, 48).rotateY(Math.PI / 2).translate(lampX + 0.008, 0.9, 0),
    'chrome',
  );
  add(
    'headlamp',
    new THREE.SphereGeometry(0.08, 32, 16).scale(0.25, 1, 1).translate(lampX + 0.01, 0.9, 0),
    'lampInner',
  );
  add(
    'headlamp',
    new THREE.TorusGeometry(0.055, 0.006, 10, 40).rotateY(Math.PI / 2).translate(lampX - 0.01, 0.9, 0),
    'daylight',
  );
  // The lens has to stay ahead of the bowl behind it: at the middle it reaches lampX - 0.0186, the
  // bowl lampX - 0.01.
  add(
    'headlamp',
    new THREE.SphereGeometry(0.083, 32, 16).scale(0.32, 1, 1).translate(lampX + 0.008, 0.9, 0),
    'lens',
  );
  const dials = new THREE.CylinderGeometry(0.055, 0.05, 0.04, 32).rotateZ(-0.7).translate(0.6, 1.045, 0);
  add('dials', dials, 'gloss');
  // The light sits 0.02 beyond the end of its arm, so the front pair ends up at z 0.17.
  for (const [x, y, z] of [
    [0.53, 0.9, 0.15],
    [1.9, 0.86, 0.13],
  ]) {
    addPair('indicator', bar([x, y, 0.03], [x, y, z], 0.007), 'case');
    const light = new THREE.SphereGeometry(1, 20, 14).scale(0.028, 0.02, 0.028);
    addPair('indicator', light.translate(x, y, z + 0.02), 'amber');
  }
}

export function createMotorcycle(look) {
  // `look` is spread last, so a look with its own grille replaces the diamond pattern.
  const materials = createMaterials({ grille: 'diamond', ...look });
  const matt = (color, roughness, metalness = 0) =>
    new THREE.MeshStandardMaterial({ color, roughness, metalness });
  // These names must be in the set before the parts below ask for them.
  Object.assign(materials, {
    case: matt('#26282b', 0.42, 0.5),
    fin: matt('#4c5054', 0.4, 0.7),
    frame: matt(look.frame ?? '#17181a', 0.4, 0.2),
    forkLeg: matt(look.fork ?? '#1b1d20', 0.3, 0.6),
    accent: matt(look.accent ?? '#b3121a', 0.4),
    grip: matt('#111214', 0.9),
  });
  const { group, add, addPart, addPair } = createAssembly(materials);
  bodywork(addPart, look);
  engine(add, addPair);
  frame(add, addPair);
  controls(look, add, addPair);

  // Pairs of distance beyond the wheel's radius and position across it. The outline is hollow and
  // ends where it began, which closes the skin: its crown lies at 0.305 + 0.04 = 0.345 from the
  // axle.
  const profile = [
    [0.024, -0.056],
    [0.034, -0.05],
    [0.04, 0],
    [0.034, 0.05],
    [0.024, 0.056],
    [0.03, 0],
    [0.024, -0.056],
  ].map(([r, z]) => new THREE.Vector2(FRONT[1] + r, z));
  // The lathe turns around the upright axis, so the arc of 2.2 radians, about 126 degrees, is laid
  // over before it moves to the axle.
  const guard = new THREE.LatheGeometry(profile, 40, 1.5, 2.2).rotateX(Math.PI / 2);
  add('mudguard', guard.translate(...FRONT, 0), 'paint');
  addPair('mudguard', bar([0.46, 0.58, 0.06], [0.44, 0.52, 0.1], 0.008), 'case');

  // Exhaust on the right: two pipes from the head, one silencer
  for (const z of [-0.055, 0.055]) {
    // The pipes start 0.055 to either side of the middle. Their last two points no longer depend
    // on z, so both run into one before the silencer.
    const pipe = [
      [0.83, 0.73, z],
      [0.73, 0.62, z],
      [0.74, 0.36, z],
      [0.86, 0.235, z * 0.8],
      [1.1, 0.22, -0.06],
      [1.3, 0.26, -0.13],
    ];
    add('exhaust', tube(pipe, 0.021, 80), 'pipe');
  }
  // Flattened across the machine after it is turned but before it moves; scaling later would also
  // shift it towards the middle.
  const silencer = new THREE.CylinderGeometry(0.052, 0.042, 0.44, 36)
    .rotateZ(Math.PI / 2 + 0.3)
    .scale(1, 1, 0.85);
  add('exhaust', silencer.translate(1.52, 0.375, -0.185), 'silencer');
  add('exhaust', bar([1.27, 0.25, -0.12], [1.36, 0.3, -0.17], 0.024), 'pipe');
  // Half of the silencer's length, 0.22, along its slope of 0.3 leads from its centre at 1.52 and
  // 0.375 to 1.73 and 0.44, which is where this ring closes its end. Move the two together.
  const tip = new THREE.TorusGeometry(0.042, 0.009, 12, 36).rotateY(Math.PI / 2).rotateZ(0.3);
  add('exhaust', tip.translate(1.73, 0.44, -0.185), 'case');

  // Chain on the left, stand, pegs
  for (const y of [0.045, -0.045]) {
    // The two runs are 0.063 apart at the front and 0.171 at the rear, where they nearly span the
    // sprocket of radius 0.092.
    add('chain', bar([1.24, 0.42 + y * 0.7, 0.1], [REAR[0], REAR[1] + y * 1.9, 0.1], 0.009), 'case');
  }
  add(
    'sprocket',
    new THREE.CylinderGeometry(0.092, 0.092, 0.008, 44).rotateX(Math.PI / 2).translate(...REAR, 0.1),
    'pipe',
  );
  // The foot looks too high here, at y 0.035, but the lean of 0.11 at the end brings it down to
  // about 0.007, less than the tube's radius, so it meets the ground. Changing the lean means
  // changing this foot.
  add('stand', bar([1.16, 0.3, 0.13], [1.22, 0.035, 0.25], 0.011), 'case');
  for (const [x, y] of [
    [1.3, 0.38],
    [1.5, 0.52],
  ]) {
    addPair('peg', bar([x, y, 0.12], [x + 0.01, y, 0.24], 0.013), 'case');
    addPair('peg', bar([x - 0.06, y + 0.1, 0.11], [x, y, 0.14], 0.01), 'case');
  }
  // Tail lamp and plate
  add('tail lamp', slab(1.93, 1.975, 0.895, 0.935, -0.055, 0.055, 0.014), 'tailLamp');
  add('plate holder', bar([1.86, 0.86, 0], [1.99, 0.66, 0], 0.012), 'case');
  add('plate holder', slab(2.0, 2.016, 0.54, 0.74, -0.07, 0.07), 'case');
  const plate = createPlate(look.plate, true, true);
  plate.position.set(2.03, 0.63, 0);
  plate.rotation.y = Math.PI / 2;
  // Turns around the plate's own axis, after it has been turned to face the rear, so it tilts the
  // plate instead of rolling it.
  plate.rotateX(-0.2);
  group.add(plate);

  if (look.touring) {
    // A clone, because the headlamp uses `lens` too and must not become double-sided with it.
    materials.screen = materials.lens.clone();
    materials.screen.side = THREE.DoubleSide;
    add('screen', windscreen(), 'screen');
    addPair('pannier', slab(1.5, 1.98, 0.48, 0.83, 0.2, 0.4, 0.05), 'luggage');
    // A thin band that stands 0.005 proud of the case, so it shows all around as the line of the
    // lid.
    addPair('pannier', slab(1.48, 2.0, 0.72, 0.735, 0.195, 0.405, 0.006), 'case');
    add('top box', slab(1.82, 2.2, 0.98, 1.27, -0.22, 0.22, 0.06), 'luggage');
    add('top box', slab(1.81, 2.21, 1.11, 1.125, -0.225, 0.225, 0.006), 'case');
    add('rack', slab(1.6, 2.1, 0.955, 0.975, -0.09, 0.09), 'case');
  }

  const bike = new THREE.Group();
  for (const [axle, width, radius] of [
    [FRONT, 0.115, FRONT[1]],
    [REAR, 0.165, REAR[1]],
  ]) {
    // `twin` compares the array itself, so the loop has to hand on FRONT and not a copy of it.
    const wheel = createCycleWheel({ radius, width, style: look.wheel, materials, twin: axle === FRONT });
    wheel.name = 'wheel';
    wheel.position.set(...axle, 0);
    group.add(wheel);
  }
  // Adding a child to `bike` takes it out of `group`, which ends up empty. Everything that should
  // lean must be in `group` by now.
  bike.add(...group.children);
  for (const child of bike.children) child.position.x -= LENGTH / 2;
  // It leans on its stand.
  bike.rotation.x = 0.11;
  const whole = new THREE.Group();
  // The contacts join `whole` and not `bike`, so they stay level while the machine leans.
  whole.add(bike, contact(FRONT[0] - LENGTH / 2, 0, 0.09), contact(REAR[0] - LENGTH / 2, 0, 0.11));
  // There is no `form` or `cabin` in this result, so the views and extras that read them cannot be
  // used with a motorcycle.
  return { group: whole, materials, size: { length: LENGTH, height: 1 } };
}
