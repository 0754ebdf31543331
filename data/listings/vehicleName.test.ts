import { vehicleName } from './vehicleName';

test.each([
  [{ year: 2019, make: 'Ford', model: 'Focus' }, '2019 Ford Focus'],
  [{ year: null, make: 'Triumph', model: 'Spitfire' }, 'Triumph Spitfire'],
  [null, ''],
])('%j is called %p', (vehicle, name) => expect(vehicleName(vehicle)).toBe(name));
