import { AdvertSection } from '@/features/sell/wizard/details/AdvertSection';
import {
  CaravanAppearanceSection,
  CaravanIdentitySection,
  CaravanSection,
} from '@/features/sell/wizard/details/CaravanSections';
import { DeclarationSection } from '@/features/sell/wizard/details/DeclarationSection';
import { ExtraSection } from '@/features/sell/wizard/details/ExtraSection';
import { LocationSection } from '@/features/sell/wizard/details/LocationSection';
import { ModelSection } from '@/features/sell/wizard/details/ModelSection';
import { OwnershipSection } from '@/features/sell/wizard/details/OwnershipSection';
import { RegisterSection } from '@/features/sell/wizard/details/RegisterSection';
import { RegistrationSection } from '@/features/sell/wizard/details/RegistrationSection';
import { SellingMethodSection } from '@/features/sell/wizard/details/SellingMethodSection';
import { SettledVehicle } from '@/features/sell/wizard/details/SettledVehicle';
import {
  BodySection,
  IdentitySection,
  TechnicalSection,
} from '@/features/sell/wizard/details/VehicleSections';
import { VehicleTypeSection } from '@/features/sell/wizard/details/VehicleTypeSection';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { isCaravan } from '@/features/sell/wizard/form/vehicleWords';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';

/** How the vehicle is sold, what it is, and whose it is. */
export function DetailsStep() {
  const wizard = useSellWizard();
  const hasMethod = useWizardState(() => isSettled(wizard, 'listingType'));
  const isTowed = useSellForm(isCaravan);
  if (isSettled(wizard, 'title')) {
    return (
      <>
        <SettledVehicle />
        <AdvertSection />
        <LocationSection />
        {isTowed ? null : <RegisterSection />}
        <DeclarationSection />
      </>
    );
  }
  return (
    <>
      {hasMethod ? null : <SellingMethodSection />}
      <VehicleTypeSection />
      {isTowed ? <CaravanSection /> : <RegistrationSection />}
      {isTowed ? null : <RegisterSection />}
      {isTowed ? <CaravanIdentitySection /> : <IdentitySection />}
      <ModelSection />
      {isTowed ? null : <BodySection />}
      <LocationSection />
      {isTowed ? <CaravanAppearanceSection /> : <TechnicalSection />}
      <AdvertSection />
      <ExtraSection />
      <OwnershipSection />
      <DeclarationSection />
    </>
  );
}
