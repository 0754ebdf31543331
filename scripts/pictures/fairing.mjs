// What a motorcycle wears over its frame: tank, seat, tail and screen.
import * as THREE from 'three';
import { clamp, cut, meet, ramp, skin, take } from './surface.mjs';

/** The painted and upholstered parts, as smooth solids over the whole width. */
export function bodywork(addPart, look) {
  // The fields span both sides of z = 0, so each mesh is already whole and goes out with `single`
  // set.
  const solid = (zone, material, field, bounds, cell = 0.011) =>
    addPart({ zone, material, mesh: skin(field, bounds, cell), single: true });

  // Negative inside, like the other fields here. An ellipse gives the sides and top, and is
  // multiplied by `wide` to bring it back to roughly metres. Below foot + 0.06 the height term is
  // zero, so the sides drop straight. The last term keeps x between 0.68 and 1.24.
  const tank = (x, y, z) => {
    const t = (x - 0.68) / 0.56;
    const wide = 0.165 - 0.075 * ramp(0.45, 1, t) - 0.05 * ramp(0.35, 0, t);
    const top = 1.035 - 0.3 * Math.max(t - 0.4, 0) ** 2 - 0.12 * Math.max(0.3 - t, 0);
    const foot = 0.79 + 0.05 * t;
    const round = Math.hypot(z / wide, Math.max(y - foot - 0.06, 0) / (top - foot - 0.06)) - 1;
    const side = round * wide;
    return meet(meet(side, foot - y + 0.25 * Math.abs(z), 0.05), Math.abs(x - 0.96) - 0.28, 0.09);
  };
  const shape = skin(
    tank,
    [
      [0.62, 1.3],
      [0.72, 1.08],
      [-0.2, 0.2],
    ],
    0.011,
  );
  // A stripe 32 mm high that climbs 6 cm per metre: at x = 0.96 it runs from 0.869 to 0.901. Both
  // colours are taken from one mesh, so they follow the same surface.
  const [flash, plain] = cut(shape, shape.t, (x, y) => Math.abs(y - 0.885 - 0.06 * (x - 0.96)) - 0.016);
  addPart({ zone: 'tank', material: 'upperPaint', mesh: take(shape, flash), single: true });
  addPart({ zone: 'tank', material: 'paint', mesh: take(shape, plain), single: true });

  const saddle = (x, y, z) => {
    const t = clamp((x - 1.16) / 0.62);
    const level = 0.85 - 0.05 * Math.sin(t * 3) + 0.09 * ramp(0.45, 0.75, t);
    const wide = 0.1 + 0.04 * Math.sin(t * 3) - 0.02 * t;
    // The cushion is 84 mm thick in the middle. At z = 0.1 the last term takes 4 mm off each face.
    const up = Math.abs(y - level) - 0.042 + 0.4 * z * z;
    return meet(meet(up, Math.abs(z) - wide, 0.05), Math.abs(x - 1.47) - 0.32, 0.05);
  };
  solid('seat', 'seat', saddle, [
    [1.1, 1.84],
    [0.72, 1.02],
    [-0.18, 0.18],
  ]);
  const tail = (x, y, z) => {
    // The bounds start ahead of 1.2, where t would be negative without the clamp, and a negative
    // number to the power 1.2 is NaN.
    const t = clamp((x - 1.2) / 0.8);
    const level = 0.745 + 0.19 * t ** 1.2;
    const wide = 0.115 - 0.055 * t;
    return meet(
      meet(Math.abs(y - level) - 0.05 + 0.028 * t, Math.abs(z) - wide, 0.04),
      Math.abs(x - 1.6) - 0.36,
      0.05,
    );
  };
  solid('tail', 'paint', tail, [
    [1.18, 2.02],
    [0.66, 1.02],
    [-0.15, 0.15],
  ]);
  const panel = (x, y, z) =>
    meet(
      Math.abs(z) - 0.105,
      (Math.hypot((x - 1.27) / 0.13, (y - 0.7 + (x - 1.27) * 0.3) / 0.06) - 1) * 0.06,
      0.03,
    );
  solid('side panel', 'plastic', panel, [
    [1.1, 1.44],
    [0.58, 0.82],
    [-0.13, 0.13],
  ]);
  if (look.touring) {
    const fairing = (x, y, z) => {
      const t = clamp((y - 0.78) / 0.3);
      // A shell 28 mm thick along x. Its sides sweep back with z squared, 16 cm at z = 0.2. The
      // plain max below leaves crisp edges where `meet` would round them.
      const skinAt = Math.abs(x - 0.42 - 0.16 * t - 4 * z * z) - 0.014;
      return Math.max(skinAt, Math.abs(z) - 0.2 + 0.08 * t, 0.76 - y, y - 1.08);
    };
    solid('fairing', 'paint', fairing, [
      [0.36, 0.9],
      [0.72, 1.12],
      [-0.24, 0.24],
    ]);
  }
}

/** A clear screen, bent round the rider. */
export function windscreen() {
  const shape = new THREE.PlaneGeometry(1, 1, 16, 10);
  const at = shape.attributes.position;
  for (let i = 0; i < at.count; i++) {
    const up = at.getY(i) + 0.5;
    // Half the width goes from 0.15 at the foot to 0.1 at the top, slowly at first because of the
    // cube.
    const z = at.getX(i) * (0.3 - 0.1 * up ** 3);
    at.setXYZ(i, 0.56 + 0.16 * up + 3 * z * z, 1.04 + 0.33 * up - 2 * z * z * up, z);
  }
  // The normals still belong to the flat plane until this call.
  shape.computeVertexNormals();
  return shape;
}
