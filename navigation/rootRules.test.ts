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

test.each([
  ['a guest on a new device', { ...guest, hasSeenIntro: false }, false, ['Auth']],
  ['a guest who has seen the intro', guest, false, ['Main', 'Auth']],
  ['an address to confirm', { ...guest, pendingEmailVerification: true }, false, ['VerifyEmail']],
  [
    'an address to confirm while signed in',
    { ...member, pendingEmailVerification: true },
    false,
    ['VerifyEmail'],
  ],
  ['a reset link for a guest', { ...guest, isRecovering: true }, false, ['Auth']],
  [
    'a reset link, whoever is signed in',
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
  ['a dealer who has yet to sign', dealer, false, ['PartnerAgreement']],
  ['a dealer who has signed', dealer, true, ['Main']],
  ['a provider who has yet to sign', { ...member, accountRole: 'contractor' }, false, ['PartnerAgreement']],
  ['a finance partner', { ...member, accountRole: 'finance_partner' }, false, ['Main']],
] as const)('%s', (_, session, hasAgreed, screens) => {
  expect(rootScreens(session, hasAgreed)).toEqual(screens);
});

test('only partners who are ready to trade are asked for the agreement', () => {
  expect(needsAgreement(dealer)).toBe(true);
  expect(needsAgreement({ ...dealer, hasCompletedOnboarding: false })).toBe(false);
  expect(needsAgreement(member)).toBe(false);
});

test('the navigation starts afresh after the intro, and not when somebody signs in', () => {
  expect(getRootKey({ ...guest, hasSeenIntro: false })).not.toBe(getRootKey(guest));
  expect(getRootKey(member)).toBe(getRootKey(guest));
});
