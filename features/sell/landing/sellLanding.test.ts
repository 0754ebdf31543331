/*
 * Tests the sell landing store from typed input to the prefilled form, with the vehicle lookup and
 * the valuation API replaced by mocks. Each test creates its own store, fills it through `edit`
 * and then starts a request. The tests check the values passed on, the message shown after a
 * failure, and what happens to a response when a field changes before it arrives. The form's own
 * code isn't mocked, so the first test also covers the handover to it.
 */
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellLandingStore, toPrefill } from './sellLanding';

jest.mock('@/data/listings/vehicleLookup');
jest.mock('@/features/sell/valuation/valuationApi');
const lookUpMock = jest.mocked(lookUpVehicle);
const getValuationMock = jest.mocked(getVehicleValuation);

const record = { vrm: 'KY19ZRD', make: 'Skoda', model: 'Kodiaq', year: 2019, doors: 5, color: 'Blue' };
const guide = { auction: { marketValue: 12_200 }, retail: { suggestedAsking: 14_640 } };

beforeEach(() => {
  // Resetting also clears the recorded calls, which the call counts below rely on. Tests that need
  // another response replace these defaults.
  lookUpMock.mockReset().mockResolvedValue(record);
  getValuationMock.mockReset().mockResolvedValue(guide);
});

test('passes the looked-up vehicle and its valuation on to the form', async () => {
  const landing = createSellLandingStore();
  // The stray spaces and the unit in the next line check the input filters: the store keeps
  // `KY19ZRD` and `45,000`, and the valuation receives the number 45000.
  landing.edit('vrm', ' ky19 zrd');
  landing.edit('mileage', '45,000 mi');
  await landing.findRegistration();
  await landing.getGuide();
  expect(getValuationMock).toHaveBeenCalledWith(
    expect.objectContaining({ make: 'Skoda', model: 'Kodiaq', year: 2019, mileage: 45_000, doors: 5 }),
  );
  const prefill = toPrefill(landing.getState());
  // `toBe` checks that the very same object is handed on, not a copy.
  expect(prefill.valuation).toBe(guide);
  expect(createSellForm({ prefill })).toMatchObject({
    vrm: 'KY19ZRD',
    make: 'Skoda',
    year: '2019',
    mileage: '45000',
    doors: '5',
    color: 'Blue',
    title: '2019 Skoda Kodiaq',
  });

  // This normalizes to the registration already stored, so `edit` returns early and the valuation
  // survives.
  landing.edit('vrm', 'KY19 ZRD');
  expect(landing.getState().guide).toBe(guide);
  // Changing the registration clears the previous vehicle.
  landing.edit('vrm', 'AB12CDE');
  // The mileage stays, with its comma, because it doesn't come from the lookup.
  expect(landing.getState().fields).toEqual({
    vrm: 'AB12CDE',
    mileage: '45,000',
    make: '',
    model: '',
    year: '',
  });
  // Colour and doors were only in the lookup's record, so this shows that the record was dropped
  // along with the fields.
  expect(createSellForm({ prefill: toPrefill(landing.getState()) })).toMatchObject({
    color: '',
    doors: '',
    title: '',
  });
});

test('ignores a lookup response if the vehicle was edited in the meantime', async () => {
  const landing = createSellLandingStore();
  landing.edit('vrm', 'KY19ZRD');
  // Not awaited, so that the edit below happens while the lookup is pending. `busy` is already
  // set, as the store sets it before its first `await`.
  const lookup = landing.findRegistration();
  expect(landing.getState().busy).toBe('lookup');
  landing.edit('make', 'Ford');
  expect(landing.getState().busy).toBeNull();
  // The lookup still resolves with the Skoda, but its request number is outdated, so nothing of it
  // reaches the state.
  await lookup;
  expect(landing.getState()).toMatchObject({ record: null, message: null, fields: { make: 'Ford' } });
});

test('the mileage can be typed during a lookup', async () => {
  const landing = createSellLandingStore();
  landing.edit('vrm', 'KY19ZRD');
  const lookup = landing.findRegistration();
  landing.edit('mileage', '45000');
  expect(landing.getState().busy).toBe('lookup');
  await lookup;
  // The mileage survives because the lookup's result is merged into the fields as they are when it
  // arrives.
  expect(landing.getState()).toMatchObject({ busy: null, fields: { make: 'Skoda', mileage: '45000' } });
});

const validFields = { make: 'Ford', model: 'Focus', year: '2018', mileage: '45000' };

// The limits are tested from both sides where possible: next year is accepted and the year after
// is not. These years are computed, so the cases don't expire. 3000001 is one above the highest
// mileage, and `45,00` has a misplaced comma.
test.each([
  [{ ...validFields, mileage: '45,00' }, 'Enter the make, actual model'],
  [{ ...validFields, mileage: '3000001' }, 'Enter the make, actual model'],
  [{ ...validFields, year: '1899' }, 'Enter the make, actual model'],
  [{ ...validFields, year: `${new Date().getFullYear() + 2}` }, 'Enter the make, actual model'],
  [{ ...validFields, model: ' ' }, 'Enter the make, actual model'],
  [{ ...validFields, year: `${new Date().getFullYear() + 1}` }, null],
  [validFields, null],
])('requesting a valuation with %j shows the message %s', async (fields, message) => {
  const landing = createSellLandingStore();
  for (const [name, text] of Object.entries(fields)) landing.edit(name as keyof typeof validFields, text);
  await landing.getGuide();
  // For the valid cases `message` is `null`, so `&&` passes `null` on as the expected value.
  expect(landing.getState().message).toEqual(message && expect.stringContaining(message));
  // Invalid input must be stopped before a request is sent.
  expect(getValuationMock).toHaveBeenCalledTimes(message ? 0 : 1);
});

// `KY19` has four characters, one too few. A missing year is an error, whereas a missing model
// only asks the seller to add it. The last two cases differ in whether the error's own message is
// shown or the general one.
test.each([
  ['KY19', record, 'Enter a valid UK vehicle registration.'],
  ['KY19ZRD', { ...record, year: null }, 'DVLA did not return enough vehicle details.'],
  [
    'KY19ZRD',
    { ...record, model: null },
    'Vehicle found. Enter its actual model to complete your valuation.',
  ],
  ['KY19ZRD', new Error(''), 'Could not confirm this registration. Enter make, model and year manually.'],
  ['KY19ZRD', new Error('No vehicle has this registration.'), 'No vehicle has this registration.'],
])('looking up %s with the response %j shows the message %s', async (vrm, response, message) => {
  // The rejected promise is created only when the store calls the mock, so it has a handler at
  // once.
  lookUpMock.mockImplementation(() =>
    response instanceof Error ? Promise.reject(response) : Promise.resolve(response),
  );
  const landing = createSellLandingStore();
  landing.edit('vrm', vrm);
  await landing.findRegistration();
  expect(landing.getState()).toMatchObject({ message, busy: null });
});

// Prices sent as text don't count as price figures. The error code of a failed request isn't shown
// to the user.
test.each([
  [{ auction: { marketValue: '9000' }, retail: { suggestedAsking: '10800' } }, /No reliable price figures/],
  [new Error('VALUATION_TIMEOUT'), /^Valuation temporarily unavailable/],
])('the response %j shows an error instead of a valuation', async (response, message) => {
  getValuationMock.mockImplementation(() =>
    response instanceof Error ? Promise.reject(response) : Promise.resolve(response as never),
  );
  const landing = createSellLandingStore();
  for (const [name, text] of Object.entries(validFields))
    landing.edit(name as keyof typeof validFields, text);
  await landing.getGuide();
  expect(landing.getState()).toMatchObject({ guide: null, message: expect.stringMatching(message) });
});
