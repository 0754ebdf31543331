import type { Damage } from '../records/listings';
import type { Random } from './random';

type Row = [part: string, type: string, view: Damage['coords']['view'], place: number[], words: string];

/** Marks that used vehicles have: where they are, on a drawing (x, y) and on the 3D model (fx, fy, fz). */
const marks: Row[] = [
  ['front-bumper', 'OTHER', 'FRONT', [50, 12, 0.42, 0.24, 0.98], 'a few stone chips on the front bumper'],
  ['rear-bumper', 'SCRATCH', 'REAR', [50, 88, 0.66, 0.24, 0.02], 'a scratch on the rear bumper'],
  ['nsf-wheel', 'SCUFF', 'SIDE', [88, 42, 0.05, 0.19, 0.74], 'kerb marks on the nearside front alloy'],
  ['osr-wheel', 'SCUFF', 'SIDE', [12, 58, 0.95, 0.19, 0.27], 'a scuffed offside rear alloy'],
  [
    'front-left-door',
    'DENT',
    'SIDE',
    [85, 50, 0.07, 0.5, 0.55],
    'a small car-park dent in the passenger door',
  ],
  [
    'rear-right-door',
    'SCRATCH',
    'REAR',
    [18, 70, 0.93, 0.46, 0.36],
    'a light scratch on the offside rear door',
  ],
  ['bonnet', 'OTHER', 'FRONT', [50, 28, 0.55, 0.65, 0.82], 'stone chips along the edge of the bonnet'],
  ['nsr-quarter', 'DENT', 'REAR', [88, 74, 0.09, 0.5, 0.17], 'a crease above the nearside rear wheel'],
  ['os-sill', 'SCRATCH', 'SIDE', [12, 62, 0.93, 0.2, 0.45], 'scratches along the offside sill'],
];

/** Some of the marks, as the seller reported them. */
export function damageOf(random: Random, count: number, bodyType: string) {
  const chosen = random.some(marks, count);
  const damage = chosen.map(([part, type, view, place, words]): Damage => {
    const [x = 0, y = 0, fx = 0, fy = 0, fz = 0] = place;
    return {
      id: random.id(),
      part,
      type: `${type} - ${words.charAt(0).toUpperCase()}${words.slice(1)}`,
      size: 'MODERATE',
      coords: { x, y, view, surfacePoint: { fx, fy, fz }, referenceBodyType: bodyType },
      imageUrl: null,
    };
  });
  return { damage, words: chosen.map((row) => row[4]) };
}

const gradeLimits = [1, 3, 5, 7];

/** The fewer marks, the better: 1 is the best grade and 5 the worst. */
export const gradeOf = (marksCount: number) => 1 + gradeLimits.filter((limit) => marksCount > limit).length;
