/*
 * Lays out the vehicle details step according to two conditions: whether the details are locked
 * and whether the vehicle is a caravan. Locked details are shown by one summary section, with the
 * description, location and declaration still present below it. Otherwise the seller gets the full
 * list, in which caravan sections take the place of the registration, DVLA, body and technical
 * ones.
 */
import {
  CaravanAppearanceSection,
  CaravanIdentitySection,
  CaravanSection,
} from '@/features/sell/wizard/details/CaravanSections';
import { DeclarationSection } from '@/features/sell/wizard/details/DeclarationSection';
import { DescriptionSection } from '@/features/sell/wizard/details/DescriptionSection';
import { DvlaDetailsSection } from '@/features/sell/wizard/details/DvlaDetailsSection';
import { ExtraSpecsSection } from '@/features/sell/wizard/details/ExtraSpecsSection';
import { LocationSection } from '@/features/sell/wizard/details/LocationSection';
import { LockedVehicleDetails } from '@/features/sell/wizard/details/LockedVehicleDetails';
import { ModelDetailsSection } from '@/features/sell/wizard/details/ModelDetailsSection';
import { OwnershipSection } from '@/features/sell/wizard/details/OwnershipSection';
import { RegistrationSection } from '@/features/sell/wizard/details/RegistrationSection';
import { SellingMethodSection } from '@/features/sell/wizard/details/SellingMethodSection';
import {
  BodySection,
  IdentitySection,
  TechnicalSection,
} from '@/features/sell/wizard/details/VehicleSections';
import { VehicleTypeSection } from '@/features/sell/wizard/details/VehicleTypeSection';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';

export function DetailsStep() {
  const wizard = useSellWizard();
  // The selector ignores the state it is given, but still runs again when the state changes. It
  // returns a boolean, so the step renders again only when the lock flips.
  const isMethodLocked = useWizardState(() => isFieldLocked(wizard, 'listingType'));
  // Follows the form, so changing the body type swaps the sections below at once.
  const isTowable = useSellForm(isCaravan);
  // The lock on `title` stands for the vehicle details as a whole. The hooks above must stay
  // before this early return, as React needs the same hooks in every render.
  if (isFieldLocked(wizard, 'title')) {
    return (
      <>
        <LockedVehicleDetails />
        <DescriptionSection />
        <LocationSection />
        {isTowable ? null : <DvlaDetailsSection />}
        <DeclarationSection />
      </>
    );
  }
  // The selling method has a lock of its own, so its section can be absent while the vehicle
  // details can still be edited.
  return (
    <>
      {isMethodLocked ? null : <SellingMethodSection />}
      <VehicleTypeSection />
      {isTowable ? <CaravanSection /> : <RegistrationSection />}
      {isTowable ? null : <DvlaDetailsSection />}
      {isTowable ? <CaravanIdentitySection /> : <IdentitySection />}
      <ModelDetailsSection />
      {isTowable ? null : <BodySection />}
      <LocationSection />
      {isTowable ? <CaravanAppearanceSection /> : <TechnicalSection />}
      <DescriptionSection />
      <ExtraSpecsSection />
      <OwnershipSection />
      <DeclarationSection />
    </>
  );
}
