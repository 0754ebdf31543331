/*
 * Requests for listing, inviting and removing a dealership's staff and for accepting an
 * invitation, with helpers that turn a user into a display name or initials. Active members carry
 * a `user` object, while invitations only have an email address.
 */
import { ApiError, pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import { getFullName, getPersonInitials } from '@/core/session/accountMapping';

export type DealerStaffRole = 'ADMIN' | 'SALES_AGENT' | 'FINANCE_MANAGER';

export interface DealerStaffMember {
  /** The id of the membership. The user's id is in `user`. */
  id: string;
  /**
   * Accepts roles unknown to the app, yet keeps editor suggestions for the known ones. A plain
   * `string` would absorb them.
   */
  role: DealerStaffRole | (string & {});
  user: { id: string; firstName?: string | null; lastName?: string | null; email: string };
}

export interface DealerStaffInvite {
  id: string;
  email: string;
  role: DealerStaffRole | (string & {});
}

export interface DealerStaff {
  active: DealerStaffMember[];
  /** Empty for members who may not manage the team. */
  pending: DealerStaffInvite[];
}

type StaffUser = DealerStaffMember['user'];

/**
 * Uses `||` so that an empty name also falls back to the email address.
 */
export const getDisplayName = (user: StaffUser): string => getFullName(user) || user.email;

export const getStaffInitials = (user: StaffUser): string =>
  getFullName(user) ? getPersonInitials(user) : user.email.slice(0, 2).toUpperCase();

/**
 * Checks only that both lists are arrays, not what they contain. An empty response fails the same
 * check, so callers never receive a missing list.
 */
export async function getDealerStaff(): Promise<DealerStaff> {
  const staff = await send<Partial<DealerStaff>>('GET', '/dealers/staff');
  const { active, pending } = staff ?? {};
  if (!Array.isArray(active) || !Array.isArray(pending)) throw new ApiError('INVALID_API_RESPONSE');
  return { active, pending };
}

export const inviteDealerStaff = (invite: { email: string; role: DealerStaffRole }) =>
  send('POST', '/dealers/staff', invite);

export const removeDealerStaff = (memberId: string) =>
  send('DELETE', `/dealers/staff/${pathSegment(memberId)}`);

/** Joins the dealership that sent the invitation. Returns the server's welcome message. */
export const acceptDealerInvite = async (token: string): Promise<string | undefined> =>
  (await send<{ message?: string }>('POST', '/dealers/invites/accept', { token }))?.message;
