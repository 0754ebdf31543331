/*
 * Checks, through the rendered chips, which prices survive a change of vehicle type.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { VehicleTypeSection } from './VehicleTypeSection';

test('changing the vehicle type clears prices from the valuation, but not typed ones', () => {
  const wizard = createSellWizard(createTestForm([], { listingType: 'AUCTION', damageRecords: [] }));
  wizard.fillIn({ price: '18480', reservePrice: '17500' });
  // Makes the reserve price differ from the 17500 that was filled in, so it counts as typed. The
  // price still equals its filled-in 18480, and is therefore the one to be cleared.
  wizard.change({ reservePrice: '16000' });
  render(
    <SellWizardContext value={wizard}>
      <VehicleTypeSection />
    </SellWizardContext>,
  );
  fireEvent.press(screen.getByRole('radio', { name: 'Caravan / Campervan' }));
  expect(wizard.getForm()).toMatchObject({ bodyType: 'CAMPERVAN', price: '', reservePrice: '16000' });
});
