// What the browser page offers to the tool.
import * as THREE from 'three';
import { GLTFExporter } from 'three/addons/exporters/GLTFExporter.js';
import { bodies, resize } from './bodies.mjs';
import { frontOf, rearOf } from './faces.mjs';
import { createPlace } from './place.mjs';
import { createStudio, jpeg } from './studio.mjs';
import { createVehicle } from './vehicle.mjs';

let studio;
const places = new Map();

function placeOf(kind, seed) {
  const key = `${kind} ${seed}`;
  if (!places.has(key)) {
    studio ??= createStudio();
    const place = createPlace(kind, seed);
    places.set(key, { place, environment: studio.reflections(place) });
  }
  return places.get(key);
}

async function base64(blob) {
  const bytes = new Uint8Array(await blob.arrayBuffer());
  let text = '';
  for (let i = 0; i < bytes.length; i += 32768) text += String.fromCharCode(...bytes.subarray(i, i + 32768));
  return btoa(text);
}

const views = {
  front: { turn: 40, away: 8.6, high: 1.4, aim: [0.05, 0.64, 0], angle: 19.5 },
  side: { turn: 90, away: 10.5, high: 1.25, aim: [0, 0.68, 0], angle: 18.5 },
  rear: { turn: 141, away: 8.6, high: 1.45, aim: [-0.05, 0.64, 0], angle: 19.5 },
  nose: { turn: 4, away: 8, high: 1.25, aim: [0, 0.72, 0], angle: 15 },
  wheel: { turn: 66, away: 2.9, high: 0.72, aim: [-1.25, 0.4, 0.85], angle: 20 },
  lamp: { turn: 34, away: 2.9, high: 1.05, aim: [-1.85, 0.62, 0.55], angle: 20 },
};

function shapeFor(body, look) {
  const shape = resize(bodies[body], look.long, look.tall);
  const [face, faceFit] = look.face ? [look.face, shape.face[1]] : shape.face;
  const [lamps, lampFit] = look.tailLamps ? [look.tailLamps, shape.tailLamps[1]] : shape.tailLamps;
  return { ...shape, front: frontOf(face, faceFit), rear: rearOf(lamps, lampFit) };
}

let current;
export function build(body, look) {
  current = createVehicle(shapeFor(body, look), look);
}

/** A light model for a viewer: one node for each body zone, a mesh in it for each material. */
export async function model(body) {
  const look = { paint: '#c3c7cb', metallic: 0.3, wheel: 'five' };
  const { group } = createVehicle(shapeFor(body, look), look, 2.1);
  const inside = /^(cabin|dashboard|console|door card|inner mirror|contact|front plate|rear plate)/;
  const zones = new Map();
  for (const part of [...group.children]) {
    if (inside.test(part.name)) continue;
    if (!zones.has(part.name)) {
      const zone = new THREE.Group();
      zone.name = part.name;
      zones.set(part.name, zone);
    }
    zones.get(part.name).add(part);
  }
  const scene = new THREE.Scene();
  scene.name = body;
  scene.add(...zones.values());
  const data = await new GLTFExporter().parseAsync(scene, { binary: true });
  return base64(new Blob([data]));
}

/** Into the cabin: from between the front seats, or through the open driver's door. */
function insideView(view) {
  const { form, cabin, group, materials } = current;
  const shift = -form.spec.length / 2;
  const seat = form.spec.seats.rows[0] + shift;
  const backs = new THREE.MeshStandardMaterial({ color: '#303237', roughness: 0.95, side: THREE.BackSide });
  const added = [];
  for (const mesh of group.children) {
    if (mesh.material !== materials.paint || /mirror|handle/.test(mesh.name)) continue;
    const inner = new THREE.Mesh(mesh.geometry, backs);
    inner.position.copy(mesh.position);
    inner.receiveShadow = true;
    added.push(inner);
  }
  group.add(...added);
  const open = /^(front door|front door glass|trim|handle|mirror|lining|door card|seams) right$/;
  const hidden = view === 'seats' ? group.children.filter((mesh) => open.test(mesh.name)) : [];
  for (const mesh of hidden) mesh.visible = false;
  const camera = new THREE.PerspectiveCamera(view === 'seats' ? 50 : 60, 1.5, 0.03, 700);
  if (view === 'seats') {
    camera.position.set(seat - 0.12, cabin.dashY + 0.24, -1.5);
    camera.lookAt(seat - 0.02, cabin.dashY - 0.17, 0);
  } else {
    camera.position.set(seat + 0.46, cabin.dashY + 0.28, 0.05);
    camera.lookAt(cabin.dashX + shift, cabin.dashY - 0.12, -0.07);
  }
  const restore = () => {
    group.remove(...added);
    for (const mesh of hidden) mesh.visible = true;
  };
  return { camera, restore };
}

/** `flip` shows the vehicle's right side, `swing` walks some degrees around it. */
function outsideView(view, { flip, swing }) {
  const { turn, away, high, aim, angle } = views[view];
  const { length, height } = current.form.spec;
  const camera = new THREE.PerspectiveCamera(angle, 1.5, 0.1, 700);
  const close = aim[2] !== 0;
  const a = ((turn + (view === 'front' || view === 'rear' ? swing : 0)) * Math.PI) / 180;
  const far = close ? away : away * Math.max((length / 4.3) ** 1.1, height / 1.5);
  const grow = close ? length / 4.3 : 1;
  const way = flip ? -1 : 1;
  const x = aim[0] * grow * way;
  const y = close ? aim[1] : aim[1] * (height / 1.46) ** 0.9;
  const from = close ? [x, aim[2]] : [0, 0];
  camera.position.set(from[0] - Math.cos(a) * far * way, high, from[1] + Math.sin(a) * far);
  camera.lookAt(x, y, aim[2]);
  return camera;
}

export async function picture(view, options) {
  const { place: kind, seed = 5, samples, exposure, flip = false, swing = 0, spot = [0, 0], png } = options;
  const { place, environment } = placeOf(kind, seed);
  const inside = view === 'cabin' || view === 'seats';
  const { camera, restore } = inside ? insideView(view) : { camera: outsideView(view, { flip, swing }) };
  const { group } = current;
  group.rotation.y = flip && !inside ? Math.PI : 0;
  group.position.set(spot[0], 0, spot[1]);
  camera.position.add(group.position);
  // From outside, what stands in the cabin adds nothing to the shadows but time.
  for (const part of group.children) {
    if (/^(cabin|dashboard|console|door card|lining)/.test(part.name)) part.castShadow = inside;
  }
  const canvas = await studio.photograph({
    place,
    subject: group,
    camera,
    environment,
    samples,
    exposure: exposure ?? (inside ? 1.9 : 1),
    fill: inside ? 3 : 1,
  });
  restore?.();
  return base64(png ? await canvas.convertToBlob({ type: 'image/png' }) : await jpeg(canvas));
}
