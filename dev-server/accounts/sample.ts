/*
 * Builds the demo accounts that the dev server starts with and stores each of them twice: as a
 * login that can sign in and as an account that holds the profile. Both records share one id,
 * which is how other code gets from an account to its login. The list of samples is also the
 * source of the email type, so the picture table below is checked against it at compile time.
 * Seeding has to come before any lookup of a sample account by email, such as the one in
 * getSampleAccountTraders.
 */
import { randomUUID } from 'node:crypto';
import { pictureUrl } from '../files/pictures';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { hashPassword } from '../signIn/passwords';
import { addLogin } from '../signIn/records';
import { type Account, accountsIn, newAccount, type Role } from './records';

/**
 * One password serves every sample login; seedAccounts stores only its hash.
 */
export const samplePassword = 'velostra';

/**
 * An entry may set any account field, but only the email and purpose are required. Because
 * confirmed can only be false, leaving it out is the one way to say that the address is confirmed.
 */
type Sample = Partial<Account> & { email: string; purpose: string; confirmed?: false };

/** `npm start` prints this list. */
export const sampleAccounts = [
  {
    email: 'buyer@velostra.test',
    purpose: 'searching, saving and buying vehicles',
    firstName: 'Hannah',
    lastName: 'Whitmore',
    phone: '07700 900214',
    location: 'Harrogate',
    postcode: 'HG1 2AE',
  },
  {
    email: 'seller@velostra.test',
    purpose: 'selling privately: listings, auctions, offers and payouts',
    role: 'SELLER',
    firstName: 'Callum',
    lastName: 'Fraser',
    phone: '07700 900381',
    location: 'Stirling',
    postcode: 'FK8 2ET',
    address: '14 Allan Park, Stirling FK8 2QG',
    addressVerifiedAt: daysAgo(120),
    payouts: { accountId: 'acct_sample_fraser', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'dealer@velostra.test',
    purpose: 'a verified dealership: stock, bidding, customers, team',
    role: 'DEALER',
    firstName: 'Priya',
    lastName: 'Nair',
    phone: '07700 900527',
    location: 'Leeds',
    postcode: 'LS1 1UR',
    address: '3 Park Row, Leeds LS1 5HD',
    addressVerifiedAt: daysAgo(400),
    payouts: { accountId: 'acct_sample_nair', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'staff@velostra.test',
    purpose: "that dealership's sales agent, with few permissions",
    role: 'DEALER',
    firstName: 'Tom',
    lastName: 'Ackroyd',
    phone: '07700 900648',
    location: 'Wakefield',
    postcode: 'WF1 2QW',
  },
  {
    email: 'newdealer@velostra.test',
    purpose: 'a dealership that has yet to be verified',
    role: 'DEALER',
    firstName: 'Owen',
    lastName: 'Pritchard',
    phone: '07700 900702',
    location: 'Swansea',
    postcode: 'SA1 3SN',
  },
  {
    email: 'provider@velostra.test',
    purpose: 'delivery and inspection jobs',
    role: 'CONTRACTOR',
    firstName: 'Grace',
    lastName: 'Okafor',
    phone: '07700 900815',
    location: 'Birmingham',
    postcode: 'B1 1BB',
    address: '27 Newhall Street, Birmingham B3 3PU',
    addressVerifiedAt: daysAgo(210),
    payouts: { accountId: 'acct_sample_okafor', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'unsigned@velostra.test',
    purpose: 'a provider who has yet to sign the partner agreement',
    role: 'CONTRACTOR',
    firstName: 'Marcus',
    lastName: 'Bell',
    phone: '07700 900876',
    location: 'Exeter',
    postcode: 'EX1 1JN',
  },
  {
    email: 'finance@velostra.test',
    purpose: 'a finance partner, who arranges everything with the team',
    role: 'FINANCE_PARTNER',
    firstName: 'Eleanor',
    lastName: 'Marsh',
    phone: '07700 900119',
    location: 'Manchester',
    postcode: 'M2 5DB',
  },
  {
    email: 'insurance@velostra.test',
    purpose: 'insurance requests and quotes',
    role: 'INSURANCE_PARTNER',
    firstName: 'Rhys',
    lastName: 'Llewellyn',
    phone: '07700 900163',
    location: 'Cardiff',
    postcode: 'CF10 4UW',
  },
  {
    email: 'admin@velostra.test',
    purpose: 'the admin console',
    role: 'ADMIN',
    firstName: 'Fiona',
    lastName: 'Galbraith',
    phone: '07700 900950',
    location: 'London',
    postcode: 'EC1A 1BB',
  },
  {
    email: 'incomplete@velostra.test',
    purpose: 'onboarding: no phone, town or postcode yet',
    firstName: 'Jack',
    lastName: 'Hollis',
  },
  {
    email: 'unconfirmed@velostra.test',
    purpose: 'an email address that awaits confirmation',
    confirmed: false,
    firstName: 'Aisha',
    lastName: 'Rahman',
  },
  {
    email: 'rival@velostra.test',
    purpose: 'a second verified dealership, to bid against the first',
    role: 'DEALER',
    firstName: 'Leila',
    lastName: 'Haddad',
    phone: '07700 900433',
    location: 'Sheffield',
    postcode: 'S1 2HE',
    address: '40 Division Street, Sheffield S1 4GF',
    addressVerifiedAt: daysAgo(50),
    payouts: { accountId: 'acct_sample_haddad', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'bookkeeper@velostra.test',
    purpose: "that first dealership's finance manager, who sees its figures and changes little",
    role: 'DEALER',
    firstName: 'Judith',
    lastName: 'Marsden',
    phone: '07700 900561',
    location: 'Bradford',
    postcode: 'BD1 1HX',
  },
  {
    email: 'unpaid@velostra.test',
    purpose: 'a dealership that has applied for verification and not paid for it',
    role: 'DEALER',
    firstName: 'Joanna',
    lastName: 'Reece',
    phone: '07700 900588',
    location: 'Stoke-on-Trent',
    postcode: 'ST4 2RW',
  },
  {
    email: 'inreview@velostra.test',
    purpose: 'a dealership whose verification is under review',
    role: 'DEALER',
    firstName: 'Nadia',
    lastName: 'Farrow',
    phone: '07700 900617',
    location: 'Newcastle upon Tyne',
    postcode: 'NE6 1BT',
  },
  {
    email: 'rejected@velostra.test',
    purpose: 'a dealership that has to correct its application',
    role: 'DEALER',
    firstName: 'Colin',
    lastName: 'Abara',
    phone: '07700 900673',
    location: 'Ipswich',
    postcode: 'IP1 2DX',
  },
  {
    email: 'newseller@velostra.test',
    purpose: 'a first sale at auction, with no account for payouts yet',
    role: 'SELLER',
    firstName: 'Martha',
    lastName: 'Quill',
    phone: '07700 900702',
    location: 'Ludlow',
    postcode: 'SY8 1BT',
  },
] as const satisfies Sample[];

/**
 * The list is declared with "as const satisfies", so each email keeps its literal type while the
 * entries are still checked against Sample. This type is therefore a union of the exact addresses,
 * and a misspelt one fails to compile.
 */
export type SampleEmail = (typeof sampleAccounts)[number]['email'];
/**
 * The default applies to entries without a role, such as the buyer. Only the login metadata uses
 * this result here: newAccount receives no role for those entries, so its own default has to agree
 * with BUYER.
 */
export const roleOf = ({ role = 'BUYER' }: Sample): Role => role;

/**
 * Each value is the middle part of a file name, which seedAccounts completes as person-….jpg.
 * Accounts that are not listed get an empty profileImage.
 */
const profilePictures: Partial<Record<SampleEmail, string>> = {
  'buyer@velostra.test': 'hannah',
  'seller@velostra.test': 'callum',
  'dealer@velostra.test': 'priya',
  'staff@velostra.test': 'tom',
  'rival@velostra.test': 'leila',
  'provider@velostra.test': 'grace',
};

/**
 * Run this once per state. The ids are random, so a second run would add new accounts beside the
 * first ones instead of replacing them.
 */
export function seedAccounts(state: ServerState): void {
  // Hashing happens once, outside the loop, and every login gets the same result.
  const passwordHash = hashPassword(samplePassword);
  // The annotation widens the literal types of the list. Without it, role and confirmed could not
  // be read from entries that leave them out.
  sampleAccounts.forEach((sample: Sample, index) => {
    // Purpose and confirmed describe the sample and are no account fields, so they are split off
    // here and never reach newAccount.
    const { purpose, confirmed = true, ...profile } = sample;
    // The same id goes to the login and the account. The admin pages look up a login by account
    // id, so two different ids would make these accounts appear to have no login.
    const id = randomUUID();
    // Ages fall by 45 days per entry, down to a floor of 14. The first account is 600 days old,
    // index 12 gives 60 and index 13 gives 15; index 14 would give -30, a date in the future, so
    // it and the later ones are all 14 days old. Reordering the list changes these ages.
    const createdAt = daysAgo(Math.max(14, 600 - index * 45));
    // A confirmed address counts as confirmed from the moment the account was created; null marks
    // one that still awaits confirmation.
    addLogin(state, {
      id,
      email: profile.email,
      passwordHash,
      emailConfirmedAt: confirmed ? createdAt : null,
      metadata: { first_name: profile.firstName, last_name: profile.lastName, role: roleOf(sample) },
      createdAt,
    });
    // The cast is needed because the Sample annotation turned the email into a plain string. An
    // address without a picture gives undefined.
    const picture = profilePictures[profile.email as SampleEmail];
    const profileImage = picture ? pictureUrl(state, `person-${picture}.jpg`) : '';
    // The computed fields follow the spread, so they win over any value of the same name in a
    // sample.
    accountsIn(state).set(id, newAccount({ ...profile, id, createdAt, profileImage }));
  });
}
