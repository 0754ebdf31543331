/*
 * Tests the dealer gate rules as plain functions, without rendering or a store. Fixtures for
 * members and for load results are combined in tables: one lists the combinations that open a
 * screen, the next those that keep it locked, with the expected title, actions and back link. The
 * last tests cover the role name in the message and the decision to load permissions.
 */
import type { DealerAccess, DealerPermission } from '@/data/dealership/dealerAccess';
import { getDealerLock, shouldLoadDealerAccess } from './dealerGateRules';

type Member = Parameters<typeof getDealerLock>[0];

const user = { id: 'u1', email: 'u1@velostra.test' };
const buyer: Member = { accountRole: 'buyer', user };
const newOwner: Member = { accountRole: 'dealer', user: { ...user, isVerified: false } };
const owner: Member = { accountRole: 'dealer', user: { ...user, isVerified: true } };
/**
 * Staff keep the `buyer` role and are recognized by `isDealerStaff`. Their own `isVerified` is
 * true on purpose: the locked case with an unverified dealership proves that the dealership's flag
 * decides for them.
 */
const staff: Member = { accountRole: 'buyer', user: { ...user, isDealerStaff: true, isVerified: true } };

/**
 * `changes` is spread last, so a case overrides just the fields it is about. The defaults describe
 * a verified dealership.
 */
const createAccess = (permissions: DealerPermission[], changes: Partial<DealerAccess> = {}) => {
  const access = { permissions, isOwner: false, isVerified: true, role: '', ownerUserId: 'u0', ...changes };
  return {
    access,
    loading: false,
    // Reads the same array as `access.permissions`, so the two can't disagree within a case.
    hasPermission: (permission: DealerPermission) => permissions.includes(permission),
  };
};
/**
 * A finished check without data. It still opens the screen for a verified owner if no permission
 * is required, because that path doesn't consult the loaded access.
 */
const noAccess = { loading: false, hasPermission: () => false };
const loading = { loading: true, hasPermission: () => false };
const failed = { loading: false, error: 'No connection', hasPermission: () => false };

const team = { requiredPermission: 'MANAGE_TEAM' } as const;
/**
 * The combination for the verification screen itself, which an owner must reach before being
 * verified.
 */
const kyc = { requiredPermission: 'MANAGE_KYC', allowUnverifiedOwner: true } as const;

test.each([
  ['a verified owner if no permission is required', owner, {}, noAccess],
  ['a verified owner with the permission', owner, team, createAccess(['MANAGE_TEAM'])],
  [
    'a new owner on the verification screen',
    newOwner,
    kyc,
    createAccess(['MANAGE_KYC'], { isVerified: false }),
  ],
  ['staff of a verified dealership', staff, {}, createAccess([])],
] as const)('opens for %s', (_, member, options, load) => {
  expect(getDealerLock(member, options, load)).toBeNull();
});

const browsing = 'Changed your mind? Go back to browsing';
const toDealer = 'Back to dealer dashboard';

// V = verification, R = retry, F = list of features.
test.each([
  ['a buyer', buyer, team, noAccess, 'Dealer Account Required', 'F', 'Back to dashboard'],
  ['a new owner', newOwner, {}, noAccess, 'Dealer Features Locked', 'VF', browsing],
  ['a new owner during the check', newOwner, team, loading, 'Checking Dealer Access', 'VF', toDealer],
  ['a new owner after a failed check', newOwner, team, failed, 'Access Check Unavailable', 'VRF', toDealer],
  ['a verified owner during the check', owner, team, loading, 'Checking Dealer Access', '', toDealer],
  ['a verified owner after a failed check', owner, team, failed, 'Access Check Unavailable', 'R', toDealer],
  [
    'staff of a new dealership',
    staff,
    {},
    createAccess([], { isVerified: false }),
    'Dealership Verification Required',
    'F',
    browsing,
  ],
  ['staff without access data', staff, team, noAccess, 'Dealer Features Locked', '', browsing],
  [
    'staff without the permission',
    staff,
    team,
    createAccess(['VIEW_TRADE']),
    'Role Access Restricted',
    '',
    toDealer,
  ],
] as const)('stays locked for %s', (_, member, options, load, title, actions, back) => {
  const lock = getDealerLock(member, options, load);
  expect(lock).toMatchObject({ title, back: { label: back } });
  // The order V, R, F is fixed here, so the expected strings must follow it. For a new owner after
  // a failed check, all three are set and give `VRF`; unset flags are dropped by the filter, so a
  // lock without actions gives an empty string.
  const shownActions = [
    lock?.offersVerification && 'V',
    lock?.offersRetry && 'R',
    lock?.listsFeatures && 'F',
  ];
  expect(shownActions.filter(Boolean).join('')).toBe(actions);
});

test.each([
  ['SALES_AGENT', 'Your SALES AGENT role does not include this dealership tool.'],
  ['', 'Your staff role does not include this dealership tool.'],
])('names the role %p', (role, message) => {
  // With the check finished and no permissions granted, a verified owner reaches the restricted
  // branch, the one whose message contains the role.
  expect(getDealerLock(owner, team, createAccess([], { role }))?.message).toBe(message);
});

test('only loads permissions if the gate needs them', () => {
  expect(shouldLoadDealerAccess(buyer, team)).toBe(false);
  // An owner's verification is part of the user record, so without a required permission there is
  // nothing to load.
  expect(shouldLoadDealerAccess(owner, {})).toBe(false);
  expect(shouldLoadDealerAccess(owner, team)).toBe(true);
  // Staff need the request even without a required permission, because it tells whether their
  // dealership is verified.
  expect(shouldLoadDealerAccess(staff, {})).toBe(true);
});
