/*
 * Checks `canSignUp` against a complete form with one change per row, so that a refusal can be
 * traced to that change.
 */
import { canSignUp } from './signUpRules';

const complete = {
  fullName: 'Nora Field',
  email: 'nora@example.co.uk',
  password: 'eight888',
  confirmation: 'eight888',
  acceptsTerms: true,
};

// The row with seven characters changes the confirmation too. Otherwise the mismatch alone could
// cause the refusal, and the length would go untested.
test.each([
  ['a complete form', {}, true],
  ['a name of spaces', { fullName: ' ' }, true],
  ['no name', { fullName: '' }, false],
  ['no email address', { email: '' }, false],
  ['a password of seven characters', { password: 'seven77', confirmation: 'seven77' }, false],
  ['another confirmation', { confirmation: 'eight889' }, false],
  ['terms that are not accepted', { acceptsTerms: false }, false],
])('signing up with %s', (_, change, isAllowed) => {
  expect(canSignUp({ ...complete, ...change })).toBe(isAllowed);
});
