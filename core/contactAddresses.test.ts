/*
 * Tables of typed input and expected results for contact links and postcodes.
 */
import { mailAddress, phoneAddress, validatePostcode, websiteAddress } from './contactAddresses';

// In the second row, "(0)" goes because the number starts with a plus. In the fifth, "?", "=" and
// "&" are encoded, so they stay part of the address.
test.each([
  [phoneAddress, '0113 496 0000', 'tel:01134960000'],
  [phoneAddress, '+44 (0)113 496-0000', 'tel:+441134960000'],
  [phoneAddress, '0113 496 0000;+999#', 'tel:01134960000999'],
  [mailAddress, 'cal@fraser.test', 'mailto:cal@fraser.test'],
  [
    mailAddress,
    'cal@fraser.test?bcc=all@x.test&body=Hi',
    'mailto:cal@fraser.test%3Fbcc%3Dall@x.test%26body%3DHi',
  ],
  [websiteAddress, 'garage.example', 'https://garage.example'],
  [websiteAddress, 'HTTP://garage.example', 'HTTP://garage.example'],
])('%p opens %s as %s', (addressOf, typed, address) => expect(addressOf(typed)).toBe(address));

// Case, outer spaces and the space in the middle don't matter, but "B1" alone is incomplete.
test.each([
  ['B1 1AA', true],
  [' ec1a 1bb ', true],
  ['M11AA', true],
  ['GIR 0AA', false],
  ['B1', false],
])('%s is a postcode: %s', (typed, isOne) => expect(validatePostcode(typed)).toBe(isOne));
