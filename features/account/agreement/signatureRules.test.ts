/*
 * Checks which forms `toSignature` accepts and what it puts in the result. The cases start from
 * one complete company form and change only the fields under test.
 */
import { type SignatureValues, toSignature } from './signatureRules';

const agreement = { title: 'Agreement', version: '7', sha256: 'c0ffee', text: 'All of it.' };
const company: SignatureValues = {
  businessKind: 'COMPANY',
  legalEntityName: ' Bell Recovery Ltd ',
  registrationNumber: ' 09418263 ',
  signatoryFullName: 'Marcus Bell',
  signatoryCapacity: 'Director / owner',
};

test('includes the agreement’s version and hash, and trims the texts', () => {
  expect(toSignature(company, agreement)).toMatchObject({
    version: '7',
    sha256: 'c0ffee',
    legalEntityName: 'Bell Recovery Ltd',
    registrationNumber: '09418263',
  });
});

// The short texts are one character below their limits after trimming: "AB " counts 2 of 3, "M Be"
// 4 of 5 and "D" 1 of 2.
test.each<[string, Partial<SignatureValues>, boolean]>([
  ['a business name of two letters', { legalEntityName: 'AB ' }, false],
  ['a signatory of four letters', { signatoryFullName: 'M Be' }, false],
  ['a position of one letter', { signatoryCapacity: 'D' }, false],
  ['a company without its number', { registrationNumber: ' ' }, false],
  ['a sole trader without a number', { businessKind: 'SOLE_TRADER', registrationNumber: ' ' }, true],
])('accepts only a complete signature: %s', (_, change, isComplete) => {
  const signature = toSignature({ ...company, ...change }, agreement);
  expect(signature !== null).toBe(isComplete);
  // The round trip through JSON drops keys whose value is undefined; on the object itself the key
  // still exists.
  if (signature) expect(JSON.parse(JSON.stringify(signature))).not.toHaveProperty('registrationNumber');
});
