/*
 * Keeps the damage zones as compact tables and turns them into the objects and maps that other
 * code looks up by zone id. There are two separate sets of 3D points: `box` finds the zone for a
 * tap, and the panel centres place damage that has no valid saved point. Points are fractions from
 * 0 to 1: `fx` runs from nearside to offside, `fy` from bottom to top and `fz` from rear to front.
 * An exterior zone needs a row and a centre with the same id, and an alias must lead to an
 * existing id.
 */
import type { DiagramPosition, SurfacePoint } from '@/data/listings/damageApi';

interface DamageZone {
  /** Also used as the `part` of a `DamageRecord`. */
  id: string;
  /**
   * Shown by `formatPart` when the part of a record is exactly the zone's id.
   */
  label: string;
  /**
   * Follows from the section: all but "Interior" count as exterior, so the wheels do too.
   */
  category: 'exterior' | 'interior';
  /**
   * Taken from the array below, so a new section there is a type error until `rows` has an entry
   * for it.
   */
  section: (typeof DAMAGE_ZONE_SECTIONS)[number];
  /** A point on the 3D model. A tap selects the zone with the nearest point. Interior zones have none. */
  box?: SurfacePoint;
  /**
   * Not on the scale of `box`: the table uses whole numbers from 10 to 88, which belong to the
   * given view. Neither can be derived from the other, as "ns-headlight" has x = 25 with fx =
   * 0.15, but "ns-sill" has x = 88 with fx = 0.06.
   */
  coords: DiagramPosition;
}

/**
 * Also sets the order of `DAMAGE_ZONES_3D`. `as const` keeps the exact names, which the type of
 * `section` relies on.
 */
export const DAMAGE_ZONE_SECTIONS = [
  'Exterior — Front',
  'Exterior — Windscreens & Roof',
  'Exterior — Doors & Sills',
  'Exterior — Rear',
  'Wheels',
  'Interior',
] as const;

/** The position of an area that the seller has typed instead of choosing a zone. */
export const CUSTOM_ZONE_COORDS: DiagramPosition = { x: 50, y: 50, view: 'FRONT' };

/**
 * The fixed length makes a missing or extra number in the tables a type error, but swapped numbers
 * go unnoticed.
 */
type Coordinates = [fx: number, fy: number, fz: number];
/**
 * Interior rows end after the diagram position, which leaves their zones without a `box`.
 */
type Row = [
  id: string,
  label: string,
  diagram: [x: number, y: number, view: DiagramPosition['view']],
  box?: Coordinates,
];

/**
 * Gives the bare numbers their names: [0.5, 0.97, 0.5] for the roof means the middle, near the
 * top, halfway along.
 */
const toSurfacePoint = ([fx, fy, fz]: Coordinates): SurfacePoint => ({ fx, fy, fz });

// biome-ignore format: a table
const rows: Record<DamageZone['section'], Row[]> = {
  'Exterior — Front': [
    ['front-bumper', 'Front Bumper', [50, 12, 'FRONT'], [0.5, 0.13, 1]],
    ['ns-headlight', 'Headlight (NS)', [25, 20, 'FRONT'], [0.15, 0.32, 0.92]],
    ['os-headlight', 'Headlight (OS)', [75, 20, 'FRONT'], [0.85, 0.32, 0.92]],
    ['bonnet', 'Bonnet / Hood', [50, 28, 'FRONT'], [0.5, 0.41, 0.8]],
    ['nsf-wing', 'Front Wing / Qtr NS', [15, 32, 'FRONT'], [0.12, 0.35, 0.72]],
    ['osf-wing', 'Front Wing / Qtr OS', [85, 32, 'FRONT'], [0.88, 0.35, 0.72]],
  ],
  'Exterior — Windscreens & Roof': [
    ['windshield', 'Windscreen (Front)', [50, 38, 'FRONT'], [0.5, 0.69, 0.63]],
    ['rear-windshield', 'Windscreen (Rear)', [50, 76, 'REAR'], [0.5, 0.62, 0.08]],
    ['roof', 'Roof', [50, 50, 'TOP'], [0.5, 0.97, 0.5]],
  ],
  'Exterior — Doors & Sills': [
    ['front-right-door', 'Door OSF (Front OS)', [15, 50, 'SIDE'], [0.92, 0.44, 0.57]],
    ['front-left-door', 'Door NSF (Front NS)', [85, 50, 'SIDE'], [0.08, 0.44, 0.57]],
    ['rear-right-door', 'Door OSR (Rear OS)', [18, 70, 'REAR'], [0.92, 0.44, 0.33]],
    ['rear-left-door', 'Door NSR (Rear NS)', [82, 70, 'REAR'], [0.08, 0.44, 0.33]],
    ['ns-sill', 'Sill (NS)', [88, 62, 'SIDE'], [0.06, 0.12, 0.4]],
    ['os-sill', 'Sill (OS)', [12, 62, 'SIDE'], [0.94, 0.12, 0.4]],
  ],
  'Exterior — Rear': [
    ['nsr-quarter', 'Rear Qtr Panel (NS)', [88, 74, 'REAR'], [0.1, 0.45, 0.2]],
    ['osr-quarter', 'Rear Qtr Panel (OS)', [12, 74, 'REAR'], [0.9, 0.45, 0.2]],
    ['boot', 'Boot / Trunk Lid', [50, 80, 'REAR'], [0.5, 0.41, 0.14]],
    ['ns-rear-light', 'Rear Light (NS)', [25, 84, 'REAR'], [0.15, 0.35, 0.05]],
    ['os-rear-light', 'Rear Light (OS)', [75, 84, 'REAR'], [0.85, 0.35, 0.05]],
    ['rear-bumper', 'Rear Bumper', [50, 88, 'REAR'], [0.5, 0.13, 0]],
  ],
  'Wheels': [
    ['nsf-wheel', 'Wheel NSF', [88, 42, 'SIDE'], [0.08, 0.05, 0.62]],
    ['osf-wheel', 'Wheel OSF', [12, 42, 'SIDE'], [0.92, 0.05, 0.62]],
    ['nsr-wheel', 'Wheel NSR', [88, 58, 'SIDE'], [0.08, 0.05, 0.22]],
    ['osr-wheel', 'Wheel OSR', [12, 58, 'SIDE'], [0.92, 0.05, 0.22]],
  ],
  'Interior': [
    ['dashboard', 'Dashboard', [50, 10, 'INTERIOR']],
    ['steering-wheel', 'Steering Wheel', [50, 21, 'INTERIOR']],
    ['driver-seat', "Driver's Seat (OS)", [50, 32, 'INTERIOR']],
    ['passenger-seat', "Passenger's Seat (NS)", [50, 43, 'INTERIOR']],
    ['rear-seat', 'Rear Seats', [50, 54, 'INTERIOR']],
    ['centre-console', 'Centre Console', [50, 65, 'INTERIOR']],
    ['headlining', 'Headlining / Roof Lining', [50, 76, 'INTERIOR']],
    ['boot-interior', 'Boot Interior', [50, 87, 'INTERIOR']],
  ],
};

/**
 * Joins the rows of all sections, in the order of the sections and then of the table. The check of
 * `box` is needed for interior rows, as destructuring undefined in `toSurfacePoint` would throw.
 * The "roof" row becomes an exterior zone with the box { fx: 0.5, fy: 0.97, fz: 0.5 } and the
 * coords { x: 50, y: 50, view: 'TOP' }.
 */
export const DAMAGE_ZONES_3D: readonly DamageZone[] = DAMAGE_ZONE_SECTIONS.flatMap((section) =>
  rows[section].map(([id, label, [x, y, view], box]) => ({
    id,
    label,
    category: section === 'Interior' ? 'interior' : 'exterior',
    section,
    box: box && toSurfacePoint(box),
    coords: { x, y, view },
  })),
);

// biome-ignore format: a table
const centres: [id: string, ...centre: Coordinates][] = [
  ['front-bumper', 0.5, 0.23, 0.98],
  ['ns-headlight', 0.23, 0.43, 0.96],
  ['os-headlight', 0.77, 0.43, 0.96],
  ['bonnet', 0.5, 0.65, 0.79],
  ['nsf-wing', 0.08, 0.48, 0.76],
  ['osf-wing', 0.92, 0.48, 0.76],
  ['windshield', 0.5, 0.77, 0.65],
  ['rear-windshield', 0.5, 0.78, 0.35],
  ['roof', 0.5, 0.96, 0.5],
  ['front-left-door', 0.07, 0.5, 0.58],
  ['front-right-door', 0.93, 0.5, 0.58],
  ['rear-left-door', 0.07, 0.5, 0.35],
  ['rear-right-door', 0.93, 0.5, 0.35],
  ['ns-sill', 0.07, 0.19, 0.5],
  ['os-sill', 0.93, 0.19, 0.5],
  ['nsr-quarter', 0.08, 0.49, 0.22],
  ['osr-quarter', 0.92, 0.49, 0.22],
  ['boot', 0.5, 0.53, 0.08],
  ['ns-rear-light', 0.24, 0.42, 0.03],
  ['os-rear-light', 0.76, 0.42, 0.03],
  ['rear-bumper', 0.5, 0.22, 0.02],
  ['nsf-wheel', 0.05, 0.19, 0.74],
  ['osf-wheel', 0.95, 0.19, 0.74],
  ['nsr-wheel', 0.05, 0.19, 0.27],
  ['osr-wheel', 0.95, 0.19, 0.27],
];

/** The centre of each exterior panel, for damage without an exact position. */
export const PANEL_CENTRE_POINTS: ReadonlyMap<string, SurfacePoint> = new Map(
  centres.map(([id, ...centre]) => [id, toSurfacePoint(centre)]),
);

/** Other names for panels, and the ids of their zones. */
export const PANEL_NAME_ALIASES: ReadonlyMap<string, string> = new Map([
  ['boot lid', 'boot'],
  ['trunk', 'boot'],
  ['trunk lid', 'boot'],
  ['tailgate', 'boot'],
  ['rear hatch', 'boot'],
  ['back bumper', 'rear-bumper'],
  ['rear bumper', 'rear-bumper'],
  ['front bumper', 'front-bumper'],
  ['hood', 'bonnet'],
  ['bonnet hood', 'bonnet'],
  ['windscreen', 'windshield'],
  ['front windscreen', 'windshield'],
  ['rear windscreen', 'rear-windshield'],
  ['rear window', 'rear-windshield'],
  ['front left door', 'front-left-door'],
  ['front right door', 'front-right-door'],
  ['rear left door', 'rear-left-door'],
  ['rear right door', 'rear-right-door'],
]);
