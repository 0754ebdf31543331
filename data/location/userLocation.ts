/*
 * Normalises, looks up and stores the user's postcode. Failures of the lookup or of reading the
 * storage end as `null` values instead of errors, whereas a failed write rejects and is left to
 * the caller. Numbers from outside pass through `numberOrNull`, so coordinates of another type
 * never get into a location.
 */
import { withTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import { deviceStorage } from '@/platform/deviceStorage';

/** The place from which distances are measured. */
export interface UserLocation {
  postcode: string | null;
  /** Both coordinates are `null` until the postcode has been found. */
  latitude: number | null;
  longitude: number | null;
}

export interface StoredLocation extends UserLocation {
  /** The user to whom the postcode belongs. `undefined` for a guest's postcode. */
  userId?: string;
}

type Position = Pick<UserLocation, 'latitude' | 'longitude'>;

export const noLocation: UserLocation = { postcode: null, latitude: null, longitude: null };

const KEY = 'velostra.userLocation.v1';
const LOOKUP_TIMEOUT = 10_000;

/**
 * "  hg1   2ae " becomes "HG1 2AE". A blank text becomes empty, which the provider treats as
 * clearing.
 */
export const normalisePostcode = (text: string) => text.trim().toUpperCase().replace(/\s+/g, ' ');

const numberOrNull = (value: unknown) => (typeof value === 'number' ? value : null);

/** Returns `null` coordinates if the lookup fails. */
export async function geocodePostcode(postcode: string): Promise<Position> {
  try {
    const url = `${settings.POSTCODE_LOOKUP_URL}/${encodeURIComponent(postcode.replace(/\s/g, ''))}`;
    const response = await withTimeout(LOOKUP_TIMEOUT, fetch(url));
    // An error status leaves `result` undefined, so both coordinates become `null` without reading
    // the body.
    const { result } = response.ok ? await response.json() : {};
    return { latitude: numberOrNull(result?.latitude), longitude: numberOrNull(result?.longitude) };
  } catch {
    return { latitude: null, longitude: null };
  }
}

export async function loadLocation(): Promise<StoredLocation | null> {
  try {
    // A missing entry takes the same path as a stored `null`.
    const stored = JSON.parse((await deviceStorage.getItem(KEY)) ?? 'null');
    if (!stored) return null;
    return {
      postcode: stored.postcode ?? null,
      latitude: numberOrNull(stored.latitude),
      longitude: numberOrNull(stored.longitude),
      userId: stored.userId,
    };
  } catch {
    return null;
  }
}

export async function saveLocation(location: StoredLocation): Promise<void> {
  // Without a postcode there is nothing to keep, so the entry is removed. An undefined `userId` is
  // left out of the JSON, and is read back as undefined.
  if (location.postcode) await deviceStorage.setItem(KEY, JSON.stringify(location));
  else await deviceStorage.removeItem(KEY);
}
