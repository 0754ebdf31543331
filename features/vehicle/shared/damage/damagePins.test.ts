/*
 * Checks the zone tables against each other, and then the functions that turn damage records into
 * numbered pins. Expected centres are read from the table, so moving a centre doesn't break the
 * tests of the pins.
 */
import type { DamageRecord } from '@/data/listings/damageApi';
import { buildBuyerDamagePins, normalizedPanel, validPoint } from './damagePins';
import { DAMAGE_ZONES_3D, PANEL_CENTRE_POINTS, PANEL_NAME_ALIASES } from './damageZones';

const point = { fx: 0.1, fy: 0.2, fz: 0.3 };
/**
 * Needs a zone id, not an alias: "boot" has a centre here, but "tailgate" doesn't.
 */
const getCentre = (zone: string) => PANEL_CENTRE_POINTS.get(zone);

/**
 * `coords` is merged into the default coordinates, while `rest` replaces whole fields, including
 * the id.
 */
const record = (part: string, coords: object = {}, rest: object = {}): DamageRecord => ({
  id: part,
  part,
  type: 'DENT',
  size: 'MINOR',
  imageUrl: null,
  coords: { x: 1, y: 1, view: 'SIDE', ...coords },
  ...rest,
});

test('zones, centre points and aliases match each other', () => {
  const ids = DAMAGE_ZONES_3D.map(({ id }) => id);
  // 25 exterior zones, with the wheels among them, and 8 interior ones.
  expect(new Set(ids).size).toBe(33);
  const outside = DAMAGE_ZONES_3D.filter(({ category }) => category === 'exterior');
  // Fails both for an exterior zone without a centre and for a centre without an exterior zone.
  expect(outside.map(({ id }) => id).sort()).toEqual([...PANEL_CENTRE_POINTS.keys()].sort());
  for (const { box } of outside) expect(validPoint(box)).toBe(true);
  for (const zone of PANEL_NAME_ALIASES.values()) expect(ids).toContain(zone);
  // The nearside is on the left, and the offside mirrors it.
  for (const [id, { fx, fy, fz }] of PANEL_CENTRE_POINTS) {
    // "nsf-wing" becomes "osf-wing", and "front-left-door" becomes "front-right-door". Ids on the
    // offside or the centre line don't change and are skipped.
    const other = id.replace(/^ns/, 'os').replace('left', 'right');
    if (other === id) continue;
    expect(fx).toBeLessThan(0.5);
    expect(getCentre(other)).toEqual({ fx: expect.closeTo(1 - fx), fy, fz });
  }
});

test.each([
  ['Boot_Lid', 'boot'],
  [' Front  Bumper', 'front-bumper'],
  ['ns_sill', 'ns-sill'],
  ['constructor', 'constructor'],
  ['engine bay', 'engine-bay'],
])('normalises the part %s to %s', (part, zone) => {
  expect(normalizedPanel(part)).toBe(zone);
});

test.each<[string, string | null | undefined, string | null | undefined, boolean]>([
  ['a body type that has the same model', 'SUV', 'Crossover', true],
  ['a space instead of an underscore', 'STATION_WAGON', 'station wagon', true],
  ['a body type that has another model', 'SUV', 'Hatchback', false],
  ['an unknown body type, which has the sedan model', 'SUV', 'constructor', false],
  ['no saved body type', undefined, 'Hatchback', true],
  ['no current body type', 'SUV', null, true],
])('decides whether a saved point is valid with %s', (_, referenceBodyType, bodyType, isKept) => {
  // The extra field `more` must not get into the pin, which copies just the three fractions.
  const [pin] = buildBuyerDamagePins(
    [record('roof', { surfacePoint: { ...point, more: 1 }, referenceBodyType })],
    bodyType,
  );
  expect(pin).toMatchObject({ approximate: !isKept });
  // A rejected point is replaced by the centre of the roof, which also makes the pin approximate.
  expect(pin?.point).toEqual(isKept ? point : getCentre('roof'));
});

test.each([
  [{ fx: 0, fy: 0, fz: 1 }, true],
  [{ fx: 1.2, fy: 0, fz: 0 }, false],
  [{ fx: 0, fy: Number.NaN, fz: 0 }, false],
  [{ fx: 0, fy: 0 }, false],
  [{ fx: '0', fy: 0, fz: 0 }, false],
  [null, false],
])('the point %j is valid: %s', (value, isValid) => {
  // Both limits, 0 and 1, are valid. NaN fails every comparison, and numbers in strings aren't
  // accepted.
  expect(validPoint(value)).toBe(isValid);
});

test('leaves out damage without a position on the model, but counts it', () => {
  // The dashboard is a zone without a centre, so it gets no pin, but the others keep the numbers 2
  // and 3. "engine bay" isn't a zone at all and still gets a pin, thanks to its saved point.
  const pins = buildBuyerDamagePins(
    [
      record('dashboard'),
      record('tailgate', {}, { type: 'Scratch - By the handle', imageUrl: 'https://files.example/a.jpg' }),
      record('engine bay', { surfacePoint: point }, { id: undefined, type: undefined }),
    ],
    'SUV',
  );
  // The generated id uses the index from 0 and the number counts from 1, so the third record has
  // "damage-2" and 3. `zone` keeps the part as written, even where an alias led to the centre.
  expect(pins).toEqual([
    {
      id: 'tailgate',
      number: 2,
      zone: 'tailgate',
      point: getCentre('boot'),
      type: 'SCRATCH',
      hasPhoto: true,
      approximate: true,
    },
    {
      id: 'damage-2',
      number: 3,
      zone: 'engine bay',
      point,
      type: '',
      hasPhoto: false,
      approximate: false,
    },
  ]);
});
