/*
 * Compares `isSafeUrl` and `isSecureUrl` on the same URLs. Plain HTTP is safe but not secure, and
 * `garage.example` fails both because it doesn't parse without a scheme.
 */
import { isSafeUrl, isSecureUrl } from './safeUrl';

it.each([
  ['https://garage.example', true, true],
  ['http://garage.example', true, false],
  ['tel:+441134960000', true, false],
  ['mailto:hello@garage.example', true, false],
  ['javascript:alert(1)', false, false],
  ['intent://scan/#Intent;scheme=zxing;end', false, false],
  ['garage.example', false, false],
])('%s is safe: %s, and secure: %s', (url, isSafe, isSecure) => {
  expect([isSafeUrl(url), isSecureUrl(url)]).toEqual([isSafe, isSecure]);
});
