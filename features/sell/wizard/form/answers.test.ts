import { nativeScheduledStartIsValid, parseNativeAuctionLocalStart } from './auctionStart';
import { damageEntryToRecord, damageRecordToEntry, suggestDamageZone } from './damageEntries';
import { faultDeclarationError, isNoKnownFaults } from './faultDeclarations';
import { normalizeNativeBodyType, normalizeNativeTransmission } from './vehicleValues';

test.each([
  ['None.', true, null],
  ['no known electrical issues', true, null],
  ['NO FAULTS!', true, null],
  ['no faults found', false, null],
  ['Noise from the gearbox', false, null],
  ['Yes, oil leak', false, null],
  ['Yes - faults', false, 'Yes alone'],
  ['y.', false, 'Yes alone'],
  [' not declared by seller ', false, 'select No known faults'],
  ['', false, 'select No known faults'],
])('the fault declaration "%s" means no known faults: %s', (text, isNone, errorText) => {
  expect(isNoKnownFaults(text)).toBe(isNone);
  const error = faultDeclarationError(text, 'mechanical');
  if (errorText) expect(error).toContain(errorText);
  else expect(error).toBeNull();
});

test.each([
  ['Saloon', 'CAR', 'SEDAN'],
  ['station-wagon', undefined, 'STATION_WAGON'],
  ['HGV_BOX', 'HGV', 'HGV_BOX'],
  ['HGV_BOX', 'CAR', ''],
  ['SUV', 'MOTORCYCLE', ''],
  ['constructor', 'CAR', ''],
])('the body type "%s" of a %s becomes "%s"', (word, vehicleType, code) => {
  expect(normalizeNativeBodyType(word, vehicleType)).toBe(code);
});

test.each([
  ['Semi-Auto', 'SEMI_AUTOMATIC'],
  ['automatic ', 'AUTOMATIC'],
  ['constructor', ''],
  [7, ''],
])('the gearbox "%s" becomes "%s"', (word, code) => {
  expect(normalizeNativeTransmission(word)).toBe(code);
});

test('accepts valid local start times that are more than a minute ahead', () => {
  const start = parseNativeAuctionLocalStart(' 2031-06-01T09:30 ');
  expect(start).toEqual(new Date(2031, 5, 1, 9, 30));
  for (const text of ['2031-02-30 10:00', '2031-06-01 24:00', '2031-6-1 10:00', '']) {
    expect(parseNativeAuctionLocalStart(text)).toBeNull();
  }
  const before = (milliseconds: number) =>
    nativeScheduledStartIsValid('2031-06-01 09:30', Number(start) - milliseconds);
  expect([before(60_000), before(60_001)]).toEqual([false, true]);
});

test.each([
  [{ fx: 0.5, fy: 0.13, fz: 1 }, 'Front Bumper'],
  [{ fx: 0.5, fy: 0.41, fz: 0.5 }, 'Windscreen (Front)'],
])('a tap at %j suggests the panel %s', (point, zone) => {
  expect(suggestDamageZone(point)).toBe(zone);
});

test('returns unedited damage records unchanged', () => {
  const coords = { x: 12, y: 20, view: 'FRONT' as const };
  const record = {
    id: 'd1',
    part: 'bonnet',
    type: 'scratch - Near the handle',
    size: 'LARGE',
    coords,
    imageUrl: null,
  };
  const entry = damageRecordToEntry(record);
  expect(entry).toMatchObject({ zone: 'Bonnet / Hood', type: 'SCRATCH', description: 'Near the handle' });
  expect(damageEntryToRecord(entry)).toEqual(record);
  expect(damageRecordToEntry({ ...record, type: 'Paint fade' })).toMatchObject({
    type: 'OTHER',
    description: 'Paint fade',
  });
  const strange = { ...coords, view: 'BELOW', surfacePoint: { fx: 1.2, fy: 0, fz: 0 } } as never;
  expect(damageRecordToEntry({ ...record, coords: strange })).not.toHaveProperty(['coords']);
});

test('converts a new damage entry to a record', () => {
  const entry = { id: 'd2', zone: 'Engine bay', type: 'DENT' as const, description: ' small ' };
  expect(damageEntryToRecord(entry)).toEqual({
    id: 'd2',
    part: 'Engine bay',
    type: 'DENT - small',
    size: 'MODERATE',
    imageUrl: null,
    coords: { x: 50, y: 50, view: 'FRONT' },
  });
});
