// A charging post behind the vehicle, its cable in the rear wing.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';

export function createCharger({ spec, onSide }) {
  const group = new THREE.Group();
  const add = (shape, color, more) => {
    // The extra settings are spread last, so they can add a glow or replace the roughness.
    const mesh = new THREE.Mesh(shape, new THREE.MeshStandardMaterial({ color, roughness: 0.45, ...more }));
    mesh.castShadow = mesh.receiveShadow = true;
    group.add(mesh);
  };
  // The vehicle is centred on x = 0, so half its length is the rear end and the post stands 0.62
  // behind that.
  const [x, z] = [spec.length / 2 + 0.62, 0.62];
  add(new RoundedBoxGeometry(0.24, 1.5, 0.42, 5, 0.06).translate(x, 0.77, z), '#e8ebee');
  add(new RoundedBoxGeometry(0.05, 0.5, 0.3, 4, 0.02).translate(x - 0.11, 1.14, z), '#101318');
  add(new RoundedBoxGeometry(0.02, 0.035, 0.24, 3, 0.008).translate(x - 0.14, 1.3, z), '#22c55e', {
    emissive: '#22c55e',
    emissiveIntensity: 1.4,
  });
  add(new RoundedBoxGeometry(0.34, 0.05, 0.54, 3, 0.02).translate(x, 0.025, z), '#3a3f47');

  const port = spec.length - 0.42;
  const [, , side] = onSide(port, 0.84);
  // onSide is asked with a distance from the nose, while this group is centred. For a length of 4
  // the port is at 3.58 there and at 1.58 here.
  const at = port - spec.length / 2;
  add(
    new THREE.CylinderGeometry(0.055, 0.06, 0.05, 28).rotateX(Math.PI / 2).translate(at, 0.84, side),
    '#101318',
  );
  add(
    new THREE.CapsuleGeometry(0.032, 0.12, 6, 16).rotateX(1.25).translate(at, 0.82, side + 0.09),
    '#101318',
  );
  // The curve passes through each of these points: from the plug down to 0.16 above the ground,
  // then up the side of the post.
  const cable = new THREE.CatmullRomCurve3(
    [
      [at, 0.8, side + 0.16],
      [at + 0.08, 0.5, side + 0.27],
      [at + 0.3, 0.16, side + 0.26],
      [x - 0.3, 0.2, z + 0.28],
      [x - 0.14, 0.62, z + 0.2],
      [x - 0.08, 0.95, z + 0.2],
    ].map((point) => new THREE.Vector3(...point)),
  );
  add(new THREE.TubeGeometry(cable, 80, 0.015, 10), '#16a34a');
  return group;
}
