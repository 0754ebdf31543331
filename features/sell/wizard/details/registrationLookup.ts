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
} from '@/features/sell/wizard/form/vehicleWords';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { createCollapsibleStore } from './collapsibleStore';
import { getAutoTitle, getSellerAiConsent } from './listingTexts';

interface LookupState {
  busy: boolean;
  /** What the registers say of the registration in the form, once they have been asked. */
  found: VehicleLookupResult | null;
  failure: string | null;
}

interface FormerVehicle {
  make: string;
  answers: Partial<SellForm>;
  filledIn: Partial<SellForm>;
  found: VehicleLookupResult | null;
}

const isMissing = (name: string, given: unknown) =>
  given == null || given === '' || (given === 0 && (name === 'year' || name === 'engineSize'));

/**
 * What the registers say, as answers of the form. What the seller has typed since they were `asked` stays, and so do a
 * gearbox and a body that were chosen before.
 */
export function toFormAnswers(found: VehicleLookupResult, form: SellForm, asked = form): Partial<SellForm> {
  const answers: Record<string, unknown> = {};
  const hasDamage = form.damageRecords.length > 0;
  for (const [name, { registration, read }] of SELL_FIELD_ENTRIES) {
    const given = found[name as keyof VehicleLookupResult];
    if (registration !== 'fills' || name === 'vrm' || isMissing(name, given)) continue;
    const value = read(given, form);
    const isChosen = name === 'transmission' || name === 'bodyType' || form[name] !== asked[name];
    if (value === '' || (isChosen && form[name] !== '')) continue;
    // A caravan's or campervan's page shows no damage: the seller reviews it before the vehicle becomes one.
    if (hasDamage && name === 'bodyType' && isCaravanOrCampervan({ bodyType: String(value) })) continue;
    answers[name] = value;
  }
  return answers;
}

/** Empties what was typed of a car of another make, and what the record of this one may not say. */
function withoutFormer(found: VehicleLookupResult, { make }: SellForm): Partial<SellForm> {
  if (!make || !found.make || sameMake(make, found.make)) return {};
  return { ...getRegistrationDefaults('clears'), variant: '', engineSize: '', bhp: '', driveType: '' };
}

/** Shorter ones may have more to come. */
const isWhole = (vrm: string) => vrm.length === 7 || vrm.length === 8;

/** The registration, what is known by it, and the kind of vehicle. */
export function createRegistrationLookupStore(wizard: SellWizard) {
  const store = createStore<LookupState>(() => ({ busy: false, found: null, failure: null }));
  /** Counts the lookups and changed plates: only the newest lookup may fill in the form. */
  let latest = 0;
  /** The vehicle that was in the form before the plate was changed. It comes back with its plate. */
  let former: FormerVehicle | null = null;

  /** The texts that the seller has written. Those that were made of the vehicle go with it. */
  function ownTexts(): Partial<SellForm> {
    const { form, filledIn } = wizard.getState();
    const { title, description } = form;
    return {
      ...(title && title !== getAutoTitle(form) && { title }),
      ...(description && description !== filledIn.description && { description }),
    };
  }

  /**
   * Empties what the registration in the form has brought. Where nothing is known by it, what the seller has typed
   * stays, but for what the next record would leave as it is, or doesn't say.
   */
  function leaveVehicle(answers: Partial<SellForm>) {
    const { form, filledIn } = wizard.getState();
    const { found } = store.getState();
    const hasRecord = found || form.officialVehicleData || form.monthOfFirstRegistration;
    const wasWhole = isWhole(form.vrm);
    const texts = { title: '', description: '', ...ownTexts() };
    const emptied: Partial<SellForm> = hasRecord
      ? { ...getRegistrationDefaults(), ...texts }
      : { transmission: '', bodyType: '', ...(wasWhole && { mileage: '', vin: '', ...texts }) };
    if (hasRecord || wasWhole) {
      const names = ['vrm', ...Object.keys(emptied)] as (keyof SellForm)[];
      former = {
        make: form.make,
        found,
        filledIn,
        answers: Object.fromEntries(names.map((name) => [name, form[name]])),
      };
    }
    latest += 1;
    store.setState({ busy: false, found: null, failure: null });
    wizard.change({ ...emptied, ...answers });
  }

  async function lookUp() {
    const asked = wizard.getForm();
    const { vrm } = asked;
    if (!vrm) {
      store.setState({ failure: 'Please enter a UK registration number.' });
      return;
    }
    latest += 1;
    const number = latest;
    store.setState({ busy: true, failure: null });
    const allowAiEnrichment = await getSellerAiConsent().isGiven();
    const outcome = await lookUpVehicle(vrm, allowAiEnrichment).then(
      (found) => ({ found, failure: null }),
      (error) => ({
        failure: `DVLA Lookup Failed: ${getErrorMessage(error, 'Could not fetch vehicle data. Fill in details manually.')}`,
      }),
    );
    if (number !== latest) return;
    store.setState({ ...outcome, busy: false });
    // What is being sent must be what stands in the form.
    if ('found' in outcome && !wizard.getState().publishing) {
      const { found } = outcome;
      wizard.change({
        // A make that was typed before the registration changed describes another vehicle.
        ...(former?.make === asked.make && withoutFormer(found, asked)),
        ...toFormAnswers(found, wizard.getForm(), asked),
      });
    }
    wizard.part(createCollapsibleStore).openIncomplete();
  }

  function handlePlateChange(input: string) {
    const vrm = normalizeNativeRegistration(input);
    const form = wizard.getForm();
    if (vrm === form.vrm) return;
    if (former && vrm === former.answers.vrm) {
      const { answers, filledIn, found } = former;
      leaveVehicle({ ...answers, ...ownTexts() });
      wizard.setState({ filledIn });
      store.setState({ found });
      if (!found && !wizard.getForm().officialVehicleData) void lookUp();
      return;
    }
    // A campervan stays one where the seller has said so, and not the registers.
    const isChosen =
      form.bodyType === 'CAMPERVAN' &&
      normalizeNativeBodyType(store.getState().found?.bodyType) !== 'CAMPERVAN';
    leaveVehicle({ vrm, ...(isChosen && { bodyType: 'CAMPERVAN' }) });
    if (isWhole(vrm)) void lookUp();
  }

  function chooseVehicleType(vehicleType: VehicleType) {
    const { found } = store.getState();
    const bodies = [wizard.getForm().bodyType, found?.bodyType]
      .map((body) => normalizeNativeBodyType(body, vehicleType))
      .filter((body) => body && !isCaravanOrCampervan({ bodyType: body }));
    wizard.change({ vehicleType, bodyType: bodies[0] ?? '' });
    if (found) wizard.part(createCollapsibleStore).openIncomplete();
  }

  /** A towable caravan has no registration, so nothing stays of what one has brought. */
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
    leaveVehicle({ vrm: '', vehicleType: 'CAR', bodyType: 'CARAVAN' });
  }

  return { ...store, lookUp, handlePlateChange, chooseVehicleType, selectCaravanBodyType };
}
