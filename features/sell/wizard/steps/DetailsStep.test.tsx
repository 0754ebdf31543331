/*
 * Renders the details step around a real wizard and checks both what the seller sees and what ends
 * up in the form. `open` builds the wizard and returns it, so a test can press and type on the
 * screen, then read the answers with `getForm()`. Changes made directly on the wizard are wrapped
 * in `act`, so that React has rendered them before the next check.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ApiListing } from '@/data/listings/apiListing';
import { createRegistrationLookupStore } from '@/features/sell/wizard/details/registrationLookup';
import { createSellForm, fieldErrorRaw } from '@/features/sell/wizard/form/formValues';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { createSellWizard, fieldsOfStep } from '@/features/sell/wizard/sellWizard';
import { validateStep } from '@/features/sell/wizard/stepNavigation';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { alert } from '@/platform/dialog';
import { DetailsStep } from './DetailsStep';

// Replaces the dialog module, so that a test can inspect the calls of `alert` and no real dialog
// opens.
jest.mock('@/platform/dialog');
// Keeps the real library except for the two hooks below, which would otherwise need a navigator
// around the step.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: jest.fn() }),
  useIsFocused: () => true,
}));

/**
 * Answers override the defaults of an empty form. Passing a listing puts the wizard into editing
 * mode, with the same form object as the listing's saved answers.
 */
function open(answers: Partial<SellForm> = {}, listing?: ApiListing) {
  const form = { ...createSellForm(), ...answers };
  const wizard = createSellWizard(form, listing && { edited: { listing, form } });
  render(
    <SellWizardContext value={wizard}>
      <DetailsStep />
    </SellWizardContext>,
  );
  return wizard;
}

/**
 * Makes the step ask both about the departed owner and about the seller's own relationship to the
 * keeper.
 */
const estateSale = { isDepartedSale: true, isLegalKeeper: false };

// Each row leads to a different set of sections or errors. Values such as 'big' and 'old' are
// invalid rather than empty, so fields that may be left blank can report an error too.
test.each<[string, Partial<SellForm>]>([
  ['car', estateSale],
  ['lorry', { ...estateSale, vehicleType: 'HGV' }],
  ['motorcycle', { vehicleType: 'MOTORCYCLE', engineSize: 'big', torqueNm: 'much' }],
  ['caravan', { bodyType: 'CARAVAN', year: 'old', vin: '1' }],
])('shows every field with an error for a %s', (_, answers) => {
  const wizard = open(answers);
  act(() => void validateStep(wizard, 'DETAILS'));
  const missing = fieldsOfStep('DETAILS').filter((name) => fieldErrorRaw(wizard.getForm(), name));
  // Guards the next check, which would pass without testing anything if no field had an error.
  expect(missing.length).toBeGreaterThan(5);
  // A field with an error but no view would stop the seller at something the step doesn't show.
  expect(missing.filter((name) => !wizard.fieldViews.has(name))).toEqual([]);
});

// The last row shows that a running auction alone doesn't lock the details; it takes a bid.
test.each<[string, Partial<ApiListing>, boolean]>([
  ['a bid', { status: 'ACTIVE', auction: { id: 'a', status: 'ACTIVE', hasBids: true } }, true],
  ['an agreed price', { status: 'OFFER_ACCEPTED' }, true],
  ['an auction without bids', { status: 'ACTIVE', auction: { id: 'a', status: 'ACTIVE' } }, false],
])('locks the details of a vehicle with %s: %s', (_, listing, isLocked) => {
  open({ mileage: '45210', writeOffCat: 'CAT_N' }, { id: 'l', ...listing });
  // The mileage appears as formatted text only in the locked view, while the input and the radio
  // button exist only in the editable one. All three checks therefore flip together.
  expect(screen.queryByText('45,210 mi') !== null).toBe(isLocked);
  expect(screen.queryByLabelText('MILEAGE') === null).toBe(isLocked);
  expect(screen.queryByRole('radio', { name: 'Cat N' }) === null).toBe(isLocked);
  // An input without an `editable` prop can be edited, so `undefined` has to pass as well.
  expect(screen.getByLabelText('DESCRIPTION').props.editable).not.toBe(false);
  expect(screen.getByLabelText('LOCATION').props.editable).not.toBe(false);
});

test('a car with declared damage can’t become a campervan', () => {
  const { damageRecords } = createTestForm([]);
  const wizard = open({ vrm: 'KY19ZRD', bodyType: 'ESTATE', damageRecords });
  // Looks the radio button up again on every press, since the form may have rendered anew in
  // between.
  const chooseCaravan = () => fireEvent.press(screen.getByRole('radio', { name: 'Caravan / Campervan' }));
  chooseCaravan();
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Review existing damage first' }));
  expect(wizard.getForm()).toMatchObject({ bodyType: 'ESTATE', damageRecords });
  // With the damage records gone, the same press that was refused above goes through.
  act(() => wizard.change({ damageRecords: [] }));
  chooseCaravan();
  expect(wizard.getForm().bodyType).toBe('CAMPERVAN');
});

test('an auto-filled title is cleared with the registration, even if the variant has changed since', () => {
  const wizard = open({ vrm: 'KY19ZRD', make: 'Volkswagen', model: 'Golf' });
  fireEvent.press(screen.getByRole('button', { name: 'Fill listing title from vehicle details' }));
  expect(wizard.getForm().title).toBe('Volkswagen Golf');
  // Falls between filling and clearing the title, so clearing can't rely on the variant still
  // being the one from the time of filling.
  act(() => wizard.change({ variant: 'GTD' }));
  act(() => wizard.getStore(createRegistrationLookupStore).handlePlateChange('LD21KX'));
  expect(wizard.getForm().title).toBe('');
});

test('a relationship can be chosen or typed', () => {
  const wizard = open(estateSale);
  // Both relationship questions can offer the same option, so `index` picks the question: 'Other'
  // at index 1 belongs to the second one.
  const press = (name: string, index = 0) =>
    fireEvent.press(screen.getAllByRole('radio', { name })[index] as never);
  press('Son');
  press('Other', 1);
  fireEvent.changeText(screen.getByPlaceholderText('Describe your relationship'), 'Neighbour');
  expect(wizard.getForm()).toMatchObject({ departedRelSelect: 'Son', notOwnerRelOther: 'Neighbour' });
  // Choosing a listed relationship removes the text input and also empties the text typed into it.
  press('Friend');
  expect(screen.queryByPlaceholderText('Describe your relationship')).toBeNull();
  expect(wizard.getForm()).toMatchObject({ notOwnerRelSelect: 'Friend', notOwnerRelOther: '' });
});

test('equipment can be searched for, and more can be typed', () => {
  const wizard = open();
  fireEvent.press(screen.getByRole('button', { name: 'Extra vehicle specifications' }));
  // Matches 'Heat Pump' but not 'Heated Seats', because the space and the 'p' count as part of the
  // search.
  fireEvent.changeText(screen.getByLabelText('Search vehicle equipment'), 'heat p');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Heat Pump' }));
  expect(screen.queryByRole('checkbox', { name: 'Heated Seats' })).toBeNull();
  const featuresInput = screen.getByLabelText('Additional features (comma separated)');
  // Four entries add only two features: the blank one and the repeated 'Tow Bar' are dropped, and
  // the ticked 'Heat Pump' stays.
  fireEvent.changeText(featuresInput, 'Tow Bar, Roof Box, , Tow Bar');
  fireEvent(featuresInput, 'blur');
  expect(wizard.getForm().features).toEqual(['Heat Pump', 'Tow Bar', 'Roof Box']);
  // The section can close while the input is still focused.
  fireEvent.changeText(featuresInput, 'Dog guard');
  // Closes the section without a blur event, so the typed text has to be saved in another way.
  fireEvent.press(screen.getByRole('button', { name: 'Extra vehicle specifications' }));
  expect(wizard.getForm().features).toContain('Dog guard');
});
