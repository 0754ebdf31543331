/*
 * Checks which text the user sees for an error: messages written for users pass through, codes and
 * connection failures are translated, and technical texts give way to the fallback.
 */
import { getErrorMessage } from './errorMessages';

const UNREACHABLE = 'Can’t reach Velostra. Check your connection and try again.';

// The error with the message "{}" is recognised by its name alone, because its text matches no
// connection pattern.
test.each([
  [new Error('This car is sold.'), 'This car is sold.'],
  [new Error('OFFLINE'), 'You’re offline. Check your connection and try again.'],
  [new Error('fetch failed: java.net.UnknownHostException'), UNREACHABLE],
  [new TypeError('Failed to fetch'), UNREACHABLE],
  [Object.assign(new Error('{}'), { name: 'AuthRetryableFetchError' }), UNREACHABLE],
  [new Error('<html><h1>502 Bad Gateway</h1></html>'), 'Please wait.'],
  [new Error('INVALID_API_RESPONSE'), 'Please wait.'],
  [new TypeError("Cannot destructure property 'items' of 'undefined'"), 'Please wait.'],
  [undefined, 'Please wait.'],
])('turns %s into "%s"', (error, text) => {
  expect(getErrorMessage(error, 'Please wait.')).toBe(text);
});
