/*
 * Pins the lengths at which the strength label and the form's errors change, with passwords on
 * both sides of each limit.
 */
import { getPasswordErrors, passwordStrength } from './passwordRules';

test.each([
  ['', undefined, undefined],
  ['a', 1, 'WEAK'],
  ['12345', 1, 'WEAK'],
  ['123456', 2, 'FAIR'],
  ['1234567', 2, 'FAIR'],
  ['12345678', 3, 'STRONG'],
  ['1234567890', 3, 'STRONG'],
  ['12345678901', 4, 'VERY STRONG'],
])('the password "%s" lights %s bars', (password, activeBars, label) => {
  // An empty password gives null, which the optional chaining turns into the two undefined values
  // of the first row.
  const strength = passwordStrength(password);
  expect([strength?.activeBars, strength?.label]).toEqual([activeBars, label]);
});

// The two errors are independent: an empty password with a filled confirmation gives a mismatch
// but no length error.
test.each([
  ['', '', null, null],
  ['seven77', '', 'At least 8 characters', null],
  ['seven77', 'seven77', 'At least 8 characters', null],
  ['eight888', 'eight88', null, 'Passwords do not match'],
  ['', 'eight888', null, 'Passwords do not match'],
  ['eight888', 'eight888', null, null],
])('the passwords "%s" and "%s" give the errors "%s" and "%s"', (password, repeated, error, mismatch) => {
  expect(getPasswordErrors(password, repeated)).toEqual({ password: error, confirmation: mismatch });
});
