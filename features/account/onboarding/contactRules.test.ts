/*
 * Checks the contact rules against sample input, where null means that the text is accepted.
 */
import { contactRules } from './contactRules';

const badPhone = 'Please enter a valid UK phone number';
const badPostcode = 'Please enter a valid UK postcode';

// Spaces and hyphens in a phone number are ignored, but "447700900123" lacks its plus sign and
// brackets aren't stripped. `as const` keeps the field names literal, so that they can index
// `contactRules`.
test.each([
  ['phone', '07700 900-123', null],
  ['phone', '016 977 3999', null],
  ['phone', '+44 7700 900123', null],
  ['phone', '447700900123', badPhone],
  ['phone', '(01632) 960001', badPhone],
  ['phone', '01632960', badPhone],
  ['phone', '077009001234', badPhone],
  ['location', ' ', 'Please enter your town or city'],
  ['location', 'Ely', null],
  ['postcode', ' hg1 2ae ', null],
  ['postcode', 'EC1A1BB', null],
  ['postcode', 'HG1  2AE', badPostcode],
  ['postcode', 'HG1', badPostcode],
] as const)('%s "%s": %s', (field, text, error) => {
  expect(contactRules[field](text)).toBe(error);
});
