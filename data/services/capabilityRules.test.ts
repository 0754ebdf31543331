/*
 * Tests the rules on a provider's service capabilities against a fixed time. One valid capability
 * serves as the base, and each case overrides just the fields it is about.
 */
import { findCapability, hasWorkingAreas, isVerificationCurrent, mayApply } from './capabilityRules';
import type { ServiceCapability } from './serviceRecords';

const now = Date.parse('2028-01-15T09:00:00Z');
const capability: ServiceCapability = {
  id: 'c1',
  serviceType: 'DELIVERY',
  status: 'APPROVED',
  verificationStatus: 'VERIFIED',
  verificationExpiresAt: new Date(now + 1).toISOString(),
  jobNationwide: false,
  jobPostcodeAreas: [],
};

test.each<[Partial<ServiceCapability>, boolean]>([
  [{}, true],
  [{ verificationExpiresAt: new Date(now).toISOString() }, false],
  [{ verificationExpiresAt: null }, false],
  [{ verificationExpiresAt: 'later' }, false],
  [{ verificationStatus: 'PENDING' }, false],
])('with %j, the verification is current: %s', (changes, isCurrent) => {
  expect(isVerificationCurrent({ ...capability, ...changes }, now)).toBe(isCurrent);
});

test('checks for working areas, and allows a second application only after a rejection', () => {
  const areas = [{}, { jobNationwide: true }, { jobPostcodeAreas: ['LS'] }];
  expect(areas.map((changes) => hasWorkingAreas({ ...capability, ...changes }))).toEqual([false, true, true]);
  const statuses = (['PENDING', 'APPROVED', 'SUSPENDED', 'REJECTED'] as const).filter((status) =>
    mayApply({ ...capability, status }),
  );
  expect(statuses).toEqual(['REJECTED']);
  // No application for `INSPECTION` exists, so a first one is allowed; the one for `DELIVERY` is
  // approved and blocks another.
  expect(mayApply(findCapability([capability], 'INSPECTION'))).toBe(true);
  expect(mayApply(findCapability([capability], 'DELIVERY'))).toBe(false);
});
