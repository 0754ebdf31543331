// What the browser page offers to the tool.
import * as THREE from 'three';
import { GLTFExporter } from 'three/addons/exporters/GLTFExporter.js';
import { bodies, resize } from './bodies.mjs';
import { createCaravan } from './caravan.mjs';
import { createCharger } from './charger.mjs';
import { createDesk } from './desk.mjs';
import { frontOf, rearOf } from './faces.mjs';
import { createLorry } from './lorry.mjs';
import { createMotorcycle } from './motorcycle.mjs';
import { createPlace } from './place.mjs';
import { createStudio, jpeg } from './studio.mjs';
import { createVehicle } from './vehicle.mjs';
import { addWear } from './wear.mjs';

/**
 * Unset until `load` has run. Taking pictures needs it, while `model` does without.
 */
let studio;
/** Sets the size of the film before the first picture is taken. */
export function load(width, height) {
  studio = createStudio(width, height);
}
const places = new Map();

/**
 * Each pair of kind and seed is built once, together with its reflections, and then shared by all
 * later pictures. A change made to a place would therefore show in the next ones too.
 */
function placeOf(kind, seed) {
  const key = `${kind} ${seed}`;
  if (!places.has(key)) {
    const place = createPlace(kind, seed);
    places.set(key, { place, environment: studio.reflections(place) });
  }
  return places.get(key);
}

async function base64(blob) {
  const bytes = new Uint8Array(await blob.arrayBuffer());
  let text = '';
  // Goes in pieces because every byte becomes an argument of the call, and engines limit how many
  // a call may have. The text is encoded only once it is whole, so no padding lands in the middle.
  for (let i = 0; i < bytes.length; i += 32768) text += String.fromCharCode(...bytes.subarray(i, i + 32768));
  return btoa(text);
}

/**
 * `turn` is in degrees around the vehicle, with 0 at its front and 90 at its left side. `away` and
 * `high` place the camera, `aim` is the point it looks at and `angle` its vertical field of view.
 * An `aim` with a z other than 0 marks a close view, which outsideView places differently.
 */
const views = {
  // The first picture of an advert, whose sides are cut off on a phone.
  front: { turn: 40, away: 8.6, high: 1.4, aim: [-0.12, 0.64, 0], angle: 23.5 },
  side: { turn: 90, away: 10.5, high: 1.25, aim: [0, 0.68, 0], angle: 18.5 },
  offside: { turn: 47, away: 8.8, high: 1.3, aim: [0.05, 0.64, 0], angle: 19.5 },
  quarter: { turn: 133, away: 8.8, high: 1.4, aim: [-0.05, 0.64, 0], angle: 19.5 },
  rear: { turn: 141, away: 8.6, high: 1.45, aim: [-0.05, 0.64, 0], angle: 19.5 },
  nose: { turn: 4, away: 8, high: 1.25, aim: [0, 0.72, 0], angle: 15 },
  wheel: { turn: 66, away: 2.9, high: 0.72, aim: [-1.25, 0.4, 0.85], angle: 20 },
  lamp: { turn: 34, away: 2.9, high: 1.05, aim: [-1.85, 0.62, 0.55], angle: 20 },
};

/**
 * A look can name another face or other tail lamps, but the fit still comes from the body they go
 * on.
 */
function shapeFor(body, look) {
  const shape = resize(bodies[body], look.long, look.tall);
  const [face, faceFit] = look.face ? [look.face, shape.face[1]] : shape.face;
  const [lamps, lampFit] = look.tailLamps ? [look.tailLamps, shape.tailLamps[1]] : shape.tailLamps;
  return { ...shape, front: frontOf(face, faceFit), rear: rearOf(lamps, lampFit) };
}

let current;
const others = { caravan: createCaravan, hgv: createLorry, motorcycle: createMotorcycle, desk: createDesk };

/**
 * Must run before any picture, as the views all read `current`. A body without a maker of its own
 * in `others` goes to createVehicle. The marks are kept under the names of their views, which is
 * how `photograph` finds them.
 */
export function build(body, look) {
  current = others[body]?.(look) ?? createVehicle(shapeFor(body, look), look);
  if (look.worn) current.marks = addWear(current);
}

/** Both halves of a vehicle get the same points where they meet, so that no crack opens between them. */
function joinHalves(geometry) {
  const { position, normal } = geometry.attributes;
  for (let i = 0; i < position.count; i++) {
    // Only points within 0.0005 of the middle plane are moved. Flattening the normals as well
    // makes both halves shade alike along the joint.
    if (Math.abs(position.getZ(i)) > 0.0005) continue;
    position.setZ(i, 0);
    normal.setZ(i, 0);
  }
  // Dropping z leaves the changed normals shorter than 1, so their length is restored.
  geometry.normalizeNormals();
}

/** A light model for a viewer: one node for each body zone, a mesh in it for each material. */
export async function model(body) {
  const look = { paint: '#c3c7cb', metallic: 0.3, wheel: 'five' };
  const { group, materials } = createVehicle(shapeFor(body, look), look);
  materials.mesh.setValues({ color: '#141517', map: null });
  const extras =
    /^(cabin|dashboard|console|door card|inner mirror|lining|floor|contact|front plate|rear plate|roof rails|aerial|wipers|front emblem|rear emblem)/;
  const zones = new Map();
  // Loops over a copy, because adding a part to its zone removes it from the group and a live list
  // would skip the next part.
  for (const part of [...group.children]) {
    if (extras.test(part.name)) continue;
    if (!zones.has(part.name)) {
      const zone = new THREE.Group();
      zone.name = part.name;
      zones.set(part.name, zone);
    }
    zones.get(part.name).add(part);
    if (part.isMesh) joinHalves(part.geometry);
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
  // The form measures x from the front of the vehicle, while the group has its origin at half the
  // length.
  const shift = -form.spec.length / 2;
  const seat = form.spec.seats.rows[0] + shift;
  // The paint is drawn from its outer side only, so from within the body would be missing. These
  // copies share its geometry and draw just the inner side.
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
  // Kept as a list, so that restore shows exactly the parts hidden here. The camera for the seats
  // stands outside on the right, at z -1.5, and looks through the gap.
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
  // Has to be called after the picture: the same vehicle serves the next view, which would
  // otherwise lack its door and keep the added skins.
  const restore = () => {
    group.remove(...added);
    for (const mesh of hidden) mesh.visible = true;
  };
  return { camera, restore };
}

/** A mark of wear from close by; one on the right side is turned into the sun. */
function closeView({ at, from, angle }, flip) {
  // A flipped vehicle is turned by half a circle, which changes the sign of both x and z. A mark
  // at x 1 and z -0.8 is then found at -1 and 0.8, so the camera follows with the same change.
  const way = flip ? -1 : 1;
  const camera = new THREE.PerspectiveCamera(angle, 1.5, 0.05, 700);
  camera.position.set((at[0] + from[0]) * way, at[1] + from[1], (at[2] + from[2]) * way);
  camera.lookAt(at[0] * way, at[1], at[2] * way);
  return camera;
}

/** `flip` shows the vehicle's right side, `swing` walks some degrees around it. */
function outsideView(view, { flip, swing }) {
  const { turn, away, high, aim, angle } = views[view];
  const { length, height } = current.size;
  const close = aim[2] !== 0;
  // Only front and rear take the swing, so the other views keep their exact angle.
  const a = ((turn + (view === 'front' || view === 'rear' ? swing : 0)) * Math.PI) / 180;
  // Length or height decides, whichever needs more room. For a motorcycle of length 2.12 and
  // height 1 the height wins with 0.67, so the side view moves from 10.5 to 7.
  const far = close ? away : away * Math.max((length / 4.3) ** 1.1, height / 1.5);
  // A long vehicle would drive the camera into the hedge: it takes a wider lens instead.
  const room = Math.min(far, 14);
  // Widens the lens by as much as the distance was cut. A vehicle 12 long would need about 32.5
  // for its side view; from 14 the angle grows from 18.5 to about 41 degrees and the subject fills
  // the frame as before.
  const half = Math.atan(Math.tan((angle * Math.PI) / 360) * (far / room));
  const camera = new THREE.PerspectiveCamera((half * 360) / Math.PI, 1.5, 0.1, 700);
  // Close views move along with the length, so the wheel is sought at x -1.45 instead of -1.25 on
  // a vehicle 5 long.
  const grow = close ? length / 4.3 : 1;
  // Only x changes sign: the camera stays on the positive z side, and `photograph` turns the
  // vehicle around to show its right.
  const way = flip ? -1 : 1;
  const x = aim[0] * grow * way;
  const y = close ? aim[1] : aim[1] * (height / 1.46) ** 0.9;
  // A close view circles the detail it aims at, the others the middle of the vehicle.
  const from = close ? [x, aim[2]] : [0, 0];
  camera.position.set(from[0] - Math.cos(a) * room * way, high, from[1] + Math.sin(a) * room);
  camera.lookAt(x, y, aim[2]);
  return camera;
}

async function photograph(view, options) {
  const { place: kind, seed = 5, samples, exposure, swing = 0, spot = [0, 0], alone } = options;
  const mark = current.marks?.[view];
  // A mark decides the side by its own z. Otherwise offside and quarter reverse the option, so
  // they show the side that the front picture does not: with flip true, front shows the right and
  // offside the left.
  const flip = mark ? mark.at[2] < 0 : (options.flip ?? false) !== (view === 'offside' || view === 'quarter');
  const { place, environment } = placeOf(kind, seed);
  const inside = view === 'cabin' || view === 'seats';
  // A function, so that it runs only for outside views; the cabin views have no entry in `views`.
  const outside = () => (mark ? closeView(mark, flip) : outsideView(view, { flip, swing }));
  const { camera, restore } = inside ? insideView(view) : { camera: outside() };
  const { group } = current;
  // Set on every picture, as the group still has the turn of the last one. Inside views are worked
  // out for an unturned vehicle.
  group.rotation.y = flip && !inside ? Math.PI : 0;
  group.position.set(spot[0], 0, spot[1]);
  // The camera was placed for a vehicle at the origin, so it moves by the same amount and the
  // framing stays the same.
  camera.position.add(group.position);
  // Room for the shadow, which is no part of the frame.
  if (alone) camera.fov *= 1.35;
  // From outside, what stands in the cabin adds nothing to the shadows but time.
  for (const part of group.children) {
    // Written both ways, so a cabin view after an outside one gets its shadows back.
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
    alone,
  });
  restore?.();
  return canvas;
}

export const picture = async (view, options) => base64(await jpeg(await photograph(view, options)));

/** The box around what is opaque: the vehicle without its shadow. */
function boundsOf(canvas) {
  const { width, height } = canvas;
  const flat = new OffscreenCanvas(width, height);
  const ctx = flat.getContext('2d');
  ctx.drawImage(canvas, 0, 0);
  const { data } = ctx.getImageData(0, 0, width, height);
  const box = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // The fourth byte of a pixel is its alpha. The limit of 250 leaves out the shadow and the
      // soft outer edge.
      if (data[(y * width + x) * 4 + 3] < 250) continue;
      box[0] = Math.min(box[0], x);
      box[1] = Math.min(box[1], y);
      box[2] = Math.max(box[2], x);
      box[3] = Math.max(box[3], y);
    }
  }
  return box;
}

/** The vehicle before a plain wall, `fill` of the picture wide, its middle at `level` of the height. */
export async function portrait(view, options) {
  const { width, height, fill, level, tint, charger: hasCharger } = options;
  const charger = hasCharger && createCharger(current.form);
  if (charger) current.group.add(charger);
  const shot = await photograph(view, { ...options, alone: true });
  const [left, top, right, bottom] = boundsOf(shot);
  const canvas = new OffscreenCanvas(width, height);
  const ctx = canvas.getContext('2d');
  // Scales the opaque box, not the whole shot, to the wanted width. A box from 100 to 900 in a
  // picture 1200 wide with fill 0.8 gives 960 / 800 = 1.2.
  const scale = (width * fill) / (right - left);
  // The line on which the vehicle stands. With height 630, level 0.5 and a box from 200 to 500 at
  // scale 1.2 it is 315 + 180 = 495.
  const foot = height * level + ((bottom - top) * scale) / 2;
  const [wall, glow, floor] = tint;
  const shade = ctx.createLinearGradient(0, 0, 0, height);
  // Wall and floor meet behind the vehicle, about a third of its height above the foot: (495 -
  // 122.4) / 630 = 0.59 in that example. The two stops around it must stay between 0 and 1, or
  // addColorStop throws.
  const edge = (foot - (bottom - top) * scale * 0.34) / height;
  shade.addColorStop(0, wall);
  shade.addColorStop(edge - 0.06, glow);
  shade.addColorStop(edge + 0.05, floor);
  shade.addColorStop(1, wall);
  ctx.fillStyle = shade;
  ctx.fillRect(0, 0, width, height);
  ctx.imageSmoothingQuality = 'high';
  // Puts the middle of the box at half the width and its bottom on the foot line. The example
  // shifts by 600 - 600 = 0 and 495 - 600 = -105.
  ctx.translate(width / 2 - ((left + right) / 2) * scale, foot - bottom * scale);
  ctx.drawImage(shot, 0, 0, shot.width * scale, shot.height * scale);
  return base64(await canvas.convertToBlob({ type: 'image/webp', quality: 0.82 }));
}

/** Several vehicles in one picture. */
export async function scene({ place: kind, seed = 5, cast, camera: [from, aim, angle], samples }) {
  const { place, environment } = placeOf(kind, seed);
  const subject = new THREE.Group();
  for (const [body, look, [x, z], turn] of cast) {
    build(body, { plate: 'VE26 TRA', ...look });
    // Taken out at once, since the next build replaces `current`. The group lives on in `subject`.
    const { group, form } = current;
    if (look.charger) group.add(createCharger(form));
    group.position.set(x, 0, z);
    group.rotation.y = (turn * Math.PI) / 180;
    subject.add(group);
  }
  const camera = new THREE.PerspectiveCamera(angle, 1200 / 630, 0.05, 700);
  camera.position.set(...from);
  camera.lookAt(...aim);
  return base64(
    await jpeg(await studio.photograph({ place, subject, camera, environment, samples }), [40e3, 90e3]),
  );
}
