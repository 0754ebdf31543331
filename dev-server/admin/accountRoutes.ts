/*
 * Lets admins search the accounts and open one of them in detail. Both replies start from the same
 * summary; the detail view adds what it gathers from the logins, sales, listings, payments,
 * reviews and auctions. Those figures are worked out anew on each request and nothing is written,
 * so the replies follow the stores without any counters to keep in step.
 */
import { type Account, accountsIn } from '../accounts/records';
import { auctionsIn } from '../auctions/records';
import { kycIn, kycView } from '../dealerships/kyc';
import { dealershipOf, ownedDealership } from '../dealerships/records';
import { requireFound } from '../kit/httpError';
import { get, pagedReply, type Router, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { optional, pagingFields, text } from '../kit/validation';
import { listingsIn } from '../listings/records';
import { salesIn } from '../sales/records';
import { ratingOf } from '../sellers/reviews';
import { signInRecordsIn } from '../signIn/records';
import { getTransactions } from './transactions';

/**
 * Applies separately to the recent listings and the recent payments of the detail view.
 */
const RECENT_COUNT = 5;
const DELETED_DOMAIN = 'deleted.velostra.test';

/** Returns a placeholder if there is no email address, as after `closeAccount`. */
const emailOf = ({ id, email }: Account) => email || `${id}@${DELETED_DOMAIN}`;

/**
 * Forms a row of the list and also the start of detailOf, which replaces dealerProfile with a
 * fuller version.
 */
function summaryOf(state: ServerState, account: Account) {
  const { id, firstName, lastName, role, deletedAt, lockoutUntil } = account;
  // Staff are verified if their dealership is.
  const profile = dealershipOf(state, id)?.profile;
  return {
    id,
    firstName,
    lastName,
    email: emailOf(account),
    role,
    deletedAt,
    lockoutUntil,
    dealerProfile: profile ? { isVerified: profile.isVerified } : null,
  };
}

/**
 * Accounts without a login, such as those from seedTraders, are reported as LOCAL. The number of
 * sign-ins is a count of the session records in the store. The first login stays empty until there
 * has been a sign-in and then shows the time when the email was confirmed.
 */
function authActivityOf(state: ServerState, { id }: Account) {
  const { logins, sessions } = signInRecordsIn(state);
  const login = logins.get(id);
  if (!login) return { source: 'LOCAL' };
  return {
    source: 'SUPABASE',
    successfulLogins: [...sessions.values()].filter(({ loginId }) => loginId === id).length,
    lastSignInAt: login.lastSignInAt,
    firstLoginAt: login.lastSignInAt && login.emailConfirmedAt,
    emailConfirmedAt: login.emailConfirmedAt,
    phoneConfirmedAt: null,
    providers: [login.provider],
    isSsoUser: false,
  };
}

/**
 * Covers only a dealership that the account owns, whereas summaryOf also finds the one that a
 * staff member works for.
 */
function dealerOf(state: ServerState, { id }: Account) {
  const profile = ownedDealership(state, id)?.profile;
  if (!profile) return null;
  const { companyName, vatNumber, registrationNumber, businessAddress, phone, website, isVerified } = profile;
  // A record may exist without a status; it is then reported as null, just like no record.
  const kyc = kycIn(state).get(id);
  return {
    companyName,
    vatNumber,
    registrationNumber,
    businessAddress,
    phone,
    website,
    isVerified,
    kyc: kyc?.status ? kycView(state, kyc) : null,
  };
}

/** The returned details must not contain passwords or tokens. */
function detailOf(state: ServerState, account: Account) {
  const { id, payouts, addressVerifiedAt } = account;
  const login = signInRecordsIn(state).logins.get(id);
  // A sale counts once it has a sale date and has not been cancelled. The seller and buyer totals
  // both use this list.
  const sales = [...salesIn(state).values()].filter(({ soldAt, cancelledAt }) => soldAt && !cancelledAt);
  // Newest first, which the cut to the recent listings below relies on. The timestamps are strings
  // that sort in order of time.
  const listings = [...listingsIn(state).values()]
    .filter(({ sellerId }) => sellerId === id)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  // Filtering keeps the order of getTransactions, and the recent payments are simply the first
  // five. Some payments have no user.
  const payments = getTransactions(state).filter(({ user }) => user?.id === id);
  const sold = sales.filter(({ sellerId }) => sellerId === id).length;
  // The summary is spread first so that the later dealerProfile overrides it. The update time is
  // the deletion, else the last sign-in, else the creation. An average rating of 0 is sent as
  // null, meaning no score. The response rate is made up from the number of listings: 4 give 95,
  // and from 29 on it stays at 70.
  return {
    ...summaryOf(state, account),
    phone: account.phone,
    location: account.location,
    postcode: account.postcode,
    createdAt: account.createdAt,
    updatedAt: account.deletedAt ?? login?.lastSignInAt ?? account.createdAt,
    isEmailVerified: !!login?.emailConfirmedAt,
    isPhoneVerified: false,
    isAddressVerified: addressVerifiedAt !== null,
    addressVerifiedAt,
    showPublicProfile: account.showPublicProfile,
    notifyOnSale: account.notifyOnSale,
    authActivity: authActivityOf(state, account),
    payoutPreference: account.payoutPreference,
    stripeConnectAccountId: payouts.accountId || null,
    stripeConnectOnboardingComplete: payouts.onboardingComplete,
    bankAccountName: account.bankAccountName,
    bankSortCode: account.bankSortCode,
    bankAccountNumber: account.bankAccountNumber,
    dealerProfile: dealerOf(state, account),
    sellerProfile:
      listings.length > 0
        ? {
            reliabilityScore: ratingOf(state, id).average || null,
            totalSales: sold,
            totalListings: listings.length,
            responseRate: Math.max(70, 99 - listings.length),
          }
        : null,
    _count: {
      listings: listings.length,
      transactions: payments.length,
      salesAsSeller: sold,
      purchasesAsBuyer: sales.filter(({ buyerId }) => buyerId === id).length,
      wonAuctions: [...auctionsIn(state).values()].filter(({ winnerId }) => winnerId === id).length,
    },
    recentListings: listings
      .slice(0, RECENT_COUNT)
      .map(({ id: listingId, title, price, status }) => ({ id: listingId, title, price, status })),
    recentTransactions: payments
      .slice(0, RECENT_COUNT)
      .map(({ id: paymentId, type, amount, status }) => ({ id: paymentId, type, amount, status })),
  };
}

export const accountDirectory: Router = {
  routes: [
    get(
      '/admin/users',
      requireRole('ADMIN'),
      { ...pagingFields, search: optional(text({ max: 200 })) },
      ({ state, query: { search = '', ...page } }) => {
        // A missing or blank search becomes an empty text, which every account contains, so the
        // whole list is returned.
        const query = search.trim().toLowerCase();
        // The names and email are joined into one text, so a search can span first and last name.
        // Closed accounts can be found by their placeholder address, because emailOf is used here
        // too.
        const accounts = [...accountsIn(state).values()]
          .filter((account) =>
            `${account.firstName} ${account.lastName} ${emailOf(account)}`.toLowerCase().includes(query),
          )
          .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
        return pagedReply(
          accounts.map((account) => summaryOf(state, account)),
          page,
        );
      },
    ),

    get('/admin/users/:id', requireRole('ADMIN'), {}, ({ state, params }) =>
      detailOf(state, requireFound(accountsIn(state).get(params.id), 'This account')),
    ),
  ],
};
