/*
 * Postcodes pass in lower case, with outer spaces or without the inner one.
 */
import { validatePostcode } from './validation';

test.each([
  ['B1 1AA', true],
  [' ec1a 1bb ', true],
  ['M11AA', true],
  ['GIR 0AA', false],
  ['B1', false],
])('%s is a postcode: %s', (input, isValid) => expect(validatePostcode(input)).toBe(isValid));
