/*
 * Checks the values of the request form and converts them to the job that the API takes. The two
 * steps are separate: `toNewServiceJob` doesn't validate, so call `serviceRequestError` first and
 * go on only if it returns `null`. Transport uses both postcodes, while an inspection uses only
 * `destination`.
 */
import { serverNow } from '@/core/requests/serverClock';
import { validatePostcode } from '@/core/validation';
import { normalizeVrm } from '@/data/listings/vehicleName';
import type { NewServiceJob } from '@/data/services/servicesApi';
import {
  getDescriptionPrefix,
  inspectionKinds,
  MAX_VEHICLES,
  type RequestedVehicle,
  type ServiceRequestValues,
  transportKinds,
} from './requestFormRules';

type JobType = NewServiceJob['serviceType'];

interface FormError {
  title: string;
  message: string;
}

/**
 * A registration is enough by itself. Without one, make and model are both needed, and spaces
 * don't count as text.
 */
const hasName = ({ registration, make, model }: RequestedVehicle) =>
  registration.trim() !== '' || (make.trim() !== '' && model.trim() !== '');

/**
 * The year is optional, so an empty one passes. The pattern demands exactly four digits before the
 * range check, which includes both 1900 and 2100.
 */
const validYear = ({ year }: RequestedVehicle) =>
  year === '' || (/^\d{4}$/.test(year) && Number(year) >= 1900 && Number(year) <= 2100);

/**
 * Returns the first problem only, in the order vehicle names, years, number of vehicles, time,
 * postcodes. `now` defaults to the server's clock and can be passed in for tests.
 */
export function serviceRequestError(
  type: JobType,
  values: ServiceRequestValues,
  now = serverNow(),
): FormError | null {
  const { vehicles, asap, requestedFor, pickup, destination } = values;
  const unnamedIndex = vehicles.findIndex((vehicle) => !hasName(vehicle));
  if (unnamedIndex >= 0) {
    return {
      title: 'Vehicle details needed',
      message: `Vehicle ${unnamedIndex + 1} needs a registration or both make and model.`,
    };
  }
  const invalidYearIndex = vehicles.findIndex((vehicle) => !validYear(vehicle));
  if (invalidYearIndex >= 0) {
    return {
      title: 'Check vehicle year',
      message: `Vehicle ${invalidYearIndex + 1} needs a year between 1900 and 2100.`,
    };
  }
  if (vehicles.length === 0 || vehicles.length > MAX_VEHICLES) {
    return {
      title: 'Check vehicles',
      message: 'Each request supports 1–12 vehicles at the same location or on the same route.',
    };
  }
  // A missing or unreadable date parses to `NaN`, and `NaN > now` is false, so the negation
  // reports it. Rewriting this as `<= now` would let such dates through.
  if (!asap && !(Date.parse(requestedFor ?? '') > now)) {
    return {
      title: 'Check date and time',
      message: 'Choose a future date and time, or select As soon as possible.',
    };
  }
  // The pickup fields are left out for an inspection, so text left in them can't block it.
  const postcodes = type === 'DELIVERY' ? [pickup, destination] : [destination];
  return postcodes.every((postcode) => validatePostcode(postcode.replace(/\s+/g, ' ')))
    ? null
    : { title: 'Check postcode', message: 'Enter valid UK postcodes for the job location.' };
}

const normalizePostcode = (text: string) => text.trim().toUpperCase();
/**
 * Turns blank text into `undefined`, so that optional fields are left unset instead of holding
 * empty strings.
 */
const trimOrUndefined = (text: string) => text.trim() || undefined;

function createTitle(type: JobType, values: ServiceRequestValues): string {
  const { vehicles, pickup, destination, transportKind, inspectionKind } = values;
  const [first] = vehicles;
  // Falls back from make and model to the registration, then to a fixed word. "Ford" and "Focus"
  // give "Ford Focus"; with neither, " ab12 cde " gives "ab12 cde".
  const name =
    [first?.make, first?.model].filter(Boolean).join(' ') || first?.registration.trim() || 'Vehicle';
  const vehicleText = vehicles.length > 1 ? `${vehicles.length} vehicles` : name;
  return type === 'DELIVERY'
    ? `${transportKinds[transportKind]}: ${vehicleText} — ${normalizePostcode(pickup)} to ${normalizePostcode(destination)}`
    : `${inspectionKinds[inspectionKind]}: ${vehicleText}`;
}

/**
 * `listingId` is the listing that the form was opened for. A vehicle keeps its id only if it
 * equals this one, so an id from elsewhere is dropped. A title typed by the user wins over the
 * generated one, which is cut to 120 characters.
 */
export function toNewServiceJob(
  type: JobType,
  values: ServiceRequestValues,
  listingId?: string,
): NewServiceJob {
  const { pickup, destination, requestedFor } = values;
  return {
    serviceType: type,
    title: values.title.trim() || createTitle(type, values).slice(0, 120),
    description: trimOrUndefined(getDescriptionPrefix(type, values) + values.description.trim()),
    requestedFor: values.asap ? undefined : (requestedFor ?? undefined),
    ...(type === 'DELIVERY'
      ? {
          pickupPostcode: normalizePostcode(pickup),
          pickupAddress: trimOrUndefined(values.pickupAddress),
          deliveryPostcode: normalizePostcode(destination),
          deliveryAddress: trimOrUndefined(values.deliveryAddress),
          isRecovery: values.transportKind === 'recovery',
        }
      : { servicePostcode: normalizePostcode(destination), serviceAddress: trimOrUndefined(values.address) }),
    vehicles: values.vehicles.map((vehicle) => ({
      listingId: listingId && vehicle.listingId === listingId ? listingId : undefined,
      registration: trimOrUndefined(normalizeVrm(vehicle.registration)),
      make: trimOrUndefined(vehicle.make),
      model: trimOrUndefined(vehicle.model),
      year: vehicle.year ? Number(vehicle.year) : undefined,
      notes: trimOrUndefined(vehicle.notes),
    })),
  };
}
