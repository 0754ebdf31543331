// The fine parts of the cabin: screens, vents, trim, gear lever, door armrests, inner mirror.
import * as THREE from 'three';

const picture = (width, height, draw) => {
  const canvas = new OffscreenCanvas(width, height);
  draw(canvas.getContext('2d'));
  const map = new THREE.CanvasTexture(canvas);
  // Canvas colours are sRGB; without this three.js would take them as linear and show them too
  // pale.
  map.colorSpace = THREE.SRGBColorSpace;
  map.anisotropy = 8;
  return map;
};

function dial(ctx, x, y, r, turn, colour) {
  ctx.strokeStyle = '#5b6470';
  ctx.lineWidth = 5;
  ctx.beginPath();
  // Canvas angles grow clockwise from the right. The arc starts at the lower left and ends at the
  // lower right, as 7.1 is a full turn plus about 0.82, which leaves the gap at the bottom.
  ctx.arc(x, y, r, 2.3, 7.1);
  ctx.stroke();
  ctx.strokeStyle = '#e6eaee';
  ctx.lineWidth = 3;
  for (let i = 0; i <= 12; i++) {
    // Thirteen marks spread over the arc's 4.8 radians, both ends included. The middle one, i = 6,
    // comes to 4.7, almost straight up.
    const a = 2.3 + (i / 12) * 4.8;
    ctx.beginPath();
    ctx.moveTo(x + Math.cos(a) * r * 0.82, y + Math.sin(a) * r * 0.82);
    ctx.lineTo(x + Math.cos(a) * r * 0.94, y + Math.sin(a) * r * 0.94);
    ctx.stroke();
  }
  ctx.strokeStyle = colour;
  ctx.lineWidth = 6;
  ctx.beginPath();
  ctx.moveTo(x, y);
  // The needle's angle is on the same scale as the arc, not a share of it: 2.9 is an eighth of the
  // way along, (2.9 - 2.3) / 4.8.
  ctx.lineTo(x + Math.cos(turn) * r * 0.8, y + Math.sin(turn) * r * 0.8);
  ctx.stroke();
}

const screens = () =>
  picture(1300, 280, (ctx) => {
    ctx.fillStyle = '#050607';
    ctx.fillRect(0, 0, 1300, 280);
    // Map in the middle of the car
    ctx.fillStyle = '#1b2733';
    ctx.fillRect(24, 22, 560, 236);
    ctx.strokeStyle = '#3f556b';
    for (const [width, points] of [
      [
        12,
        [
          [24, 190],
          [190, 150],
          [330, 175],
          [584, 90],
        ],
      ],
      [
        7,
        [
          [150, 258],
          [190, 150],
          [250, 22],
        ],
      ],
      [
        7,
        [
          [420, 258],
          [400, 158],
          [470, 22],
        ],
      ],
      [
        5,
        [
          [24, 80],
          [225, 92],
          [440, 80],
          [584, 200],
        ],
      ],
    ]) {
      ctx.lineWidth = width;
      ctx.beginPath();
      // On an empty path lineTo only sets the starting point, so the first point needs no moveTo.
      for (const [x, y] of points) ctx.lineTo(x, y);
      ctx.stroke();
    }
    // The route reuses points of the roads above and is drawn after them, so it lies on top of
    // their lines.
    ctx.strokeStyle = '#58b4ff';
    ctx.lineWidth = 8;
    ctx.beginPath();
    for (const [x, y] of [
      [190, 258],
      [190, 150],
      [330, 175],
      [400, 158],
      [440, 80],
    ])
      ctx.lineTo(x, y);
    ctx.stroke();
    ctx.fillStyle = '#101820';
    // Covers the lowest 36 pixels of the map, whose bottom edge is at 258, so it has to be painted
    // after the roads and the route.
    ctx.fillRect(24, 222, 560, 36);
    ctx.fillStyle = '#9fb0c0';
    for (let i = 0; i < 6; i++) ctx.fillRect(62 + i * 90, 233, 34, 14);
    // Instruments behind the steering wheel
    dial(ctx, 800, 145, 102, 2.9, '#ff5a4a');
    dial(ctx, 1130, 145, 102, 2.4, '#ff5a4a');
    ctx.fillStyle = '#c9d3dc';
    ctx.fillRect(935, 70, 60, 8);
    ctx.fillRect(920, 105, 90, 26);
    ctx.fillStyle = '#5d6a76';
    for (let i = 0; i < 4; i++) ctx.fillRect(915, 155 + i * 20, 100, 7);
  });

const ventGrid = () =>
  picture(256, 80, (ctx) => {
    ctx.fillStyle = '#060607';
    ctx.fillRect(0, 0, 256, 80);
    ctx.fillStyle = '#2c2e31';
    for (let i = 0; i < 4; i++) ctx.fillRect(6, 10 + i * 17, 244, 7);
    ctx.fillStyle = '#8d9093';
    ctx.fillRect(120, 8, 12, 62);
  });

/** Adds the parts through add(name, shape, material). */
export function furnish({ dashX, dashY, half, floor }, form, materials, add) {
  const screen = screens();
  // One texture serves as both colour and glow, so bright parts of the drawing light up while the
  // black stays dark. The material must be set before a part is added under its name.
  materials.display = new THREE.MeshStandardMaterial({
    map: screen,
    emissive: '#ffffff',
    emissiveMap: screen,
    emissiveIntensity: 0.35,
    roughness: 0.12,
  });
  materials.vent = new THREE.MeshStandardMaterial({ map: ventGrid(), roughness: 0.6, envMapIntensity: 0.4 });
  // Leans a shape facing +z back by the tilt, turns it to face the seats at +x, and moves it last,
  // because the rotations go round the origin. The default of 0.12 is about 7 degrees.
  const towards = (shape, x, y, z, tilt = 0.12) =>
    shape
      .rotateX(-tilt)
      .rotateY(Math.PI / 2)
      .translate(x, y, z);
  const face = dashX + 0.185;
  add('dashboard', towards(new THREE.BoxGeometry(0.68, 0.16, 0.018), face, dashY + 0.005, -0.225), 'gloss');
  // The panel is 0.018 deep, so its front is 0.009 from its centre. At 0.0105 the picture sits
  // just ahead of it; in the same plane the two would flicker.
  add(
    'dashboard',
    towards(new THREE.PlaneGeometry(0.65, 0.14), face + 0.0105, dashY + 0.005, -0.225),
    'display',
  );
  for (const z of [half - 0.13, 0.2, -half + 0.1]) {
    add(
      'dashboard',
      towards(new THREE.BoxGeometry(0.19, 0.056, 0.01), dashX + 0.14, dashY - 0.075, z, 0),
      'chrome',
    );
    // Smaller than the chrome plate by 0.01 each way, which leaves a rim of 0.005. Its front is at
    // 0.148 against the plate's 0.145, so the grid isn't hidden behind the chrome.
    add(
      'dashboard',
      towards(new THREE.BoxGeometry(0.18, 0.046, 0.014), dashX + 0.141, dashY - 0.075, z, 0),
      'vent',
    );
  }
  add(
    'dashboard',
    new THREE.BoxGeometry(0.012, 0.014, half * 2 - 0.05).translate(dashX + 0.138, dashY - 0.125, 0),
    'alloy',
  );
  add('dashboard', towards(new THREE.BoxGeometry(0.2, 0.05, 0.02), dashX + 0.13, dashY - 0.2, 0, 0), 'gloss');
  for (const z of [-0.075, 0.075]) {
    const knob = new THREE.CylinderGeometry(0.019, 0.021, 0.024, 28).rotateZ(Math.PI / 2);
    add('dashboard', knob.translate(dashX + 0.15, dashY - 0.2, z), 'alloy');
  }

  // Upper face of the console; lever, trim and the two rings are all placed from this height.
  const top = floor + 0.325;
  const lever = new THREE.CapsuleGeometry(0.02, 0.05, 8, 20)
    .rotateZ(-0.2)
    .translate(dashX + 0.46, top + 0.085, 0);
  add('console', lever, 'wheelRim');
  add(
    'console',
    new THREE.CylinderGeometry(0.009, 0.012, 0.07, 16).translate(dashX + 0.452, top + 0.035, 0),
    'chrome',
  );
  add('console', new THREE.BoxGeometry(0.22, 0.008, 0.13).translate(dashX + 0.46, top, 0), 'gloss');
  for (const x of [0.66, 0.76]) {
    add(
      'console',
      new THREE.TorusGeometry(0.038, 0.004, 8, 32).rotateX(Math.PI / 2).translate(dashX + x, top, 0),
      'chrome',
    );
    // A circle faces +z, so it is laid flat to look upwards, and raised by 0.002 to stay clear of
    // the surface below.
    add(
      'console',
      new THREE.CircleGeometry(0.037, 32).rotateX(-Math.PI / 2).translate(dashX + x, top + 0.002, 0),
      'seam',
    );
  }

  const restY = form.spec.belt - 0.24;
  for (const side of [1, -1]) {
    // Asks the form for its width at this very spot and stays 0.07 inside it, so the armrest
    // follows bodies of different widths. The sign of side picks the door.
    const z = side * (form.width(dashX + 0.7, restY) - 0.07);
    const rest = new THREE.CapsuleGeometry(0.035, 0.5, 8, 16).rotateZ(Math.PI / 2).scale(1, 0.8, 1.5);
    add(`door card ${side > 0 ? 'left' : 'right'}`, rest.translate(dashX + 0.68, restY, z), 'dash');
    const pull = new THREE.CapsuleGeometry(0.009, 0.09, 6, 12).rotateZ(Math.PI / 2);
    add(
      `door card ${side > 0 ? 'left' : 'right'}`,
      pull.translate(dashX + 0.45, restY + 0.14, z + side * 0.02),
      'chrome',
    );
  }

  const high = form.spec.height - 0.17;
  // The windscreen slopes, so its x is looked up at the mirror's height; the mirror hangs 0.09
  // behind it.
  const at = form.screenLine(high) + 0.09;
  const mirror = new THREE.BoxGeometry(0.025, 0.062, 0.23).rotateY(0.18).translate(at, high - 0.02, 0);
  add('inner mirror', mirror, 'wheelRim');
  // The glass gets the housing's turn of 0.18 on top of the quarter turn that points it at the
  // seats. Its offset of 0.014 is just over half the housing's depth of 0.025, which keeps it in
  // front.
  add(
    'inner mirror',
    new THREE.PlaneGeometry(0.21, 0.05)
      .rotateY(Math.PI / 2 + 0.18)
      .translate(at + 0.014, high - 0.02, -0.002),
    'mirror',
  );
}
