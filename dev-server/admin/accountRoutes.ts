import { type Account, accountsIn } from '../accounts/records';
import { auctionsIn } from '../auctions/records';
import { kycIn, kycView } from '../dealerships/kyc';
import { dealershipOf, ownDealership } from '../dealerships/records';
import { optional, paging, text } from '../kit/fields';
import { found } from '../kit/refusals';
import { type Area, get, only, paged } from '../kit/routes';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { salesIn } from '../sales/records';
import { ratingOf } from '../sellers/reviews';
import { signInRecordsIn } from '../signIn/records';
import { ledgerOf } from './ledger';

const RECENT = 5;
const DELETED_DOMAIN = 'deleted.velostra.test';

/** Who has closed their account leaves no address behind. */
const emailOf = ({ id, email }: Account) => email || `${id}@${DELETED_DOMAIN}`;

function summaryOf(world: World, account: Account) {
  const { id, firstName, lastName, role, deletedAt, lockoutUntil } = account;
  // Staff are as verified as the dealership for which they work.
  const profile = dealershipOf(world, id)?.profile;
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

/** What the sign-in service knows of a person; nothing of those who have never used it. */
function signInOf(world: World, { id }: Account) {
  const { logins, sessions } = signInRecordsIn(world);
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

function dealerOf(world: World, { id }: Account) {
  const profile = ownDealership(world, id)?.profile;
  if (!profile) return null;
  const { companyName, vatNumber, registrationNumber, businessAddress, phone, website, isVerified } = profile;
  const kyc = kycIn(world).get(id);
  return {
    companyName,
    vatNumber,
    registrationNumber,
    businessAddress,
    phone,
    website,
    isVerified,
    kyc: kyc?.status ? kycView(world, kyc) : null,
  };
}

/** Everything that administrators may know of a person, and nothing that would let anybody in. */
function detailOf(world: World, account: Account) {
  const { id, payouts, addressVerifiedAt } = account;
  const login = signInRecordsIn(world).logins.get(id);
  const sales = [...salesIn(world).values()].filter(({ soldAt, cancelledAt }) => soldAt && !cancelledAt);
  const listings = [...listingsIn(world).values()]
    .filter(({ sellerId }) => sellerId === id)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  const payments = ledgerOf(world).filter(({ user }) => user?.id === id);
  const sold = sales.filter(({ sellerId }) => sellerId === id).length;
  return {
    ...summaryOf(world, account),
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
    authActivity: signInOf(world, account),
    payoutPreference: account.payoutPreference,
    stripeConnectAccountId: payouts.accountId || null,
    stripeConnectOnboardingComplete: payouts.onboardingComplete,
    bankAccountName: account.bankAccountName,
    bankSortCode: account.bankSortCode,
    bankAccountNumber: account.bankAccountNumber,
    dealerProfile: dealerOf(world, account),
    sellerProfile:
      listings.length > 0
        ? {
            reliabilityScore: ratingOf(world, id).average || null,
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
      wonAuctions: [...auctionsIn(world).values()].filter(({ winnerId }) => winnerId === id).length,
    },
    recentListings: listings
      .slice(0, RECENT)
      .map(({ id: listingId, title, price, status }) => ({ id: listingId, title, price, status })),
    recentTransactions: payments
      .slice(0, RECENT)
      .map(({ id: paymentId, type, amount, status }) => ({ id: paymentId, type, amount, status })),
  };
}

/** Who uses the marketplace, for administrators. Nothing can be changed here. */
export const accountDirectory: Area = {
  routes: [
    get(
      '/admin/users',
      only('ADMIN'),
      { ...paging, search: optional(text({ max: 200 })) },
      ({ world, query: { search = '', ...page } }) => {
        const wanted = search.trim().toLowerCase();
        const accounts = [...accountsIn(world).values()]
          .filter((account) =>
            `${account.firstName} ${account.lastName} ${emailOf(account)}`.toLowerCase().includes(wanted),
          )
          .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
        return paged(
          accounts.map((account) => summaryOf(world, account)),
          page,
        );
      },
    ),

    get('/admin/users/:id', only('ADMIN'), {}, ({ world, params }) =>
      detailOf(world, found(accountsIn(world).get(params.id), 'This account')),
    ),
  ],
};
