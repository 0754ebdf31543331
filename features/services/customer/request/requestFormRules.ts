/*
 * Defines the values of the request form, their limits, and how they start, are stored and are
 * restored. A new form takes its vehicle and kind from the navigation params; a restored one reads
 * the draft field by field, because stored text can be broken or outdated. For the kinds, the
 * params come first, then the draft, then a default. `serializeServiceRequest` and
 * `restoreServiceRequest` must change together, or saved fields are lost.
 */
import type { MainStackParamList } from '@/navigation/routeParams';

export type ServiceRequestParams = MainStackParamList['CreateServiceJob'];
type JobType = ServiceRequestParams['serviceType'];

/**
 * The keys are saved in drafts and matched against the `kind` param, so renaming one makes older
 * drafts fall back to another kind. The labels also go into generated job titles.
 */
export const transportKinds = {
  delivery: 'Delivery',
  collection: 'Collection',
  recovery: 'Recovery',
  self: "I'm collecting this car myself",
};
export const inspectionKinds = {
  prepurchase: 'Pre-purchase inspection',
  mechanical: 'Mechanical condition inspection',
  cosmetic: 'Cosmetic and bodywork inspection',
  stock: 'Multiple vehicle / dealer stock inspection',
};
type TransportKind = keyof typeof transportKinds;
type InspectionKind = keyof typeof inspectionKinds;

export interface RequestedVehicle {
  /** Set for the vehicle that the form was opened for. */
  listingId?: string;
  registration: string;
  make: string;
  model: string;
  /**
   * Kept as text while it is typed, and empty if unknown. It becomes a number only when the job is
   * created.
   */
  year: string;
  notes: string;
}

export interface ServiceRequestValues {
  title: string;
  description: string;
  vehicles: RequestedVehicle[];
  pickup: string;
  pickupAddress: string;
  /** The postcode where the vehicles are delivered or inspected. */
  destination: string;
  deliveryAddress: string;
  /** The address of an inspection. */
  address: string;
  transportKind: TransportKind;
  inspectionKind: InspectionKind;
  asap: boolean;
  /**
   * An ISO date string, or `null` if no time was picked. It may hold a time while `asap` is true,
   * and is then not sent.
   */
  requestedFor: string | null;
}

/**
 * Limits both restored drafts and validation. The validation message spells out 12, so change it
 * along with this.
 */
export const MAX_VEHICLES = 12;
const MAX_DESCRIPTION_LENGTH = 2000;

/** The API has no field for collections and kinds of inspection, so the description begins with them. */
export function getDescriptionPrefix(type: JobType, { transportKind, inspectionKind }: Kinds): string {
  if (type === 'INSPECTION') return `Inspection requested: ${inspectionKinds[inspectionKind]}.\n`;
  return transportKind === 'collection' ? 'Transport requested: Collection.\n' : '';
}
type Kinds = Pick<ServiceRequestValues, 'transportKind' | 'inspectionKind'>;

/**
 * Must name the kinds with the longest prefixes. Collection takes 33 characters and leaves 1967
 * for the user's text; stock takes 66 and leaves 1934. If another kind gets a longer label, update
 * this, or the sent description can pass 2000.
 */
const longestKinds = { transportKind: 'collection', inspectionKind: 'stock' } as const;

/** The description leaves space for `getDescriptionPrefix`. */
export const getMaxLengths = (type: JobType) => ({
  title: 120,
  description: MAX_DESCRIPTION_LENGTH - getDescriptionPrefix(type, longestKinds).length,
  pickup: 10,
  pickupAddress: 300,
  destination: 10,
  deliveryAddress: 300,
  address: 300,
});
/**
 * The keys also decide which texts `parseTexts` reads from a stored vehicle, so a new text field
 * needs an entry here to survive a restore.
 */
export const vehicleMaxLengths = { registration: 10, make: 60, model: 60, year: 4, notes: 300 };

export const emptyVehicle = (): RequestedVehicle => ({
  registration: '',
  make: '',
  model: '',
  year: '',
  notes: '',
});

/**
 * Accepts a value only if it is one of the table's own keys. `Object.hasOwn` matters: with `in`,
 * inherited names such as "toString" would pass.
 */
const toKeyOf = <Key extends string>(table: Record<Key, string>, value: unknown): Key | undefined =>
  typeof value === 'string' && Object.hasOwn(table, value) ? (value as Key) : undefined;

/** Returns the kind of work that a link has preselected. */
const getParamKinds = ({ kind }: ServiceRequestParams) => ({
  transportKind: kind === 'self' ? undefined : toKeyOf(transportKinds, kind),
  inspectionKind: toKeyOf(inspectionKinds, kind),
});

/**
 * Works without a purchase too, and then starts with one empty vehicle. A `kind` of "self" is not
 * preselected, so the form opens on "delivery".
 */
export function getInitialServiceRequest(params: ServiceRequestParams): ServiceRequestValues {
  const { listingId, registration = '', make = '', model = '', year } = params.purchase ?? {};
  const paramKinds = getParamKinds(params);
  return {
    title: '',
    description: '',
    vehicles: [
      {
        ...emptyVehicle(),
        ...(listingId && { listingId }),
        registration,
        make,
        model,
        year: year ? String(year) : '',
      },
    ],
    pickup: '',
    pickupAddress: '',
    destination: '',
    deliveryAddress: '',
    address: '',
    transportKind: paramKinds.transportKind ?? 'delivery',
    inspectionKind: paramKinds.inspectionKind ?? 'prepurchase',
    asap: true,
    requestedFor: null,
  };
}

type StoredDraft = Record<string, unknown>;

const isRecord = (value: unknown): value is StoredDraft =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function parseDraft(text: string | null): StoredDraft | null {
  try {
    // A missing draft is parsed as an empty string, which throws, so it ends in the same `null` as
    // broken JSON.
    const value: unknown = JSON.parse(text ?? '');
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

/** Reads the texts of a stored record, and cuts them to the length that their fields allow. */
const parseTexts = <Name extends string>(
  stored: unknown,
  limits: Record<Name, number>,
): Record<Name, string> => {
  const values = isRecord(stored) ? stored : {};
  // Goes through the limits, not the stored keys, so unknown keys are dropped and missing or
  // non-text values become empty. A make of 99 characters is cut to 60.
  const texts = Object.entries<number>(limits).map(([name, limit]) => {
    const value = values[name];
    return [name, typeof value === 'string' ? value.slice(0, limit) : ''];
  });
  return Object.fromEntries(texts);
};

/**
 * An entry that isn't an object still gives an empty vehicle, so later vehicles keep their
 * positions. The listing id stays only if it is that of the current purchase.
 */
function parseVehicles(stored: unknown, listingId: string | undefined): RequestedVehicle[] {
  if (!Array.isArray(stored)) return [];
  return stored.slice(0, MAX_VEHICLES).map((vehicle: unknown) => ({
    ...parseTexts(vehicle, vehicleMaxLengths),
    ...(listingId && isRecord(vehicle) && vehicle.listingId === listingId && { listingId }),
  }));
}

/**
 * Rewrites readable dates in ISO form and turns the rest into `null`. A past date is kept here;
 * `serviceRequestError` rejects it unless `asap` is on.
 */
const parseDate = (value: unknown): string | null =>
  typeof value === 'string' && !Number.isNaN(Date.parse(value)) ? new Date(value).toISOString() : null;

/** Restores the form from a stored draft. Uses defaults for invalid values. */
export function restoreServiceRequest(
  text: string | null,
  params: ServiceRequestParams,
): ServiceRequestValues {
  const empty = getInitialServiceRequest(params);
  const draft = parseDraft(text);
  if (!draft) return empty;
  const paramKinds = getParamKinds(params);
  const vehicles = parseVehicles(draft.vehicles, params.purchase?.listingId);
  // An empty vehicle list is replaced by the initial one, so the form has at least one vehicle.
  // `asap` stays on unless the draft holds exactly `false`, so "no" leaves it on.
  return {
    ...parseTexts(draft, getMaxLengths(params.serviceType)),
    vehicles: vehicles.length > 0 ? vehicles : empty.vehicles,
    transportKind:
      paramKinds.transportKind ??
      toKeyOf(transportKinds, draft.transportKind) ??
      (draft.recovery === true ? 'recovery' : 'delivery'),
    inspectionKind:
      paramKinds.inspectionKind ?? toKeyOf(inspectionKinds, draft.inspectionKind) ?? 'prepurchase',
    asap: draft.asap !== false,
    requestedFor: parseDate(draft.requestedFor),
  };
}

/**
 * Adds a `recovery` flag that isn't a form value. Restoring reads it only if neither the params
 * nor the stored `transportKind` give a known kind.
 */
export const serializeServiceRequest = (values: ServiceRequestValues): string =>
  JSON.stringify({ ...values, recovery: values.transportKind === 'recovery' });

/**
 * Separates drafts by user, service and listing; without a listing, a user has one draft per
 * service. Changing the format leaves stored drafts unread.
 */
export const draftKey = (userId: string, { serviceType, purchase }: ServiceRequestParams): string =>
  `brevanta:job-draft:${userId}:${serviceType}${purchase?.listingId ? `:listing:${purchase.listingId}` : ''}`;
