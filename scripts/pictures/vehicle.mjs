// Puts a whole vehicle together as a three.js group whose children are named after body zones.
import * as THREE from 'three';
import { createAssembly } from './assembly.mjs';
import { fitCamper } from './camper.mjs';
import { furnish } from './dashboard.mjs';
import { bodyFittings, cabinFittings } from './fittings.mjs';
import { createForm } from './form.mjs';
import { createMaterials } from './materials.mjs';
import { createPanels } from './panels.mjs';
import { curve, cut, take } from './surface.mjs';
import { contact, plates, trimEnds } from './trim.mjs';
import { createWheel } from './wheels.mjs';

/** Splits what is painted where the second colour begins. */
function inTwoTones(part, border) {
  // Glass, trim and other unpainted parts pass through whole.
  if (part.material !== 'paint') return [part];
  // cut puts the negative side first, and border(x) - y is negative above the line, so the first
  // list is the upper colour.
  const [upper, lower] = cut(part.mesh, part.mesh.t, (x, y) => border(x) - y);
  // A panel wholly on one side leaves an empty half, which is dropped. A panel that crosses the
  // line becomes two parts that keep the same name.
  return [
    { ...part, material: 'upperPaint', mesh: take(part.mesh, upper) },
    { ...part, mesh: take(part.mesh, lower) },
  ].filter(({ mesh }) => mesh.t.length);
}

export function createVehicle(spec, look, grain = 1) {
  const form = createForm(spec);
  const materials = createMaterials(look);
  const { group, add, addPart } = createAssembly(materials);
  // Without a second colour border stays falsy and the panels are not cut.
  const border = look.upperPaint && curve(spec.twoTone);
  const painted = border ? (parts) => parts.flatMap((part) => inTwoTones(part, border)) : (parts) => parts;

  painted(createPanels(form, grain)).forEach(addPart);
  bodyFittings(form, look, grain).forEach(addPart);
  const cabin = cabinFittings(form);
  cabin.parts.forEach(addPart);
  furnish(cabin, form, materials, add);

  const { axles, tyre, length } = spec;
  const floor = new THREE.BoxGeometry(axles[1] - axles[0] + 0.5, 0.04, 1.4);
  floor.translate((axles[0] + axles[1]) / 2 + 0.2, cabin.floor, 0);
  add('floor', floor, 'lining');
  // The angle by which the wheel well reaches below the axle, ending 1 cm above the sill. With
  // tyre 0.32, sill 0.2 and arch 0.36 it is asin(0.11 / 0.38), about 17 degrees. The quotient must
  // stay within -1 and 1, or asin gives NaN.
  const dip = Math.asin((tyre - spec.sill - 0.01) / (form.arch + 0.02));
  for (const axle of axles) {
    const well = new THREE.CylinderGeometry(
      form.arch + 0.02,
      form.arch + 0.02,
      0.46,
      40,
      1,
      true,
      Math.PI / 2 - dip,
      Math.PI + dip * 2,
    ).rotateX(Math.PI / 2);
    const cap = new THREE.CircleGeometry(form.arch + 0.02, 32, -dip, Math.PI + dip * 2);
    for (const side of [1, -1]) {
      // translate changes a geometry in place, so both sides start from a clone.
      add('wheel arch', well.clone().translate(axle, tyre, side * 0.6), 'underside');
      add('wheel arch', cap.clone().translate(axle, tyre, side * 0.4), 'underside');
    }
  }

  const width = look.tyreWidth ?? 0.22;
  const wheel = createWheel({
    radius: tyre,
    rim: look.rim ?? tyre * 0.73,
    width,
    style: look.wheel,
    materials,
    finish: look.finish,
  });
  for (const [i, axle] of axles.entries()) {
    for (const side of [1, -1]) {
      // The clones share geometry and materials. The right-hand ones make a half turn, because the
      // wheel is built with its outer face towards +z.
      const one = wheel.clone();
      one.name = `wheel ${i ? 'rear' : 'front'} ${side > 0 ? 'left' : 'right'}`;
      if (side < 0) one.rotation.y = Math.PI;
      // The centre sits 4 mm lower than the tyre's radius, so the tyre dips slightly into the
      // ground instead of touching it at a line.
      one.position.set(
        axle,
        tyre - 0.004,
        side * (form.width(axle, tyre + form.arch) - width / 2 - spec.offset),
      );
      group.add(one);
    }
  }

  trimEnds(form, look, add);
  if (look.camper) fitCamper(form, look, add);
  group.add(...plates(form, look.plate));
  for (const axle of axles) {
    for (const side of [1, -1])
      group.add(contact(axle, side * (form.width(axle, tyre + form.arch) - width / 2), width));
  }

  // Everything above is placed with x measured from the front; this centres the vehicle on its
  // length. It has to come after the last add, and whoever adds to the group later must subtract
  // half the length, as addWear does. form and cabin keep the unshifted measure.
  for (const child of group.children) child.position.x -= length / 2;
  const size = { length, height: spec.height + (look.raised ? 0.35 : 0) };
  return { group, form, cabin, materials, size };
}
