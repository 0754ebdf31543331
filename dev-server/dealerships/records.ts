/*
 * Holds the dealerships and works out what an account may do in one. Each dealership is stored
 * under its owner's id and lists its staff by account id, so owners are found by key and staff by
 * a search. `dealerAccess` joins the two: a staff member gets the permissions of their role, and
 * any other dealer counts as an owner with the full list.
 */
import { defineStore, type ServerState } from '../kit/serverState';

/**
 * Owners get this whole list and the staff role ADMIN gets it by a filter, so a new entry reaches
 * both at once. The other staff roles must be given it by hand.
 */
const permissions = [
  'VIEW_INVENTORY',
  'MANAGE_INVENTORY',
  'MANAGE_CRM',
  'VIEW_TRADE',
  'PLACE_BID',
  'PAY_AUCTION_FEE',
  'MANAGE_OFFERS',
  'VIEW_PURCHASES',
  'MANAGE_TEAM',
  'VIEW_ANALYTICS',
  'MANAGE_KYC',
] as const;
export type DealerPermission = (typeof permissions)[number];

/**
 * These are roles within one dealership, kept on the staff entry and separate from the account's
 * own `role`.
 */
export const staffRoles = ['ADMIN', 'SALES_AGENT', 'FINANCE_MANAGER'] as const;
export type StaffRole = (typeof staffRoles)[number];

/**
 * ADMIN has ten of the eleven permissions. No staff role has `MANAGE_KYC`, which leaves
 * verification to the owner.
 */
const staffPermissions: Record<StaffRole, DealerPermission[]> = {
  ADMIN: permissions.filter((permission) => permission !== 'MANAGE_KYC'),
  SALES_AGENT: ['VIEW_INVENTORY', 'MANAGE_CRM', 'VIEW_TRADE', 'VIEW_PURCHASES'],
  FINANCE_MANAGER: ['VIEW_INVENTORY', 'PAY_AUCTION_FEE', 'VIEW_PURCHASES', 'VIEW_ANALYTICS'],
};

export type DealerProfile = {
  companyName: string;
  vatNumber: string;
  registrationNumber: string;
  businessAddress: string;
  phone: string;
  website: string;
  description: string;
  /**
   * Free text by lower-case day name, such as `sunday: 'Closed'`. It is empty if no hours were
   * given.
   */
  openingHours: Record<string, string>;
  financeOffered: boolean;
  warrantyOffered: boolean;
  warrantyDetails: string | null;
  deliveryServicesEnabled: boolean;
  inspectionServicesEnabled: boolean;
  logo: string;
  /**
   * `dealerAccess` reads this flag and not `kyc.status`, so an approval has to change both.
   */
  isVerified: boolean;
  kyc: { businessType: 'SOLE_PROPRIETORSHIP' | 'PRIVATE_LIMITED'; status: string } | null;
};

export type Dealership = {
  ownerId: string;
  profile: DealerProfile;
  /** A member who leaves gets the `formerRole` back, which is BUYER if not set. */
  staff: { id: string; userId: string; role: StaffRole; formerRole?: 'BUYER' | 'SELLER' }[];
};

/**
 * Only builds the record; the caller stores it under `ownerId`. The given profile is spread last,
 * so its values win over the defaults, even one that is explicitly undefined.
 */
export function newDealership(
  ownerId: string,
  profile: Partial<DealerProfile> = {},
  staff: Dealership['staff'] = [],
): Dealership {
  return {
    ownerId,
    staff,
    profile: {
      companyName: '',
      vatNumber: '',
      registrationNumber: '',
      businessAddress: '',
      phone: '',
      website: '',
      description: '',
      openingHours: {},
      financeOffered: true,
      warrantyOffered: true,
      warrantyDetails: null,
      deliveryServicesEnabled: true,
      inspectionServicesEnabled: true,
      logo: '',
      isVerified: false,
      kyc: null,
      ...profile,
    },
  };
}

/** By the owner's id. */
export const dealershipsIn = defineStore(() => new Map<string, Dealership>());

export const ownedDealership = (state: ServerState, accountId: string) => dealershipsIn(state).get(accountId);

/** Returns the dealership where the user works, or else the one that they own. */
export function dealershipOf(state: ServerState, accountId: string): Dealership | undefined {
  // The first match in insertion order wins if an account is on the staff of several dealerships.
  const employer = [...dealershipsIn(state).values()].find(({ staff }) =>
    staff.some(({ userId }) => userId === accountId),
  );
  return employer ?? ownedDealership(state, accountId);
}

export type DealerAccess = {
  permissions: readonly DealerPermission[];
  isOwner: boolean;
  isVerified: boolean;
  role: string;
  ownerUserId: string;
};

/** Returns null for users who are neither staff nor dealers. */
export function dealerAccess(state: ServerState, account: { id: string; role: string }): DealerAccess | null {
  const dealership = dealershipOf(state, account.id);
  const membership = dealership?.staff.find(({ userId }) => userId === account.id);
  const isVerified = dealership?.profile.isVerified ?? false;
  // Membership is tested before the account's role, because a staff member's account can itself
  // have the role DEALER and must not get an owner's rights.
  if (dealership && membership) {
    return {
      permissions: staffPermissions[membership.role],
      isOwner: false,
      isVerified,
      role: membership.role,
      ownerUserId: dealership.ownerId,
    };
  }
  // A dealer who has no dealership yet still passes as an unverified owner with every permission.
  if (account.role !== 'DEALER') return null;
  return { permissions, isOwner: true, isVerified, role: 'OWNER', ownerUserId: account.id };
}
