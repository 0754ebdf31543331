// Paint, glass, metal and rubber.
import * as THREE from 'three';

/**
 * Draws one tile that repeats in both directions. Any kind other than 'diamond' and 'upright'
 * gives level bars, which is how the default 'bars' works.
 */
function meshPattern(kind) {
  const canvas = new OffscreenCanvas(128, 128);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = '#030303';
  ctx.fillRect(0, 0, 128, 128);
  ctx.strokeStyle = '#3a3c3f';
  ctx.lineWidth = 13;
  ctx.beginPath();
  if (kind === 'diamond') {
    // The lines at -128 and 128 only touch the corners of the tile. Without them the wide strokes
    // would be cut off where four tiles meet.
    for (const d of [-128, 0, 128]) {
      ctx.moveTo(d - 10, -10);
      ctx.lineTo(d + 138, 138);
      ctx.moveTo(d + 138, -10);
      ctx.lineTo(d - 10, 138);
    }
  } else if (kind === 'upright') {
    // 32 and 96 lie 64 apart, and so do 96 and the next tile's 32, so the spacing stays even
    // across the joint.
    for (const x of [32, 96]) {
      ctx.moveTo(x, 0);
      ctx.lineTo(x, 128);
    }
  } else {
    for (const y of [32, 96]) {
      ctx.moveTo(0, y);
      ctx.lineTo(128, y);
    }
  }
  ctx.stroke();
  const map = new THREE.CanvasTexture(canvas);
  map.wrapS = map.wrapT = THREE.RepeatWrapping;
  // The canvas holds sRGB colours. Read as linear values they would come out too pale.
  map.colorSpace = THREE.SRGBColorSpace;
  map.anisotropy = 8;
  return map;
}

// Tinted glass keeps its full reflection while it lets some of what is behind it through.
const tinted = (colour, opacity, roughness = 0.02) =>
  new THREE.MeshPhysicalMaterial({
    color: colour,
    roughness,
    specularIntensity: 1,
    ior: 1.52,
    transparent: true,
    opacity,
    depthWrite: false,
    blending: THREE.CustomBlending,
    blendSrc: THREE.OneFactor,
    blendDst: THREE.OneMinusSrcAlphaFactor,
  });

/**
 * Each call makes a new set, so changing a material touches one vehicle only. The keys are the
 * names by which parts ask for their material. An `insert` of null takes the seat colour, while
 * leaving it out gives the default grey.
 */
export function createMaterials({
  paint,
  upperPaint = paint,
  metallic = 0.55,
  trim = '#1b1c1e',
  grille = 'bars',
  alloy = '#b9bcc0',
  seat = '#2a2c30',
  insert = '#3d4046',
}) {
  // `more` is spread last, so it can add to or replace the values before it.
  const matt = (color, roughness, more) => new THREE.MeshStandardMaterial({ color, roughness, ...more });
  const both = { side: THREE.DoubleSide };
  // Without metalness the base is rougher, 0.55 against 0.42. The clear coat on top gives the
  // sharp reflections in both cases.
  const lacquer = (color, metalness) =>
    new THREE.MeshPhysicalMaterial({
      color,
      metalness,
      roughness: metalness ? 0.42 : 0.55,
      clearcoat: 1,
      clearcoatRoughness: 0.025,
    });
  // `paint` and `upperPaint` are separate objects even when their colours match. The cabin views
  // find the painted body by comparing with `paint` itself, so parts must share that object and
  // not a clone. `mesh` is white so that its pattern shows in its own colours.
  return {
    paint: lacquer(paint, metallic),
    upperPaint: lacquer(upperPaint, 0),
    gloss: new THREE.MeshPhysicalMaterial({
      color: '#040405',
      roughness: 0.06,
      specularIntensity: 0.75,
      side: THREE.DoubleSide,
    }),
    plastic: matt(trim, 0.72, both),
    seam: matt('#050505', 1, { envMapIntensity: 0.05 }),
    underside: matt('#08090a', 0.95, { envMapIntensity: 0.1, ...both }),
    chrome: matt('#d4d6d8', 0.12, { metalness: 1, ...both }),
    mirror: matt('#9aa4aa', 0.04, { metalness: 1 }),
    windscreen: tinted('#040606', 0.66),
    glass: tinted('#040606', 0.8),
    darkGlass: tinted('#020303', 0.96),
    lens: tinted('#0a0b0c', 0.1, 0.03),
    redLens: tinted('#7a0508', 0.62, 0.05),
    lampInner: matt('#4a4d50', 0.3, { metalness: 0.9 }),
    lampBezel: matt('#17181a', 0.35, { metalness: 0.3, ...both }),
    daylight: matt('#ffffff', 0.4, { emissive: '#f4f8ff', emissiveIntensity: 0.85 }),
    redLight: matt('#b30a10', 0.35, { emissive: '#ff1a1a', emissiveIntensity: 0.35 }),
    tailLamp: matt('#8c0a0f', 0.18),
    amber: matt('#d9771a', 0.4),
    mesh: matt('#ffffff', 0.6, { map: meshPattern(grille) }),
    fabric: matt('#17181b', 0.95),
    lining: matt('#33353a', 0.95, { envMapIntensity: 0.15 }),
    headliner: matt('#a9a8a3', 0.95, { envMapIntensity: 0.15 }),
    seat: matt(seat, 0.6, { envMapIntensity: 0.4 }),
    seatInsert: matt(insert ?? seat, 0.9, { envMapIntensity: 0.2 }),
    dash: matt('#1b1c1f', 0.7, { envMapIntensity: 0.3 }),
    wheelRim: matt('#101113', 0.55, { envMapIntensity: 0.4 }),
    tyre: matt('#202124', 0.86, { envMapIntensity: 0.5 }),
    alloy: matt(alloy, 0.3, { metalness: 0.85 }),
    steel: matt('#9b9da0', 0.5, { metalness: 0.5 }),
    disc: matt('#8d9092', 0.4, { metalness: 0.9, ...both }),
    pipe: matt('#a9a296', 0.22, { metalness: 1 }),
    silencer: matt('#3a3d41', 0.35, { metalness: 0.8 }),
    luggage: matt('#33363a', 0.5, { metalness: 0.2 }),
    canvas: matt('#a9a69d', 0.95, both),
    awning: matt('#3b3f45', 0.5, { metalness: 0.3 }),
    caliper: matt('#2c2e31', 0.5, { metalness: 0.4 }),
  };
}
