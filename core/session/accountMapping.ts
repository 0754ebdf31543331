/**
 * Converts the profile that the API returns into the user that the app works with, and derives
 * roles, views, names and initials from it. Both role types come from this list, so a role added
 * here is also accepted by `mapAccountRole`. Missing data never throws here: it becomes null,
 * false, an empty string, "?" or the buyer role, depending on the function.
 */
const ACCOUNT_ROLES = [
  'buyer',
  'seller',
  'dealer',
  'contractor',
  'finance_partner',
  'insurance_partner',
  'admin',
] as const;

export type AccountRole = (typeof ACCOUNT_ROLES)[number];

/** The role as the API returns it, such as "DEALER". */
export type UserRole = Uppercase<AccountRole>;

/** The selected view of the app. Dealers can switch between the dealer and the buyer view. */
export type PreviewRole = 'buyer' | 'seller' | 'dealer';

/**
 * Shared by the API's profile and the app's user. `hasRequiredAccountDetails` needs all of these
 * fields filled in.
 */
interface AccountDetails {
  firstName?: string | null;
  lastName?: string | null;
  phone?: string | null;
  location?: string | null;
  postcode?: string | null;
}

/** The profile as the API returns it. */
export interface UserAccount extends AccountDetails {
  id: string;
  email: string;
  role: UserRole;
  profileImage?: string | null;
  isAddressVerified?: boolean;
  isEmailVerified?: boolean;
  dealerProfile?: { isVerified?: boolean } | null;
  dealerStaffMemberships?: unknown[];
}

/** The signed-in user, or one with an unconfirmed email address, for whom most fields are missing. */
export interface AuthUser extends AccountDetails {
  id: string;
  email: string;
  profileImage?: string | null;
  isAddressVerified?: boolean;
  isEmailVerified?: boolean;
  /**
   * Comes from the dealer profile, unlike the two flags above, so it's false for an account
   * without one.
   */
  isVerified?: boolean;
  isDealerStaff?: boolean;
  hasDealerProfile?: boolean;
}

/**
 * Ignores capitals, so "DEALER" gives "dealer". An unknown or missing role counts as a buyer.
 */
export const mapAccountRole = (role: string | null | undefined): AccountRole =>
  ACCOUNT_ROLES.find((known) => known === role?.toLowerCase()) ?? 'buyer';

export const previewRoleForAccount = (role: AccountRole): PreviewRole =>
  role === 'seller' || role === 'dealer' ? role : 'buyer';

/**
 * Uses `||` for texts, so that an empty string also becomes null, and `??` for flags, where only a
 * missing value needs replacing. The role isn't copied: `mapAccountRole` converts it separately.
 */
export function toAuthUser(account: UserAccount): AuthUser {
  return {
    id: account.id,
    email: account.email,
    firstName: account.firstName || null,
    lastName: account.lastName || null,
    phone: account.phone || null,
    profileImage: account.profileImage || null,
    location: account.location || null,
    postcode: account.postcode || null,
    isAddressVerified: account.isAddressVerified ?? false,
    isEmailVerified: account.isEmailVerified ?? false,
    isVerified: account.dealerProfile?.isVerified ?? false,
    isDealerStaff: (account.dealerStaffMemberships?.length ?? 0) > 0,
    hasDealerProfile: Boolean(account.dealerProfile),
  };
}

export function hasRequiredAccountDetails(details: AccountDetails | null): boolean {
  if (!details) return false;
  const { firstName, lastName, phone, location, postcode } = details;
  return [firstName, lastName, phone, location, postcode].every((value) => value?.trim());
}

type PersonName = Pick<AccountDetails, 'firstName' | 'lastName'> | null | undefined;

/**
 * Drops missing names before joining, so that a single name gets no extra space.
 */
export const getFullName = (user: PersonName): string =>
  [user?.firstName, user?.lastName].filter(Boolean).join(' ');

/**
 * Takes the first letters of the first two words: "Severnside Family Cars" gives "SFC", cut to
 * "SF". A leading space does no harm, because the empty word before it adds no letter.
 */
export const getInitials = (name: string): string =>
  name
    .split(/\s+/)
    .map((word) => word.charAt(0))
    .join('')
    .slice(0, 2)
    .toUpperCase();

/** "CF", or "?F" if the first name is missing */
export const getPersonInitials = (user: PersonName): string =>
  `${user?.firstName?.charAt(0) || '?'}${user?.lastName?.charAt(0) ?? ''}`.toUpperCase();

/**
 * `||` also skips an empty first name, which `??` would keep.
 */
export const getAccountInitial = (user: { firstName?: string | null; email?: string | null }): string =>
  (user.firstName || user.email || '?').charAt(0).toUpperCase();

export function splitFullName(fullName: string): { firstName: string; lastName: string } {
  // Trimming comes first, because a leading space would otherwise make the first name empty.
  // Further words all go to the last name, joined by single spaces.
  const [firstName = '', ...otherWords] = fullName.trim().split(/\s+/);
  return { firstName, lastName: otherWords.join(' ') };
}
