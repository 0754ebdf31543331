import { AdvertSection } from '../details/AdvertSection';
import { CaravanAppearanceSection, CaravanIdentitySection, CaravanSection } from '../details/CaravanSections';
import { DeclarationSection } from '../details/DeclarationSection';
import { ExtraSection } from '../details/ExtraSection';
import { LocationSection } from '../details/LocationSection';
import { ModelSection } from '../details/ModelSection';
import { OwnershipSection } from '../details/OwnershipSection';
import { RegisterSection } from '../details/RegisterSection';
import { RegistrationSection } from '../details/RegistrationSection';
import { SellingMethodSection } from '../details/SellingMethodSection';
import { BodySection, IdentitySection, TechnicalSection } from '../details/VehicleSections';
import { VehicleTypeSection } from '../details/VehicleTypeSection';
import { isCaravan } from '../form/vehicleWords';
import { useSellForm, useSellWizard } from '../useSellWizard';

/** How the vehicle is sold, what it is, and whose it is. */
export function DetailsStep() {
  const isNew = useSellWizard().edited === null;
  const isTowed = useSellForm(isCaravan);
  return (
    <>
      {isNew ? <SellingMethodSection /> : null}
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
