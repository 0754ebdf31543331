/*
 * Renders fields inside the context of a real wizard and operates them by typing, pressing and
 * leaving, then checks both the screen and the wizard's form. The last test calls the picker's
 * search function directly, without rendering.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { FaultDeclarationField } from './FaultDeclarationField';
import { Field } from './Field';
import { FieldInput } from './FieldInput';
import { findOptions } from './PickerSheet';

const getInput = (label: string) => screen.getByLabelText(label);

/**
 * Collects a name on each render, in order, so that a test can tell which parts rendered again.
 */
const renderedFields: string[] = [];

function Step() {
  // If typing rendered the whole step again, "step" would show up in the list.
  renderedFields.push('step');
  return (['title', 'price', 'location'] as const).map((name) => (
    <Field key={name} name={name}>
      {(field) => {
        renderedFields.push(name);
        return <FieldInput label={name} {...field} />;
      }}
    </Field>
  ));
}

test('typing re-renders only its own field', () => {
  const wizard = createSellWizard(createSellForm({ listingType: 'AUCTION' }));
  render(
    <SellWizardContext value={wizard}>
      <Step />
    </SellWizardContext>,
  );
  // Forget the first render, so that only renders caused by typing remain.
  renderedFields.length = 0;
  fireEvent.changeText(getInput('price'), '1');
  fireEvent.changeText(getInput('price'), '12');
  expect(renderedFields).toEqual(['price', 'price']);
  // Changing the price also updates the starting bid, here to 8.4 for a price of 12, without
  // rendering the other fields again.
  expect(wizard.getForm()).toMatchObject({ price: '12', startingBid: '8.4' });

  // An error appears on blur, and disappears once the value is valid.
  expect(screen.queryByRole('alert')).toBeNull();
  fireEvent(getInput('title'), 'blur');
  expect(screen.getByRole('alert')).toHaveTextContent('Listing title is required');
  fireEvent.changeText(getInput('title'), 'BMW');
  expect(screen.queryByRole('alert')).toBeNull();
});

test('"No" means no known faults on blur, but not while typing', () => {
  const wizard = createSellWizard(createSellForm());
  render(
    <SellWizardContext value={wizard}>
      <Field name="mechanicalIssues">
        {(field) => <FaultDeclarationField kind="mechanical" {...field} />}
      </Field>
    </SellWizardContext>,
  );
  const isChecked = (name: string) => screen.getByRole('radio', { name }).props.accessibilityState?.checked;
  const description = 'DESCRIBE KNOWN MECHANICAL FAULTS';
  fireEvent.press(screen.getByRole('radio', { name: 'Yes — describe faults' }));
  // The input has to stay open here although "No" on its own already means no known faults; the
  // next line continues the same word.
  fireEvent.changeText(getInput(description), 'No');
  fireEvent.changeText(getInput(description), 'Noise from the gearbox');
  fireEvent(getInput(description), 'blur');
  expect(wizard.getForm().mechanicalIssues).toBe('Noise from the gearbox');
  // Here the text is still a plain "none" on blur, so the input closes and the "No known faults"
  // pill is selected.
  fireEvent.changeText(getInput(description), 'none');
  fireEvent(getInput(description), 'blur');
  expect(screen.queryByLabelText(description)).toBeNull();
  expect(isChecked('No known faults')).toBe(true);
  fireEvent.press(screen.getByRole('radio', { name: 'Yes — describe faults' }));
  // Choosing "Yes" again starts with an empty text instead of bringing back "none".
  expect(getInput(description)).toHaveDisplayValue('');
});

// The search ignores case, accents and surrounding spaces, and a blank one finds everything. The
// typed text is offered as a custom option only if no option equals it: "bm" merely matches part
// of BMW, so it is offered, while " bmw " isn't.
test.each([
  ['bm', { found: ['BMW'], customOption: 'bm' }],
  [' bmw ', { found: ['BMW'], customOption: null }],
  ['citroen', { found: ['Citroën'], customOption: null }],
  [' ', { found: ['Audi', 'BMW', 'Citroën'], customOption: null }],
  ['Ural', { found: [], customOption: 'Ural' }],
])('finds the options for the search "%s"', (search, expected) => {
  expect(findOptions(['Audi', 'BMW', 'Citroën'], search)).toEqual(expected);
});
