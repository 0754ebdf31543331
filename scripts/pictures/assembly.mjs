// Collects the pieces of a vehicle in a three.js group whose children are named after body zones.
import * as THREE from 'three';
import { mirrored } from './surface.mjs';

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

export function createAssembly(materials) {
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
  /** A carved piece; what isn't single stands on both sides. */
  const addPart = ({ zone, material, mesh, single }) => {
    const planar = material === 'mesh';
    add(single ? zone : `${zone} left`, shapeOf(mesh, planar), material);
    if (!single) add(`${zone} right`, shapeOf(mirrored(mesh), planar), material);
  };
  /** The same shape left and right. */
  const addPair = (name, shape, material) => {
    add(`${name} left`, shape, material);
    add(`${name} right`, shape, material).scale.z = -1;
  };
  return { group, add, addPart, addPair };
}
