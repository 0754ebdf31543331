import { dealershipOf, ownedDealership } from '../dealerships/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { type Login, signInRecordsIn } from '../signIn/records';

export const roles = [
  'BUYER',
  'SELLER',
  'DEALER',
  'CONTRACTOR',
  'FINANCE_PARTNER',
  'INSURANCE_PARTNER',
  'ADMIN',
] as const;
export type Role = (typeof roles)[number];

/** A user of the REST API. Passwords are in `Login`. */
export type Account = {
  id: string;
  email: string;
  role: Role;
  firstName: string;
  lastName: string;
  phone: string;
  profileImage: string;
  location: string;
  postcode: string;
  address: string;
  addressVerifiedAt: string | null;
  notifyOnSale: boolean;
  showPublicProfile: boolean;
  bankAccountName: string;
  bankSortCode: string;
  bankAccountNumber: string;
  payoutPreference: 'BANK' | 'STRIPE' | null;
  payouts: { accountId: string; payoutsEnabled: boolean; onboardingComplete: boolean };
  /** What the app and the website store for the user, such as `notifications` and `guidedTour`. */
  preferences: Record<string, unknown>;
  createdAt: string;
  deletedAt: string | null;
  /** Only shown to administrators. The dev server doesn't check it when the user signs in. */
  lockoutUntil: string | null;
};

export function newAccount(values: Partial<Account> & Pick<Account, 'id' | 'email'>): Account {
  return {
    role: 'BUYER',
    firstName: '',
    lastName: '',
    phone: '',
    profileImage: '',
    location: '',
    postcode: '',
    address: '',
    addressVerifiedAt: null,
    notifyOnSale: true,
    showPublicProfile: true,
    bankAccountName: '',
    bankSortCode: '',
    bankAccountNumber: '',
    payoutPreference: null,
    payouts: { accountId: '', payoutsEnabled: false, onboardingComplete: false },
    preferences: {},
    createdAt: now(),
    deletedAt: null,
    lockoutUntil: null,
    ...values,
  };
}

export const accountsIn = defineStore(() => new Map<string, Account>());

const toShortText = (value: unknown) => (typeof value === 'string' ? value.trim().slice(0, 100) : '');

/** Returns the user's account. If there is none yet, creates it from the data of their sign-up. */
export function getOrCreateAccount(state: ServerState, login: Login): Account {
  const existing = accountsIn(state).get(login.id);
  if (existing) return existing;
  const { first_name, last_name, role } = login.metadata;
  const account = newAccount({
    id: login.id,
    email: login.email,
    firstName: toShortText(first_name),
    lastName: toShortText(last_name),
    // At sign-up, users can only choose between these two roles.
    role: role === 'DEALER' ? 'DEALER' : 'BUYER',
  });
  accountsIn(state).set(account.id, account);
  return account;
}

/** Returns the account as its owner sees it. */
export function accountView(state: ServerState, account: Account) {
  const { payouts, address, addressVerifiedAt, deletedAt, lockoutUntil, ...shown } = account;
  const membership =
    dealershipOf(state, account.id)?.staff.filter(({ userId }) => userId === account.id) ?? [];
  return {
    ...shown,
    isAddressVerified: addressVerifiedAt !== null,
    isEmailVerified: !!signInRecordsIn(state).logins.get(account.id)?.emailConfirmedAt,
    dealerProfile: ownedDealership(state, account.id)?.profile ?? null,
    dealerStaffMemberships: membership.map(({ id, role }) => ({ id, role })),
  };
}

/** For sample data and tests. */
export function accountByEmail(state: ServerState, email: string): Account {
  const account = [...accountsIn(state).values()].find((one) => one.email === email);
  if (!account) throw new Error(`No account has the email address ${email}`);
  return account;
}

export const getAdminEmail = (state: ServerState): string =>
  [...accountsIn(state).values()].find(({ role }) => role === 'ADMIN')?.email ?? '';
