import { ApiError, apiClient } from '@/core/apiClient';
import type { KnownVehicle } from '@/features/sell/wizard/form/sellForm';

/** What the registers answer. They have two names for the colour. */
export interface DvlaLookupResult extends Omit<KnownVehicle, 'vrm' | 'color' | 'mileage'> {
  colour?: string | null;
  primaryColour?: string | null;
}

/** Asks the registers for a vehicle. What they don't hold is only added by AI where the seller agrees to that. */
export async function lookUpVehicle(vrm: string, allowAiEnrichment = false): Promise<KnownVehicle> {
  const found = await apiClient<DvlaLookupResult | undefined>('/dvla/lookup', {
    method: 'POST',
    body: JSON.stringify({ vrm, allowAiEnrichment }),
    timeoutMs: 25_000,
  });
  if (!found) throw new ApiError('INVALID_API_RESPONSE');
  const { colour, primaryColour, ...vehicle } = found;
  return { ...vehicle, vrm, color: colour || primaryColour };
}
