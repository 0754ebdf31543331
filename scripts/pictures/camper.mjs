// What turns a van into a campervan: a lifting roof, an awning and a rooflight.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';

/** Canvas walls between the van's roof and the raised one: high in front or level when closed. */
function tent(from, to, half, foot, front, rear) {
  const shape = new THREE.Shape();
  shape.moveTo(from, 0);
  shape.lineTo(to, 0);
  shape.lineTo(to - 0.05, rear);
  shape.lineTo(from + 0.12, front);
  return new THREE.ExtrudeGeometry(shape, { depth: half * 2, bevelEnabled: false }).translate(0, foot, -half);
}

/** Adds the parts through add(name, shape, material). */
export function fitCamper({ spec, roofAt, cabinWidth }, look, add) {
  const long = spec.length / 4.97;
  const [from, to] = [1.75 * long, 4.62 * long];
  const foot = roofAt((from + to) / 2, 0.5) - 0.02;
  const half = cabinWidth((from + to) / 2, spec.height - 0.1) - 0.13;
  const [front, rear] = look.raised ? [0.16, 0.78] : [-0.07, -0.04];
  if (look.raised) {
    add('roof tent', tent(from, to, half - 0.03, foot, front, rear), 'canvas');
    for (const side of [1, -1]) {
      const pane = new THREE.BoxGeometry(0.62, 0.24, 0.01);
      add('roof tent', pane.translate(to - 0.62, foot + 0.32, side * (half - 0.027)), 'seam');
    }
  }
  const thick = look.raised ? 0.09 : 0.16;
  const lid = new RoundedBoxGeometry(
    Math.hypot(to - from, rear - front) + 0.1,
    thick,
    half * 2 + 0.05,
    5,
    0.04,
  );
  lid.rotateZ(Math.atan2(rear - front, to - from));
  add('lifting roof', lid.translate((from + to) / 2, foot + (front + rear) / 2 + 0.05, 0), 'upperPaint');

  const beside = cabinWidth(3 * long, spec.height - 0.12) + 0.02;
  const awning = new THREE.CapsuleGeometry(0.052, 2.3, 8, 20).rotateZ(Math.PI / 2);
  add('awning', awning.translate(3.15 * long, spec.height - 0.1, beside), 'awning');
  for (const x of [2.2, 4.1]) {
    const holder = new THREE.BoxGeometry(0.05, 0.1, 0.07);
    add('awning', holder.translate(x * long, spec.height - 0.12, beside - 0.04), 'plastic');
  }
}
