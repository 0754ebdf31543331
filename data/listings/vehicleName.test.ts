/*
 * Checks that missing parts leave no gaps in a vehicle's name, and when the title replaces it.
 */
import { vehicleDisplayName, vehicleName } from './vehicleName';

test.each([
  [{ year: 2019, make: 'Ford', model: 'Focus' }, '2019 Ford Focus'],
  [{ year: null, make: 'Triumph', model: 'Spitfire' }, 'Triumph Spitfire'],
  [null, ''],
])('the name of %j is %p', (vehicle, name) => expect(vehicleName(vehicle)).toBe(name));

// The title wins only if make or model is empty or "Unknown"; "One owner" is therefore ignored.
test.each([
  [{ year: 2019, make: 'Ford', model: 'Focus', title: 'One owner' }, '2019 Ford Focus'],
  [{ make: '', model: 'Unknown', title: 'Static caravan, 2 bedrooms' }, 'Static caravan, 2 bedrooms'],
  [{ make: 'Swift', model: '', title: 'Swift, 4 berth' }, 'Swift, 4 berth'],
])('the display name of %j is %p', (vehicle, name) => expect(vehicleDisplayName(vehicle)).toBe(name));
