/*
 * Makes up plausible damage for a vehicle from a fixed table of marks. Damage is created without
 * pictures, and withDamagePhotos fills in the image URLs once the pictures are known, finding each
 * mark's table row again by its part. The grade depends on nothing but the number of marks.
 */
import type { Random } from '../kit/random';
import type { Damage } from '../listings/records';

/**
 * The part has to be unique among the marks, because withDamagePhotos uses it as the key.
 */
type Row = [
  part: string,
  type: string,
  view: Damage['coords']['view'],
  position: number[],
  /** Index of the photo that shows the damage, if there is one. */
  photo: number | null,
  description: string,
];

/**
 * The position is x and y on the drawing, then fx, fy and fz on the 3D model. Marks without a place on the
 * model are inside the vehicle or not on a panel.
 */
const marks: Row[] = [
  ['front-bumper', 'OTHER', 'FRONT', [50, 12, 0.42, 0.24, 0.98], 3, 'a few stone chips on the front bumper'],
  ['rear-bumper', 'SCRATCH', 'REAR', [50, 88, 0.66, 0.24, 0.02], 2, 'a scratch on the rear bumper'],
  ['nsf-wheel', 'SCUFF', 'SIDE', [88, 42, 0.05, 0.19, 0.74], 1, 'kerb marks on the nearside front alloy'],
  ['osr-wheel', 'SCUFF', 'SIDE', [12, 58, 0.95, 0.19, 0.27], null, 'a scuffed offside rear alloy'],
  [
    'front-left-door',
    'DENT',
    'SIDE',
    [85, 50, 0.07, 0.5, 0.55],
    1,
    'a small car-park dent in the passenger door',
  ],
  [
    'rear-right-door',
    'SCRATCH',
    'REAR',
    [18, 70, 0.93, 0.46, 0.36],
    null,
    'a light scratch on the offside rear door',
  ],
  ['bonnet', 'OTHER', 'FRONT', [50, 28, 0.55, 0.65, 0.82], 0, 'stone chips along the edge of the bonnet'],
  ['nsr-quarter', 'DENT', 'REAR', [88, 74, 0.09, 0.5, 0.17], null, 'a crease above the nearside rear wheel'],
  ['os-sill', 'SCRATCH', 'SIDE', [12, 62, 0.93, 0.2, 0.45], null, 'scratches along the offside sill'],
  ['driver-seat', 'OTHER', 'INTERIOR', [50, 32], 6, "a small tear in the driver's seat"],
  ['dashboard', 'SCRATCH', 'INTERIOR', [50, 10], 5, 'a phone holder’s mark on the dashboard'],
  ['number plate', 'CRACK', 'FRONT', [50, 50], null, 'a cracked holder behind the number plate'],
];

/**
 * The damage and the descriptions come from the same picked rows, so entries with the same index
 * belong together.
 */
export function createRandomDamage(random: Random, count: number, bodyType: string) {
  const chosen = random.pickSome(marks, count);
  const damage = chosen.map(([part, type, view, position, , text]): Damage => {
    // The zeros for a two-number position such as [50, 32] never reach the result: the length
    // check below leaves out the model position altogether.
    const [x = 0, y = 0, fx = 0, fy = 0, fz = 0] = position;
    const modelPosition = { surfacePoint: { fx, fy, fz }, referenceBodyType: bodyType };
    return {
      id: random.id(),
      part,
      type: `${type} - ${text.charAt(0).toUpperCase()}${text.slice(1)}`,
      size: 'MODERATE',
      coords: { x, y, view, ...(position.length > 2 && modelPosition) },
      imageUrl: null,
    };
  });
  return { damage, descriptions: chosen.map((row) => row[5]) };
}

export const withDamagePhotos = (damage: Damage[], pictures: string[]): Damage[] =>
  damage.map((mark) => {
    // Element 4 of a row is the photo index.
    const photo = marks.find(([part]) => part === mark.part)?.[4];
    // Index -1 finds nothing, so a mark without a photo gets null, as does one whose index is
    // beyond the pictures supplied. Using ?? keeps index 0, which the bonnet has.
    return { ...mark, imageUrl: pictures[photo ?? -1] ?? null };
  });

/**
 * Each limit that the count exceeds adds one to the grade. Four marks exceed 1 and 3, which gives
 * 1 + 2 = 3; eight or more exceed all the limits and give 5.
 */
const gradeLimits = [1, 3, 5, 7];

/** 1 is the best grade, 5 the worst. */
export const gradeOf = (marksCount: number) => 1 + gradeLimits.filter((limit) => marksCount > limit).length;
