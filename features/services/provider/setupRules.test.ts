/*
 * Checks the rules of the service setup: badges for dealerships and contractors, the contractor's
 * next step, account kinds, postcode areas and application ids. The badge tests start from one
 * approved service and vary it, with a fixed `now`. Many rows matter because of the order of the
 * checks, so moving a check in the rules can fail a row that seems unrelated.
 */
import type { ServiceCapability } from '@/data/services/serviceRecords';
import type { PartnerProfile } from '@/data/services/servicesApi';
import {
  businessKind,
  contractorNextStep,
  contractorServiceBadge,
  dealerServiceBadge,
  parseAreas,
  requireApplicationId,
} from './setupRules';

const now = Date.parse('2028-03-05T12:00:00Z');
/**
 * Its verification ends one millisecond after `now`, so it is still current. `expired` ends
 * exactly at `now` and already counts as out of date.
 */
const approved = {
  id: 'cap-1',
  serviceType: 'DELIVERY',
  status: 'APPROVED',
  verificationStatus: 'VERIFIED',
  verificationExpiresAt: '2028-03-05T12:00:00.001Z',
  jobNationwide: false,
  jobPostcodeAreas: ['LS'],
} as ServiceCapability;
const expired = { ...approved, verificationExpiresAt: '2028-03-05T12:00:00Z' };
const withPayouts = { stripeConnect: { complete: true } };

// Several rows break more than one rule to pin down which badge wins. A service that is off shows
// "Paused" although it is suspended, and an expired one shows "Suspended" before "Verification
// required".
test.each([
  ['Approved', {}],
  ['Status unavailable', { myCapabilities: undefined, isOn: false }],
  ['Paused', { isOn: false, capability: { ...approved, status: 'SUSPENDED' } }],
  ['Not set up', { capability: undefined }],
  ['Suspended', { capability: { ...expired, status: 'SUSPENDED' } }],
  ['Needs attention', { capability: { ...expired, status: 'REJECTED' } }],
  ['Awaiting approval', { capability: { ...expired, status: 'PENDING' } }],
  ['Verification required', { capability: expired, dealer: {} }],
  ['Dealer verification required', { dealer: {}, myCapabilities: { stripeConnect: { complete: false } } }],
  ['Payout setup required', { myCapabilities: { stripeConnect: { complete: false } } }],
  ['Set working areas', { capability: { ...approved, jobPostcodeAreas: [] } }],
])('a dealership’s service shows "%s"', (label, changes) => {
  const service = {
    isOn: true,
    capability: approved,
    dealer: { isVerified: true },
    myCapabilities: withPayouts,
  };
  // The spread also copies keys set to `undefined`, which is how a row removes the capability or
  // the loaded services.
  expect(dealerServiceBadge({ ...service, ...changes } as never, now).label).toBe(label);
});

// Unlike a dealership, a contractor keeps "Approved" without working areas. A status without a
// badge of its own, such as `ARCHIVED`, shows as "Not applied".
test.each([
  ['Approved', { ...approved, jobPostcodeAreas: [] }],
  ['Verification required', expired],
  ['Needs attention', { ...approved, status: 'REJECTED' }],
  ['Not applied', undefined],
  ['Not applied', { ...approved, status: 'ARCHIVED' }],
])('a contractor’s service shows "%s"', (label, capability) => {
  expect(contractorServiceBadge(capability as ServiceCapability, now).label).toBe(label);
});

// The boolean says whether the payout setup is complete. In the third row both payouts and areas
// are missing, and payouts must be named first.
test.each([
  [/^Continue declarations/, approved, true],
  [/^Continue declarations/, expired, false],
  [/set up payouts/, { ...approved, jobPostcodeAreas: [] }, false],
  [/choose where you work/, { ...approved, jobPostcodeAreas: [] }, true],
])('tells a contractor what to do next: %p', (pattern, capability, complete) =>
  expect(contractorNextStep(capability, { complete }, now)).toMatch(pattern),
);

// The role outranks the profile: a contractor or buyer with a dealer profile isn't a dealer. For
// dealers, an own profile outranks a staff membership.
test.each([
  ['contractor', { role: 'CONTRACTOR', dealerProfile: {} }],
  ['dealer', { role: 'DEALER', dealerProfile: {}, dealerStaffMemberships: [{}] }],
  ['newDealer', { role: 'DEALER', dealerProfile: null, dealerStaffMemberships: [] }],
  ['staff', { role: 'DEALER', dealerStaffMemberships: [{}] }],
  ['private', { role: 'BUYER', dealerProfile: {} }],
])('recognises the account kind "%s"', (kind, account) => {
  expect(businessKind(account as PartnerProfile)).toBe(kind);
});

// One invalid entry rejects the whole text, but text with only separators gives an empty list.
test.each([
  [' b, cv,,ws  B gir ', ['B', 'CV', 'WS', 'GIR']],
  [' , ', []],
  ['B, CV1', null],
  ['LEE', null],
])('parses the areas in "%s" as %j', (text, areas) => expect(parseAreas(text)).toEqual(areas));

test('accepts only a response for the requested service', () => {
  expect(requireApplicationId(approved, 'DELIVERY', 'Another one.')).toBe('cap-1');
  for (const reply of [{ ...approved, id: '../users' }, { ...approved, serviceType: 'INSPECTION' }, null]) {
    expect(() => requireApplicationId(reply as never, 'DELIVERY', 'Another one.')).toThrow('Another one.');
  }
});
