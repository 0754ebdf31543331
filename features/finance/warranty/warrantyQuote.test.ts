/*
 * Checks the pure functions behind the warranty form: the estimate, the conversion to the API's
 * format, the error messages and the prefilled answers. Most cases start from one valid form and
 * change a few answers, so each result comes from those changes alone.
 */
import type { WarrantyExtra, WarrantyForm } from './warrantyFields';
import { clearPrefilled, money, toVehicleAnswers, warrantyEstimate, warrantyPayload } from './warrantyQuote';

/**
 * Valid as a whole, but with untidy answers: spaces around the registration, a comma in the
 * mileage, an engine size of 0, a leap day and an optional date that is just a space. The fault
 * description is filled in although no faults are known.
 */
const form: WarrantyForm = {
  vrm: ' tk20 uvx ',
  make: 'Skoda',
  model: ' Karoq',
  vehicleCategory: 'SUV',
  mileage: '31,000',
  engineCc: '0',
  fuelType: 'ELECTRIC',
  firstRegistrationDate: '2020-02-29',
  retailValue: '19.99',
  origin: 'UK',
  serviceHistory: 'FULL',
  lastServiceDate: ' ',
  purchaseDate: '2026-12-01',
  requestedStartDate: '2027-01-01',
  knownFaults: 'NONE',
  faultDetails: 'The gearbox whines.',
  title: 'Ms',
  firstName: 'Hannah',
  lastName: 'Whitmore',
  email: 'hannah@mail.test ',
  phone: '07700 900214',
  addressLine1: '2 Cold Bath Road',
  town: 'Harrogate',
  postcode: 'HG2 0NA',
  repairLimit: '1000',
  labourRate: '100',
};
/**
 * Overrides single answers of the valid form. The extras are deliberately not in the order of
 * `WARRANTY_EXTRAS`.
 */
const payload = (changes: WarrantyForm = {}, isConfirmed = true, consent = true) =>
  warrantyPayload({ ...form, ...changes }, ['EMISSIONS', 'AIRBAGS'], isConfirmed, consent);

// The fourth case adds up as 44,500 - 3000 + 22,250 for labour + 4000 for extras = 67,750. The
// last one names the airbags twice but pays for them once.
test.each<[WarrantyForm, string[], number | null]>([
  [{}, [], null],
  [{ vehicleCategory: 'CAR' }, [], 36_000],
  [{ vehicleCategory: 'CAR', repairLimit: '1000', labourRate: '150' }, ['MULTIMEDIA'], 68_000],
  [{ vehicleCategory: 'SUV', repairLimit: '1000', labourRate: '100' }, ['AIRBAGS', 'EMISSIONS'], 67_750],
  [
    { vehicleCategory: 'SUV', labourRate: '200' },
    ['AIRBAGS', 'DRIVER_ASSISTANCE', 'EMISSIONS', 'MULTIMEDIA', 'AIRBAGS'],
    103_000,
  ],
])('%j with %j is estimated at %s pence', (cover, extras, pence) => {
  // `cover` comes last so that a case can replace the default limit and rate. The first case has
  // no vehicle category and therefore no estimate.
  const chosen = { repairLimit: '2000', labourRate: '75', ...cover };
  expect(warrantyEstimate(chosen, extras as WarrantyExtra[])).toBe(pence);
});

test('amounts have pence and no separators', () => {
  expect([36_000, 67_750, 103_000, -3000].map(money)).toEqual(['£360.00', '£677.50', '£1030.00', '-£30.00']);
});

test('converts the filled-in form to the format of the API', () => {
  const { customer, vehicle, selection } = payload();
  expect(customer).toMatchObject({ email: 'hannah@mail.test', addressLine2: '' });
  expect(vehicle).toMatchObject({
    vrm: 'TK20UVX',
    model: 'Karoq',
    mileage: 31_000,
    engineCc: 0,
    retailValuePence: 1999,
    faultDetails: '',
  });
  // Unanswered optional fields are `undefined`, which `JSON.stringify` leaves out.
  expect(JSON.stringify(vehicle)).not.toMatch(/lastService|manufactureDate/);
  expect(selection).toMatchObject({ months: 12, repairLimit: 1000, extras: ['EMISSIONS', 'AIRBAGS'] });
  expect(payload({ knownFaults: 'KNOWN' }).vehicle.faultDetails).toBe('The gearbox whines.');
});

// With two answers missing, only the first field's error is given. 2023 has no 29 February, and
// "ab" followed by spaces is too short once trimmed.
test.each<[WarrantyForm, string]>([
  [{ vrm: '', make: '' }, 'Complete Vehicle registration.'],
  [{ mileage: '12 miles' }, 'Check Current mileage (miles).'],
  [{ engineCc: '-1' }, 'Check Engine size (cc; 0 for electric).'],
  [{ lastServiceMileage: 'many' }, 'Check Mileage at last service.'],
  [{ firstRegistrationDate: '2023-02-29' }, 'Enter First registration date as YYYY-MM-DD.'],
  [{ purchaseDate: '2026-2-3' }, 'Enter Purchase / expected purchase date as YYYY-MM-DD.'],
  [{ fuelType: 'PLUGIN_HYBRID' }, 'Select Fuel.'],
  [{ email: 'hannah@mail' }, 'Enter a valid email address.'],
  [{ knownFaults: 'KNOWN', faultDetails: 'ab    ' }, 'Describe the known faults.'],
])('a form with %j gives the error "%s"', (changes, message) => {
  // An `Error` object makes Jest compare the whole message; a string would also match part of it.
  expect(() => payload(changes)).toThrow(new Error(message));
});

test.each([
  [true, false],
  [false, true],
])('a quote needs both confirmations (%s, %s)', (isConfirmed, consent) => {
  // The email address is invalid too, which shows that the confirmations are checked first.
  expect(() => payload({ email: '@' }, isConfirmed, consent)).toThrow(/^Confirm the vehicle details/);
});

test('a lookup only fills in known values, and these can be cleared unless the user has changed them', () => {
  const found = { make: 'SKODA', model: null, engineSize: 1498, firstUsedDate: '2020-06-12T00:00:00Z' };
  const answers = { make: 'SKODA', engineCc: '1498', firstRegistrationDate: '2020-06-12' };
  expect(toVehicleAnswers(found)).toEqual(answers);
  // An engine size of 0 is a real answer for electric cars and must be kept, unlike a date in
  // another format.
  expect(toVehicleAnswers({ engineSize: 0, firstUsedDate: 'June 2020' })).toEqual({ engineCc: '0' });
  // "Skoda" differs from the prefilled "SKODA", so the make counts as changed by the user and
  // isn't cleared.
  expect(clearPrefilled({ ...form, ...answers, make: 'Skoda' }, answers)).toEqual({
    engineCc: '',
    firstRegistrationDate: '',
  });
});
