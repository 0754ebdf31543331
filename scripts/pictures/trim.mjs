// What is fastened to the front and the rear: lamp lenses, emblems, plates, exhausts; and the tyres' contact.
import * as THREE from 'three';
import { createPlate } from './plate.mjs';

/**
 * Points are [radius, height] around the y axis, so callers turn the result by a quarter to lay it
 * along x.
 */
const lathe = (points, segments) =>
  new THREE.LatheGeometry(
    points.map(([a, b]) => new THREE.Vector2(a, b)),
    segments,
  );

/** Adds the parts through add(name, shape, material). */
export function trimEnds(form, look, add) {
  const { front, rear, bed } = form.spec;
  for (const [z, y, r] of front.projectors ?? []) {
    const [x] = form.onFront(y, z);
    for (const side of [1, -1]) {
      const bowl = lathe(
        [
          [r * 1.25, 0],
          [r * 1.2, 0.012],
          [r, 0.008],
          [r * 0.95, -0.02],
        ],
        28,
      ).rotateZ(Math.PI / 2);
      const ball = new THREE.SphereGeometry(r * 0.95, 24, 16).scale(0.45, 1, 1);
      add('headlamp', bowl.translate(x + 0.04, y, side * z), 'chrome');
      add('headlamp', ball.translate(x + 0.045, y, side * z), 'mirror');
    }
  }

  const emblem = (name, y, reach, direction) => {
    // Two samples 4 cm apart give the slope of the body at the badge: if the upper one lies 1 cm
    // further along x, the tilt is atan2(0.01, 0.04), about 14 degrees.
    const low = reach(y - 0.02, 0)[0];
    const high = reach(y + 0.02, 0)[0];
    const tilt = Math.atan2(high - low, 0.04);
    // Both discs share a centre, and the smaller one is 1.5 mm thicker, so it stands 0.75 mm proud
    // of the chrome and leaves a ring around itself.
    for (const [r, depth, material] of [
      [0.042, 0.008, 'chrome'],
      [0.033, 0.0095, 'gloss'],
    ]) {
      // The cylinder's axis starts along y. The turn lays it along x, less the tilt, so that it
      // stands square to the body; direction then pushes the disc outwards, towards -x in front
      // and +x behind.
      const disc = new THREE.CylinderGeometry(r, r, depth, 40)
        .rotateZ(Math.PI / 2 - tilt)
        .translate((low + high) / 2 + direction * 0.004, y, 0);
      add(name, disc, material);
    }
  };
  emblem('front emblem', front.badge, form.onFront, -1);
  if (!bed) emblem('rear emblem', rear.badge, form.onRear, 1);

  if (rear.plate > 0.6) {
    const y = rear.plate + 0.082;
    const [x] = form.onRear(y, 0.15);
    add(
      'tailgate handle',
      new THREE.BoxGeometry(0.02, 0.026, 0.56).translate(x + 0.002, y, 0),
      look.strip ?? 'gloss',
    );
  }
  if (look.exhaust) {
    const y = form.spec.sill + 0.035;
    const x = form.onRear(y + 0.06, 0.5)[0] - 0.05;
    for (const z of look.exhaust) {
      // The turn sends the profile's +y end to the rear. Scaling comes after it, so it squashes
      // the opening into a wide oval, and before the translation, which it would otherwise stretch
      // too.
      const pipe = lathe(
        [
          [0.03, -0.1],
          [0.036, 0.02],
          [0.033, 0.022],
          [0.029, -0.08],
        ],
        28,
      )
        .rotateZ(-Math.PI / 2)
        .scale(1, 0.85, 1.25)
        .translate(x, y, z);
      add('exhaust', pipe, 'chrome');
    }
  }
}

/**
 * Returns the two plates without adding them; the caller puts them into the group.
 */
export function plates(form, text) {
  const { front, rear } = form.spec;
  const ahead = createPlate(text, false);
  ahead.position.set(form.onFront(front.plate, 0.12)[0] - 0.012, front.plate, 0);
  ahead.rotation.y = -Math.PI / 2;
  const behind = createPlate(text, true);
  const low = form.onRear(rear.plate - 0.05, 0.12)[0];
  const high = form.onRear(rear.plate + 0.05, 0.12)[0];
  behind.position.set((low + high) / 2 + 0.01, rear.plate, 0);
  behind.rotation.y = Math.PI / 2;
  // Turns about the plate's own x axis, after the turn to the rear. If the body stands 2 cm
  // further out below than above, the top leans forwards by atan2(0.02, 0.1), about 11 degrees.
  behind.rotateX(-Math.atan2(low - high, 0.1));
  return [ahead, behind];
}

/**
 * One material serves the patches of all wheels and vehicles, so changing or disposing of it
 * touches every one of them.
 */
let shade;
/** The dark patch where a tyre meets the ground, finer than a shadow map can draw it. */
export function contact(x, z, width) {
  // Drawn on the first call, so the canvas is not needed before then.
  if (!shade) {
    const canvas = new OffscreenCanvas(128, 128);
    const ctx = canvas.getContext('2d');
    const fade = ctx.createRadialGradient(64, 64, 10, 64, 64, 62);
    fade.addColorStop(0, 'rgba(4,4,5,1)');
    fade.addColorStop(0.55, 'rgba(4,4,5,0.72)');
    fade.addColorStop(1, 'rgba(4,4,5,0)');
    ctx.fillStyle = fade;
    ctx.fillRect(0, 0, 128, 128);
    shade = new THREE.MeshBasicMaterial({
      map: new THREE.CanvasTexture(canvas),
      transparent: true,
      depthWrite: false,
    });
  }
  // The patch is wider than the tyre so that its faded edge shows: a width of 0.22 gives 0.374. It
  // floats 4 mm up to keep clear of the ground plane.
  const patch = new THREE.Mesh(new THREE.PlaneGeometry(0.46, width * 1.7).rotateX(-Math.PI / 2), shade);
  patch.position.set(x, 0.004, z);
  patch.renderOrder = 3;
  patch.name = 'contact';
  return patch;
}
