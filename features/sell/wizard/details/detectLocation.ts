/*
 * Turns the device's position into a short place text through a postcode lookup, or into a title
 * and message that explain the failure. Inside `findNearestPostcode`, a failure travels as an
 * `Error` whose message is a key of `errors`. `detectLocation` turns that key back into the words
 * to show, so callers need no `catch`.
 */
import { withTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import { getCurrentPosition } from '@/platform/devicePosition';

const TIMEOUT_MS = 10_000;

/**
 * The keys are also the error codes. A string that `getCurrentPosition` resolves to is looked up
 * here as well, so renaming a key such as `denied` or `slow` would turn its message into `other`.
 */
const errors = {
  denied: {
    title: 'Location permission needed',
    message: 'Enable location access to use this, or type your location manually.',
  },
  off: {
    title: 'Location is turned off',
    message: 'Turn on Location Services for this device, or type your location manually.',
  },
  slow: {
    title: 'Location timed out',
    message: 'Could not get a GPS fix in time. Please try again or type your location manually.',
  },
  positionFailed: {
    title: 'Location failed',
    message: 'Could not read your device location. Please type it in manually.',
  },
  offline: {
    title: 'Location failed',
    message: 'No internet connection. Please check your connection and try again.',
  },
  unavailable: {
    title: 'Location failed',
    message: 'The location lookup service is unavailable right now. Please try again shortly.',
  },
  noPostcode: {
    title: 'Could not determine location',
    message: 'No nearby postcode found for your position. Please type your location manually.',
  },
  other: {
    title: 'Location failed',
    message: 'Something went wrong. Please try again or type your location manually.',
  },
};

type LocationErrorCode = keyof typeof errors;

/**
 * Returns a handler for `catch`. It drops the original error, so only the code reaches the log.
 */
const rejectWith = (code: LocationErrorCode) => () => Promise.reject(new Error(code));

interface NearbyPostcode {
  postcode: string;
  admin_district?: string | null;
  parish?: string | null;
  admin_ward?: string | null;
}

/** Returns a text such as "Leeds, LS1 4AP". */
async function findNearestPostcode(): Promise<string> {
  const position = await getCurrentPosition(15_000).catch(rejectWith('positionFailed'));
  // A refusal or timeout arrives as a resolved string, not as a rejection, so the `catch` above
  // doesn't see it.
  if (typeof position === 'string') throw new Error(position);
  const query = `lon=${position.longitude}&lat=${position.latitude}`;
  // `fetch` rejects when no response arrives, but not for an HTTP error status. That is why
  // `response.ok` is checked separately and has its own code.
  const response = await withTimeout(TIMEOUT_MS, fetch(`${settings.POSTCODE_LOOKUP_URL}?${query}`)).catch(
    rejectWith('offline'),
  );
  if (!response.ok) throw new Error('unavailable');
  const { result } = (await response.json()) as { result?: NearbyPostcode[] | null };
  const nearest = result?.[0];
  if (!nearest) throw new Error('noPostcode');
  const { postcode, admin_district, parish, admin_ward } = nearest;
  // `||` also skips empty names. With no name at all, the filter leaves just the postcode, without
  // a leading comma.
  return [admin_district || parish || admin_ward, postcode].filter(Boolean).join(', ');
}

/** Never rejects: returns either the location or the error to show. */
export const detectLocation = () =>
  findNearestPostcode().then(
    (location) => ({ location, error: null }),
    (error: Error) => {
      console.warn('Unable to find the device’s postcode:', error.message);
      // Unexpected errors, such as a body that isn't JSON, have a message that is no key and get
      // the general text.
      return { location: null, error: errors[error.message as LocationErrorCode] ?? errors.other };
    },
  );
