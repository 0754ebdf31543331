// A seller's papers on a wooden desk, with the car's key and a pen.
import * as THREE from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';
import { randomFrom } from './place.mjs';

/**
 * Gives `draw` a fresh canvas and its size, then wraps the result as a texture. Canvas colours are
 * sRGB, and without the colour space the renderer would take them as linear and show the print too
 * pale. The high anisotropy keeps lettering sharp when the desk is seen at a low angle.
 */
const printed = (width, height, draw) => {
  const canvas = new OffscreenCanvas(width, height);
  draw(canvas.getContext('2d'), width, height);
  const map = new THREE.CanvasTexture(canvas);
  map.colorSpace = THREE.SRGBColorSpace;
  map.anisotropy = 16;
  return map;
};

const wood = () =>
  printed(2048, 1024, (ctx, width, height) => {
    const random = randomFrom(3);
    ctx.fillStyle = '#8a6746';
    ctx.fillRect(0, 0, width, height);
    for (let i = 0; i < 900; i++) {
      const y = random() * height;
      ctx.strokeStyle = random() < 0.5 ? 'rgba(90,60,34,0.13)' : 'rgba(222,186,142,0.12)';
      ctx.lineWidth = 0.6 + random() * 2.6;
      ctx.beginPath();
      // The first lineTo on an empty path acts as a moveTo. Steps of 64 end exactly on the 2048
      // edge. Both sines take y into their phase, so near neighbours bend almost alike, as grain
      // does.
      for (let x = 0; x <= width; x += 64) {
        ctx.lineTo(x, y + Math.sin(x * 0.0031 + y * 0.012) * 16 + Math.sin(x * 0.011 + y) * 2);
      }
      ctx.stroke();
    }
    ctx.fillStyle = 'rgba(48,30,16,0.55)';
    // Two dark joints split the picture into three boards 330, 357 and 331 pixels high.
    for (const y of [330, 690]) ctx.fillRect(0, y, width, 3);
  });

/** A form: a coloured head, a title, boxes and lines of small print. */
const form = (paper, ink, title, hasStamp) =>
  printed(840, 1188, (ctx, width, height) => {
    // The title's length is the number handed to randomFrom: 20, 11 and 14 for the three titles
    // used below. Titles of equal length would hand over the same number.
    const random = randomFrom(title.length);
    ctx.fillStyle = paper;
    ctx.fillRect(0, 0, width, height);
    ctx.fillStyle = ink;
    ctx.fillRect(0, 0, width, 150);
    ctx.fillStyle = '#ffffff';
    ctx.font = 'bold 54px sans-serif';
    ctx.fillText(title, 48, 95);
    let y = 205;
    for (let row = 0; row < 6; row++) {
      ctx.strokeStyle = ink;
      ctx.lineWidth = 3;
      // The split falls between 300 and 520. The left box ends 22 pixels before it and the right
      // box ends at the margin, 792. The widest bars, 200 and 220 pixels, still fit inside the
      // narrowest boxes.
      const split = 300 + random() * 220;
      ctx.strokeRect(48, y, split - 70, 74);
      ctx.strokeRect(split, y, width - 48 - split, 74);
      ctx.fillStyle = 'rgba(30,34,42,0.85)';
      ctx.fillRect(66, y + 40, 80 + random() * 120, 13);
      ctx.fillRect(split + 18, y + 40, 90 + random() * 130, 13);
      ctx.fillStyle = 'rgba(30,34,42,0.4)';
      ctx.fillRect(66, y + 16, 70, 7);
      ctx.fillRect(split + 18, y + 16, 90, 7);
      y += 98;
    }
    ctx.fillStyle = 'rgba(30,34,42,0.45)';
    for (let i = 0; i < 12; i++)
      ctx.fillRect(48, y + 10 + i * 24, (width - 96) * (i % 4 === 3 ? 0.5 : 0.86 + random() * 0.14), 7);
    if (hasStamp) {
      // The shift and turn are not undone afterwards, so the stamp has to stay the last thing
      // drawn on the form.
      ctx.translate(620, 980);
      ctx.rotate(-0.25);
      ctx.strokeStyle = 'rgba(22,128,84,0.8)';
      ctx.fillStyle = 'rgba(22,128,84,0.8)';
      ctx.lineWidth = 10;
      ctx.strokeRect(-130, -62, 260, 116);
      ctx.font = 'bold 76px sans-serif';
      ctx.textAlign = 'center';
      ctx.fillText('PASS', 0, 24);
    }
  });

/**
 * Builds everything at true size in metres around y = 0, then enlarges the whole group six times.
 * The key and the pen are groups of their own, so each can be turned as one piece.
 */
export function createDesk() {
  const group = new THREE.Group();
  const put = (shape, material, [x, y, z], turn = 0) => {
    const mesh = new THREE.Mesh(shape, material);
    mesh.position.set(x, y, z);
    mesh.rotation.y = turn;
    mesh.castShadow = mesh.receiveShadow = true;
    group.add(mesh);
    return mesh;
  };
  // The options are spread last, so a roughness given by the caller replaces 0.7.
  const matt = (options) => new THREE.MeshStandardMaterial({ roughness: 0.7, ...options });
  // The board's top lies at -0.001 and the lowest sheet's underside at 0.0004. The gap keeps the
  // two faces from flickering through each other.
  put(new THREE.BoxGeometry(1.7, 0.04, 1), matt({ map: wood(), roughness: 0.5 }), [0, -0.021, 0]);

  // A4 in metres. The canvas of 840 by 1188 has the same proportions, 4000 pixels to the metre, so
  // the print is not stretched. A box takes its six materials in the order +x, -x, +y, -y, +z, -z,
  // so the third is the top face.
  const sheet = (map, at, turn) => {
    const edge = matt({ color: '#dfe1e2' });
    const sides = [edge, edge, matt({ map, roughness: 0.85 }), edge, edge, edge];
    put(new THREE.BoxGeometry(0.21, 0.0012, 0.297), sides, at, turn);
  };
  sheet(form('#f4f5f3', '#3c6b8f', 'MOT test certificate', true), [0.17, 0.001, -0.03], -0.16);
  // The middle sheet lies over its neighbours: its underside is at 0.0024 and their tops are at
  // 0.0016.
  sheet(form('#f3e6e4', '#b3202c', 'V5C logbook'), [-0.06, 0.003, 0.0], 0.12);
  sheet(form('#eef3ea', '#4d6a45', 'Service record'), [-0.29, 0.001, -0.04], 0.3);

  // The key: a fob with three buttons, on a ring with a red leather tag
  const key = new THREE.Group();
  const add = (shape, options) => {
    const mesh = new THREE.Mesh(shape, matt(options));
    mesh.castShadow = mesh.receiveShadow = true;
    key.add(mesh);
  };
  add(new RoundedBoxGeometry(0.038, 0.014, 0.074, 6, 0.0069), { color: '#121417', roughness: 0.35 });
  for (const z of [-0.02, 0, 0.02]) {
    add(new THREE.CylinderGeometry(0.0085, 0.0085, 0.002, 28).translate(0, 0.0075, z), {
      color: '#2f3338',
      roughness: 0.5,
    });
  }
  add(new RoundedBoxGeometry(0.039, 0.003, 0.075, 3, 0.0014), {
    color: '#c9ccd0',
    metalness: 1,
    roughness: 0.2,
  });
  // A torus stands upright, so it is laid flat first. Moved first, its offset would be swung round
  // too. The ring enters both the fob and the tag by a few millimetres, so they look linked.
  add(new THREE.TorusGeometry(0.014, 0.0012, 10, 48).rotateX(Math.PI / 2).translate(0, -0.003, -0.049), {
    color: '#d4d6d8',
    metalness: 1,
    roughness: 0.15,
  });
  add(new RoundedBoxGeometry(0.026, 0.004, 0.07, 4, 0.0019).translate(0, -0.004, -0.094), {
    color: '#a3141d',
    roughness: 0.6,
  });
  key.position.set(0.21, 0.0095, 0.13);
  key.rotation.y = -0.85;
  group.add(key);

  const pen = new THREE.Group();
  const part = (shape, options) => {
    const mesh = new THREE.Mesh(shape, matt(options));
    mesh.castShadow = true;
    pen.add(mesh);
  };
  part(new THREE.CylinderGeometry(0.0048, 0.0048, 0.1, 24), { color: '#1b2538', roughness: 0.2 });
  part(new THREE.CylinderGeometry(0.0048, 0.0012, 0.022, 24).translate(0, -0.061, 0), {
    color: '#d4d6d8',
    metalness: 1,
    roughness: 0.2,
  });
  part(new THREE.CylinderGeometry(0.005, 0.005, 0.012, 24).translate(0, 0.056, 0), {
    color: '#d4d6d8',
    metalness: 1,
    roughness: 0.2,
  });
  part(new THREE.BoxGeometry(0.0025, 0.042, 0.002).translate(0, 0.036, 0.0065), {
    color: '#d4d6d8',
    metalness: 1,
    roughness: 0.2,
  });
  // With the XYZ order the 0.7 works on the upright pen first and the quarter turn then lays it
  // down, so 0.7 becomes its heading on the desk. The barrel's underside ends at 0.0037, just
  // above the top sheet's 0.0036.
  pen.rotation.set(Math.PI / 2, 0, 0.7);
  pen.position.set(-0.03, 0.0085, 0.1);
  group.add(pen);
  // Shadows are drawn for things of a car's size.
  group.scale.setScalar(6);
  // The size is a fixed pair, not measured from the group, whose board is 10.2 long after scaling.
  return { group, size: { length: 1, height: 0.1 } };
}
