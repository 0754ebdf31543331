/*
 * Tests how a registration lookup fills, clears and restores the sell form. `lookUpVehicle` is
 * mocked to return promises that stay pending until `respond` settles them, so a test can type or
 * change the plate while a lookup is running. `open` creates a wizard with its stores,
 * `handlePlateChange` stands for typing in the plate field, and the assertions read the form.
 * Steps within a test build on each other, since the store remembers the previous vehicle.
 */
import type { VehicleLookupResult } from '@/data/listings/vehicleLookup';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { restoreDraft, toDraft } from '@/features/sell/wizard/draft/draftForm';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { alert } from '@/platform/dialog';
import { createCollapsibleStore } from './collapsibleStore';
import { createRegistrationLookupStore, toFormAnswers } from './registrationLookup';

jest.mock('@/data/listings/vehicleLookup');
jest.mock('@/platform/dialog');

/**
 * Keyed by the normalized registration. A second lookup of the same one replaces the entry, so
 * `respond` settles the newest.
 */
const pendingLookups = new Map<
  string,
  { resolve: (vehicle: VehicleLookupResult) => void; reject: (error: Error) => void }
>();
beforeEach(() => {
  pendingLookups.clear();
  jest
    .mocked(lookUpVehicle)
    .mockReset()
    .mockImplementation(
      (vrm) => new Promise((resolve, reject) => pendingLookups.set(vrm, { resolve, reject } as never)),
    );
});

/**
 * The gearbox and body type are deliberately not in the form's spelling: "Auto" has to become
 * `AUTOMATIC` and "Hatch back" `HATCHBACK`.
 */
const golf = {
  make: 'Volkswagen',
  model: 'Golf',
  year: 2019,
  fuelType: 'DIESEL',
  transmission: 'Auto',
  bodyType: 'Hatch back',
  doors: 5,
  seats: 5,
  monthOfFirstRegistration: '2019-03',
};

/**
 * A timer callback runs after the promise callbacks that are already queued, so pending `await`
 * steps get to continue first.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve));
async function respond(vrm: string, vehicle: VehicleLookupResult | Error) {
  // `lookUp` waits for the stored consent before it calls `lookUpVehicle`, so without this the map
  // has no entry yet.
  await flushPromises();
  if (vehicle instanceof Error) pendingLookups.get(vrm)?.reject(vehicle);
  else pendingLookups.get(vrm)?.resolve(vehicle);
  // Lets `lookUp` write the result to the form before the test reads it.
  await flushPromises();
}

/**
 * The stores come from `getStore`, as they do inside `registrationLookup`, so `collapsibles` shows
 * the sections that a lookup opens.
 */
function open(answers: Partial<SellForm> = {}) {
  const wizard = createSellWizard({ ...createSellForm(), ...answers });
  return {
    wizard,
    lookup: wizard.getStore(createRegistrationLookupStore),
    collapsibles: wizard.getStore(createCollapsibleStore),
  };
}

// The columns are the lookup's result, the answers already in the form and the answers expected
// from the conversion.
test.each<[string, VehicleLookupResult, Partial<SellForm>, Partial<SellForm>]>([
  [
    'converts numbers to text, and keeps 0 doors',
    { doors: 0, year: 2019, engineSize: 0 },
    {},
    { doors: '0', year: '2019' },
  ],
  ['ignores empty values', { make: '', model: null }, { make: 'Kia' }, {}],
  [
    'accepts other spellings of gearbox and body type',
    golf,
    {},
    { transmission: 'AUTOMATIC', bodyType: 'HATCHBACK' },
  ],
  ['keeps a gearbox that is already chosen', { transmission: 'Auto' }, { transmission: 'MANUAL' }, {}],
  ['ignores a car’s body type for an HGV', { bodyType: 'Saloon' }, { vehicleType: 'HGV' }, {}],
  [
    'ignores the campervan body type while damage is declared',
    { bodyType: 'Campervan' },
    { damageRecords: createTestForm([]).damageRecords },
    {},
  ],
  ['accepts an unknown fuel type', { fuelType: 'STEAM' }, {}, { fuelType: 'STEAM' }],
])('%s', (_, found, answers, expected) => {
  const formAnswers = toFormAnswers(found, { ...createSellForm(), ...answers });
  expect(formAnswers).toMatchObject(expected);
  // `toMatchObject({})` accepts any object, so short expectations are compared exactly. This is
  // what proves that a value was ignored.
  if (Object.keys(expected).length < 2) expect(formAnswers).toEqual(expected);
});

test('only a lookup of the current registration fills in the form', async () => {
  const { wizard, lookup } = open({ location: 'Leeds' });
  // Normalized, this has 6 characters. A lookup starts by itself only at 7 or 8.
  lookup.handlePlateChange('ab12 cd');
  expect(lookUpVehicle).not.toHaveBeenCalled();
  lookup.handlePlateChange('ab12 cde');
  await flushPromises();
  // The eighth character starts another lookup, which makes the one for `AB12CDE` outdated.
  lookup.handlePlateChange('ab12 cdef');
  await respond('AB12CDE', { make: 'Ford' });
  // The outdated answer must neither fill in the form nor end the busy state of the lookup that is
  // still running.
  expect(lookup.getState().busy).toBe(true);
  await respond('AB12CDEF', golf);
  expect(lookup.getState()).toMatchObject({ busy: false, error: null });
  expect(wizard.getForm()).toMatchObject({ make: 'Volkswagen', location: 'Leeds' });
});

test('keeps what is typed during a lookup', async () => {
  const { wizard, lookup } = open({ variant: 'S' });
  lookup.handlePlateChange('AB12CDE');
  // The variant was "S" at the request. As it now differs, it counts as typed since then and wins
  // over the result.
  wizard.change({ variant: 'R-Sport, black pack' });
  await respond('AB12CDE', { ...golf, variant: 'R-Line' });
  expect(wizard.getForm()).toMatchObject({ make: 'Volkswagen', variant: 'R-Sport, black pack' });
});

test('a new registration clears a generated description, but not the seller’s own', async () => {
  const { wizard, lookup } = open(createTestForm([]));
  // `fillIn` marks the text as generated, so the next change of registration may clear it.
  wizard.fillIn({ description: 'A blue Golf' });
  lookup.handlePlateChange('AB12CDE');
  await respond('AB12CDE', { make: 'Skoda' });
  expect(wizard.getForm()).toMatchObject({ make: 'Skoda', description: '' });
  wizard.fillIn({ description: 'A red Skoda' });
  // This is the test form's own registration, so the vehicle is restored without a lookup. The
  // Skoda is remembered in its place, and the next step swaps them back.
  lookup.handlePlateChange('KY19ZRD');
  expect(wizard.getForm().description).toBe('A blue Golf');
  lookup.handlePlateChange('AB12CDE');
  expect(wizard.getForm().description).toBe('A red Skoda');
  // Through `change`, the text no longer equals the generated one, so it also overrides the
  // description that is restored with the Golf.
  wizard.change({ description: 'My own words' });
  lookup.handlePlateChange('KY19ZRD');
  expect(wizard.getForm()).toMatchObject({ make: 'Volkswagen', description: 'My own words' });
});

test('only a campervan body type that the seller has chosen stays with the next registration', async () => {
  const { wizard, lookup } = open();
  lookup.handlePlateChange('LK20CMP');
  await respond('LK20CMP', { ...golf, make: 'Fiat', bodyType: 'Campervan' });
  expect(wizard.getForm().bodyType).toBe('CAMPERVAN');
  const resumed = open();
  // A resumed draft must still know that the lookup supplied the body type, or the campervan would
  // count as the seller's choice.
  resumed.wizard.setState(restoreDraft(toDraft(wizard.getState())) ?? {});
  const prefilled = open(createSellForm({ prefill: { vrm: 'LK20CMP', bodyType: 'Campervan' } }));

  // The original wizard is used here too, and the steps after the loop continue with it.
  for (const form of [resumed, prefilled, { wizard, lookup }]) {
    form.lookup.handlePlateChange('KY19ZRD');
    await respond('KY19ZRD', golf);
    expect(form.wizard.getForm().bodyType).toBe('HATCHBACK');
  }
  lookup.handlePlateChange('LD21KXW');
  await respond('LD21KXW', new Error('The register is busy.'));
  // The lookup failed, so nothing is recorded as filled in and this campervan is the seller's
  // choice. It even outlasts the "Van" found for the next registration.
  wizard.change({ bodyType: 'CAMPERVAN' });
  lookup.handlePlateChange('LD21KXV');
  await respond('LD21KXV', { ...golf, bodyType: 'Van' });
  expect(wizard.getForm().bodyType).toBe('CAMPERVAN');
});

test('a new registration clears a prefilled title, but not the seller’s own', () => {
  const prefill = { vrm: 'KY19ZRD', make: 'Volkswagen', model: 'Golf', monthOfFirstRegistration: '2019-03' };
  const getTitleAfter = (answers: Partial<SellForm>) => {
    const { wizard, lookup } = open(createSellForm({ prefill }));
    wizard.change(answers);
    // With 6 characters no lookup starts, so the title shows the effect of clearing alone.
    lookup.handlePlateChange('KY19ZR');
    return wizard.getForm().title;
  };
  expect(getTitleAfter({ variant: 'GTD' })).toBe('');
  expect(getTitleAfter({ title: 'My first Golf' })).toBe('My first Golf');
});

test('details typed for an unknown registration don’t carry over to the next one', async () => {
  const { wizard, lookup } = open({ mileage: '45000' });
  // The form had no complete registration before, so the mileage can't belong to another vehicle
  // and is kept.
  lookup.handlePlateChange('AB12CD');
  expect(wizard.getForm().mileage).toBe('45000');
  lookup.handlePlateChange('AB12CDE');
  await respond('AB12CDE', new Error('No vehicle has this registration.'));
  const typed = { make: 'Kia', transmission: 'MANUAL', mileage: '99000', vin: 'WVWZZZ1KZAW000001' };
  wizard.change(typed);

  // The registration being left was complete but has no record. Mileage, VIN and gearbox are
  // cleared, while the make stays in case the seller is only correcting a typo.
  lookup.handlePlateChange('KY19ZR');
  expect(wizard.getForm()).toMatchObject({ make: 'Kia', transmission: '', mileage: '', vin: '' });
  // The incomplete `KY19ZR` didn't replace the remembered vehicle, so the typed details are still
  // there to restore.
  lookup.handlePlateChange('AB12CDE');
  expect(wizard.getForm()).toMatchObject(typed);
  lookup.handlePlateChange('KY19ZRD');
  await respond('KY19ZRD', golf);
  expect(wizard.getForm()).toMatchObject({ make: 'Volkswagen', transmission: 'AUTOMATIC', mileage: '' });
});

// Whether typed details survive depends on the make that is found. "KIA" counts as the same make
// as "Kia" in spite of its spelling, whereas "BMW" shows that they described another vehicle.
test.each([
  [
    'finding another make clears',
    { ...golf, make: 'BMW' },
    { price: '', reservePrice: '', driveType: '', bhp: '' },
  ],
  [
    'finding the same make keeps',
    { ...golf, make: 'KIA' },
    { price: '9000', reservePrice: '8500', bhp: '99' },
  ],
])('%s what was typed for an unknown registration', async (_, found, expected) => {
  const typed = { make: 'Kia', price: '9000', reservePrice: '8500', driveType: 'FWD', bhp: '99' };
  const { wizard, lookup } = open({ vrm: 'AB12CDE', listingType: 'AUCTION', ...typed });
  lookup.handlePlateChange('LD21KXW');
  // Nothing is cleared yet: until the result arrives, this may be the same vehicle with a
  // corrected plate.
  expect(wizard.getForm()).toMatchObject(typed);
  await respond('LD21KXW', found);
  expect(wizard.getForm()).toMatchObject({ make: found.make, ...expected });
});

test('looking up a registration again keeps what was typed, even if the make was spelled differently', async () => {
  const typed = { make: 'VW', variant: 'GTD', price: '9000', vin: 'WVWZZZ1KZAW000001' };
  const { wizard, lookup } = open({ vrm: 'KY19ZRD', ...typed });
  // The registration hasn't changed, so there is no previous vehicle whose details would need
  // clearing.
  void lookup.lookUp();
  await respond('KY19ZRD', golf);
  expect(wizard.getForm()).toMatchObject({ ...typed, make: 'Volkswagen' });

  lookup.handlePlateChange('LD21KXW');
  await respond('LD21KXW', { make: 'BMW' });
  const typedLater = { price: '21000', vin: 'WBA8E9G50GNT00001' };
  // The remembered vehicle's make is "Volkswagen". "Beemer" differs from it, so the details are
  // taken as typed for the current vehicle and are kept, although the lookup finds "BMW".
  wizard.change({ ...typedLater, make: 'Beemer' });
  void lookup.lookUp();
  await respond('LD21KXW', { make: 'BMW' });
  expect(wizard.getForm()).toMatchObject({ ...typedLater, make: 'BMW' });
});

test('keeps what was typed after a failed lookup when a retry succeeds', async () => {
  const { wizard, lookup } = open();
  lookup.handlePlateChange('KY19ZRD');
  await respond('KY19ZRD', golf);
  lookup.handlePlateChange('LD21KXW');
  await respond('LD21KXW', new Error('The register is busy.'));
  const typed = { price: '21000', vin: 'WBA8E9G50GNT00001' };
  // The make no longer matches the Golf's, which shows that these details were typed after the
  // registration changed.
  wizard.change({ ...typed, make: 'Beemer' });
  void lookup.lookUp();
  await respond('LD21KXW', { make: 'BMW' });
  expect(wizard.getForm()).toMatchObject({ ...typed, make: 'BMW' });
});

test('changing the registration clears the vehicle, and typing the previous one restores it', async () => {
  const { wizard, lookup } = open(createTestForm([]));
  const before = wizard.getForm();
  // Set through `change`, yet cleared below, because a title that equals the automatic one doesn't
  // count as the seller's own.
  wizard.change({ title: '2019 Volkswagen Golf GTD' });
  lookup.handlePlateChange('KY19ZR');
  // What describes the vehicle goes, while the description, location and owners stay.
  expect(wizard.getForm()).toMatchObject({
    make: '',
    mileage: '',
    price: '',
    title: '',
    motHistory: [],
    officialVehicleData: null,
    description: before.description,
    location: before.location,
    owners: before.owners,
  });
  lookup.handlePlateChange('KY19ZRD');
  expect(wizard.getForm()).toEqual(before);
  // `KY19ZR` is too short for a lookup, and the restored form already has its official data.
  expect(lookUpVehicle).not.toHaveBeenCalled();
});

test('a failed lookup shows an error and opens the sections with missing fields', async () => {
  const { wizard, lookup, collapsibles } = open();
  expect([...collapsibles.getState().open]).toEqual([]);
  lookup.handlePlateChange('AB12CDE');
  await respond('AB12CDE', new Error('No vehicle has this registration.'));
  expect(lookup.getState().error).toBe('DVLA Lookup Failed: No vehicle has this registration.');
  // `openIncomplete` also runs after a failure, so that the seller sees what to fill in by hand.
  expect([...collapsibles.getState().open]).toEqual(['identity', 'body', 'technical']);
  void lookup.lookUp();
  // Without doors the technical section is still incomplete. The other two are now filled in and
  // close.
  await respond('AB12CDE', { ...golf, doors: null });
  expect([...collapsibles.getState().open]).toEqual(['technical']);
  // A motorcycle needs no doors, so the last section closes, and the hatchback body type isn't
  // valid for it.
  lookup.chooseVehicleType('MOTORCYCLE');
  expect([...collapsibles.getState().open]).toEqual([]);
  expect(wizard.getForm().bodyType).toBe('');
});

test('the vehicle type decides which body types are allowed', async () => {
  const { wizard, lookup } = open();
  lookup.handlePlateChange('LK18HGV');
  await respond('LK18HGV', { make: 'DAF', bodyType: 'HGV_BOX' });
  // The body type doesn't fit the current vehicle type, so it stays out of the form, but the store
  // keeps the lookup's result.
  expect(wizard.getForm().bodyType).toBe('');
  lookup.chooseVehicleType('HGV');
  // Choosing the type tries the form's body type first, which is empty, and then the one from the
  // kept result.
  expect(wizard.getForm().bodyType).toBe('HGV_BOX');

  wizard.change({ damageRecords: createTestForm([]).damageRecords });
  // Refused while damage is declared: the seller has to review it first, and the form must stay as
  // it was.
  lookup.selectCaravanBodyType();
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Review existing damage first' }));
  expect(wizard.getForm()).toMatchObject({ vehicleType: 'HGV', vrm: 'LK18HGV' });
  wizard.change({ damageRecords: [] });
  lookup.selectCaravanBodyType();
  // A caravan is stored as a `CAR` with its own body type. Its registration and the looked-up
  // details are cleared.
  expect(wizard.getForm()).toMatchObject({ vehicleType: 'CAR', bodyType: 'CARAVAN', vrm: '', make: '' });
});
