// Tyres, alloy wheels and brakes. The axle points along z, the outer face towards +z.
import * as THREE from 'three';

/**
 * Points are [radius, z]. The lathe spins them around y, and the turn brings that axis to +z.
 * Their order decides which way the surface faces, so reversing a profile turns it inside out.
 */
const ring = (points, segments = 72) =>
  new THREE.LatheGeometry(
    points.map(([r, z]) => new THREE.Vector2(r, z)),
    segments,
  ).rotateX(Math.PI / 2);

/**
 * The profile runs from the inner bead over the tread to the outer bead and stays open towards the
 * rim, which covers the gap. Two grooves 7 mm deep lie between 0.031 and 0.045 on either side of
 * the middle. For the points to stay in order, half - 0.034 must exceed 0.045, so the width has to
 * be above 0.158.
 */
function tyreShape(radius, rim, width) {
  const half = width / 2;
  const side = radius - rim;
  return ring([
    [rim - 0.004, -half + 0.02],
    [rim + side * 0.3, -half - 0.003],
    [rim + side * 0.7, -half],
    [radius - 0.012, -half + 0.014],
    [radius, -half + 0.034],
    [radius, -0.045],
    [radius - 0.007, -0.042],
    [radius - 0.007, -0.034],
    [radius, -0.031],
    [radius, 0.031],
    [radius - 0.007, 0.034],
    [radius - 0.007, 0.042],
    [radius, 0.045],
    [radius, half - 0.034],
    [radius - 0.012, half - 0.014],
    [rim + side * 0.72, half],
    [rim + side * 0.68, half + 0.0015],
    [rim + side * 0.3, half + 0.004],
    [rim + side * 0.1, half - 0.004],
    [rim - 0.004, half - 0.02],
  ]);
}

/** One spoke, drawn upwards from the hub and repeated around it. */
function spokes(rim, { count, hub, tip, twin, lean = 0, dish }) {
  const pieces = [];
  // offset moves the spoke sideways at the hub and spread at the tip, which lets a pair fan out.
  // hub and tip are half widths.
  const draw = (offset, spread) => {
    const shape = new THREE.Shape();
    const inner = 0.045;
    const outer = rim - 0.008;
    // Lean grows with the wheel: 0.12 at an outer radius of 0.22 moves the tip sideways by about
    // 26 mm.
    const shift = lean * outer;
    shape.moveTo(-hub + offset, inner);
    shape.bezierCurveTo(
      -hub * 0.75 + offset,
      inner * 2.4,
      -tip + spread + shift * 0.4,
      outer * 0.6,
      -tip + spread + shift,
      outer,
    );
    shape.lineTo(tip + spread + shift, outer);
    shape.bezierCurveTo(
      tip + spread + shift * 0.4,
      outer * 0.6,
      hub * 0.75 + offset,
      inner * 2.4,
      hub + offset,
      inner,
    );
    const solid = new THREE.ExtrudeGeometry(shape, {
      depth: 0.016,
      bevelEnabled: true,
      bevelSize: 0.0045,
      bevelThickness: 0.006,
      bevelSegments: 2,
      curveSegments: 7,
    });
    const at = solid.attributes.position;
    for (let i = 0; i < at.count; i++) {
      const r = Math.hypot(at.getX(i), at.getY(i)) / (rim - 0.006);
      // Pulls points beyond the rim back onto its circle, which rounds the straight end of the
      // spoke to fit.
      if (r > 1) at.setXY(i, at.getX(i) / r, at.getY(i) / r);
      // Sinks the spoke towards the hub. At a quarter of the radius, 0.75 ** 1.5 is 0.65, so a
      // dish of 30 mm gives about 19 mm. The max keeps a negative base out of the fractional
      // power, which would give NaN.
      at.setZ(i, at.getZ(i) - dish * Math.max(1 - r, 0) ** 1.5);
    }
    // The points have moved, so the normals of the extrusion no longer fit.
    solid.computeVertexNormals();
    return solid;
  };
  for (let i = 0; i < count; i++) {
    const angle = (i / count) * Math.PI * 2;
    // rotateZ changes a geometry in place, so each spoke is drawn anew rather than shared.
    const pair = twin ? [draw(-0.012, -twin), draw(0.012, twin)] : [draw(0, 0)];
    for (const piece of pair) pieces.push(piece.rotateZ(angle));
  }
  return pieces;
}

/**
 * Lengths are in metres. twin is the distance of each tip of a pair from their middle line; lean
 * is a share of the radius.
 */
const wheelStyles = {
  five: { count: 5, hub: 0.036, tip: 0.027, dish: 0.035 },
  fiveTwin: { count: 5, hub: 0.015, tip: 0.011, twin: 0.034, dish: 0.03 },
  ten: { count: 10, hub: 0.015, tip: 0.01, dish: 0.032 },
  seven: { count: 7, hub: 0.026, tip: 0.018, lean: 0.12, dish: 0.03 },
  turbine: { count: 14, hub: 0.011, tip: 0.0085, lean: 0.22, dish: 0.026 },
  steel: { count: 8, hub: 0.03, tip: 0.034, dish: 0.02 },
};

export function createWheel({ radius, rim, width = 0.215, style, materials, finish = 'alloy' }) {
  const wheel = new THREE.Group();
  const add = (shape, material, z = 0) => {
    const mesh = new THREE.Mesh(shape, materials[material]);
    mesh.position.z = z;
    wheel.add(mesh);
    return mesh;
  };
  const half = width / 2;
  add(tyreShape(radius, rim, width), 'tyre');
  add(
    ring([
      [rim - 0.022, -half + 0.02],
      [rim - 0.03, half - 0.05],
      [rim - 0.012, half - 0.02],
      [rim - 0.004, half - 0.006],
      [rim + 0.004, half - 0.002],
      [rim + 0.004, half - 0.012],
    ]),
    finish,
  );
  // With a depth of 16 mm and a bevel of 6 mm, the front of the spokes ends 12 mm behind the
  // tyre's outer side.
  for (const spoke of spokes(rim, wheelStyles[style])) add(spoke, finish, half - 0.034);
  // The hub cover follows the sunken spokes. For 'fiveTwin' and a width of 0.22 it sits at 0.11 -
  // 0.03 - 0.0225 = 0.0575; cap and bolts are placed from here, so they move with it.
  const face = half - 0.03 - wheelStyles[style].dish * 0.75;
  add(
    ring([
      [0.062, -0.03],
      [0.064, 0.004],
      [0.058, 0.012],
      [0.034, 0.013],
      [0.03, 0.018],
      [0.0001, 0.02],
    ]),
    finish,
    face + 0.004,
  );
  add(
    ring(
      [
        [0.027, 0],
        [0.026, 0.004],
        [0.0001, 0.005],
      ],
      32,
    ),
    'gloss',
    face + 0.022,
  );
  for (let i = 0; i < 5; i++) {
    const angle = (i / 5) * Math.PI * 2 + 0.3;
    const bolt = add(
      new THREE.CylinderGeometry(0.007, 0.007, 0.01, 6).rotateX(Math.PI / 2),
      'disc',
      face + 0.016,
    );
    bolt.position.x = Math.cos(angle) * 0.046;
    bolt.position.y = Math.sin(angle) * 0.046;
  }
  const brake = rim * 0.76;
  add(
    ring([
      [0.07, 0.012],
      [brake, 0.012],
      [brake, -0.012],
      [0.07, -0.012],
    ]),
    'disc',
    0.01,
  );
  add(
    ring([
      [0.0001, 0.03],
      [0.08, 0.026],
      [0.085, -0.02],
    ]),
    'disc',
    0.012,
  );
  // An arc of 0.9 radians around the disc's edge, thick enough to enclose it.
  const caliper = new THREE.Mesh(
    new THREE.TorusGeometry(brake - 0.018, 0.032, 8, 14, 0.9),
    materials.caliper,
  );
  caliper.scale.z = 1.1;
  caliper.position.z = 0.016;
  caliper.rotation.z = -0.35;
  wheel.add(caliper);
  // Keeps daylight from shining through between the spokes.
  add(new THREE.CircleGeometry(rim - 0.01, 40), 'underside', -half + 0.03);
  // Has to follow the last add, since it marks only the meshes that are already in the group.
  wheel.traverse((mesh) => {
    mesh.castShadow = mesh.receiveShadow = true;
  });
  return wheel;
}

/** A lorry's steel wheel: bulging in front, hollow on the driven axle, which has two on each side. */
export function createHeavyWheel({ radius, width, driven, materials }) {
  const wheel = new THREE.Group();
  const add = (shape, material, z = 0) => {
    const mesh = new THREE.Mesh(shape, materials[material]);
    mesh.position.z = z;
    mesh.castShadow = mesh.receiveShadow = true;
    wheel.add(mesh);
  };
  const rim = radius * 0.6;
  // Twin tyres share the full width. At 0.6 each is 0.28 wide and centred 0.16 from the middle,
  // which leaves a gap of 4 cm. A single tyre takes it all, and out becomes 0.
  const tyre = driven ? width / 2 - 0.02 : width;
  const out = (width - tyre) / 2;
  add(tyreShape(radius, rim, tyre), 'tyre', out);
  if (driven) add(tyreShape(radius, rim, tyre), 'tyre', -out);
  const face = width / 2;
  const dish = driven ? -0.12 : -0.01;
  // On the driven axle the disc lies 12 cm inside the face. Otherwise the profile first drops to
  // -0.05 behind the rim and comes forward again to -0.01, which makes the bulge; the centre then
  // stands 48 mm in front of the face.
  add(
    ring([
      [rim + 0.012, -0.02],
      [rim + 0.01, -0.002],
      [rim - 0.012, -0.006],
      [rim - 0.02, Math.min(dish, -0.05)],
      [rim * 0.74, dish],
      [rim * 0.46, dish + 0.012],
      [rim * 0.44, dish + 0.016],
      [rim * 0.4, driven ? -0.01 : 0.03],
      [rim * 0.26, driven ? 0.01 : 0.045],
      [0.0001, driven ? 0.012 : 0.048],
    ]),
    'steel',
    face,
  );
  for (let i = 0; i < 8; i++) {
    const a = (i / 8) * Math.PI * 2;
    // The holes are dark discs laid on the steel, not openings. They are stretched along y before
    // the turn, so the long axis points away from the hub.
    const hole = new THREE.CylinderGeometry(0.028, 0.028, 0.012, 20).rotateX(Math.PI / 2).scale(1, 1.3, 1);
    add(
      hole.rotateZ(a).translate(-Math.sin(a) * rim * 0.78, Math.cos(a) * rim * 0.78, 0),
      'seam',
      face + dish - 0.001,
    );
  }
  for (let i = 0; i < 10; i++) {
    const a = (i / 10) * Math.PI * 2;
    const nut = new THREE.CylinderGeometry(0.013, 0.015, 0.035, 6).rotateX(Math.PI / 2);
    add(nut.translate(Math.cos(a) * rim * 0.57, Math.sin(a) * rim * 0.57, 0), 'chrome', face + dish + 0.02);
  }
  return wheel;
}

/** A motorcycle's wheel, its tread round; `twin` brake discs in front, one behind. */
export function createCycleWheel({ radius, width, style, materials, twin }) {
  const wheel = new THREE.Group();
  const add = (shape, material, z = 0) => {
    const mesh = new THREE.Mesh(shape, materials[material]);
    mesh.position.z = z;
    mesh.castShadow = mesh.receiveShadow = true;
    wheel.add(mesh);
  };
  const rim = radius * 0.73;
  const crown = [];
  // Sweeps half a turn from one bead to the other: i = 0 gives the rim at -width / 2, i = 12 the
  // full radius in the middle. The power 0.75 makes the shoulders fuller than an ellipse.
  for (let i = 0; i <= 24; i++) {
    const a = (i / 24 - 0.5) * Math.PI;
    crown.push([rim + (radius - rim) * Math.cos(a) ** 0.75, (Math.sin(a) * width) / 2]);
  }
  add(ring(crown), 'tyre');
  const half = width * 0.36;
  add(
    ring([
      [rim + 0.006, -half],
      [rim - 0.006, -half],
      [rim - 0.024, -half * 0.6],
      [rim - 0.024, half * 0.6],
      [rim - 0.006, half],
      [rim + 0.006, half],
    ]),
    'alloy',
  );
  // Without a dish the spokes stay flat, and -0.008 centres their 16 mm depth on the wheel, which
  // is seen from both sides.
  for (const spoke of spokes(rim - 0.012, { ...wheelStyles[style], dish: 0 })) add(spoke, 'alloy', -0.008);
  const hub = new THREE.CylinderGeometry(0.036, 0.036, 0.15, 28).rotateX(Math.PI / 2);
  add(hub, 'case');
  for (const side of twin ? [1, -1] : [-1]) {
    add(
      ring([
        [0.148, 0.003],
        [0.148, -0.003],
        [0.098, -0.003],
        [0.098, 0.003],
        [0.148, 0.003],
      ]),
      'disc',
      side * 0.068,
    );
    // The arms reach from radius 0.033 to 0.103, so they overlap both the hub at 0.036 and the
    // disc's inner edge at 0.098.
    for (let i = 0; i < 6; i++) {
      const arm = new THREE.BoxGeometry(0.014, 0.07, 0.005)
        .translate(0, 0.068, 0)
        .rotateZ((i / 6) * Math.PI * 2);
      add(arm, 'case', side * 0.068);
    }
    // Moved out over the disc first and turned afterwards, so the turn carries the caliper around
    // the axle.
    const caliper = new THREE.BoxGeometry(0.09, 0.05, 0.05).translate(0.01, 0.125, 0).rotateZ(-1.9);
    add(caliper, 'caliper', side * 0.068);
  }
  return wheel;
}
