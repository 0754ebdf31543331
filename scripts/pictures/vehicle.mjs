// Puts a whole vehicle together as a three.js group whose children are named after body zones.
import * as THREE from 'three';
import { furnish } from './dashboard.mjs';
import { bodyFittings, cabinFittings } from './fittings.mjs';
import { createForm } from './form.mjs';
import { createMaterials } from './materials.mjs';
import { createPanels } from './panels.mjs';
import { mirrored } from './surface.mjs';
import { contact, plates, trimEnds } from './trim.mjs';
import { createWheel } from './wheels.mjs';

function shapeOf({ p, n, t }, planar) {
  const shape = new THREE.BufferGeometry();
  shape.setAttribute('position', new THREE.Float32BufferAttribute(p, 3));
  shape.setAttribute('normal', new THREE.Float32BufferAttribute(n, 3));
  if (planar) {
    const uv = [];
    for (let i = 0; i < p.length; i += 3) uv.push(p[i + 2] / 0.06, p[i + 1] / 0.06);
    shape.setAttribute('uv', new THREE.Float32BufferAttribute(uv, 2));
  }
  shape.setIndex(t);
  return shape;
}

export function createVehicle(spec, look, grain = 1) {
  const form = createForm(spec);
  const materials = createMaterials(look);
  const group = new THREE.Group();
  const add = (name, shape, material) => {
    const mesh = new THREE.Mesh(shape, materials[material]);
    mesh.name = name;
    const glassy = materials[material].transparent;
    mesh.castShadow = !glassy;
    mesh.receiveShadow = true;
    group.add(mesh);
    return mesh;
  };
  const addPart = ({ zone, material, mesh, single }) => {
    const planar = material === 'mesh';
    add(single ? zone : `${zone} left`, shapeOf(mesh, planar), material);
    if (!single) add(`${zone} right`, shapeOf(mirrored(mesh), planar), material);
  };

  createPanels(form, grain).forEach(addPart);
  bodyFittings(form, look, grain).forEach(addPart);
  const cabin = cabinFittings(form);
  cabin.parts.forEach(addPart);
  furnish(cabin, form, materials, add);

  const { axles, tyre, length } = spec;
  const floor = new THREE.BoxGeometry(axles[1] - axles[0] + 0.5, 0.04, 1.4);
  floor.translate((axles[0] + axles[1]) / 2 + 0.2, cabin.floor, 0);
  add('floor', floor, 'lining');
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
      const one = wheel.clone();
      one.name = `wheel ${i ? 'rear' : 'front'} ${side > 0 ? 'left' : 'right'}`;
      if (side < 0) one.rotation.y = Math.PI;
      one.position.set(
        axle,
        tyre - 0.004,
        side * (form.width(axle, tyre + form.arch) - width / 2 - spec.offset),
      );
      group.add(one);
    }
  }

  trimEnds(form, look, add);
  group.add(...plates(form, look.plate));
  for (const axle of axles) {
    for (const side of [1, -1])
      group.add(contact(axle, side * (form.width(axle, tyre + form.arch) - width / 2), width));
  }

  for (const child of group.children) child.position.x -= length / 2;
  return { group, form, cabin, materials };
}
