/*
 * Checks the account rules and the rows of the detail page with tables of cases. The status cases
 * pass a fixed time, so they don't depend on the clock. The detail cases go through getDetail,
 * which looks up one value by the title of its section and its label.
 */
import { type AdminUserDetail, getDetailSections } from './accountDetail';
import { accountStatus, DELETED_EMAIL_DOMAIN, formatPageRange } from './accountRules';

const now = Date.parse('2026-06-10T12:00:00Z');
/**
 * One moment on each side of now: a lockout until the first has ended, and one until the second
 * still holds.
 */
const [before, after] = ['2026-06-01T00:00:00Z', '2026-07-01T00:00:00Z'];

test.each<[Parameters<typeof accountStatus>[0], string | null]>([
  [{ email: `a@${DELETED_EMAIL_DOMAIN.toUpperCase()}`, deletedAt: before }, 'DELETED BY USER'],
  [{ email: `a@x.${DELETED_EMAIL_DOMAIN}`, deletedAt: before }, 'BANNED'],
  [{ email: 'a@b.example', deletedAt: before, lockoutUntil: after }, 'BANNED'],
  [{ email: `a@${DELETED_EMAIL_DOMAIN}`, lockoutUntil: after }, null],
  [{ email: 'a@b.example', lockoutUntil: after }, 'LOCKED'],
  [{ email: 'a@b.example', lockoutUntil: before }, null],
  [{ email: null, lockoutUntil: 'later' }, null],
])('the status of %j is %s', (account, status) => expect(accountStatus(account, now)).toBe(status));

test('formats the range of a page', () => {
  // Page 3 of 20 starts at (3 - 1) * 20 + 1 = 41 and would end at 60, but the total cuts it to 45.
  // Page 2 of 40 ends exactly at the total.
  expect([formatPageRange(3, 20, 45), formatPageRange(2, 20, 40)]).toEqual([
    'Showing 41–45 of 45',
    'Showing 21–40 of 40',
  ]);
});

/** Returns the value that the page shows for a label. */
function getDetail(user: Partial<AdminUserDetail>, title: string, label: string) {
  // The given user is spread last, so a case can replace the default id and role.
  const section = getDetailSections({ id: 'u', role: 'BUYER', ...user }).find((one) => one.title === title);
  return section?.rows.find((row) => row.label === label)?.value;
}

// An expected null means that the row exists with a null value. An expected undefined also fits a
// missing section or row, because getDetail then finds nothing.
test.each<[Partial<AdminUserDetail>, string, string, unknown]>([
  [{ authActivity: { source: 'LOCAL', successfulLogins: 4 } }, 'Sign-in activity', 'Successful Logins', null],
  [{}, 'Sign-in activity', 'Auth Source', 'Unavailable'],
  [
    { authActivity: { source: 'SUPABASE', providers: ['google', 'email'] } },
    'Sign-in activity',
    'Sign-in Providers',
    'Google, Email',
  ],
  [{ bankAccountName: 'K Ray', payoutPreference: 'BANK' }, 'Payout Info', 'Payout Method', undefined],
  [{ stripeConnectAccountId: 'acct' }, 'Payout Info', 'Stripe Connect', 'Not complete'],
  [{ dealerProfile: { kyc: {} } }, 'KYC Record', 'VAT Proof', 'Not provided'],
  [{ sellerProfile: {} }, 'Seller Profile', 'Reliability Score', '0.0 / 5.0'],
  [{ sellerProfile: { totalSales: 0 } }, 'Seller Profile', 'Total Sales', 0],
  [{ sellerProfile: {} }, 'Seller Profile', 'Response Rate', null],
])('for %j, the section "%s" shows the right value for "%s"', (user, title, label, value) =>
  expect(getDetail(user, title, label)).toBe(value),
);
