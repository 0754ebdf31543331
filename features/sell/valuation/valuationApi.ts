/*
 * Requests a valuation from the server and reduces each failure to one of two error messages.
 * `getVehicleValuation` turns the request into a query string, fetches it under a time limit and
 * returns the envelope's `data` only if it holds a usable market value.
 */
import type { ApiEnvelope } from '@/core/requests/apiClient';
import { withTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import type { VehicleValuation } from './vehicleValuation';

const TIMEOUT_MS = 65_000;

export interface VehicleValuationRequest {
  make: string;
  model: string;
  year: number;
  mileage: number;
  variant?: string | null;
  fuelType?: string | null;
  transmission?: string | null;
  condition?: string;
  exteriorGrade?: number;
  serviceHistory?: string;
  owners?: string;
  numberOfKeys?: number;
  ulezCompliant?: boolean | null;
  euroStandard?: string | null;
  doors?: number | string | null;
  seats?: number | string | null;
  features?: string[];
  writeOffCategory?: string;
  isImported?: boolean;
  /** The listing that is being edited, so that the valuation doesn't compare the vehicle with itself. */
  excludeListingId?: string;
  /** Only the sell wizard sends this. A retry for the same vehicle sends the same id. */
  valuationId?: string;
  registration?: string;
}

/**
 * An optional field is sent only if it is listed here, and the order here is the order in the
 * query. `as const` keeps the literal key types that `request[key]` needs.
 */
const OPTIONAL_KEYS = [
  ...(['variant', 'fuelType', 'transmission', 'condition', 'exteriorGrade', 'serviceHistory'] as const),
  ...(['owners', 'numberOfKeys', 'ulezCompliant', 'euroStandard', 'doors', 'seats', 'features'] as const),
  ...(['writeOffCategory', 'isImported', 'excludeListingId', 'valuationId', 'registration'] as const),
];

export function valuationQuery(request: VehicleValuationRequest): string {
  const { make, model, year, mileage } = request;
  const query = new URLSearchParams({ make, model, year: String(year), mileage: String(mileage) });
  for (const key of OPTIONAL_KEYS) {
    const value = request[key];
    // Features travel as one parameter, such as "Sunroof|Leather". An empty array becomes an empty
    // string and is left out below.
    const text = Array.isArray(value) ? value.join('|') : value;
    // Leaves out null, undefined, empty text and 0, but sends `false`, because a definite no
    // differs from an unknown answer.
    if (text || text === false) query.append(key, String(text));
  }
  return query.toString();
}

/** Sends no access token, as guests can use this endpoint too. */
async function fetchValuation(query: string): Promise<VehicleValuation> {
  const response = await fetch(`${settings.API_BASE_URL}/listings/valuation?${query}`, {
    headers: { 'Content-Type': 'application/json' },
  });
  const body = (await response.json()) as Partial<ApiEnvelope<VehicleValuation>> | null;
  // `Number` accepts numeric text such as "9000". Missing or unreadable amounts become NaN, and
  // comparing NaN with 0 gives false.
  const isQuote = response.ok && body?.success === true && Number(body.data?.auction?.marketValue) > 0;
  if (!isQuote || !body?.data) throw new Error('VALUATION_UNAVAILABLE');
  return body.data;
}

/** Rejects with the message "VALUATION_TIMEOUT" or "VALUATION_UNAVAILABLE". */
export const getVehicleValuation = (request: VehicleValuationRequest): Promise<VehicleValuation> =>
  withTimeout(TIMEOUT_MS, fetchValuation(valuationQuery(request))).catch((error) => {
    // Network errors and bodies that aren't JSON also end up as VALUATION_UNAVAILABLE, so callers
    // have two messages to handle.
    throw new Error(error.message === 'REQUEST_TIMEOUT' ? 'VALUATION_TIMEOUT' : 'VALUATION_UNAVAILABLE');
  });
