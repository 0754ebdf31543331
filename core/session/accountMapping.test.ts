/*
 * Checks the conversion of API accounts into the app's user, and the names and initials derived
 * from them. The cases concentrate on missing, blank and unknown values, for which each function
 * has its own substitute.
 */
import {
  getAccountInitial,
  getInitials,
  hasRequiredAccountDetails,
  mapAccountRole,
  previewRoleForAccount,
  splitFullName,
  toAuthUser,
} from './accountMapping';

// The last two rows show that an unknown or missing role becomes a buyer. Partners, contractors
// and admins keep their role but get the buyer view.
test.each([
  ['SELLER', 'seller', 'seller'],
  ['Dealer', 'dealer', 'dealer'],
  ['CONTRACTOR', 'contractor', 'buyer'],
  ['FINANCE_PARTNER', 'finance_partner', 'buyer'],
  ['INSURANCE_PARTNER', 'insurance_partner', 'buyer'],
  ['ADMIN', 'admin', 'buyer'],
  ['BUYER', 'buyer', 'buyer'],
  ['WIZARD', 'buyer', 'buyer'],
  [undefined, 'buyer', 'buyer'],
])('maps the role %s to %s, with the app view of a %s', (role, accountRole, view) => {
  expect(mapAccountRole(role)).toBe(accountRole);
  expect(previewRoleForAccount(mapAccountRole(role))).toBe(view);
});

test('sets missing names to null, and missing dealership details to false', () => {
  // The empty first name must become null, just like a missing one.
  const user = toAuthUser({
    id: 'u1',
    email: 'a@velostra.test',
    role: 'BUYER',
    firstName: '',
    phone: '07700',
  });
  expect(user).toMatchObject({
    firstName: null,
    phone: '07700',
    isVerified: false,
    isDealerStaff: false,
    hasDealerProfile: false,
  });
});

test('recognises the staff of a dealership', () => {
  const account = {
    id: 'u1',
    email: 'a@velostra.test',
    role: 'DEALER',
    dealerStaffMemberships: [{}],
  } as const;
  // `as const` makes the array in `account` readonly, which `UserAccount` doesn't accept, so a
  // plain array replaces it. Its empty object is enough, because only the number of memberships
  // counts.
  expect(
    toAuthUser({ ...account, dealerStaffMemberships: [{}], dealerProfile: { isVerified: true } }),
  ).toMatchObject({
    isVerified: true,
    isDealerStaff: true,
    hasDealerProfile: true,
  });
});

test('onboarding requires every personal detail', () => {
  const complete = {
    firstName: 'Ada',
    lastName: 'Hill',
    phone: '07700',
    location: 'Leeds',
    postcode: 'LS1 1UR',
  };
  expect(hasRequiredAccountDetails(complete)).toBe(true);
  // Blanks one detail at a time, so that a field left out of the check would be noticed. The space
  // shows that whitespace doesn't count as a value.
  for (const name of Object.keys(complete)) {
    expect(hasRequiredAccountDetails({ ...complete, [name]: ' ' })).toBe(false);
  }
  expect(hasRequiredAccountDetails(null)).toBe(false);
});

test.each([
  ['  Mary  Ann Evans ', 'Mary', 'Ann Evans'],
  ['Cher', 'Cher', ''],
  [' ', '', ''],
])('splits the name "%s"', (fullName, firstName, lastName) => {
  expect(splitFullName(fullName)).toEqual({ firstName, lastName });
});

test.each([
  ['Severnside Family Cars', 'SF'],
  ['Private Seller', 'PS'],
  ['cinch', 'C'],
])('the initials of %s are %s', (name, initials) => expect(getInitials(name)).toBe(initials));

// The first name comes before the email address, and "?" stands in if both are missing.
test.each([
  [{ firstName: 'Kim', email: 'ray@velostra.test' }, 'K'],
  [{ firstName: null, email: 'ray@velostra.test' }, 'R'],
  [{}, '?'],
])('the initial of %j is %s', (user, initial) => expect(getAccountInitial(user)).toBe(initial));
