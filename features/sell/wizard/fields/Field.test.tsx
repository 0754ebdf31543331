import { fireEvent, render, screen } from '@testing-library/react-native';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { FaultDeclarationField } from './FaultDeclarationField';
import { Field } from './Field';
import { FieldInput } from './FieldInput';
import { findOptions } from './PickerSheet';

const input = (label: string) => screen.getByLabelText(label);

const drawn: string[] = [];

function Step() {
  drawn.push('step');
  return (['title', 'price', 'location'] as const).map((name) => (
    <Field key={name} name={name}>
      {(field) => {
        drawn.push(name);
        return <FieldInput label={name} {...field} />;
      }}
    </Field>
  ));
}

test('a key press draws its own field only', () => {
  const wizard = createSellWizard(createSellForm({ listingType: 'AUCTION' }));
  render(
    <SellWizardContext value={wizard}>
      <Step />
    </SellWizardContext>,
  );
  drawn.length = 0;
  fireEvent.changeText(input('price'), '1');
  fireEvent.changeText(input('price'), '12');
  expect(drawn).toEqual(['price', 'price']);
  expect(wizard.getForm()).toMatchObject({ price: '12', startingBid: '8.4' });

  // An error shows when the field is left, and goes as soon as it's mended.
  expect(screen.queryByRole('alert')).toBeNull();
  fireEvent(input('title'), 'blur');
  expect(screen.getByRole('alert')).toHaveTextContent('Listing title is required');
  fireEvent.changeText(input('title'), 'BMW');
  expect(screen.queryByRole('alert')).toBeNull();
});

test('"No" is an answer once the field is left, and the beginning of one before', () => {
  const wizard = createSellWizard(createSellForm());
  render(
    <SellWizardContext value={wizard}>
      <Field name="mechanicalIssues">
        {(field) => <FaultDeclarationField kind="mechanical" {...field} />}
      </Field>
    </SellWizardContext>,
  );
  const isChosen = (name: string) => screen.getByRole('radio', { name }).props.accessibilityState?.checked;
  const description = 'DESCRIBE KNOWN MECHANICAL FAULTS';
  fireEvent.press(screen.getByRole('radio', { name: 'Yes — describe faults' }));
  fireEvent.changeText(input(description), 'No');
  fireEvent.changeText(input(description), 'Noise from the gearbox');
  fireEvent(input(description), 'blur');
  expect(wizard.getForm().mechanicalIssues).toBe('Noise from the gearbox');
  fireEvent.changeText(input(description), 'none');
  fireEvent(input(description), 'blur');
  expect(screen.queryByLabelText(description)).toBeNull();
  expect(isChosen('No known faults')).toBe(true);
  fireEvent.press(screen.getByRole('radio', { name: 'Yes — describe faults' }));
  expect(input(description)).toHaveDisplayValue('');
});

test.each([
  ['bm', { found: ['BMW'], own: 'bm' }],
  [' bmw ', { found: ['BMW'], own: null }],
  [' ', { found: ['Audi', 'BMW'], own: null }],
  ['Ural', { found: [], own: 'Ural' }],
])('a picker offers for "%s"', (search, offered) => {
  expect(findOptions(['Audi', 'BMW'], search)).toEqual(offered);
});
