/*
 * Checks the contact rules by changing one detail of a valid person at a time.
 */
import { isValidReferral } from './referralRules';

/**
 * Valid despite the spaces around the email; the phone number has 13 digits.
 */
const person = { fullName: 'Ann Smith', email: ' ann@mail.test ', phone: '+44 (0)113 496.0000' };

test.each([
  [{}, true],
  [{ fullName: ' A ' }, false],
  [{ email: 'ann@mail' }, false],
  [{ phone: '123 456' }, false],
  [{ phone: '1234567' }, true],
  [{ phone: '1234567890123456' }, false],
  [{ phone: '0113 496 0000 ext 2' }, false],
])('contact details with %j are valid: %s', (changes, expected) => {
  expect(isValidReferral({ ...person, ...changes })).toBe(expected);
});
