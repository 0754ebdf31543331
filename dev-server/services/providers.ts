/*
 * Keeps the providers of services with their capabilities and staff permissions, and decides who
 * may offer or do what. Providers are stored by owner, and `actingUserId` leads staff to the entry
 * of their dealership, so they work on the same object as its owner. Looking up a provider creates
 * a blank one if there is none. Whether a service is available depends on the account's payout
 * setup, the capability and, if there is one, the dealership. Permissions are found by email.
 */
import { type Account, accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { actingUserId } from '../listings/records';

/**
 * The type below and the validation in the routes both come from this list.
 */
export const serviceJobTypes = ['DELIVERY', 'INSPECTION'] as const;
export type ServiceJobType = (typeof serviceJobTypes)[number];

/** A service that a provider offers or has applied for. */
export type Capability = {
  id: string;
  serviceType: ServiceJobType;
  status: 'PENDING' | 'APPROVED' | 'REJECTED' | 'SUSPENDED';
  verificationStatus: 'VERIFIED' | 'MISSING';
  /**
   * With null or a past date the service isn't ready, even if it is `VERIFIED`.
   */
  verificationExpiresAt: string | null;
  jobNationwide: boolean;
  jobPostcodeAreas: string[];
  reviewNote: string | null;
};

/**
 * A name added here joins the type below, and `normalizeTeamPermission` clears it like the others.
 */
const teamPermissionNames = ['canView', 'canChat', 'canQuote', 'canManage', 'canComplete'] as const;
export type TeamPermissionName = (typeof teamPermissionNames)[number];

/** What a staff member may do with the dealership's service jobs. */
type TeamPermission = {
  email: string;
  deliveryEnabled: boolean;
  inspectionEnabled: boolean;
} & Record<TeamPermissionName, boolean>;

export type Provider = {
  ownerId: string;
  businessName: string;
  phone: string;
  serviceArea: string;
  /**
   * Ratings without their comments. `providerView` works out the average from them.
   */
  reviews: number[];
  capabilities: Capability[];
  team: TeamPermission[];
};

/** By `ownerId`. */
export const providersIn = defineStore(() => new Map<string, Provider>());

/**
 * The lists are created in each call, so providers don't share them unless a caller passes the
 * same list in.
 */
export const newProvider = (ownerId: string, values: Partial<Provider> = {}): Provider => ({
  ownerId,
  businessName: '',
  phone: '',
  serviceArea: '',
  reviews: [],
  capabilities: [],
  team: [],
  ...values,
});

export function getOrCreateProvider(state: ServerState, ownerId: string): Provider {
  const existing = providersIn(state).get(ownerId) ?? newProvider(ownerId);
  // A new provider is stored even when the caller only wants to read, so later changes to the
  // returned object are kept.
  providersIn(state).set(ownerId, existing);
  return existing;
}

/** Staff share the provider of their dealership. */
export const getOrCreateOwnProvider = (state: ServerState, user: Account) =>
  getOrCreateProvider(state, actingUserId(state, user));

export function requireProviderOwner(state: ServerState, user: Account): Provider {
  const provider = getOrCreateOwnProvider(state, user);
  // For staff, the provider belongs to the dealership's owner, so its `ownerId` differs from their
  // own id.
  if (provider.ownerId !== user.id) throwHttpError(403, 'Only the owner of the dealership can change this.');
  // Checked second, so that staff are referred to the owner rather than told to create a Partner
  // Account.
  if (user.role !== 'DEALER' && user.role !== 'CONTRACTOR') {
    throwHttpError(403, 'Create a Partner Account to offer services.');
  }
  return provider;
}

export function providerView(state: ServerState, ownerId: string) {
  const provider = getOrCreateProvider(state, ownerId);
  // The dealership's details stand in where the provider's own are blank. The view uses `||` for
  // this, because `??` would keep a blank string.
  const company = ownedDealership(state, ownerId)?.profile;
  const { firstName = '', lastName = '', phone = '' } = accountsIn(state).get(ownerId) ?? {};
  const { reviews } = provider;
  // Ratings of 5 and 4 add up to 9 and give 4.5. Without ratings the view returns 0, which avoids
  // dividing by zero.
  const sum = reviews.reduce((total, rating) => total + rating, 0);
  return {
    id: ownerId,
    businessName: provider.businessName || company?.companyName || null,
    phone: provider.phone || company?.phone || null,
    serviceArea: provider.serviceArea || null,
    rating: reviews.length ? sum / reviews.length : 0,
    totalReviews: reviews.length,
    user: { firstName, lastName, phone },
  };
}

export const hasPayoutAccount = (state: ServerState, ownerId: string) =>
  accountsIn(state).get(ownerId)?.payouts.onboardingComplete ?? false;

/**
 * Names the setting with which a dealership switches each service on or pauses it.
 */
const profileFlags = {
  DELIVERY: 'deliveryServicesEnabled',
  INSPECTION: 'inspectionServicesEnabled',
} as const;

/**
 * Returns the approved services with a valid verification. A dealership must be verified as well. Services that it
 * has paused are only included with `hasWonJob`.
 */
export function readyCapabilities(
  state: ServerState,
  { ownerId, capabilities }: Provider,
  hasWonJob = false,
): Capability[] {
  // Providers without a dealership have no profile, and the dealership conditions below don't
  // apply to them.
  const profile = ownedDealership(state, ownerId)?.profile;
  // A missing expiry date parses to NaN, and NaN is not greater than the current time, so the
  // service is left out.
  return capabilities.filter(
    ({ serviceType, status, verificationStatus, verificationExpiresAt }) =>
      status === 'APPROVED' &&
      verificationStatus === 'VERIFIED' &&
      Date.parse(verificationExpiresAt ?? '') > Date.now() &&
      (!profile || (profile.isVerified && (hasWonJob || profile[profileFlags[serviceType]]))),
  );
}

/**
 * Pass `hasWonJob` for a job that the provider has already won, so that pausing the service
 * doesn't block it.
 */
export const isAvailableFor = (
  state: ServerState,
  ownerId: string,
  service: ServiceJobType,
  hasWonJob = false,
): boolean =>
  hasPayoutAccount(state, ownerId) &&
  readyCapabilities(state, getOrCreateProvider(state, ownerId), hasWonJob).some(
    ({ serviceType }) => serviceType === service,
  );

/**
 * The owner may do everything. Staff need the permission and access to `service`. Without `service`, access
 * to any service is enough.
 */
export function hasTeamPermission(
  state: ServerState,
  user: Account,
  permission: TeamPermissionName,
  service?: ServiceJobType,
): boolean {
  const { ownerId, team } = getOrCreateOwnProvider(state, user);
  if (ownerId === user.id) return true;
  // Staff without an entry get undefined here, which makes each check below fail and the result
  // false.
  const access = team.find(({ email }) => email === user.email);
  const hasService =
    service === 'DELIVERY'
      ? access?.deliveryEnabled
      : service === 'INSPECTION'
        ? access?.inspectionEnabled
        : access?.deliveryEnabled || access?.inspectionEnabled;
  // Both parts are needed: staff with `canQuote` and only `deliveryEnabled` are refused for an
  // inspection.
  return !!hasService && !!access?.[permission];
}

export function requireTeamPermission(...args: Parameters<typeof hasTeamPermission>): void {
  if (!hasTeamPermission(...args)) throwHttpError(403, 'Your dealership has not given you access to this.');
}

/** Removes all permissions from staff who have access to no service, or don't have `canView`. */
export function normalizeTeamPermission(access: TeamPermission): TeamPermission {
  const canView = access.canView && (access.deliveryEnabled || access.inspectionEnabled);
  // `canView` is one of these names, so it is replaced by the combined value too. With `canQuote`
  // true and `canView` false, both end up false.
  const permissions = teamPermissionNames.map((permission) => [permission, access[permission] && canView]);
  return { ...access, email: access.email.trim().toLowerCase(), ...Object.fromEntries(permissions) };
}
