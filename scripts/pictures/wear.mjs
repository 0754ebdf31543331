// Marks of use for close-up pictures: a scratch, a dent, stone chips and a kerbed wheel.
import * as THREE from 'three';
import { DecalGeometry } from 'three/addons/geometries/DecalGeometry.js';
import { randomFrom } from './place.mjs';

/**
 * Runs while the module loads, so importing it needs OffscreenCanvas. Pass colour as false for
 * maps that hold directions: sRGB decoding would bend their values.
 */
const drawing = (size, draw, colour = true) => {
  const canvas = new OffscreenCanvas(size, size);
  draw(canvas.getContext('2d'), size);
  const map = new THREE.CanvasTexture(canvas);
  map.anisotropy = 8;
  if (colour) map.colorSpace = THREE.SRGBColorSpace;
  return map;
};

const scratches = drawing(1024, (ctx) => {
  // All strokes draw from one sequence of numbers, so an extra call to random changes everything
  // after it.
  const random = randomFrom(11);
  ctx.lineCap = 'round';
  for (let i = 0; i < 9; i++) {
    const y = 470 + (random() - 0.5) * 130;
    const [from, to] = [40 + random() * 330, 560 + random() * 420];
    const rise = (random() - 0.4) * 60;
    // Through the lacquer white, in the deepest places down to the primer
    for (let x = from; x < to; x += 5) {
      const t = (x - from) / (to - from);
      const at = y - rise * t - 26 * t * t + Math.sin(x * 0.02 + i) * 2;
      // Zero at both ends and greatest in the middle, so a scratch fades in and out. Halfway
      // along, the first three reach opacity 0.25 + 0.65 = 0.9, the others about 0.54.
      const deep = Math.sin(t * Math.PI) * (i < 3 ? 1 : 0.45);
      ctx.strokeStyle =
        random() < 0.2 && i < 3 ? 'rgba(122,126,130,0.95)' : `rgba(214,219,224,${0.25 + deep * 0.65})`;
      ctx.lineWidth = 1 + deep * (i < 3 ? 4.2 : 1.6) * (0.6 + random() * 0.6);
      ctx.beginPath();
      ctx.moveTo(x, at);
      // Each piece is 6 long while x advances by 5, so neighbours overlap without gaps. The height
      // follows the slope of the curve above: rise * t + 26 * t * t climbs by rise + 52 * t.
      ctx.lineTo(x + 6, at - (rise + 52 * t) * (6 / (to - from)));
      ctx.stroke();
    }
  }
});

const chips = drawing(1024, (ctx) => {
  const random = randomFrom(4);
  for (let i = 0; i < 34; i++) {
    const [x, y] = [512 + (random() - 0.5) * 860, 512 + (random() - 0.5) * 700];
    // Cubing favours small chips: 0.5 gives a radius of about 5, and only values near 1 come close
    // to 20.
    const r = 3 + random() ** 3 * 17;
    const spot = (scale, colour) => {
      ctx.fillStyle = colour;
      ctx.beginPath();
      for (let a = 0; a < 7; a++) {
        // The outline depends on the corner and the chip alone, so the three layers of a chip have
        // the same ragged shape at different scales.
        const out = r * scale * (0.65 + ((Math.sin(a * 5 + i * 3) + 1) / 2) * 0.55);
        ctx.lineTo(x + Math.cos((a / 7) * 6.28) * out, y + Math.sin((a / 7) * 6.28) * out);
      }
      ctx.fill();
    };
    // From the outside in: a dark edge, the primer, and rust in the larger chips. A later layer
    // covers the earlier one, so the order counts.
    spot(1.25, 'rgba(8,10,14,0.6)');
    spot(1, '#c3c7ca');
    if (r > 9) spot(0.5, '#6e5a4c');
  }
});

const kerbing = drawing(1024, (ctx) => {
  const random = randomFrom(9);
  ctx.translate(512, 512);
  const strokes = (count, colours, width) => {
    for (let i = 0; i < count; i++) {
      // Four in five strokes fall in one long arc from 0.15 to 1.5 radians, the rest in a short
      // one from 2.4 to 2.75.
      const from = random() < 0.8 ? 0.15 + random() * 1.35 : 2.4 + random() * 0.35;
      ctx.strokeStyle = colours[Math.floor(random() * colours.length)];
      ctx.lineWidth = width * (0.4 + random());
      ctx.beginPath();
      // Angles are negated because canvas y runs downwards. The sine is near 1 at 0.75 and near 0
      // at 1.5, so the scuffs spread up to 34 pixels in the middle of the long arc and hug radius
      // 470 at its far end and in the short arc.
      ctx.arc(
        0,
        0,
        470 + (random() + random()) * 17 * Math.sin(Math.min(from, 1.5) * 2.1),
        -from - 0.03 - random() * 0.08,
        -from,
      );
      ctx.stroke();
    }
  };
  strokes(500, ['#6b6e71', '#7d8083'], 6);
  strokes(900, ['#2c2d2f', '#a4a7aa', '#56585b'], 1.8);
});

/** Which way the metal faces in a hollow, as colours. */
const hollow = drawing(
  256,
  (ctx, size) => {
    const image = ctx.createImageData(size, size);
    const depth = (x, y) => Math.exp(-((x * 2.3) ** 2) - (y * 3) ** 2);
    for (let j = 0; j < size; j++) {
      for (let i = 0; i < size; i++) {
        // Rows run downwards but y upwards, hence the flipped sign.
        const [x, y] = [(i / size) * 2 - 1, 1 - (j / size) * 2];
        // Differences across a small step give the slope of the depth. In a hollow the surface
        // faces the way the depth grows, so the sign is kept.
        const slope = [
          (depth(x + 0.01, y) - depth(x - 0.01, y)) * 7,
          (depth(x, y + 0.01) - depth(x, y - 0.01)) * 7,
        ];
        const long = Math.hypot(...slope, 1);
        const at = (j * size + i) * 4;
        // Maps -1 to 1 onto 0 to 255; flat metal becomes about (128, 128, 255).
        image.data[at] = 127.5 + (127.5 * slope[0]) / long;
        image.data[at + 1] = 127.5 + (127.5 * slope[1]) / long;
        image.data[at + 2] = 127.5 + 127.5 / long;
        image.data[at + 3] = 255;
      }
    }
    ctx.putImageData(image, 0, 0);
  },
  false,
);

/**
 * Pulls the marks towards the camera in the depth test, so they don't flicker against the panel
 * they lie on.
 */
const layer = { polygonOffset: true, polygonOffsetFactor: -4, polygonOffsetUnits: -4 };
const drawn = (map, roughness = 0.6) =>
  new THREE.MeshStandardMaterial({ map, transparent: true, depthWrite: false, roughness, ...layer });

/** Adds the marks, and gives for each the point to look at and where to look from. */
export function addWear({ form, group, materials }) {
  // DecalGeometry reads the world matrices of its targets and returns points in world space. They
  // must be up to date, and the group itself must still stand at the origin, as the decals become
  // its children.
  group.updateMatrixWorld(true);
  const shift = form.spec.length / 2;
  const mark = (target, at, turn, size, material) => {
    // One decal for each mesh, so a mark can run across the gap between panels.
    for (const mesh of target) {
      const shape = new DecalGeometry(
        mesh,
        new THREE.Vector3(...at),
        new THREE.Euler(...turn),
        new THREE.Vector3(...size),
      );
      const decal = new THREE.Mesh(shape, material);
      decal.name = 'wear';
      decal.receiveShadow = true;
      decal.renderOrder = 1;
      group.add(decal);
    }
  };
  const named = (...names) => group.children.filter(({ name }) => names.includes(name));
  const onSide = (x, y, side) => [x - shift, y, side * form.onSide(x, y)[2]];

  const scratch = onSide(2.82, 0.66, -1);
  mark(named('rear door right'), scratch, [0, Math.PI, 0], [0.52, 0.52, 0.2], drawn(scratches));

  const dent = onSide(1.86, 0.68, 1);
  // A clone, so that the dent does not appear on the other painted panels. The lacquer has its own
  // normals and needs the map as well.
  const dented = materials.paint.clone();
  Object.assign(dented, { normalMap: hollow, clearcoatNormalMap: hollow, ...layer });
  mark(named('front door left'), dent, [0, 0, 0], [0.3, 0.3, 0.2], dented);

  // The box is turned to project downwards and covers parts of the bonnet, bumper and wing.
  const edge = [0.34 - shift, form.deckAt(0.34, 0.22), 0.22];
  mark(
    named('bonnet left', 'front bumper left', 'front wing left'),
    edge,
    [-Math.PI / 2, 0, 0],
    [0.5, 0.4, 0.3],
    drawn(chips),
  );

  const [wheel] = named('wheel front left');
  const hub = wheel.position.toArray();
  // Repeats the default rim share in createVehicle; the two have to change together.
  const lip = form.spec.tyre * 0.73;
  // The ring's texture spans its outer radius, so 512 pixels stand for lip * 1.04, and the strokes
  // at 470 lie at about lip * 0.955.
  const scuffs = new THREE.Mesh(new THREE.RingGeometry(lip * 0.94, lip * 1.04, 90), drawn(kerbing, 0.8));
  // 1 mm beyond half the default tyre width of 0.22. As a child of this wheel, the ring leaves the
  // other three unmarked.
  scuffs.position.z = 0.111;
  wheel.add(scuffs);

  return {
    scratch: { at: scratch, from: [0.35, 0.28, -0.95], angle: 30 },
    dent: { at: dent, from: [-0.62, 0.22, 0.85], angle: 32 },
    chips: { at: edge, from: [-0.62, 0.5, 0.2], angle: 30 },
    kerbed: { at: hub, from: [-0.25, 0.2, 1.15], angle: 34 },
  };
}
