// Number plates in the British form: white in front, yellow behind.
import * as THREE from 'three';

// Strokes on a grid 4 wide and 6 high; "/" lifts the pen.
const glyphs = {
  0: '10 30 41 45 36 16 05 01 10',
  1: '11 20 26',
  2: '01 10 30 41 42 06 46',
  3: '01 10 30 41 42 33 13/33 44 45 36 16 05',
  4: '30 04 44/30 36',
  5: '40 00 03 33 44 45 36 16 05',
  6: '41 30 10 01 05 16 36 45 44 33 03',
  7: '00 40 16',
  8: '13 02 01 10 30 41 42 33 13 04 05 16 36 45 44 33',
  9: '43 13 02 01 10 30 41 45 36 16 05',
  A: '06 20 46/14 34',
  B: '03 33 42 41 30 00 06 36 45 44 33',
  C: '41 30 10 01 05 16 36 45',
  D: '00 06 26 45 41 20 00',
  E: '40 00 06 46/03 33',
  F: '40 00 06/03 33',
  G: '41 30 10 01 05 16 36 45 43 23',
  H: '00 06/40 46/03 43',
  J: '40 45 36 16 05',
  K: '00 06/40 03 46',
  L: '00 06 46',
  M: '06 00 23 40 46',
  N: '06 00 46 40',
  O: '10 30 41 45 36 16 05 01 10',
  P: '06 00 30 41 42 33 03',
  R: '06 00 30 41 42 33 03/23 46',
  S: '41 30 10 01 02 13 33 44 45 36 16 05',
  T: '00 40/20 26',
  U: '00 05 16 36 45 40',
  V: '00 26 40',
  W: '00 16 23 36 40',
  X: '00 46/40 06',
  Y: '00 23 40/23 26',
  Z: '00 40 06 46',
};

function write(ctx, text, middle, top) {
  // A letter takes 100 and a gap of 22, a space takes 66, and -22 drops the gap after the last
  // letter: AB12 CDE comes to 7 times 122, plus 66, minus 22, which is 898.
  const wide = [...text].reduce((sum, c) => sum + (c === ' ' ? 66 : 122), -22);
  let x = middle - wide / 2;
  for (const c of text) {
    if (c === ' ') {
      x += 66;
      continue;
    }
    for (const stroke of glyphs[c].split('/')) {
      ctx.beginPath();
      for (const [i, point] of stroke.split(' ').entries()) {
        // The margin of 14 is half the line width, so strokes stay inside a cell of 100 by about
        // 158.
        const px = x + 14 + Number(point[0]) * 18;
        const py = top + 14 + Number(point[1]) * 21.7;
        if (i) ctx.lineTo(px, py);
        else ctx.moveTo(px, py);
      }
      ctx.stroke();
    }
    x += 122;
  }
}

/** `stacked` is the form for motorcycles: small, and in two lines. */
export function createPlate(text = '', yellow = false, stacked = false) {
  // The pixels keep the proportions of the box below: 1040 to 222 and 0.52 to 0.111 are both about
  // 4.68, so the letters are not stretched.
  const [width, height] = stacked ? [560, 430] : [1040, 222];
  const canvas = new OffscreenCanvas(width, height);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = yellow ? '#f2bd1d' : '#eef0ee';
  ctx.fillRect(0, 0, width, height);
  ctx.strokeStyle = '#16171a';
  ctx.lineWidth = 28;
  ctx.lineJoin = 'round';
  ctx.miterLimit = 3;
  // Splitting at spaces gives one line per word. The stacked canvas has room for two: they start
  // at 32 and 232, and the second ends near 390 of 430.
  const lines = stacked ? text.split(' ') : [text];
  for (const [i, line] of lines.entries()) write(ctx, line, width / 2, 32 + i * 200);
  const map = new THREE.CanvasTexture(canvas);
  map.colorSpace = THREE.SRGBColorSpace;
  map.anisotropy = 8;
  const edge = new THREE.MeshStandardMaterial({ color: '#8b8d8d', roughness: 0.7 });
  const face = new THREE.MeshPhysicalMaterial({
    map,
    roughness: 0.5,
    clearcoat: 0.6,
    clearcoatRoughness: 0.1,
  });
  // BoxGeometry takes its materials in the order +x, -x, +y, -y, +z, -z, so the fifth puts the
  // writing on the side that faces +z.
  const mesh = new THREE.Mesh(new THREE.BoxGeometry(...(stacked ? [0.23, 0.177] : [0.52, 0.111]), 0.008), [
    edge,
    edge,
    edge,
    edge,
    face,
    edge,
  ]);
  mesh.name = yellow ? 'rear plate' : 'front plate';
  return mesh;
}
