import { NO_FILTERS } from '@/features/browse/search/searchFilters';
import { getVehicleTypeFilters, rangeText, readDecimal, readDigits, vehicleTypeOf } from './sheetRules';

test.each([
  ['LEISURE', { vehicleType: 'CAR', bodyType: 'CARAVAN' }],
  ['MOTORCYCLE', { vehicleType: 'MOTORCYCLE', bodyType: '' }],
  ['', { vehicleType: '', bodyType: '' }],
])('choosing the vehicle type "%s" clears the make', (type, chosen) => {
  const before = { ...NO_FILTERS, makes: ['BMW'], model: 'X1', variant: 'xLine', bodyType: 'SUV' };
  const after = { ...before, ...getVehicleTypeFilters(type) };
  expect(after).toEqual({ ...NO_FILTERS, ...chosen });
  expect(vehicleTypeOf(after)).toBe(type);
});

test.each([
  ['£12 500', '12500', '12'],
  ['7.5 s', '75', '7.5'],
  ['6,8', '68', '6.8'],
  ['.', '', ''],
])('reads "%s" as the digits "%s" or the decimal "%s"', (input, digits, decimal) => {
  expect([readDigits(input), readDecimal(input)]).toEqual([digits, decimal]);
});

test.each([
  ['', '', ''],
  ['100', '', 'From 100'],
  ['', '200', 'Up to 200'],
  ['100', '200', '100–200'],
])('the range from "%s" to "%s"', (min, max, text) => expect(rangeText(min, max)).toBe(text));
