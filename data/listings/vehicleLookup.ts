/*
 * Asks the server for a vehicle's details by its registration and reshapes the answer for the app.
 * The request type differs from the result type in the colour fields, which are merged into
 * `color` before the caller sees them. An empty answer is thrown as an error, so a returned result
 * always stands for a found record.
 */
import { ApiError, apiClient } from '@/core/requests/apiClient';

type Text = string | null;
type NumberOrText = number | string | null;

export interface MotTestRecord {
  completedDate?: string;
  testResult?: string;
  odometerValue?: number | string | null;
  odometerUnit?: string;
  odometerResultType?: string;
  expiryDate?: string | null;
  motTestNumber?: string;
  defects?: { type?: string; text?: string }[];
}

export interface VehicleLookupResult {
  vrm?: Text;
  make?: Text;
  model?: Text;
  year?: NumberOrText;
  mileage?: NumberOrText;
  variant?: Text;
  driveType?: Text;
  bodyType?: Text;
  fuelType?: Text;
  transmission?: Text;
  color?: Text;
  engineSize?: NumberOrText;
  bhp?: NumberOrText;
  doors?: NumberOrText;
  seats?: NumberOrText;
  euroStandard?: Text;
  co2Emissions?: NumberOrText;
  motStatus?: Text;
  motExpiryDate?: Text;
  taxStatus?: Text;
  taxDueDate?: Text;
  monthOfFirstRegistration?: Text;
  firstUsedDate?: Text;
  dateOfLastV5CIssued?: Text;
  wheelplan?: Text;
  typeApproval?: Text;
  officialVehicleData?: Record<string, unknown> | null;
  motHistory?: MotTestRecord[] | null;
  markedForExport?: boolean | null;
}

/** The colour is in one of two fields. */
interface DvlaLookupResult extends Omit<VehicleLookupResult, 'vrm' | 'color' | 'mileage'> {
  colour?: string | null;
  primaryColour?: string | null;
}

/** `allowAiEnrichment`: whether the server may add missing details with AI. The seller must have agreed to that. */
export async function lookUpVehicle(vrm: string, allowAiEnrichment = false): Promise<VehicleLookupResult> {
  const found = await apiClient<DvlaLookupResult | undefined>('/dvla/lookup', {
    method: 'POST',
    body: JSON.stringify({ vrm, allowAiEnrichment }),
    timeoutMs: 25_000,
  });
  if (!found) throw new ApiError('INVALID_API_RESPONSE');
  // Both colour fields are taken out here, so that the rest can be spread without them.
  const { colour, primaryColour, ...vehicle } = found;
  // `vrm` is the caller's own text and follows the spread, so it wins over one in the answer. `||`
  // also skips an empty `colour`.
  return { ...vehicle, vrm, color: colour || primaryColour };
}
