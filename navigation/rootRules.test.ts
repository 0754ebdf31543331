/*
 * Checks the rules that choose the root screens from the session, the need for a partner
 * agreement, and the key that resets the navigation. The sessions build on one another: `member`
 * extends `guest`, and `dealer` extends `member`, so each row changes only what it tests.
 */
import { getRootKey, needsAgreement, rootScreens } from './rootRules';

const guest = {
  isRecovering: false,
  pendingEmailVerification: false,
  isAuthenticated: false,
  hasSeenIntro: true,
  hasCompletedOnboarding: false,
  accountRole: 'buyer',
} as const;
const member = { ...guest, isAuthenticated: true, hasCompletedOnboarding: true };
const dealer = { ...member, accountRole: 'dealer' } as const;

// The boolean is `hasAgreed`. Rows that meet several conditions fix their priority: a dealer who
// is both recovering and unconfirmed gets `Auth`, so recovery comes first. The order within a
// result counts too, because the first screen is the initial one.
test.each([
  ['a guest on a new device', { ...guest, hasSeenIntro: false }, false, ['Auth']],
  ['a guest who has seen the intro', guest, false, ['Main', 'Auth']],
  ['an unconfirmed user', { ...guest, pendingEmailVerification: true }, false, ['VerifyEmail']],
  [
    'an unconfirmed user who is signed in',
    { ...member, pendingEmailVerification: true },
    false,
    ['VerifyEmail'],
  ],
  ['a guest with a password reset link', { ...guest, isRecovering: true }, false, ['Auth']],
  [
    'a signed-in dealer with a password reset link',
    { ...dealer, isRecovering: true, pendingEmailVerification: true },
    true,
    ['Auth'],
  ],
  ['a buyer', member, false, ['Main']],
  [
    'a buyer without a postcode',
    { ...member, hasCompletedOnboarding: false },
    false,
    ['PostSignupOnboarding'],
  ],
  [
    'a dealer without a postcode',
    { ...dealer, hasCompletedOnboarding: false },
    false,
    ['PostSignupOnboarding'],
  ],
  ['a dealer who hasn’t signed', dealer, false, ['PartnerAgreement']],
  ['a dealer who has signed', dealer, true, ['Main']],
  ['a provider who hasn’t signed', { ...member, accountRole: 'contractor' }, false, ['PartnerAgreement']],
  ['a finance partner', { ...member, accountRole: 'finance_partner' }, false, ['Main']],
] as const)('returns the root screens for %s', (_, session, hasAgreed, screens) => {
  expect(rootScreens(session, hasAgreed)).toEqual(screens);
});

test('dealers need the agreement after onboarding, and buyers never do', () => {
  expect(needsAgreement(dealer)).toBe(true);
  expect(needsAgreement({ ...dealer, hasCompletedOnboarding: false })).toBe(false);
  expect(needsAgreement(member)).toBe(false);
});

// A guest who has seen the intro and a member share the key "app", so signing in doesn't remount
// the navigator. Before the intro the key is "intro".
test('the navigation is reset after the intro, but not after a sign-in', () => {
  expect(getRootKey({ ...guest, hasSeenIntro: false })).not.toBe(getRootKey(guest));
  expect(getRootKey(member)).toBe(getRootKey(guest));
});
