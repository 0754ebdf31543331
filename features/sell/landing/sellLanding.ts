/*
 * Keeps the state of the sell landing form: the typed fields, the vehicle found for the
 * registration, its valuation and the request in progress. Input goes through `edit`, which
 * filters it and drops results that no longer match. `findRegistration` fills the fields from a
 * lookup, and `getGuide` values whatever the fields then hold, so details typed by hand work too.
 * Both send their requests through `runRequest`, which discards outdated responses by comparing
 * request numbers. `toPrefill` turns the final state into the start values of the sell form.
 */
import { createStore } from 'zustand/vanilla';
import { getErrorMessage } from '@/core/requests/errorMessages';
import type { VehicleLookupResult } from '@/data/listings/vehicleLookup';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { getVehicleValuation } from '@/features/sell/valuation/valuationApi';
import { type VehicleValuation, validServerQuote } from '@/features/sell/valuation/vehicleValuation';
import { parseNumber } from '@/features/sell/wizard/form/fieldKinds';
import type { SellCarFlowPrefill } from '@/features/sell/wizard/form/sellForm';
import { normalizeNativeRegistration } from '@/features/sell/wizard/form/vehicleValues';

/**
 * The keys also define `LandingField`, so a new field starts here.
 */
const EMPTY_FIELDS = { vrm: '', mileage: '', make: '', model: '', year: '' };

export type LandingField = keyof typeof EMPTY_FIELDS;

interface Landing {
  fields: Record<LandingField, string>;
  /** The lookup's result for the registration. */
  record: VehicleLookupResult | null;
  /**
   * Belongs to the current fields: a changed field or a new request clears it.
   */
  guide: VehicleValuation | null;
  busy: 'lookup' | 'valuation' | null;
  message: string | null;
}

/**
 * Applied to each input before it is stored. `45,000 mi` becomes `45,000`, and `20195` as a year
 * becomes `2019`. Fields without a filter are stored as typed.
 */
const inputFilters: Partial<Record<LandingField, (input: string) => string>> = {
  vrm: normalizeNativeRegistration,
  mileage: (input) => input.replace(/[^\d,]/g, ''),
  year: (input) => input.replace(/\D/g, '').slice(0, 4),
};

/**
 * Returns `null` for a year out of range. The upper limit is computed on each call and allows next
 * year.
 */
const readYear = (input: string) => parseNumber(input, { min: 1900, max: new Date().getFullYear() + 1 });

/**
 * The fields come after the record so that the seller's corrections win. If the lookup found a
 * Skoda and the seller typed Ford, the result is Ford. A field left blank also overrides the
 * record, with `undefined`. Details without a field, such as the doors, come from the record.
 */
export const toPrefill = ({ fields, record, guide }: Landing): SellCarFlowPrefill => ({
  ...record,
  vrm: fields.vrm || undefined,
  make: fields.make || undefined,
  model: fields.model || undefined,
  year: readYear(fields.year) ?? undefined,
  mileage: parseNumber(fields.mileage) ?? undefined,
  valuation: guide ?? undefined,
});

export function createSellLandingStore() {
  const store = createStore<Landing>(() => ({
    fields: EMPTY_FIELDS,
    record: null,
    guide: null,
    busy: null,
    message: null,
  }));
  /** A response is ignored if this number has changed since its request. */
  let latestRequest = 0;

  function edit(field: LandingField, input: string): void {
    const text = inputFilters[field]?.(input) ?? input;
    // The filter has removed what was typed, such as a space in the registration.
    if (text === store.getState().fields[field]) return;
    // The lookup doesn't return the mileage, so typing it doesn't cancel the lookup.
    const isLookingUp = field === 'mileage' && store.getState().busy === 'lookup';
    // Makes `runRequest` ignore the response to a request that is still running.
    if (!isLookingUp) latestRequest += 1;
    store.setState(({ fields, record }) => ({
      // Another registration clears the previous vehicle's data. Keep the mileage, which the user may have
      // typed first.
      ...(field === 'vrm'
        ? { fields: { ...EMPTY_FIELDS, mileage: fields.mileage, vrm: text }, record: null }
        : { fields: { ...fields, [field]: text }, record }),
      guide: null,
      busy: isLookingUp ? 'lookup' : null,
      message: null,
    }));
  }

  // `sendRequest` has to turn a failed call into a `message` itself. If its promise were rejected,
  // the last line would be skipped and `busy` would stay set.
  async function runRequest(
    busy: Landing['busy'],
    sendRequest: () => Promise<Partial<Landing>>,
  ): Promise<void> {
    latestRequest += 1;
    // Each call remembers its own number. If this is request 1 and an edit raises the counter to
    // 2, the response to request 1 is dropped.
    const requestNumber = latestRequest;
    store.setState({ busy, guide: null, message: null });
    const changes = await sendRequest();
    // An outdated request must not reset `busy` either, as that may now belong to a newer request.
    if (requestNumber === latestRequest) store.setState({ ...changes, busy: null });
  }

  async function findRegistration(): Promise<void> {
    const { vrm } = store.getState().fields;
    // The field is already normalized by its filter, so spaces don't count towards the length.
    if (vrm.length < 5 || vrm.length > 8) {
      return store.setState({ message: 'Enter a valid UK vehicle registration.' });
    }
    await runRequest('lookup', () =>
      lookUpVehicle(vrm).then(
        (record) => {
          const { make, model, year } = record;
          // The record isn't stored in this case, and the typed fields stay as they are.
          if (!make || !year) return { message: 'DVLA did not return enough vehicle details.' };
          // Reads the fields again instead of using those from the start of the request, as the
          // mileage may have been typed since. A missing model still counts as a find, but the
          // seller has to enter it before `getGuide` accepts the fields.
          return {
            record,
            fields: { ...store.getState().fields, make, model: model ?? '', year: String(year) },
            message: model ? null : 'Vehicle found. Enter its actual model to complete your valuation.',
          };
        },
        (error) => ({
          message: getErrorMessage(
            error,
            'Could not confirm this registration. Enter make, model and year manually.',
          ),
        }),
      ),
    );
  }

  async function getGuide(): Promise<void> {
    const { fields, record } = store.getState();
    const make = fields.make.trim();
    const model = fields.model.trim();
    const year = readYear(fields.year);
    const mileage = parseNumber(fields.mileage, { max: 3_000_000 });
    // Comparing with `null` lets a parsed mileage of 0 through.
    if (!make || !model || year === null || mileage === null) {
      return store.setState({
        message: 'Enter the make, actual model, valid year and mileage before requesting a valuation.',
      });
    }
    // Without a record, as after manual entry, all of these are `undefined` and the valuation
    // rests on the typed details.
    const { transmission, fuelType, variant, euroStandard, doors, seats } = record ?? {};
    const specs = { transmission, fuelType, variant, euroStandard, doors, seats };
    // A response only becomes the `guide` if it passes `validServerQuote`. Otherwise a message
    // says that listing the car is still possible.
    await runRequest('valuation', () =>
      getVehicleValuation({ ...specs, make, model, year, mileage, registration: fields.vrm }).then(
        (guide) =>
          validServerQuote(guide)
            ? { guide }
            : {
                message:
                  'No reliable price figures were returned. You can still create your listing and set your own price.',
              },
        () => ({ message: 'Valuation temporarily unavailable. You can still list your car.' }),
      ),
    );
  }

  return { ...store, edit, findRegistration, getGuide };
}

export type SellLandingStore = ReturnType<typeof createSellLandingStore>;
