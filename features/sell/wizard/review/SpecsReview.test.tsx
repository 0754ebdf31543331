import { render, screen } from '@testing-library/react-native';
import { createRegistrationLookupStore } from '@/features/sell/wizard/details/registrationLookup';
import { EMPTY_SELL_FORM } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { SpecsReview } from './SpecsReview';

test('leaves out a car’s answers once it has become a caravan, but keeps them in the form', () => {
  const typed = { make: 'Swift', fuelType: 'DIESEL', mileage: '45000', title: 'Swift Sprite' };
  const wizard = createSellWizard({ ...EMPTY_SELL_FORM, ...typed });
  wizard.getStore(createRegistrationLookupStore).selectCaravanBodyType();
  render(
    <SellWizardContext value={wizard}>
      <SpecsReview />
    </SellWizardContext>,
  );
  expect(screen.getByText('Swift Sprite')).toBeTruthy();
  expect(screen.queryByText('DIESEL')).toBeNull();
  expect(screen.queryByText('45,000 mi')).toBeNull();
  expect(wizard.getForm()).toMatchObject({ ...typed, bodyType: 'CARAVAN' });
});
