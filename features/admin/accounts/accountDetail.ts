/*
 * Describes the account detail that the server sends to admins and turns it into titled sections
 * of labelled rows, without drawing anything. getDetailSections chooses the sections, and a small
 * builder makes each one. Builders may leave a value null or empty, because DetailCard shows those
 * as a dash; they write a text of their own where the absence means something, such as "Not paid".
 */
import { formatRating } from '@/core/formats';
import { fmtDate, fmtDateTime } from '@/features/admin/kit/adminFormats';
import type { AdminUserSummary } from './accountRules';

type Text = string | null;

interface AdminKycRecord {
  status?: Text;
  submittedAt?: Text;
  reviewedAt?: Text;
  /** When the verification fee was charged. */
  stripeChargedAt?: Text;
  companyHouseName?: Text;
  companyRegistrationNumber?: Text;
  representativeName?: Text;
  representativePosition?: Text;
  directorName?: Text;
  personOfSignificantControl?: Text;
  businessWebsite?: Text;
  businessRegisteredAddress?: Text;
  tradingAddress?: Text;
  vatProof?: Text;
  proofOfAddress?: Text;
  companyRegistrationProof?: Text;
  directorIdProof?: Text;
  paymentScreenshot?: Text;
}

interface AuthActivity {
  /** `SUPABASE` for the hosted sign-in service, `LOCAL` for older accounts. */
  source?: string;
  successfulLogins?: number;
  lastSignInAt?: Text;
  lastLoginAt?: Text;
  firstLoginAt?: Text;
  emailConfirmedAt?: Text;
  phoneConfirmedAt?: Text;
  providers?: unknown;
  isSsoUser?: boolean;
}

/**
 * The summary's dealerProfile is left out because this type declares a fuller one, with the KYC
 * record inside.
 */
export interface AdminUserDetail extends Omit<AdminUserSummary, 'dealerProfile'> {
  phone?: Text;
  location?: Text;
  postcode?: Text;
  createdAt?: Text;
  updatedAt?: Text;
  isEmailVerified?: boolean;
  isPhoneVerified?: boolean;
  isAddressVerified?: boolean;
  addressVerifiedAt?: Text;
  showPublicProfile?: boolean;
  notifyOnSale?: boolean;
  authActivity?: AuthActivity | null;
  payoutPreference?: Text;
  stripeConnectAccountId?: Text;
  stripeConnectOnboardingComplete?: boolean;
  bankAccountName?: Text;
  bankSortCode?: Text;
  bankAccountNumber?: Text;
  dealerProfile?: {
    companyName?: Text;
    isVerified?: boolean;
    vatNumber?: Text;
    registrationNumber?: Text;
    businessAddress?: Text;
    phone?: Text;
    website?: Text;
    kyc?: AdminKycRecord | null;
  } | null;
  sellerProfile?: {
    reliabilityScore?: number | null;
    totalSales?: number;
    totalListings?: number;
    responseRate?: number | null;
  } | null;
  /**
   * The allowed names are taken from activityTiles, so a tile added there can be counted without a
   * change here.
   */
  _count?: Partial<Record<(typeof activityTiles)[number][1], number>> | null;
  recentListings?: { id: string; title?: Text; price?: number | string | null; status: string }[] | null;
  recentTransactions?: { id: string; type: string; amount?: number | string | null; status: string }[] | null;
}

/**
 * Pairs of tile label and count name, in display order. Without "as const" the names would widen
 * to string, and the type of _count could no longer restrict its keys to them.
 */
export const activityTiles = [
  ['Listings', 'listings'],
  ['Transactions', 'transactions'],
  ['Sales Completed', 'salesAsSeller'],
  ['Purchases Completed', 'purchasesAsBuyer'],
  ['Auctions Won', 'wonAuctions'],
] as const;

export interface DetailRow {
  label: string;
  value: string | number | null | undefined;
  linkType?: 'website' | 'document';
}

export interface DetailSection {
  title: string;
  rows: DetailRow[];
}

type LabelAndValue = [label: string, value: DetailRow['value']];
/**
 * Turns ['Role', 'DEALER'] into { label: 'Role', value: 'DEALER' }. It sets no linkType, so rows
 * that should be links are written out as objects.
 */
const toRows = (...rows: LabelAndValue[]): DetailRow[] => rows.map(([label, value]) => ({ label, value }));
/**
 * A flag that is missing reads "No", the same as false.
 */
const yesNo = (value: unknown) => (value ? 'Yes' : 'No');

/** For example, "Google, Email". */
const fmtProviders = (list: unknown): string =>
  Array.isArray(list) && list.length > 0
    ? list.map((name) => String(name).replace(/^./, (first) => first.toUpperCase())).join(', ')
    : '—';

/**
 * Location and postcode are joined only if present: "Leeds" without a postcode stays "Leeds", with
 * no trailing comma, and if both are missing the empty text becomes a dash on the card.
 */
const toIdentitySection = (user: AdminUserDetail): DetailSection => ({
  title: 'Identity',
  rows: toRows(
    ['Account ID', user.id],
    ['Role', user.role],
    ['Email', user.email],
    ['Phone', user.phone || 'Not on file'],
    ['Location', [user.location, user.postcode].filter(Boolean).join(', ')],
    ['Joined', fmtDate(user.createdAt)],
    ['Last Updated', fmtDateTime(user.updatedAt)],
    ['Email Verified', yesNo(user.isEmailVerified)],
    ['Phone Verified', yesNo(user.isPhoneVerified)],
    ['Address Verified', yesNo(user.isAddressVerified)],
    ['Address Verified At', fmtDateTime(user.addressVerifiedAt)],
    ['Public Profile', user.showPublicProfile ? 'Visible' : 'Hidden'],
    ['Sale Notifications', user.notifyOnSale ? 'Enabled' : 'Disabled'],
  ),
});

/**
 * A source that isn't listed here, or none at all, is shown as "Unavailable".
 */
const sources: Record<string, string> = { SUPABASE: 'Supabase Auth', LOCAL: 'Local / legacy account' };

/**
 * Details are shown only if the source is SUPABASE. For a LOCAL account the first row still names
 * the source, but the activity is replaced by an empty object, so any values sent with it are
 * ignored.
 */
function toSignInSection({ authActivity }: AdminUserDetail): DetailSection {
  const isKnown = authActivity?.source === 'SUPABASE';
  // From here on the rows must read from activity, not from authActivity, or details of other
  // sources would show up.
  const activity = isKnown ? authActivity : {};
  return {
    title: 'Sign-in activity',
    rows: toRows(
      ['Auth Source', sources[authActivity?.source ?? ''] ?? 'Unavailable'],
      ['Successful Logins', isKnown ? (activity.successfulLogins ?? 0) : null],
      ['Last Sign In', fmtDateTime(activity.lastSignInAt || activity.lastLoginAt)],
      ['First Recorded Login', fmtDateTime(activity.firstLoginAt)],
      ['Sign-in Providers', fmtProviders(activity.providers)],
      ['Email Confirmed', fmtDateTime(activity.emailConfirmedAt)],
      ['Phone Confirmed', fmtDateTime(activity.phoneConfirmedAt)],
      ['SSO Account', isKnown ? yesNo(activity.isSsoUser) : null],
    ),
  };
}

/**
 * Added only when there is a bank account number or a Stripe account id, so "Not complete" means
 * that an account id or bank details exist but onboarding isn't finished.
 */
const toPayoutSection = (user: AdminUserDetail): DetailSection => ({
  title: 'Payout Info',
  rows: toRows(
    ['Payout Method', user.payoutPreference],
    ['Stripe Connect', user.stripeConnectOnboardingComplete ? 'Onboarded' : 'Not complete'],
    ['Bank Account Name', user.bankAccountName],
    ['Sort Code', user.bankSortCode],
    ['Account Number', user.bankAccountNumber],
  ),
});

/**
 * Takes the profile itself, not the user, so the caller has to check that there is one. The
 * website is added after toRows because it needs a linkType.
 */
const toDealerSection = (profile: NonNullable<AdminUserDetail['dealerProfile']>): DetailSection => ({
  title: 'Dealer Profile',
  rows: [
    ...toRows(
      ['Company Name', profile.companyName],
      ['Verified', yesNo(profile.isVerified)],
      ['VAT Number', profile.vatNumber],
      ['Registration No.', profile.registrationNumber],
      ['Business Address', profile.businessAddress],
      ['Business Phone', profile.phone],
    ),
    { label: 'Website', value: profile.website, linkType: 'website' },
  ],
});

/**
 * Keys of the KYC record with their labels, in display order. The literal types let kyc[key] be
 * checked against AdminKycRecord, so a misspelt key doesn't compile.
 */
const documents = [
  ['vatProof', 'VAT Proof'],
  ['proofOfAddress', 'Proof of Address'],
  ['companyRegistrationProof', 'Company Registration Cert'],
  ['directorIdProof', 'Director ID / Passport'],
  ['paymentScreenshot', 'Payment Screenshot'],
] as const;

/**
 * Website and documents are mixed in between plain rows to keep the order on screen. A document
 * that exists becomes a link; one that is missing becomes the text "Not provided" without a
 * linkType, as DetailCard would otherwise offer that text for opening. The fee and review dates
 * have wording of their own for the time before they are set.
 */
const toKycSection = (kyc: AdminKycRecord): DetailSection => ({
  title: 'KYC Record',
  rows: [
    ...toRows(
      ['Status', kyc.status],
      ['Submitted', fmtDateTime(kyc.submittedAt)],
      ['Company House Name', kyc.companyHouseName],
      ['Company Reg. No.', kyc.companyRegistrationNumber],
      ['Representative', kyc.representativeName],
      ['Representative Role', kyc.representativePosition],
      ['Director', kyc.directorName],
      ['Person of Significant Control', kyc.personOfSignificantControl],
    ),
    { label: 'Business Website', value: kyc.businessWebsite, linkType: 'website' },
    ...toRows(
      ['Registered Address', kyc.businessRegisteredAddress],
      ['Trading Address', kyc.tradingAddress],
      ['£1 Fee Charged', kyc.stripeChargedAt ? fmtDateTime(kyc.stripeChargedAt) : 'Not paid'],
      ['Reviewed', kyc.reviewedAt ? fmtDateTime(kyc.reviewedAt) : 'Not yet reviewed'],
    ),
    ...documents.map(
      ([key, label]): DetailRow =>
        kyc[key] ? { label, value: kyc[key], linkType: 'document' } : { label, value: 'Not provided' },
    ),
  ],
});

/**
 * A missing score is rated as 0, but a missing response rate stays null and shows as a dash,
 * because the template would otherwise print "null%". A real rate of 0 still reads "0%".
 */
const toSellerSection = (profile: NonNullable<AdminUserDetail['sellerProfile']>): DetailSection => ({
  title: 'Seller Profile',
  rows: toRows(
    ['Reliability Score', `${formatRating(profile.reliabilityScore ?? 0)} / 5.0`],
    ['Total Sales', profile.totalSales],
    ['Total Listings', profile.totalListings],
    ['Response Rate', profile.responseRate == null ? null : `${profile.responseRate}%`],
  ),
});

/** Leaves out sections that don't apply to the account. */
export function getDetailSections(user: AdminUserDetail): DetailSection[] {
  const { dealerProfile, sellerProfile, bankAccountNumber, stripeConnectAccountId } = user;
  // The order here is the order of the result. Identity and sign-in are always included, so an
  // account without payout details or profiles gets exactly two sections. The KYC record hangs on
  // the dealer profile and can't appear without it.
  return [
    toIdentitySection(user),
    toSignInSection(user),
    ...(bankAccountNumber || stripeConnectAccountId ? [toPayoutSection(user)] : []),
    ...(dealerProfile ? [toDealerSection(dealerProfile)] : []),
    ...(dealerProfile?.kyc ? [toKycSection(dealerProfile.kyc)] : []),
    ...(sellerProfile ? [toSellerSection(sellerProfile)] : []),
  ];
}
