/*
 * Renders the ribbon field in a real wizard and checks both places where a label shows up: the
 * form's `bannerLabel` and the text input. They differ on purpose, as a chosen preset is stored in
 * the form but leaves the input empty.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { RibbonField } from './RibbonField';

test('a ribbon label can be chosen, removed or typed, even if it starts like a preset', () => {
  const wizard = createSellWizard(createSellForm());
  render(
    <SellWizardContext value={wizard}>
      <RibbonField />
    </SellWizardContext>,
  );
  const getCustomInput = () => screen.getByLabelText('Your own ribbon label');
  const preset = screen.getByRole('radio', { name: 'Special Offer' });
  fireEvent.press(preset);
  expect(wizard.getForm().bannerLabel).toBe('Special Offer');
  expect(getCustomInput()).toHaveDisplayValue('');
  // Pressing the chosen preset again removes it.
  fireEvent.press(preset);
  expect(wizard.getForm().bannerLabel).toBe('');

  // The form now holds the same value as after pressing the preset, but the text was typed and so
  // must stay visible.
  fireEvent.changeText(getCustomInput(), 'Special Offer');
  expect(getCustomInput()).toHaveDisplayValue('Special Offer');
  fireEvent.changeText(getCustomInput(), 'Special Offer today');
  expect(wizard.getForm().bannerLabel).toBe('Special Offer today');
  fireEvent.press(preset);
  expect(getCustomInput()).toHaveDisplayValue('');
});
