import { StyleSheet, View } from 'react-native';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import type { VehicleType } from '@/features/sell/wizard/form/sellForm';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { createRegistrationLookupStore } from './registrationLookup';

/**
 * The API has no vehicle type for caravans and campervans. They are cars with the body type `CARAVAN` or
 * `CAMPERVAN`.
 */
const LEISURE = 'LEISURE';

const vehicleKinds = [
  { value: 'CAR', label: 'Car', icon: 'car' },
  { value: LEISURE, label: 'Caravan / Campervan', icon: 'caravan' },
  { value: 'HGV', label: 'HGV / Commercial', icon: 'van-utility' },
  { value: 'MOTORCYCLE', label: 'Motorcycle', icon: 'motorbike' },
] as const;

export function VehicleTypeSection() {
  const wizard = useSellWizard();
  const lookup = wizard.getStore(createRegistrationLookupStore);
  const kind = useSellForm((form) => (isCaravanOrCampervan(form) ? LEISURE : form.vehicleType));

  function handleChange(value: VehicleType | typeof LEISURE) {
    if (value === kind) return;
    const previousForm = wizard.getForm();
    const { vrm, damageRecords } = previousForm;
    if (value !== LEISURE) lookup.chooseVehicleType(value);
    // A vehicle with a registration must be a campervan, as towable caravans have no registration.
    else if (vrm && !damageRecords.length) wizard.change({ vehicleType: 'CAR', bodyType: 'CAMPERVAN' });
    // If damage is declared, `selectCaravanBodyType` refuses the change, as caravans and campervans have no
    // damage report.
    else lookup.selectCaravanBodyType();

    // Clear prices that were filled in from the previous vehicle type's valuation.
    const { form, filledIn } = wizard.getState();
    if (form === previousForm) return;
    wizard.change({
      ...(form.price === filledIn.price && { price: '' }),
      ...(form.reservePrice === filledIn.reservePrice && { reservePrice: '' }),
    });
  }

  // A locked registration also fixes the vehicle type.
  if (isFieldLocked(wizard, 'vrm')) {
    return (
      <SectionBox title="Vehicle Type">
        <AppText>{vehicleKinds.find(({ value }) => value === kind)?.label}</AppText>
      </SectionBox>
    );
  }
  return (
    <SectionBox title="Vehicle Type">
      <ChoiceChips label="Vehicle type" options={vehicleKinds} chosen={kind} onPress={handleChange} />
      {kind === LEISURE ? <LeisureBody /> : null}
    </SectionBox>
  );
}

function LeisureBody() {
  const wizard = useSellWizard();
  const bodyType = useSellForm((form) => form.bodyType);
  return (
    <View role="radiogroup" aria-label="Caravan / Campervan" style={styles.bodies}>
      <ChoiceRow
        label="Caravan (towable)"
        isChosen={bodyType === 'CARAVAN'}
        onPress={wizard.getStore(createRegistrationLookupStore).selectCaravanBodyType}
      />
      <ChoiceRow
        label="Campervan (motorised)"
        isChosen={bodyType === 'CAMPERVAN'}
        onPress={() => wizard.change({ bodyType: 'CAMPERVAN' })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ bodies: { gap: 8 } });
