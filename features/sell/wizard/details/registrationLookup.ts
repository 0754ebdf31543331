import { createStore } from 'zustand/vanilla';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { sameMake } from '@/data/listings/catalogue/makeNames';
import type { VehicleLookupResult } from '@/data/listings/vehicleLookup';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { getRegistrationDefaults, SELL_FIELD_ENTRIES } from '@/features/sell/wizard/form/formValues';
import type { SellForm, VehicleType } from '@/features/sell/wizard/form/sellForm';
import {
  isCaravan,
  isCaravanOrCampervan,
  normalizeNativeBodyType,
  normalizeNativeRegistration,
} from '@/features/sell/wizard/form/vehicleValues';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { createCollapsibleStore } from './collapsibleStore';
import { getAutoTitle, getSellerAiConsent } from './listingTexts';

interface LookupState {
  busy: boolean;
  /** The lookup's result for the registration in the form. */
  found: VehicleLookupResult | null;
  error: string | null;
}

interface PreviousVehicle {
  make: string;
  answers: Partial<SellForm>;
  filledIn: Partial<SellForm>;
  found: VehicleLookupResult | null;
}

const isMissing = (name: string, value: unknown) =>
  value == null || value === '' || (value === 0 && (name === 'year' || name === 'engineSize'));

/**
 * Converts a lookup's result to form answers. Leaves out fields that the seller has filled in since
 * `formAtRequest`, and a gearbox or body type that is already chosen.
 */
export function toFormAnswers(
  found: VehicleLookupResult,
  form: SellForm,
  formAtRequest = form,
): Partial<SellForm> {
  const answers: Record<string, unknown> = {};
  const hasDamage = form.damageRecords.length > 0;
  for (const [name, { registration, parse }] of SELL_FIELD_ENTRIES) {
    const lookupValue = found[name as keyof VehicleLookupResult];
    if (registration !== 'fills' || name === 'vrm' || isMissing(name, lookupValue)) continue;
    const value = parse(lookupValue, form);
    const isChosenBySeller =
      name === 'transmission' || name === 'bodyType' || form[name] !== formAtRequest[name];
    if (value === '' || (isChosenBySeller && form[name] !== '')) continue;
    // Caravans and campervans have no damage report. Don't change a vehicle with declared damage to one of
    // them: the seller must review the damage first.
    if (hasDamage && name === 'bodyType' && isCaravanOrCampervan({ bodyType: String(value) })) continue;
    answers[name] = value;
  }
  return answers;
}

/**
 * If the lookup has found another make, returns empty answers for some details of the previous vehicle, which
 * the result may not contain.
 */
function clearOtherMake(found: VehicleLookupResult, { make }: SellForm): Partial<SellForm> {
  if (!make || !found.make || sameMake(make, found.make)) return {};
  return { ...getRegistrationDefaults('clears'), variant: '', engineSize: '', bhp: '', driveType: '' };
}

/** Shorter registrations exist, but the seller may still be typing the rest. */
const isCompletePlate = (vrm: string) => vrm.length === 7 || vrm.length === 8;

export function createRegistrationLookupStore(wizard: SellWizard) {
  const store = createStore<LookupState>(() => ({ busy: false, found: null, error: null }));
  /** Increased by lookups and changes of the registration. Results of older lookups are ignored. */
  let latestLookup = 0;
  /** Restored if the seller types this vehicle's registration again. */
  let previousVehicle: PreviousVehicle | null = null;

  /**
   * Returns the title and description, unless they equal the generated ones in `filledIn`. Also leaves out a
   * title that equals `getAutoTitle`.
   */
  function getOwnTexts(): Partial<SellForm> {
    const { form, filledIn } = wizard.getState();
    const { title, description } = form;
    return {
      ...(title && title !== filledIn.title && title !== getAutoTitle(form) && { title }),
      ...(description && description !== filledIn.description && { description }),
    };
  }

  /**
   * Clears the answers that depend on the registration. Without lookup data, most answers are kept, because
   * the seller may only be correcting a typo.
   */
  function clearVehicle(answers: Partial<SellForm>) {
    const { form, filledIn } = wizard.getState();
    const { found } = store.getState();
    const hasRecord = found || form.officialVehicleData || form.monthOfFirstRegistration;
    const wasComplete = isCompletePlate(form.vrm);
    const texts = { title: '', description: '', ...getOwnTexts() };
    const clearedAnswers: Partial<SellForm> = hasRecord
      ? { ...getRegistrationDefaults(), ...texts }
      : { transmission: '', bodyType: '', ...(wasComplete && { mileage: '', vin: '', ...texts }) };
    if (hasRecord || wasComplete) {
      const names = ['vrm', ...Object.keys(clearedAnswers)] as (keyof SellForm)[];
      previousVehicle = {
        make: form.make,
        found,
        filledIn,
        answers: Object.fromEntries(names.map((name) => [name, form[name]])),
      };
    }
    latestLookup += 1;
    store.setState({ busy: false, found: null, error: null });
    // A body type that the seller chooses for the next vehicle must not count as filled in.
    wizard.fillIn({ bodyType: '' });
    wizard.change({ ...clearedAnswers, ...answers });
  }

  async function lookUp() {
    const formAtRequest = wizard.getForm();
    const { vrm } = formAtRequest;
    if (!vrm) {
      store.setState({ error: 'Please enter a UK registration number.' });
      return;
    }
    latestLookup += 1;
    const lookupNumber = latestLookup;
    store.setState({ busy: true, error: null });
    const allowAiEnrichment = await getSellerAiConsent().isGiven();
    const result = await lookUpVehicle(vrm, allowAiEnrichment).then(
      (found) => ({ found, error: null }),
      (error) => ({
        error: `DVLA Lookup Failed: ${getErrorMessage(error, 'Could not fetch vehicle data. Fill in details manually.')}`,
      }),
    );
    if (lookupNumber !== latestLookup) return;
    store.setState({ ...result, busy: false });
    // The form must not change while the listing is being published.
    if ('found' in result && !wizard.getState().publishing) {
      const { found } = result;
      const bodyType = normalizeNativeBodyType(found.bodyType);
      wizard.setState(({ filledIn }) => ({ filledIn: { ...filledIn, bodyType } }));
      wizard.change({
        // If the form still has the previous vehicle's make, it may also have other details of that vehicle.
        ...(previousVehicle?.make === formAtRequest.make && clearOtherMake(found, formAtRequest)),
        ...toFormAnswers(found, wizard.getForm(), formAtRequest),
      });
    }
    wizard.getStore(createCollapsibleStore).openIncomplete();
  }

  function handlePlateChange(input: string) {
    const vrm = normalizeNativeRegistration(input);
    const form = wizard.getForm();
    if (vrm === form.vrm) return;
    if (previousVehicle && vrm === previousVehicle.answers.vrm) {
      const { answers, filledIn, found } = previousVehicle;
      clearVehicle({ ...answers, ...getOwnTexts() });
      wizard.setState({ filledIn });
      store.setState({ found });
      if (!found && !wizard.getForm().officialVehicleData) void lookUp();
      return;
    }
    // Keep the campervan body type unless a lookup has returned it: the seller may have chosen it.
    const isChosenBySeller =
      form.bodyType === 'CAMPERVAN' && wizard.getState().filledIn.bodyType !== 'CAMPERVAN';
    clearVehicle({ vrm, ...(isChosenBySeller && { bodyType: 'CAMPERVAN' }) });
    if (isCompletePlate(vrm)) void lookUp();
  }

  function chooseVehicleType(vehicleType: VehicleType) {
    const { found } = store.getState();
    const bodyTypes = [wizard.getForm().bodyType, found?.bodyType]
      .map((bodyType) => normalizeNativeBodyType(bodyType, vehicleType))
      .filter((bodyType) => bodyType && !isCaravanOrCampervan({ bodyType }));
    wizard.change({ vehicleType, bodyType: bodyTypes[0] ?? '' });
    if (found) wizard.getStore(createCollapsibleStore).openIncomplete();
  }

  /**
   * Also clears the registration, which towable caravans don't have, and the data from its lookup. Refuses the
   * change while damage is declared.
   */
  function selectCaravanBodyType() {
    const form = wizard.getForm();
    if (isCaravan(form)) return;
    if (form.damageRecords.length > 0) {
      void alert({
        title: 'Review existing damage first',
        message:
          'Keep the original vehicle type or review and remove its saved damage declarations before changing it to a caravan.',
      });
      return;
    }
    clearVehicle({ vrm: '', vehicleType: 'CAR', bodyType: 'CARAVAN' });
  }

  return { ...store, lookUp, handlePlateChange, chooseVehicleType, selectCaravanBodyType };
}
