// Where the vehicles stand: ground, hedge, trees, buildings and sky, all made here.
import * as THREE from 'three';

/**
 * A small generator with 32 bits of state, known as mulberry32. The same seed gives the same
 * numbers from 0 up to but not including 1. Everything in a place draws from one stream, so an
 * added or removed call shifts all later values, and with them trees, leaves and stains.
 */
export function randomFrom(seed) {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

function canvasTexture(width, height, draw, colour = true) {
  const canvas = new OffscreenCanvas(width, height);
  draw(canvas.getContext('2d'), width, height);
  const texture = new THREE.CanvasTexture(canvas);
  texture.wrapS = texture.wrapT = THREE.RepeatWrapping;
  texture.anisotropy = 8;
  if (colour) texture.colorSpace = THREE.SRGBColorSpace;
  return texture;
}

/** Soft patches that tile: stains and wear. */
function stain(ctx, size, random, count, light, dark) {
  for (let i = 0; i < count; i++) {
    const x = random() * size;
    const y = random() * size;
    const r = size * (0.03 + random() * 0.16);
    const tone = random() < 0.5 ? light : dark;
    // Draws a patch up to nine times, one size apart, so that what leaves one edge enters at the
    // opposite one. With size 1024, x 10 and r 100, the copy at 1034 reaches in from the right;
    // copies that miss the canvas are skipped.
    for (const dx of [-size, 0, size]) {
      for (const dy of [-size, 0, size]) {
        if (x + dx + r < 0 || x + dx - r > size || y + dy + r < 0 || y + dy - r > size) continue;
        const fade = ctx.createRadialGradient(x + dx, y + dy, 0, x + dx, y + dy, r);
        fade.addColorStop(0, tone);
        // Sets just the alpha to 0, turning rgba(60,61,66,0.07) into rgba(60,61,66,0), so the
        // patch fades without changing its hue. The tone must therefore end in a number and a
        // bracket.
        fade.addColorStop(1, tone.replace(/[\d.]+\)$/, '0)'));
        ctx.fillStyle = fade;
        ctx.fillRect(x + dx - r, y + dy - r, r * 2, r * 2);
      }
    }
  }
}

function grain(ctx, size, random, strength) {
  const image = ctx.getImageData(0, 0, size, size);
  const data = image.data;
  for (let i = 0; i < data.length; i += 4) {
    const pick = random();
    // Two draws added together favour small shifts. At strength 52 they stay within 52 either way,
    // and about 1.5 in 100 pixels gain a further 57 as bright specks. The pixel array clamps the
    // sums to 0 and 255.
    const shift = (random() + random() - 1) * strength + (pick > 0.985 ? strength * 1.1 : 0);
    data[i] += shift;
    data[i + 1] += shift;
    data[i + 2] += shift * 0.96;
  }
  ctx.putImageData(image, 0, 0);
}

function tarmac(random) {
  return canvasTexture(2048, 2048, (ctx, size) => {
    ctx.fillStyle = '#77777a';
    ctx.fillRect(0, 0, size, size);
    stain(ctx, size, random, 60, 'rgba(150,148,142,0.07)', 'rgba(60,61,66,0.07)');
    grain(ctx, size, random, 52);
  });
}

function paving(random) {
  return canvasTexture(1024, 1024, (ctx, size) => {
    ctx.fillStyle = '#5b554e';
    ctx.fillRect(0, 0, size, size);
    const unit = size / 16;
    for (let row = 0; row < 16; row++) {
      for (let column = -1; column < 8; column++) {
        // Bricks are two units long and odd rows start one unit later. Column -1 and the copy one
        // canvas further on give a brick that crosses the edge the same colour on both sides, so
        // the tile has no visible joint.
        const x = column * 2 * unit + (row % 2) * unit;
        const warm = random() * 26;
        const base = 118 + random() * 34;
        ctx.fillStyle = `rgb(${base + warm},${base + warm * 0.35},${base - warm * 0.2})`;
        for (const shift of [0, size])
          ctx.fillRect(x + shift + 2.5, row * unit + 2.5, unit * 2 - 5, unit - 5);
      }
    }
    stain(ctx, size, random, 40, 'rgba(190,180,165,0.12)', 'rgba(50,46,42,0.17)');
    grain(ctx, size, random, 30);
  });
}

function bricks(random) {
  return canvasTexture(1024, 1024, (ctx, size) => {
    ctx.fillStyle = '#a79c8e';
    ctx.fillRect(0, 0, size, size);
    const h = size / 26;
    const w = size / 9;
    for (let row = 0; row < 26; row++) {
      for (let column = -1; column < 10; column++) {
        const tone = random();
        ctx.fillStyle = `rgb(${132 + tone * 44},${72 + tone * 34},${54 + tone * 26})`;
        ctx.fillRect(column * w + (row % 2) * w * 0.5 + 2, row * h + 2, w - 4, h - 5);
      }
    }
    grain(ctx, size, random, 16);
  });
}

/**
 * One material is shared by all domes, and createPlace writes sun and cloud into it, so the latest
 * place sets the sky. It shows its inner side and writes no depth, so it hides nothing. Adding
 * 0.22 to the height keeps the clouds finite at the horizon, and colours go above 1 in the clouds
 * and around the sun.
 */
const sky = new THREE.ShaderMaterial({
  side: THREE.BackSide,
  depthWrite: false,
  uniforms: { sun: { value: new THREE.Vector3(0, 1, 0) }, cloud: { value: 0.5 } },
  vertexShader: `varying vec3 way;
    void main() { way = position; gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0); }`,
  fragmentShader: `varying vec3 way; uniform vec3 sun; uniform float cloud;
    float hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
    float noise(vec2 p) {
      vec2 i = floor(p), f = fract(p); f = f * f * (3.0 - 2.0 * f);
      return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
    }
    float cloudy(vec2 p) {
      float sum = 0.0, size = 0.5;
      for (int i = 0; i < 5; i++) { sum += noise(p) * size; p = p * 2.03 + 7.1; size *= 0.5; }
      return sum;
    }
    void main() {
      vec3 d = normalize(way);
      float up = max(d.y, 0.0);
      vec3 blue = mix(vec3(0.80, 0.98, 1.2), vec3(0.22, 0.42, 0.9), pow(up, 0.55));
      float cover = smoothstep(0.62 - cloud * 0.42, 0.92 - cloud * 0.3, cloudy(d.xz / (up + 0.22) * 1.4 + 3.0));
      vec3 white = mix(vec3(1.3, 1.34, 1.4), vec3(2.2), up);
      vec3 colour = mix(blue, white, cover * 0.9);
      float near = max(dot(d, sun), 0.0);
      colour += vec3(1.0, 0.93, 0.8) * (pow(near, 6.0) * 0.8 + pow(near, 90.0) * 9.0);
      gl_FragColor = vec4(colour, 1.0);
    }`,
});

/** Leaves around dark cores: light above, dark inside. */
function foliage(random, volumes, perSquareMetre, size, hue) {
  const group = new THREE.Group();
  const leaf = new THREE.BufferGeometry();
  leaf.setAttribute(
    'position',
    new THREE.Float32BufferAttribute([0, -1, 0, 0.55, 0, 0.12, 0, 1, 0, -0.55, 0, 0.12], 3),
  );
  leaf.setIndex([0, 1, 2, 0, 2, 3]);
  const core = new THREE.MeshBasicMaterial({ color: '#141c0c' });
  const places = [];
  for (const { centre, half, box } of volumes) {
    const inside = box ? new THREE.BoxGeometry(2, 2, 2) : new THREE.IcosahedronGeometry(1, 2);
    const mesh = new THREE.Mesh(inside, core);
    mesh.position.set(...centre);
    // The dark core stays within the leaves: a box loses 0.1 on each side, so its half sizes must
    // be greater than that, and an ellipsoid shrinks to 0.8.
    mesh.scale.set(...half.map((h) => (box ? h - 0.1 : h * 0.8)));
    group.add(mesh);
    const [a, b, c] = half;
    // Eight times this sum is the surface of a box with these half sizes: 32, 1 and 0.7 give
    // 440.8, which at 110 leaves per square metre makes 48488. Ellipsoids use the same figure.
    const count = Math.round((a * b + b * c + a * c) * 8 * perSquareMetre);
    for (let i = 0; i < count; i++) {
      let at = [random() * 2 - 1, random() * 2 - 1, random() * 2 - 1];
      const edge = 0.8 + random() * 0.25;
      if (box) {
        const pick = random() * (a * b + b * c + a * c);
        // Picks the axis to pin in proportion to the area of its two faces, so that large and
        // small sides get equally dense leaves. Math.sign then moves the point onto one of the
        // two.
        const face = pick < a * b ? 2 : pick < a * b + b * c ? 0 : 1;
        at[face] = Math.sign(at[face]);
        // Dividing by the half size makes the offset a fixed distance whatever the size of the
        // box: on the pinned axis an edge of 1.05 ends 0.04 outside the face and one of 0.8 ends
        // 0.085 inside.
        at = at.map((value, o) => value * (1 + ((edge - 0.97) * 0.5) / half[o]));
      } else {
        // The fallback of 1 avoids dividing by zero at the exact centre.
        const long = Math.hypot(...at) || 1;
        at = at.map((value) => (value / long) * edge);
      }
      places.push([at.map((value, o) => centre[o] + value * half[o]), edge, at[1]]);
    }
  }
  // One instanced mesh draws all the leaves. It needs their number up front, which is why the
  // places are gathered first.
  const mesh = new THREE.InstancedMesh(
    leaf,
    new THREE.MeshBasicMaterial({ side: THREE.DoubleSide }),
    places.length,
  );
  const dummy = new THREE.Object3D();
  const colour = new THREE.Color();
  places.forEach(([at, edge, height], i) => {
    dummy.position.set(...at);
    dummy.rotation.set(random() * 6.3, random() * 6.3, random() * 6.3);
    dummy.scale.setScalar(size * (0.6 + random() * 0.8));
    dummy.updateMatrix();
    mesh.setMatrixAt(i, dummy.matrix);
    // The material ignores lights, so the shading is worked out here from how far out and how high
    // a leaf sits. With a random value of 0.5, an edge of 1.05 at the top gives about 0.32, and
    // one of 0.8 at the bottom about 0.03.
    const light = 0.03 + 0.5 * (edge - 0.76) * (1.25 + height) * (0.4 + random());
    colour.setHSL(hue + (random() - 0.5) * 0.05, 0.34 + random() * 0.16, light);
    mesh.setColorAt(i, colour);
  });
  group.add(mesh);
  return group;
}

/**
 * Returns volumes and not a mesh, so that createPlace can hand the blobs of all trees to foliage
 * in one call.
 */
function tree(random, x, z, height) {
  const volumes = [];
  const spread = height * (0.24 + random() * 0.08);
  for (let i = 0; i < 8; i++) {
    const angle = random() * 6.3;
    const out = random() * spread * 0.85;
    const r = spread * (0.45 + random() * 0.4);
    volumes.push({
      centre: [x + Math.cos(angle) * out, height * (0.08 + random() * 0.74), z + Math.sin(angle) * out],
      half: [r, r * 0.8, r],
    });
  }
  return volumes;
}

/**
 * The map is left out when there is none, because three.js warns about a parameter that is
 * undefined.
 */
const flat = (colour, map) => new THREE.MeshBasicMaterial(map ? { color: colour, map } : { color: colour });

function block(size, at, material) {
  const mesh = new THREE.Mesh(new THREE.BoxGeometry(...size), material);
  // A box is placed by its underside: height 4.6 at 0 puts the centre at 2.3.
  mesh.position.set(at[0], at[1] + size[1] / 2, at[2]);
  return mesh;
}

function showroom(group) {
  const wide = 30;
  group.add(block([wide, 4.6, 6], [0, 0, -15], flat('#8f959b')));
  group.add(block([wide + 0.4, 1.2, 6.6], [0, 3.6, -15], flat('#3b4148')));
  for (let i = 0; i < 10; i++) {
    const x = -wide / 2 + 1.6 + i * 2.95;
    group.add(block([2.7, 3.1, 0.1], [x, 0.25, -11.97], flat(i % 3 ? '#33414b' : '#46555f')));
    // Stands 0.04 in front of the pane it overlaps; faces in the same plane would flicker.
    group.add(block([2.7, 0.9, 0.1], [x, 2.3, -11.93], flat('#6f8390')));
  }
}

function house(group, random) {
  const wall = bricks(random);
  wall.repeat.set(6, 2.6);
  group.add(block([15, 5.4, 6], [-1, 0, -15], flat('#e4dcd4', wall)));
  const roof = new THREE.Mesh(new THREE.CylinderGeometry(0.1, 4.6, 2.8, 4, 1), flat('#4b4542'));
  roof.rotation.y = Math.PI / 4;
  roof.scale.set(2.6, 1, 1.05);
  roof.position.set(-1, 6.7, -15);
  group.add(roof);
  for (const [x, y] of [
    [-6, 3.1],
    [-2.4, 3.1],
    [1.2, 3.1],
    [4.6, 3.1],
    [-6, 0.9],
    [-2.4, 0.9],
  ]) {
    group.add(block([1.7, 1.5, 0.1], [x, y, -11.96], flat('#e9e9e6')));
    group.add(block([1.45, 1.25, 0.1], [x, y + 0.12, -11.92], flat('#4a5861')));
  }
  group.add(block([2.9, 2.3, 0.1], [3.4, 0, -11.95], flat('#d9dad8')));
  for (let i = 1; i < 8; i++) group.add(block([2.9, 0.03, 0.1], [3.4, i * 0.28, -11.92], flat('#a3a5a4')));
}

function wallOfCladding(group) {
  group.add(block([34, 6.2, 4], [0, 0, -14], flat('#aab0b3')));
  for (let i = 0; i < 68; i++)
    group.add(block([0.08, 6.2, 0.1], [-17 + i * 0.5, 0, -11.96], flat('#8f969a')));
  group.add(block([34, 0.7, 0.2], [0, 0, -11.93], flat('#6d6a67')));
  group.add(block([4.4, 4.2, 0.1], [-6, 0, -11.9], flat('#5d7182')));
}

const kinds = {
  forecourt: { ground: tarmac, tile: 6.5, sunny: 0.75, build: showroom, bays: true },
  drive: { ground: paving, tile: 1.7, sunny: 0.7, build: house },
  yard: { ground: tarmac, tile: 6.5, sunny: 0.35, build: wallOfCladding },
  hedge: { ground: tarmac, tile: 6.5, sunny: 0.8, build: null, bays: true },
};

/** A photographer's hall: one large soft light above, strips along the sides. */
function createHall() {
  const surroundings = new THREE.Group();
  const dome = new THREE.Mesh(new THREE.SphereGeometry(60, 32, 16), flat('#5d6571'));
  dome.material.side = THREE.BackSide;
  surroundings.add(dome);
  const lamp = (size, at, brightness) => {
    const material = flat('#ffffff');
    // Goes above 1, which a hex colour cannot reach, so the lamps are brighter than plain white.
    material.color.setScalar(brightness);
    surroundings.add(block(size, at, material));
  };
  lamp([9, 0.1, 5], [0, 7, 0], 5);
  lamp([16, 1.6, 0.1], [0, 3.4, 12], 2.4);
  lamp([16, 1.6, 0.1], [0, 3.4, -12], 2.4);
  lamp([0.1, 2.4, 7], [-13, 2, 0], 2.2);
  lamp([0.1, 2.4, 7], [13, 2, 0], 2.2);
  const floor = new THREE.Mesh(new THREE.PlaneGeometry(120, 120).rotateX(-Math.PI / 2), flat('#8b929c'));
  surroundings.add(floor);
  // The same fields as createPlace returns for other kinds, but without far; an empty group takes
  // the place of the ground.
  return {
    surroundings,
    ground: new THREE.Group(),
    sun: new THREE.Vector3(-0.3, 0.95, 0.5).normalize(),
    sunny: 0.1,
  };
}

export function createPlace(kind, seed) {
  if (kind === 'hall') return createHall();
  const { ground: surface, tile, sunny, build, bays } = kinds[kind];
  const random = randomFrom(seed);
  const surroundings = new THREE.Group();
  const dome = new THREE.Mesh(new THREE.SphereGeometry(300, 32, 24), sky);
  dome.renderOrder = -1;
  surroundings.add(dome);
  const sun = new THREE.Vector3(-0.55, 0.95, 0.62).normalize();
  sky.uniforms.sun.value.copy(sun);
  sky.uniforms.cloud.value = 1 - sunny * 0.75;

  const hedges = [];
  const trees = [];
  // The ground ends at -11.9 before a building, whose front is at -12, and at -9.5 before a hedge.
  const [left, right, behind, before] = [-15, 16, build ? -11.9 : -9.5, 17];
  if (build) {
    build(surroundings, random);
    hedges.push({ centre: [0, 1, -21], half: [32, 1, 0.7], box: true });
  } else hedges.push({ centre: [0, 0.85, behind - 0.7], half: [18, 0.85, 0.7], box: true });
  // The offset of 0.7 equals the hedge's half depth, so its inner face stands on the edge of the
  // ground.
  hedges.push({ centre: [0, 0.8, before + 0.7], half: [18, 0.8, 0.7], box: true });
  hedges.push({ centre: [left - 0.7, 0.8, 0], half: [0.7, 0.8, 18], box: true });
  hedges.push({ centre: [right + 0.7, 0.8, 0], half: [0.7, 0.8, 18], box: true });
  for (let i = 0; i < 58; i++) {
    const angle = (i / 58) * Math.PI * 2 + random() * 0.2;
    const away = 27 + random() * 16;
    trees.push(...tree(random, Math.cos(angle) * away, Math.sin(angle) * away, 4.4 + random() * 4.4));
  }
  surroundings.add(foliage(random, hedges, 110, 0.1, 0.255));
  surroundings.add(foliage(random, trees, 5.5, 0.26, 0.235));

  const map = surface(random);
  const plane = (x0, x1, z0, z1) => {
    const shape = new THREE.PlaneGeometry(x1 - x0, z1 - z0).rotateX(-Math.PI / 2);
    shape.translate((x0 + x1) / 2, 0, (z0 + z1) / 2);
    const at = shape.attributes.position;
    // Coordinates come from the position in the place, so the pattern repeats every tile and runs
    // on from ground to far without a step.
    for (let i = 0; i < at.count; i++) shape.attributes.uv.setXY(i, at.getX(i) / tile, at.getZ(i) / tile);
    return shape;
  };
  const far = new THREE.Mesh(plane(-120, 120, -120, 120), flat('#b4b4b4', map));
  // Lies just below the ground, which covers the same area in the middle and would otherwise
  // flicker against it.
  far.position.y = -0.01;
  surroundings.add(far);
  const ground = new THREE.Mesh(
    plane(left, right, behind, before),
    new THREE.MeshStandardMaterial({ map, roughness: 0.92, envMapIntensity: 0.5 }),
  );
  ground.renderOrder = 1;
  ground.receiveShadow = true;
  if (bays) {
    const white = new THREE.MeshStandardMaterial({
      color: '#c9cac6',
      roughness: 0.9,
      transparent: true,
      opacity: 0.82,
    });
    for (let i = -5; i <= 5; i++) {
      const line = new THREE.Mesh(new THREE.PlaneGeometry(5.2, 0.1).rotateX(-Math.PI / 2), white);
      // Raised by 0.003 and drawn after the ground, so the paint does not flicker. As children of
      // the ground, the lines move and hide with it.
      line.position.set(0, 0.003, i * 2.7 + 1.35);
      line.receiveShadow = true;
      line.renderOrder = 2;
      ground.add(line);
    }
  }
  return { surroundings, far, ground, sun, sunny };
}
